/*
 * Sets up a new game with its defaults and finds the records in a game by id, key or slot index.
 * Most lookups come in two kinds: Find gives null for what isn't there, and FindOrCreate adds it.
 * The daily deal slots are created on demand although their methods are called Find. A new
 * location stays in a waiting map until its defaults load.
 */
#include "game/data/state/game_state.h"
#include "services/services.h"

#include <cstdio>

#include "engine/data/numbers.h"
#include "engine/data/random.h"
#include "game/core/crypto_helper.h"
#include "game/core/timer_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/crate_schedule_setting.h"
#include "game/data/state/daily_deal_slot_state.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/data/state/improvement_state.h"
#include "game/data/state/vip_state.h"
#include "game/events/event_manager.h"

namespace {

constexpr const char* PlayerIdKey = "PlayerId";
constexpr int FirstVersion = 168;  // of games that didn't keep it yet
constexpr int DailyRewardDays = 30;

template <class Record>
Ptr<Record> Find(const RecordMap<Record>& records, std::string_view id) {
    const auto* record = records.Find(id);
    return record ? record->get() : nullptr;
}

// None for an empty id.
template <class Record>
Ptr<Record> FindOrCreate(RecordMap<Record>& records, std::string_view id) {
    if (id.empty()) return nullptr;
    // A new id gets an empty entry here, which the next line fills at once, so that no null record
    // stays in the map.
    auto& record = records.Create()[id];
    if (!record) record = std::make_shared<Record>(id);
    return record;
}

DailyDealSlotState& FindOrCreateSlot(RecordList<DailyDealSlotState>& slots, int index) {
    for (auto& slot : slots.Create())
        if (slot->Index == index) return *slot;
    // The list holds shared pointers, so the returned reference stays good when the list grows.
    return *slots.emplace_back(std::make_shared<DailyDealSlotState>(index));
}

// Three groups of five digits.
std::string NewPlayerId() {
    std::string numbers;
    for (int i = 0; i < 3; ++i) {
        if (i > 0) numbers += ',';
        AppendNumber(numbers, GlobalRandom().Real(0.f, 1.f));
    }
    // The first 15 characters of the hash are used: 0123456789abcde becomes 01234-56789-abcde.
    std::string digits = CryptoHelper::Sha1(numbers);
    return digits.substr(0, 5) + "-" + digits.substr(5, 5) + "-" + digits.substr(10, 5);
}

}  // namespace

void GameState::LoadDefaults() {
    TimeSpentInGame = 0;
    CurrentLocationId = "0";
    HasCompletedTutorial = false;
    mFreeChestIndex = 0;
    TotalFreeChestsCollected = 0;
    PrestigeCount = 0;
    SessionCount = 1;
    mFreeGems = defaultSettings()->StartingGems;
    mPaidGems = 0;
    Options = {};
    InventoryState = {};
    AllGrowLocationsState = {};
    HasBeenRefundedStrains = true;  // only games from before strains were gear have something to refund
    // The first free crate has to wait out the cooldown too. Without a schedule the timer isn't
    // touched.
    if (auto crate = CrateSettingsQuery::CurrentFreeCrateSchedule())
        TimerManager::SetTimeLeft("grow_box_free", crate->CooldownTime);
}

std::string GameState::PlayerID() {
    // The id in the preferences wins over the one in the saved game, and a new one is made only
    // when both are empty. SetPlayerID then writes it to both places, so that later calls give the
    // same id.
    std::string id = services().preferences.GetText(PlayerIdKey);
    if (!id.empty()) return id;
    id = mStoredPlayerId.empty() ? NewPlayerId() : std::string(mStoredPlayerId);
    SetPlayerID(id);
    return id;
}

void GameState::SetPlayerID(const std::string& id) {
    services().preferences.SetText(PlayerIdKey, id);
    mStoredPlayerId = id;
}

int GameState::InstallVersionInt() const {
    if (InstallVersion.empty()) return FirstVersion;
    int major = 0, minor = 0;
    // The part after the dot is a whole number, not a fraction: "1.68" gives 168, "2.5" gives 205
    // and "1.70.3" gives 170. A text without two such numbers, such as "2", is read as a decimal
    // and gives 200. What can't be read gives FirstVersion.
    if (std::sscanf(InstallVersion.c_str(), "%d.%d", &major, &minor) == 2) return major * 100 + minor;
    auto version = ParseNumber<float>(InstallVersion);
    return version ? RoundToWhole(*version * 100) : FirstVersion;
}

bool GameState::HasAgreedToPrivacyPolicy() const {
    return PrivacyAgreementConsentTs > 0 && !PrivacyAgreementConsentVersion.empty();
}

