/*
 * Keeps the key of the offered gear set in the game state and draws a new one at random as the day
 * ends. Update does this in the day's last second, and OnTimeSync does it when a jump of the clock
 * leads to another day. CurrentGearSetKey makes the first draw if there has been none. They share
 * AssignNextGearSet, which does nothing while isAssignLocked is set.
 */
#include "game/gear/gear_set_manager.h"

#include "game/core/date_time_extensions.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/store/popup_store.h"
#include "game/store/purchase_query.h"

namespace {

std::chrono::sys_days DayOf(double time) {
    return std::chrono::floor<std::chrono::days>(TimeManager::EpochToDateTime(time));
}

std::chrono::sys_days Today() { return DayOf(double(TimeManager::Time())); }

std::string_view DaysFor(std::string_view rarityKey) {
    auto defaults = BaseComponent::defaultSettings();
    if (rarityKey == "c") return defaults->CommonRarityGearDays;
    if (rarityKey == "r") return defaults->RareRarityGearDays;
    if (rarityKey == "e") return defaults->EpicRarityGearDays;
    if (rarityKey == "l") return defaults->LegendaryRarityGearDays;
    // An unknown rarity has no days, so sets that carry it aren't offered.
    return {};
}

}  // namespace

std::string GearSetManager::CurrentGearSetKey() {
    if (gameState()->CurrentGearSetKey.IsNull()) AssignNextGearSet();
    return gameState()->CurrentGearSetKey;
}

void GearSetManager::AssignNextGearSet() {
    if (Instance() && Instance()->isAssignLocked) return;
    auto next = RandomValidGearSetSetting();
    // As "none" isn't null, CurrentGearSetKey doesn't draw again at each call while nothing fits.
    gameState()->CurrentGearSetKey = next ? next->Key : "none";
    if (auto store = PopupStore::Instance(); store && store->IsVisible()) store->RefreshGearSet();
}

Ptr<const GearSetSetting> GearSetManager::RandomValidGearSetSetting() {
    std::vector<const GearSetSetting*> candidates;
    for (auto& set : gameSettingsManager()->Settings().GearSets)
        if (!HasPurchased(set.Key, set.IAPProductId) && set.Key != gameState()->CurrentGearSetKey &&
            IsRarityDayAvailable(set.RarityKey))
            candidates.push_back(&set);
    return OrvantisListExtensions::Random(candidates);
}

bool GearSetManager::IsRarityDayAvailable(std::string_view rarityKey) {
    return DaysFor(rarityKey).find(DateTimeExtensions::DayName(Today())) != std::string_view::npos;
}

std::vector<std::string>& GearSetManager::PurchasedKeys() {
    return gameState()->PurchasedGearSetKeys.Create();
}

bool GearSetManager::HasPurchased(std::string_view key, std::string_view iapId) {
    // The history is asked for the set's own key and for its product id, which may be empty and is
    // then passed over. The saved list covers the rest.
    return PurchaseQuery::ProductPurchaseCount(key) > 0 ||
           (!iapId.empty() && PurchaseQuery::ProductPurchaseCount(iapId) > 0) ||
           std::ranges::find(PurchasedKeys(), key) != PurchasedKeys().end();
}

void GearSetManager::Start() { gameStateManager()->OnTimeSync.Add(this, &GearSetManager::OnTimeSync); }

void GearSetManager::Update() {
    // True once a second more would fall on another day. At 23:59:59 the first frame draws a new
    // set, and the lock keeps the other frames of that second from drawing again.
    bool isLastSecond = DayOf(double(TimeManager::Time() + 1)) != Today();
    if (isLastSecond && gameState()) AssignNextGearSet();
    // Set only after the draw, which it would otherwise block.
    isAssignLocked = isLastSecond;
}

// The lock is of the frame before, which may lie days back.
void GearSetManager::OnTimeSync(const Timestep& step) {
    // Taking the step off gives the time before the jump: 01:00 after a step of 7200 seconds was
    // 23:00 on the day before, so a new set is due.
    if (DayOf(TimeManager::TimeFractional() - step.Seconds) == Today()) return;
    isAssignLocked = false;
    AssignNextGearSet();
}
