/*
 * Works out which free crate comes next, which loot box stands behind it and what a crate is
 * called. A schedule is a list of pointers to configuration rows, split into one-time rows, which
 * come first, and regular ones. The current location selects the main or the event schedule, the
 * player's saved place plus an offset selects a row, and the row leads to a loot box id and its
 * look. The main schedules sit in one static object, while those of an event are looked up anew at
 * each call. The game state is read here and not changed.
 */
#include "game/data/config/crate_settings_query.h"

#include "engine/data/enum_names.h"
#include "engine/log.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"

namespace {

using Schedule = Rows<CrateScheduleSetting>;

// Picks the rows of one kind and keeps their order, on which the player's place depends. The
// result points into the given vector, so that vector must outlive it and must not be resized
// meanwhile.
Schedule Part(const std::vector<CrateScheduleSetting>& rows, bool oneTime) {
    Schedule part;
    for (const CrateScheduleSetting& row : rows)
        if (row.IsOneTime == oneTime) part.push_back(&row);
    return part;
}

// The main game's schedule stays as it was when the game started, whatever configuration arrives later: the
// player's place in it keeps its meaning.
struct MainSchedule {
    // The manager that the two lists were built from. A different manager makes Get build them
    // again; new settings in the same manager don't.
    Ref<GameSettingsManager> Source;
    Schedule OneTime, Regular;

    static const MainSchedule& Get() {
        static MainSchedule schedule;
        auto settings = GameAccess::gameSettingsManager();
        if (schedule.Source.Get() != settings.Get()) {
            const auto& rows = settings->Settings().FreeChestSchedule;
            schedule = {settings, Part(rows, true), Part(rows, false)};
        }
        return schedule;
    }
};

// Past its end a schedule goes on with its last row.
Ptr<const CrateScheduleSetting> RowAt(const Schedule& schedule, int place) {
    // An empty list has to leave here, as the upper bound below would be -1, and clamp needs its
    // upper bound to be no less than the lower one.
    if (schedule.empty()) return nullptr;
    // With 4 rows, places 3, 4 and 9 give the last row, and place -1 gives the first.
    return schedule[std::clamp<int>(place, 0, static_cast<int>(schedule.size()) - 1)];
}

Ptr<const EventSetting> EventOf(Ptr<EventState> state) {
    return state ? GameAccess::gameSettingsManager()->FindEvent(state->Key) : nullptr;
}

}  // namespace

Schedule CrateSettingsQuery::OneTimeChestSchedule() { return MainSchedule::Get().OneTime; }
Schedule CrateSettingsQuery::RegularChestSchedule() { return MainSchedule::Get().Regular; }

// A missing event state, event or balance document ends in an empty list, which the callers take
// as no one-time rows.
Schedule CrateSettingsQuery::EventOneTimeChestSchedule() {
    auto event = EventOf(EventManager::ActivePlayerEvent());
    auto balance = event ? event->BalanceSettings() : nullptr;
    return balance ? balance->OneTimeFreeEventChestSchedule() : Schedule();
}

// Without an event, or with one that isn't a card event, the list is empty, and RowAt turns that
// into null.
Schedule CrateSettingsQuery::EventChestSchedule() {
    auto event = EventManager::LiveOrActiveEventSetting();
    if (!event || !event->IsCardEvent()) return {};
    return Part(event->BalanceSettings()->FreeEventChestSchedule, false);
}

// The Index of the last one-time row decides when that list ends. If it is 5, then 3 collected
// crates give 4 < 5 and the one-time list, while 4 give 5 < 5 and the regular one. The list is
// chosen by the crates collected now, whatever x is; x only moves the place within it.
Ptr<const CrateScheduleSetting> CrateSettingsQuery::GetNextFreeCrateScheduleX(int x) {
    const MainSchedule& schedule = MainSchedule::Get();
    int collected = gameState()->TotalFreeChestsCollected;
    bool isNew = !schedule.OneTime.empty() && collected + 1 < schedule.OneTime.back()->Index;
    return RowAt(isNew ? schedule.OneTime : schedule.Regular, gameState()->mFreeChestIndex + x);
}

// Uses the total and the place stored with the event, so progress in an event and in the main game
// stay apart.
Ptr<const CrateScheduleSetting> CrateSettingsQuery::GetNextFreeEventCrateScheduleX(int x) {
    auto event = EventManager::ActivePlayerEvent();
    if (!event) return nullptr;
    Schedule oneTime = EventOneTimeChestSchedule();
    bool isNew = !oneTime.empty() && event->TotalFreeEventChestsCollected < oneTime.back()->Index;
    return RowAt(isNew ? oneTime : EventChestSchedule(), event->mFreeEventChestIndex + x);
}