// After the calendar's last day comes the first.
int GameState::GetDailyRewardIndex() {
    auto& days = gameSettingsManager()->Settings().DailyRewards;
    // The highest Day counts, not the number of rows, and 30 is the upper limit. With a last day
    // of 28, an index of 29 goes back to 1, and the corrected index is stored in the state.
    int last = days.empty() ? DailyRewardDays : std::ranges::max(days, {}, &DailyRewardSetting::Day).Day;
    if (DailyRewardCollectIndex < 1 || DailyRewardCollectIndex > std::min(last, DailyRewardDays))
        DailyRewardCollectIndex = 1;
    return DailyRewardCollectIndex;
}

const std::string& GameState::GetAvatarPrefabName() {
    // Only a null selection gets the default; an empty text is returned as it is.
    if (AvatarSelection.IsNull()) AvatarSelection = "Male Manager 1";
    return AvatarSelection;
}

void GameState::AddPlayerMetaData(std::string_view key, std::string_view value) {
    PlayerMetaData.Create()[key] = value;
}

void GameState::RemovePlayerMetaData(std::string_view key) { PlayerMetaData.erase(key); }

OrNull<std::string> GameState::GetPlayerMetaData(std::string_view key) const {
    const auto* value = PlayerMetaData.Find(key);
    return value ? *value : nullptr;
}

Ptr<GrowLocationState> GameState::FindLocationState(std::string_view locationId) const {
    return Find(AllGrowLocationsState, locationId);
}

Ptr<GrowLocationState> GameState::FindOrCreateLocationState(std::string_view locationId) {
    if (locationId.empty()) return nullptr;
    if (auto location = FindLocationState(locationId)) return location;

    // Until LoadDefaults succeeds, the location waits in unsettled, where FindLocationState
    // doesn't see it. Callers get the same object meanwhile, and each call tries the defaults
    // again.
    auto& location = unsettled[locationId];
    if (!location) location = std::make_shared<GrowLocationState>(locationId);
    if (!location->LoadDefaults()) return location;
    // This must come before the erase: location refers to the entry in unsettled and is gone after
    // it, which is why settled is returned.
    auto& settled = AllGrowLocationsState.Create()[locationId] = location;
    unsettled.erase(locationId);
    return settled;
}

void GameState::RemoveLocationState(std::string_view locationId) { AllGrowLocationsState.erase(locationId); }

Ptr<EventState> GameState::FindEventState(std::string_view eventId) const {
    return Find(AllEventState, eventId);
}

Ptr<EventState> GameState::FindOrCreateEventState(std::string_view eventId) {
    return FindOrCreate(AllEventState, eventId);
}

Ptr<TournamentEventState> GameState::FindOrCreateTournamentState(std::string_view tournamentId) {
    return FindOrCreate(AllTournamentState, tournamentId);
}

Ptr<EventCompletedState> GameState::FindEventCompletedState(std::string_view eventId) const {
    for (auto& event : AllEventCompletedState)
        if (event->Key == eventId) return event;
    return nullptr;
}

Ptr<EventCompletedState> GameState::FindOrCreateEventCompletedState(std::string_view eventId,
                                                                    std::string_view rewardKey) {
    // An existing record keeps its first reward; rewardKey is used just for a new one.
    if (auto event = FindEventCompletedState(eventId)) return event;
    return AllEventCompletedState.Create().emplace_back(
        std::make_shared<EventCompletedState>(eventId, rewardKey));
}

Ptr<DailyDealSlotState> GameState::FindDailyDealSlot(int index) {
    return &FindOrCreateSlot(DailyDealSlots, index);
}

Ptr<DailyDealSlotState> GameState::FindEventDailyDealSlot(int index) {
    auto event = EventManager::CurrentLocationEventState();
    // Without a current event there is nothing to hold the slots, so this gives null, unlike
    // FindDailyDealSlot.
    return event ? &FindOrCreateSlot(event->EventDailyDealSlots, index) : nullptr;
}

Ptr<EquipmentState> GameState::FindEquipmentState(std::string_view key, std::string_view locationId) const {
    if (key.empty()) return nullptr;
    // An empty locationId means the current location. If the player has an event of that id, just
    // its inventory is searched, with no second look in the main one.
    auto event = FindEventState(locationId.empty() ? std::string_view(CurrentLocationId) : locationId);
    for (auto& item : event ? event->EquipmentInventory : EquipmentInventory)
        if (item->Key == key) return item;
    return nullptr;
}

Ptr<ImprovementState> GameState::FindImprovememtState(std::string_view key) const {
    return Find(ImprovementStates, key);
}

Ptr<ImprovementState> GameState::FindOrCreateImprovementState(std::string_view key) {
    return FindOrCreate(ImprovementStates, key);
}

ImprovementModifiersState& GameState::improvementModifiersState() {
    // Created at first use, so that a game without one still gives a valid reference. vipState
    // works the same way.
    if (!_improvementModifiersState)
        _improvementModifiersState = std::make_shared<ImprovementModifiersState>();
    return *_improvementModifiersState;
}

VIPState& GameState::vipState() {
    if (!mVIPState) mVIPState = std::make_shared<VIPState>();
    return *mVIPState;
}
