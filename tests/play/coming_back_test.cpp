#include "engine/ui/button.h"
#include "game/location/popup_idle_income.h"
#include "game/location/popup_upgrades.h"
#include "game/location/popup_upgrades_list_item.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/test_shop.h"

namespace {

class ComingBackTest : public GameTest {};

}  // namespace

TEST_F(ComingBackTest, TimeAwayPaysAndTheEndOfTheUpgradesListIsInReach) {
    TestShop shop;
    Player().PlayFor(90);
    double before = shop.Location().Cash();
    BeAway(3600);
    WaitUntil([&] { return shop.Location().Cash() > before + 500; }, 3);
    before = shop.Location().Cash();
    Restart(3600);
    WaitUntil([&] { return shop.Location().Cash() > before + 500; }, 3);
    WaitUntil([] { return PopupIdleIncome::Instance()->IsVisible(); }, 3);
    PopupIdleIncome::Instance()->Hide();

    shop.Location().AddCash(1e12);
    Tap("HUD/Bottom Bar/Upgrades");
    Play(0.5);
    EXPECT_THROW(Tap("HUD/Menu"), std::runtime_error) << "the popup covers it";
    double cash = shop.Location().Cash();
    Tap(PopupUpgrades::Instance()->AllBelow<PopupUpgradesListItem>().back()->GetBelow<Button>()->object());
    SavePicture("last-upgrade");
    EXPECT_LT(shop.Location().Cash(), cash);
}