Ptr<const CrateScheduleSetting> CrateSettingsQuery::CurrentFreeCrateSchedule() {
    return EventManager::IsCurrentLocationCardEvent() ? GetNextFreeEventCrateScheduleX(0)
                                                      : GetNextFreeCrateScheduleX(0);
}

Ptr<const CrateScheduleSetting> CrateSettingsQuery::NextFreeCrateSchedule() {
    return EventManager::IsCurrentLocationCardEvent() ? GetNextFreeEventCrateScheduleX(1)
                                                      : GetNextFreeCrateScheduleX(1);
}

// An override in the row wins over the box that belongs to the crate's type. The id is empty
// without a schedule, and also for a type that LootBoxIdByType doesn't know.
std::string CrateSettingsQuery::CurrentFreeLootBoxId() {
    auto crate = CurrentFreeCrateSchedule();
    if (!crate) return "";
    return crate->LootBoxIdOverride.empty() ? LootBoxIdByType(crate->CrateType) : crate->LootBoxIdOverride;
}

// Asks the loot box for the look instead of taking the row's CrateType, because an override can
// name a box that looks different.
CrateSkinType CrateSettingsQuery::CurrentFreeCrateType() {
    return gameSettingsManager()->FindLootBox(CurrentFreeLootBoxId()).CrateSkinType();
}

// Just these three looks have a loot box of their own. Any other logs a warning and gives an empty
// id.
std::string CrateSettingsQuery::LootBoxIdByType(CrateSkinType crateType) {
    switch (crateType) {
        case CrateSkinType::Crate1:
            return "LootBox1";
        case CrateSkinType::Crate2:
            return "LootBox2";
        case CrateSkinType::Crate3:
            return "LootBox3";
        default:
            LogWarning("CrateSettings::LootBoxIdByType -- Failed to find LootBox for Crate-Type: " +
                       EnumName(crateType));
            return "";
    }
}

Ptr<const StoreChestSetting> CrateSettingsQuery::ChestOfLook(CrateSkinType crateType) {
    return FirstWhere(gameSettingsManager()->Settings().StoreChests,
                      [&](auto& chest) { return chest.CrateType == crateType; });
}

// An unknown name is logged and becomes Crate1, so callers have no failure to handle.
CrateSkinType CrateSettingsQuery::ParseCrateSkin(std::string_view val) {
    if (auto skin = ParseEnum<CrateSkinType>(val)) return *skin;
    LogWarning("CrateSettingsQuery.ParseCrateSkin: no crate looks like " + std::string(val));
    return CrateSkinType::Crate1;
}

std::string CrateSettingsQuery::GetName(CrateSkinType skinType, std::string_view locationId) {
    std::string look = EnumName(skinType);
    std::string location(locationId.empty() ? gameState()->CurrentLocationId : locationId);
    if (EventManager::IsLocationCardEvent(location)) {
        auto event = gameSettingsManager()->FindEvent(location);
        // The first store row with this look gives the name. A look that the event doesn't sell
        // ends in a warning and an empty name, without trying the names of the main game below.
        for (const StoreChestSetting& chest : event->BalanceSettings()->StoreEventChests)
            if (chest.CrateType == skinType) return Translated(chest.Name);
        LogWarning("CrateSettings::GetName Unsure how to name crate of type: " + look +
                   " for event: " + event->Key);
        return "";
    }

    // The value of the look is the index, so the names must follow the enum, with Crate1 as 0 and
    // Crate6 as 5. They are handed to Lookup together with a key made from the look.
    static constexpr const char* crates[] = {"Basic Crate", "Studded Crate",  "Steel Crate",
                                             "Gold Crate",  "Platinum Crate", "Diamond Crate"};
    if (skinType <= CrateSkinType::Crate6) return Language::Lookup(look + "_Name", crates[int(skinType)]);
    if (skinType == CrateSkinType::Manager1) return Language::Lookup("Manager1_Crate_Name", "Manager Bag");
    if (skinType == CrateSkinType::Manager2)
        return Language::Lookup("Manager2_Crate_Name", "Manager Briefcase");
    LogWarning("CrateSettings::GetName Unsure how to name crate of type: " + look);
    return "";
}
