#include "game/data/config/loading/can_play_with.h"

#include "game/data/config/head_count.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"

namespace {

// Where the player is, or where he comes back to from an event.
Ptr<const LevelSettings> MainShopIn(const GameSettings& tables) {
    auto game = GameAccess::gameState();
    std::string id = GameStateQuery::HighestUnlockedLocation();
    if (game && !EventManager::IsEventId(game->CurrentLocationId)) id = game->CurrentLocationId;
    auto row = std::ranges::find(tables.LevelSettings, id, &LevelSettings::LocationId);
    return row == tables.LevelSettings.end() ? nullptr : &*row;
}

bool HasRoomForAll(const BalanceLevelSettings& start) {
    for (int staff :
         {start.NumWorkers, start.NumWaitors, start.NumChefs, start.NumGardeners, start.NumCashiers})
        if (HeadCount::Staff(staff) < staff) return false;
    return HeadCount::Guests(start.NumCustomers) >= start.NumCustomers;
}

bool CanOpen(const LevelBalanceSettings& shop) {
    auto sells = [&](const ProductStationSetting* station) {
        auto price = shop.BalanceValues->GetFor(station->ProductId, 1);
        return station->StationId > 0 && price && price->ProductionValue > 0;
    };
    return shop.LevelBalance && HasRoomForAll(*shop.LevelBalance) && !shop.ProductStations.empty() &&
           std::ranges::all_of(shop.ProductStations, sells);
}

// Prizes are looked up in these tables when the player collects, and what isn't found then is lost: none that
// is there may be gone. Cups may be, but not their prizes alone.
bool KeepsPrizes(const GameSettings& next) {
    const GameSettings& now = GameConfigData::CurrentData().Settings;
    auto keeps = [&](auto... tables) { return (... && (!(next.*tables).empty() || (now.*tables).empty())); };
    using S = GameSettings;
    return keeps(&S::LootTables, &S::LootBoxes, &S::ItemSettings, &S::Equipment, &S::ConsumableBoosts,
                 &S::DailyGoalSettings, &S::GoalRewardScheduleSettings) &&
           (next.Tournaments.empty() || !next.TournamentRewards.empty());
}

bool HasWhatIsInItsCrates(const EventBalanceSetting& event) {
    bool hasCrates = !event.StoreEventChests.empty() || !event.FreeEventChestSchedule.empty();
    return !hasCrates || (!event.EventLootBoxes.empty() && !event.EventLootTables.empty());
}

}  // namespace

// The shop's balance set is not looked at: a new one may follow this document.
bool CanPlayWith(const GameConfigData& document, std::string_view) {
    const GameSettings& tables = document.Settings;
    auto shop = MainShopIn(tables);
    return shop && !shop->SkinId.empty() && !shop->BalanceId.empty() && tables.Defaults.BaseWalkSpeed > 0 &&
           std::ranges::count(tables.LevelProducts, shop->LocationId, &LevelProductSettings::LocationId) &&
           KeepsPrizes(tables);
}

bool CanPlayWith(const BalanceSetSettings& set, std::string_view id) {
    auto opens = [&](std::string_view levelId) { return CanOpen(LevelBalanceSettings::Of(set, levelId)); };
    auto shop = MainShopIn(GameConfigData::CurrentData().Settings);
    if (shop && shop->BalanceKey().SetId() == id) return opens(shop->BalanceKey().LevelId());
    return std::ranges::any_of(set.Levels, opens, &BalanceLevelSettings::BalanceLevelId);
}

// What the player has won there lies in the rows of its reward track.
bool CanPlayWith(const EventBalanceSetting& event, std::string_view) {
    const auto& track = event.EventRewardSettings;
    return !track.empty() && !std::ranges::count(track, "", &EventRewardSetting::Key) &&
           CanOpen(event.GetLevelBalanceSettings()) && HasWhatIsInItsCrates(event);
}

bool CanPlayWith(const LocalizationLabelsSetting& texts, std::string_view) {
    return std::ranges::any_of(
        texts.Labels, [](const LabelSetting& label) { return !label.Key.empty() && !label.Body_En.empty(); });
}
