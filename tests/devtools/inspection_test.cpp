/*
 * Drives the config validator, two statistics recorders and the on-screen error console inside a
 * booted game and compares their output with exact texts. The validator is fed one altered event
 * document at a time, and its faults are read back from the error log. Statistics are taken from
 * the live game state, which must serialize to the same text afterwards. The validator and the
 * playtest recorder work through static members, so a count or a recording outlives a single call
 * and has to be reset or stopped.
 */
#include <gmock/gmock.h>

#include <thread>

#include "game/core/api_response.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/state/event_state.h"
#include "game/devtools/config_validator.h"
#include "game/devtools/debug_console.h"
#include "game/devtools/event_playtest_stats_recorder.h"
#include "game/devtools/player_stats_snapshot.h"
#include "tests/devtools/tools_test.h"
#include "tests/support/test_shop.h"

using testing::ElementsAre;
using testing::EndsWith;
using testing::StartsWith;

namespace {

class InspectionTest : public ToolsTest {
protected:
    // The base constructor runs first, so the developer tools are installed before the game boots.
    InspectionTest() { Boot(); }

    // What the validator says of an event with this in its document; without a text it has no document.
    std::vector<std::string> FaultsOf(const std::string& members) {
        EventSetting event;
        event.Key = "event_x";
        event.BalanceKeyDefault = members.empty() ? "missing" : "copy";
        std::string document = *outside.texts.Load("Event-Balance/harvest");
        // The text goes in front of the document's last closing brace, so it must consist of
        // complete JSON members without a leading comma. With an empty text the result is not
        // valid JSON, but then it is not saved either.
        document.insert(document.rfind('}'), "," + members);
        if (!members.empty()) EventBalanceManager::Instance()->SaveBalance("copy", document, "");
        // The count is static and may still hold what an earlier check left, so it starts from
        // zero to be comparable with this call's errors.
        ConfigValidator::totalErrors = 0;
        ConfigValidator::CheckEvent(event);
        auto faults = TakeErrors();
        // This message comes with the absent document but is not in the validator's own count, so
        // it has to go before the two numbers are compared.
        std::erase(faults, "Failed to find Text resource: Event-Balance/missing");
        EXPECT_EQ(ConfigValidator::totalErrors, int(faults.size()));
        for (std::string& fault : faults) fault = Replaced(fault, "ConfigValidator: ", "");
        return faults;
    }
};

}  // namespace

TEST_F(InspectionTest, NothingIsWrongWithOurFestivals) {
    auto& events = GameAccess::gameSettingsManager()->Settings().Events;
    // Puts the tracked time one below the earliest start, so that no event has begun yet. Taking
    // the minimum requires at least one event in the settings.
    Game().TrackedTs = double(std::ranges::min(events, {}, &EventSetting::StartTimestamp).StartTimestamp - 1);
    ConfigValidator::InitiateConfigTests();
    EXPECT_EQ(ConfigValidator::AllEvents.size(), events.size());
    EXPECT_EQ(ConfigValidator::totalErrors, 0);
}

TEST_F(InspectionTest, TheValidatorCountsAndNamesEachFault) {
    EXPECT_THAT(FaultsOf(""), ElementsAre("Could not find balance setting missing for event event_x"));
    std::string noRewards = "No REWARDS found for tier 1 in event: event_x";
    // Order and number both matter to ElementsAre: the reward fault must come exactly four times,
    // between those for the type and the offers.
    EXPECT_THAT(FaultsOf(R"("etp":"Other","eventRewards":[],"eventOffers":[])"),
                ElementsAre("Invalid event type for event: event_x", noRewards, noRewards, noRewards,
                            noRewards, "No IAP offers found for event: event_x"));

    // Also closes the offer it ends and adds the comma before the next one, so the pieces below
    // only open their braces.
    std::string icons = R"("ico":"Icon-Gem","hico":"Icon-Gem","ico2":"Icon-Gem","ico3":"Icon-Gem"},)";
    // The first two offers have no product ID and do not count as duplicates of each other. The
    // last one repeats the p of "first", and the fault names the later offer. Of its three rewards
    // e and f are faulted, while g passes.
    EXPECT_THAT(
        FaultsOf(R"("eventOffers":[{"k":"gems",)" + icons + R"({"k":"more gems",)" + icons +
                 R"({"k":"first","iapk":"p",)" + icons +
                 R"({"k":"bad","iapk":"p","ico":"a","hico":"b","ico2":"c","ico3":"d",
                             "rws":[{"t":0,"v":"e"},{"t":3,"v":"f"},{"t":2,"v":"g"}]}])"),
        ElementsAre("Duplicate IAP product ID for bad found in event: event_x",
                    "Invalid offer icon a found in event: event_x",
                    "Invalid offer HUD icon b found in event: event_x",
                    "Invalid icon 2 c found in event: event_x", "Invalid icon 3 d found in event: event_x",
                    "Invalid boost: e in offer: bad for event: event_x",
                    "Could not find iap reward crate: f for offer: bad for event: event_x"));
}

