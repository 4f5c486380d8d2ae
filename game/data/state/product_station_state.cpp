/*
 * Works out a station's numbers from its saved level and multipliers and from the balance of the
 * location where the player is now. The configuration is asked anew on each call, and a missing
 * balance gives null, zero or an empty list, which also makes the station count as fully upgraded.
 * Milestones up to the maximum level decide progress and where upgrading stops. AddLevel changes
 * the station: it raises the level and applies the boosts of a milestone that it lands on.
 */
#include "game/data/state/product_station_state.h"

#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/gear/active_equipment_manager.h"

namespace {

Ptr<const LevelBalanceSettings> CurrentBalance() {
    return GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting();
}

Ptr<const BalanceValue> ValueAt(const ProductStationState& station, int level) {
    auto balance = CurrentBalance();
    return balance && balance->BalanceValues ? balance->BalanceValues->GetFor(station.ProductId(), level)
                                             : nullptr;
}

}  // namespace

Ptr<const ProductStationSetting> ProductStationState::productStationSetting() const {
    auto balance = CurrentBalance();
    return balance ? balance->FindStationById(StationId) : nullptr;
}

int ProductStationState::ProductId() const {
    auto setting = productStationSetting();
    return setting ? setting->ProductId : 0;
}

double ProductStationState::Duration() const {
    auto setting = productStationSetting();
    double duration = setting ? setting->Duration() : 0;
    // The multipliers compound: 0.5 and 0.8 turn 10 seconds into 4.
    for (float multiplier : DurationMultipliers) duration *= multiplier;
    return duration;
}

double ProductStationState::Production() const {
    if (Level <= 0) return 0;
    auto value = ValueAt(*this, Level);
    if (!value) return 0;
    double multiplier = ProfitMultiplier + gameState()->CurrentLocationState()->AllProfitMultiplier;
    // The two multipliers are added, not multiplied: 1.5 and 2 make 3.5. A sum of 1 or less leaves
    // the plain value, so the default of 0 doesn't wipe out production.
    return multiplier > 1 ? value->ProductionValue * multiplier : value->ProductionValue;
}

Rows<MilestoneSetting> ProductStationState::MilestoneSettings() const {
    auto balance = CurrentBalance();
    if (!balance) return {};
    // This is a copy, so the erasing below leaves the configuration's own list alone.
    auto milestones = balance->MilestoneSettings;
    std::erase_if(milestones, [max = MaxLevel()](auto* milestone) { return milestone->Level > max; });
    return milestones;
}

int ProductStationState::TotalMilestones() const {
    // Five rows make four milestones; an empty list gives 0 instead of -1.
    return std::max(0, static_cast<int>(MilestoneSettings().size()) - 1);
}

int ProductStationState::NumMilestonesCompleted() const {
    auto milestones = MilestoneSettings();
    // The index is the count, as row 0 is left out. With rows at 1, 10 and 25, level 12 fails at
    // index 2 and returns 1. The rows must be in rising order.
    for (int i = static_cast<int>(milestones.size()) - 1; i > 0 && Level > 0; --i)
        if (milestones[i]->Level <= Level) return i;
    return 0;
}

Ptr<const MilestoneSetting> ProductStationState::CurrentLevelMilestone() const {
    Ptr<const MilestoneSetting> current;
    for (auto* milestone : MilestoneSettings())
        if (milestone->Level <= Level) current = milestone;
    return current;
}

Ptr<const MilestoneSetting> ProductStationState::NextLevelMilestone() const {
    for (auto* milestone : MilestoneSettings())
        if (milestone->Level > Level) return milestone;
    return nullptr;
}

float ProductStationState::GetNextLevelUpgradeProgress(int currentLevel) const {
    auto next = NextLevelMilestone();
    if (!next) return 0;
    auto current = CurrentLevelMilestone();
    int from = current ? current->Level : 0;
    int level = currentLevel < 0 ? Level : currentLevel;
    // Between milestones at 10 and 25, level 16 gives 6 / 15 = 0.4. Both ends come from the
    // station's own level even when another level is passed in. The next milestone lies above that
    // level, so the divisor is never 0.
    return static_cast<float>(level - from) / static_cast<float>(next->Level - from);
}

int ProductStationState::MaxLevel() const {
    auto balance = CurrentBalance();
    return balance && balance->LevelBalance ? balance->LevelBalance->MaxUpgrades : 0;
}

bool ProductStationState::MaxLevelReached() const { return Level >= MaxLevel() || !NextLevelMilestone(); }

// The price of a level stands in the row of the level before it.
double ProductStationState::GetUpgradePriceForNextLevels(int levels) const {
    double price = 0;
    // From level 4, two levels cost the sum of rows 4 and 5.
    for (int level = Level; level < Level + levels; ++level)
        if (auto value = ValueAt(*this, level)) price += value->UpgradeCost();
    float discount = ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::WorkstationCost);
    // The modifier is a factor: 0.9 makes 900 of 1000. A value of 0 leaves the price whole.
    return discount > 0 ? price * discount : price;
}

double ProductStationState::GetNextMilestoneUpgradePrice() const {
    // A price that no one can pay stands for "nothing left to buy". The check also ensures that a
    // next milestone exists for the line below.
    if (MaxLevelReached()) return std::numeric_limits<double>::max();
    return GetUpgradePriceForNextLevels(NextLevelMilestone()->Level - Level);
}

int ProductStationState::CountUpgradesCanAfford(int atMost) const {
    if (MaxLevelReached()) return 0;
    double cash = gameState()->CurrentLocationState()->Cash();
    int count = 0;
    for (int level = Level + 1; cash > 0 && count < atMost; ++level) {
        auto value = ValueAt(*this, level);
        if (!value) break;
        cash -= value->UpgradeCost();
        if (cash >= 0) ++count;
    }
    return count;
}

bool ProductStationState::AddLevel() {
    if (MaxLevelReached()) return false;
    ++Level;
    auto milestones = MilestoneSettings();
    // Only an exact match counts, so a milestone takes effect at the moment its level is reached.
    auto reached = std::ranges::find(milestones, Level, &MilestoneSetting::Level);
    if (reached == milestones.end()) return false;
    for (const Booster& boost : (*reached)->AllBoosts()) {
        if (boost.BoosterType == BoosterTypes::AddTable) TablesUnlocked += WholePart(boost.BoosterEffect);
        if (boost.BoosterType == BoosterTypes::Duration)
            DurationMultipliers.push_back((100 - boost.BoosterEffect) / 100);
    }
    return true;
}

// Goes level by level so that no milestone on the way is passed over; once the maximum is reached,
// further steps do nothing.
void ProductStationState::AddLevels(int levels) {
    while (levels-- > 0) AddLevel();
}
