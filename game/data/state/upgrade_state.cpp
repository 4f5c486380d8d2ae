/*
 * Finds an upgrade's row by its key in the current location's balance, and from that row judges
 * affordability, picks the icons and puts the effect in force. The row is looked up anew on each
 * call, so the answers follow the current location. ApplyUpgrade changes either the location's
 * state or the running scene and then announces it with a toast. It neither takes cash nor sets
 * Unlocked.
 */
#include "game/data/state/upgrade_state.h"

#include "engine/data/numbers.h"
#include "game/core/asset_manager.h"
#include "game/core/dev.h"
#include "game/core/game_events.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/head_count.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_scene.h"
#include "game/location/upgrade_decoration.h"
#include "game/ui/hud/toast.h"

Ptr<const UpgradesSetting> UpgradeState::UpgradeSetting() const {
    auto settings = gameSettingsManager()->CurrentLocationSettings();
    auto balance = settings ? settings->BalanceSettings() : nullptr;
    return balance ? balance->FindUpgrade(Key) : nullptr;
}

bool UpgradeState::CanAfford() const {
    auto setting = UpgradeSetting();
    // Without a row the answer is no; a cost equal to the cash can be afforded.
    return setting && setting->Cost() <= gameState()->CurrentLocationState()->Cash();
}

bool UpgradeState::HasValidDecorationAssociation() const {
    auto setting = UpgradeSetting();
    auto number = setting ? ParseNumber<int>(setting->DecorationKey) : std::nullopt;
    auto scene = LocationScene::Instance();
    // The key is read as a number and held against the count of decorations: with 5 of them, "5"
    // passes and "6" fails. A key that isn't a number fails too.
    return number && scene && int(scene->UpgradeDecorations().size()) >= *number;
}

Ptr<const Sprite> UpgradeState::UpgradeIcon() const {
    auto setting = UpgradeSetting();
    if (!HasValidDecorationAssociation()) return setting->IconSprite();
    if (auto decoration = LocationScene::Instance()->FindUpgradeDecoration(setting->DecorationKey))
        return decoration->GetDecorationForLevel(setting->OrdinalByDecoration());
    // Reached when the number was in range but the scene found no decoration under that key.
    return assetManager()->FindSprite("Icon-Crate-Bow");
}

Ptr<const Sprite> UpgradeState::SpriteSecondaryUpgradeIcon() const {
    auto setting = UpgradeSetting();
    // Once a decoration has taken the main place, the row's own icon moves to the secondary one.
    return HasValidDecorationAssociation() ? setting->IconSprite() : setting->SecondaryIconSprite();
}

namespace {

// Needs a row, a current location and a running scene, since all three are dereferenced.
void TakeEffect(Ptr<const UpgradesSetting> setting) {
    GrowLocationState& location = *GameAccess::gameState()->CurrentLocationState();
    LocationScene& scene = *LocationScene::Instance();
    auto station = location.FindProductStationStateByStationId(setting->StationIdEffected());
    // A value of 20 gives a reduction of 0.8, a factor that takes off 20 percent.
    float value = float(setting->Value), reduction = (100 - value) / 100;
    int count = WholePart(setting->Value);
    // Takes the scene's method as a pointer, so that the five kinds of staff share one loop. A
    // head count of 0 or less adds nobody.
    auto hire = [&](void (LocationScene::*add)()) {
        for (int i = 0; i < HeadCount::Staff(count); ++i) (scene.*add)();
    };
    // Each case returns, so the code after the switch is reached just for a type that has no case.
    switch (setting->UpgradeType) {
        case UpgradeType::workerMove:
            location.WorkerSpeedPercentIncrease += value;
            return GameEvents::Trigger_OnWalkSpeedChanged();
        case UpgradeType::stationSpeed:
            // Kept as a factor of its own in a list, while profit multipliers are summed. Without
            // a station there is nothing to change.
            if (station) station->DurationMultipliers.push_back(reduction);
            return;
        case UpgradeType::productProfitMultiplier:
            if (station) station->ProfitMultiplier += value;
            return;
        case UpgradeType::allProfitMultiplier:
            location.AllProfitMultiplier += value;
            return;
        case UpgradeType::trimSpeed:
            return location.TrimSpeedMultipliers.push_back(reduction);
        case UpgradeType::baseOrderSize:
            // One step per upgrade, whatever the row's value.
            ++location.BaseOrderSizeIncrease;
            return;
        case UpgradeType::plusOneOrderChance:
            return location.OrderSizeIncreaseChances.push_back(value);
        case UpgradeType::moreCustomers:
            return scene.AddCustomer(HeadCount::Guests(count));
        case UpgradeType::moreSeating:
            return scene.AddCustomerTablesFromUpgrade(HeadCount::Guests(count));
        case UpgradeType::moreWorkers:
            return hire(&LocationScene::AddWorkerFromUpgrade);
        case UpgradeType::moreWaitors:
            return hire(&LocationScene::AddWaitorFromUpgrade);
        case UpgradeType::moreChefs:
            return hire(&LocationScene::AddChefFromUpgrade);
        case UpgradeType::moreGardeners:
            return hire(&LocationScene::AddGardenerFromUpgrade);
        case UpgradeType::moreCashiers:
            return hire(&LocationScene::AddCashierFromUpgrade);
    }
    Dev::LogNonFatalException("UpgradeState.ApplyUpgrade: invalid argument, there is no upgrade type " +
                              std::to_string(int(setting->UpgradeType)));
}

}  // namespace

void UpgradeState::ApplyUpgrade() const {
    auto setting = UpgradeSetting();
    TakeEffect(setting);
    // The effect is in force by now, so a missing toast manager costs just the message. Icon and
    // name go by the same decoration test and so describe the same thing.
    if (auto toasts = ToastManager::Instance())
        toasts->CreateToast(UpgradeIcon(),
                            HasValidDecorationAssociation() ? setting->DecorationName() : setting->Name());
}