TEST_F(InspectionTest, StatisticsAreOneLineAndLeaveTheGameAsItWas) {
    Game().TotalGemsSpent = 12;
    std::string before = Game().JSON();
    auto stats = PlayerStatsSnapshot::FromGameState(Game(), "why", "");
    EXPECT_EQ(Game().JSON(), before);
    EXPECT_EQ(stats.ToDictionary().size(), 37u);
    EXPECT_EQ(stats.ToDictionary()["GemsSpent"], "12");
    EXPECT_THAT(stats.CsvHeaderRow(), StartsWith("RowId,Reason,Reason2,SessionNumber,"));
    EXPECT_THAT(stats.ToCsvRow(), StartsWith("0,why,,"));

    // Key 1 comes twice: the later 6 replaces the 4 but keeps the first place. The row therefore
    // ends with 6 and four zeros for location 1, then 5 and four zeros for location 2.
    stats.Locations = {{"1", 4}, {"2", 5}, {"1", 6}};
    EXPECT_THAT(stats.CsvHeaderRow(), EndsWith(",2_TimeSinceBottleneckSwitch"));
    EXPECT_THAT(stats.ToCsvRow(), EndsWith(",6,0,0,0,0,5,0,0,0,0"));
}

TEST_F(InspectionTest, APlaytestIsRecordedRowByRowAlsoWhereTheShopIsGone) {
    using Playtest = EventPlaytestStatsRecorder;
    EXPECT_FALSE(Playtest::Snapshot());
    std::string event = TestShop::JoinFestival("frost");
    // A snapshot must still be possible without the location state; the money spent is kept in the
    // event state, which stays.
    Game().RemoveLocationState(event);
    Game().FindEventState(event)->MoneySpentInEvent = 1234.5f;
    EXPECT_EQ(Playtest::StartRecording(event).size(), 40u);

    std::string before = Game().JSON();
    auto snapshot = Playtest::Snapshot();
    EXPECT_EQ(Game().JSON(), before);
    snapshot->ProfitPerSecond = 1234567;
    std::string row = snapshot->ToTabSeparated();
    EXPECT_EQ(std::ranges::count(row, '\t'), 22);
    EXPECT_THAT(row, StartsWith("1\t0.00\t"));
    EXPECT_THAT(row, testing::HasSubstr("\t0\t0\t0\t1\t\t\t\t\t"));
    // 1234567 is shortened to 1.23M, while 1234.5 is written with two decimals and a thousands
    // separator.
    EXPECT_THAT(row, testing::HasSubstr("\t1.23M\t0\t0\t1,234.50\t"));

    for (int i = 0; i < 2; ++i) Playtest::RecordSnapshot(snapshot);
    EXPECT_EQ(Playtest::CurrentSnapshotData(), row + "\n" + row + "\n");
    // The replies are handed over directly, without a request: a sheet name is kept for the run,
    // an error text goes into the overlay message.
    Playtest::ProcessInitAutomatedRecordingResponse(
        {R"({"data":{"success":1,"sheetName":"Run"}})", 0, false});
    EXPECT_EQ(Playtest::CurrentRunSheetName(), "Run");
    Playtest::ProcessRecordToSheetResponse({R"({"data":{"error":"full"}})", 0, false});
    EXPECT_THAT(Message(), EndsWith("problem recording the snapshot: full"));
    Playtest::StopRecording();
    EXPECT_FALSE(Playtest::IsRecording());
    EXPECT_EQ(Playtest::CurrentSnapshotData(), "");
}

TEST_F(InspectionTest, TheConsoleShowsErrorsOfAnyThreadAndPassesThemOn) {
    Play(0.1);
    Object& console = At("Developer Tools/Console");
    EXPECT_FALSE(console.Active());
    // Logged while the console is still inactive, yet expected in its report below, so errors must
    // be collected before it is shown.
    LogError("Shelf.Fill: no <b>room</b>");
    Press("Switches/Console");
    LogWarning("only a warning");
    // The join ensures that this error is logged before the count. Both errors are still there to
    // be taken, so the console listens without swallowing them.
    std::thread([] { LogError("Writer.Commit: the disk is full"); }).join();
    EXPECT_EQ(TakeErrors().size(), 2u);

    Tap(*console.Find("Button"));
    SavePicture("console");
    auto signal = [&] { return console.Find("Button/Text")->Get<TextRenderer>()->color(); };
    EXPECT_EQ(signal(), Color::Hex(0xff0000));
    // The newest error comes first and markup stays as written. The warning was logged between
    // these two and must not appear.
    EXPECT_THAT(console.Get<DebugConsole>()->Report(),
                EndsWith("\n\n> Writer.Commit: the disk is full\n\n> Shelf.Fill: no <b>room</b>\n\n"));
    Tap(*console.Find("Window/Copy"));
    EXPECT_EQ(Message(), "Console Copied!");
    Tap(*console.Find("Window/Clear"));
    EXPECT_EQ(signal(), Color::Hex(0x00ff00));

    // An error logged after the console is destroyed must still reach the log.
    console.DestroyNow();
    LogError("after its end");
    EXPECT_THAT(TakeErrors(), ElementsAre("after its end"));
}
