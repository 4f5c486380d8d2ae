/*
 * Decides which tests the player is in and keeps the result in the saved game.
 * CheckGroupAssignment drops expired records, then goes through the live tests: an override wins,
 * otherwise a test without a record of its current version is drawn. SetGroupAssignment and
 * ExpireGroups change the list and call Publish, so that analytics follow. The queries for groups
 * read the same list, through Records.
 */
#include "game/app/test_group_manager.h"

#include "engine/data/random.h"
#include "game/app/analytics_manager.h"
#include "game/core/crypto_helper.h"
#include "game/core/date_time_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"

namespace {

constexpr int64_t longestNewPlayer = 6 * 3600;

std::span<TestGroupData> Records() {
    auto game = GameAccess::gameState();
    // Without a game state the list is empty, so readers find no records and need no check of
    // their own.
    return game ? game->TestGroupDatas : std::span<TestGroupData>();
}

Ptr<TestGroupData> FindGroupData(const TestGroupSetting& test) {
    // The result points into the saved list, so it must not be kept across adding or erasing
    // records.
    for (TestGroupData& record : Records())
        if (record.TestId == test.TestId && record.Version == test.Version) return &record;
    return nullptr;
}

bool IsNewPlayer(const GameState& game) {
    // An install time of 0 counts as unknown, not as new.
    return game.IsNewInstall ||
           (game.InstallTimestamp > 0 && TimeManager::TimeSince(game.InstallTimestamp) <= longestNewPlayer);
}

}  // namespace

bool TestGroupManager::IsInGroup(std::string_view id) {
    auto records = Records();
    // The version is ignored here, which lets CheckGroupAssignment see a membership from an
    // earlier version.
    auto record = std::ranges::find(records, id, &TestGroupData::TestId);
    return record != records.end() && record->IsAssigned;
}

bool TestGroupManager::IsTestLive(std::string_view id) {
    auto test = gameState() ? gameSettingsManager()->FindTestGroup(id) : nullptr;
    return test && test->IsLive();
}

std::vector<std::string> TestGroupManager::AssignedTestGroupIds() {
    std::vector<std::string> ids;
    for (const TestGroupData& record : Records())
        if (record.IsAssigned) ids.push_back(record.TestId);
    return ids;
}

std::vector<std::string> TestGroupManager::GetAllAssignedTestGroups() {
    std::vector<std::string> ids;
    // A membership whose test has left the configuration is not listed here, though
    // AssignedTestGroupIds still has it.
    for (const TestGroupSetting& test : gameSettingsManager()->Settings().TestGroups)
        if (IsInGroup(test.TestId)) ids.push_back(test.TestId);
    return ids;
}

DynamicValue::List TestGroupManager::GroupAssignmentsUserProperty() {
    DynamicValue::List texts;
    for (const TestGroupData& record : Records())
        texts.push_back(std::string(record.TestId) + (record.IsAssigned ? " || B" : " || A"));
    return texts;
}

void TestGroupManager::Start() {
    ExpireGroups();
    BaseGameManager::Start();
}

void TestGroupManager::CheckGroupAssignment() {
    if (!gameState()) return;
    ExpireGroups();
    for (const TestGroupSetting& test : gameSettingsManager()->Settings().TestGroups) {
        if (!test.IsLive()) continue;
        // An override is applied at each check, even over an existing record.
        if (auto forced = OverrideFor(test))
            SetGroupAssignment(test.TestId, *forced);
        else if (!FindGroupData(test))
            SetGroupAssignment(test.TestId, WinsRoll(test) || IsInGroup(test.TestId));
    }
}

std::optional<bool> TestGroupManager::OverrideFor(const TestGroupSetting& test) {
    // The configuration names players by the hash of their id, so the id is hashed before
    // comparing. The first matching row counts.
    std::string player = CryptoHelper::Sha1(gameState()->PlayerID());
    for (auto& row : gameSettingsManager()->Settings().TestGroupAssignments)
        if (row.HashedPlayerId == player && row.TestId == test.TestId) return row.Assigned();
    return {};
}

bool TestGroupManager::WinsRoll(const TestGroupSetting& test) {
    // Odds of 50 win on rolls from 1 to 50, odds of 100 on every roll, and odds below 1 on none.
    return test.Odds >= GlobalRandom().Real(1.f, 100.f) &&
           (!test.IsNewPlayerOnly() || IsNewPlayer(*gameState()));
}

void TestGroupManager::SetGroupAssignment(const std::string& id, bool assignment) {
    if (!gameState()) return;
    auto& records = gameState()->TestGroupDatas;
    auto forget = [&] { std::erase_if(records, [&](auto& record) { return record.TestId == id; }); };
    auto test = gameSettingsManager()->FindTestGroup(id);
    if (!test) {
        if (!assignment) forget();
        return;
    }
    if (auto record = FindGroupData(*test)) {
        record->IsAssigned = assignment;
    } else {
        // Drops the record of another version first, so that each id keeps one record and
        // IsInGroup can't find the old one.
        forget();
        records.push_back({test->TestId, test->Version, assignment});
    }
    Publish();
}

// When the managers end, the settings go first; no test is gone for that.
void TestGroupManager::ExpireGroups() {
    if (!gameState() || !gameSettingsManager()) return;
    std::erase_if(gameState()->TestGroupDatas, [](auto& record) { return HasExpired(record.TestId); });
    Publish();
}

bool TestGroupManager::HasExpired(std::string_view id) {
    auto test = gameSettingsManager()->FindTestGroup(id);
    if (!test) return true;
    // Divided as doubles, so parts of a day count: with a limit of 3, a test that ended 3.5 days
    // ago goes and one that ended 2 days ago stays.
    double daysOver = double(TimeManager::TimeSince(test->EndTimestamp)) / SecondsPerDay;
    return !test->IsLive() && daysOver > defaultSettings()->DaysAfterTestGroupExpires;
}

void TestGroupManager::Publish() {
    auto analytics = analyticsManager();
    if (!analytics) return;
    // With no records left the property is removed, so analytics don't keep the last groups.
    if (Records().empty())
        analytics->UnsetUserProperty(UserPropertyKey);
    else
        analytics->SetUserProperty(UserPropertyKey, GroupAssignmentsUserProperty());
}
