#include "game/location/popup_upgrades.h"

#include "game/data/config/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/popup_upgrades_list.h"
#include "game/ui/ui_label.h"
#include "tests/support/game_test.h"

namespace {

class PopupUpgradesTest : public GameTest {};

}  // namespace

TEST_F(PopupUpgradesTest, TheFirstShopsUpgradesAreBoughtUntilNoneIsLeft) {
    StartGame();
    Play(8);
    auto popup = PopupUpgrades::Instance();
    auto list = world().Find<PopupUpgradesList>(true);
    GrowLocationState& shop = *GameAccess::gameState()->CurrentLocationState();
    shop._SetCash(0);
    Tap("HUD/Bottom Bar/Upgrades");
    ASSERT_TRUE(popup->IsVisible());
    size_t count = list->GetDataItems().size();
    auto buy = [&] {
        Tap("Popups/Upgrades Popup/Content/Frame/Body/List/Rows/Sample/Button");
        return list->GetDataItems().size();
    };
    Play(0.5);
    EXPECT_EQ(buy(), count);
    Ptr<UpgradeState> first = list->GetDataItems()[0];
    shop._SetCash(first->UpgradeSetting()->Cost());
    GameEvents::Trigger_CashChanged();
    buy();
    EXPECT_TRUE(first->Unlocked);
    EXPECT_LT(shop.Cash(), 1);
}
