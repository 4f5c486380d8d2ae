#include "engine/draw/screen.h"
#include "engine/ui/button.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/level_balance_settings.h"
#include "game/data/config/product_station_setting.h"
#include "game/data/config/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_scene.h"
#include "game/location/popup_upgrades.h"
#include "game/location/popup_upgrades_list_item.h"
#include "game/location/station_controller.h"
#include "game/location/station_unlock_tooltip.h"
#include "game/location/station_upgrade_button.h"
#include "game/location/station_upgrade_tooltip.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/people/customer_tip.h"
#include "game/ui/bottom_hud.h"
#include "game/ui/popup_companions.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"

namespace {

// Plays the shipped game by what there is to see, with nothing but taps.
class Player {
public:
    void PlayFor(double seconds) {
        for (double end = world().Frame().Now + seconds; world().Frame().Now < end;) {
            for (int i = 0; i < 10; ++i) PlayFrame(0.05);
            Act();
        }
    }

private:
    void Act() {
        if (auto crate = world().Find<UpgradeDeliveryCrate>()) return Reach(Above(*crate, 50));
        if (auto tip = world().Find<CustomerTip>()) return Reach(Above(*tip, 20));
        auto stations = LocationScene::Instance()->AllStations();
        for (auto& station : stations)
            if (!station->IsUnlocked()) {
                // Saves up for the next one while those that are open do well.
                if (station->BadgeRoot->ActiveInTree()) return Open(*station);
                break;
            }
        Ref<Object> upgrades = BottomHUD::Instance()->FindSection("Upgrades");
        if (upgrades->Find("Face/Badge")->ActiveInTree() && improvements < 6) return Improve(*upgrades);
        StationController* lowest = nullptr;
        for (auto& station : stations)
            if (station->IsUnlocked() && station->BadgeRoot->ActiveInTree() && station->CurrentLevel() < 15 &&
                (!lowest || station->CurrentLevel() < lowest->CurrentLevel()))
                lowest = station;
        if (lowest) Upgrade(*lowest);
    }

    // Taps a place of the shop, which is drawn into view first where it lies beyond the edge.
    void Reach(Vec2 place) {
        float height = screen().Size().y;
        float y = MainCamera()->WorldToScreen(place).y;
        if (y < height * 0.1f || y > height * 0.85f) {
            finger.Drag(MainCamera()->object().Position().XY(), {0, height / 2 - y});
            Finger::Wait(0.5);
        }
        finger.Tap(place);
    }

    void Open(StationController& station) {
        Reach(Above(station, 40));
        finger.Tap(MiddleOf(StationUnlockTooltip::Instance()->UnlockButton->object()));
    }
    void Upgrade(StationController& station) {
        Reach(Above(station, 40));
        finger.Hold(MiddleOf(StationUpgradeTooltip::Instance()->Button()->object()), 0.8);
        finger.Tap({0, -420});
    }

    // Buys the first location upgrade on the list.
    void Improve(const Object& upgrades) {
        ++improvements;
        finger.Tap(MiddleOf(upgrades));
        Finger::Wait(0.5);
        auto popup = PopupUpgrades::Instance();
        finger.Tap(MiddleOf(popup->GetBelow<PopupUpgradesListItem>()->GetBelow<Button>()->object()));
        finger.Tap(MiddleOf(popup->AllBelow<HidePopupButton>().back()->object()));
    }

    static Vec2 Above(const BaseComponent& thing, float y) {
        return thing.object().Position().XY() + Vec2{0, y};
    }
    static Vec2 MiddleOf(const Object& element) { return element.rect().WorldBox().Centre(); }

    Finger finger;
    int improvements = 0;  // the first six; the dear ones can wait until all stations are open
};

class FirstMinutesTest : public GameTest {
protected:
    FirstMinutesTest() { Start(); }

    void Start() {
        StartGame();
        while (!LocationScene::Instance()) Play(0.1);
        Play(1);
        earned = Shop().Cash() + Spent();
        GameEvents::OnCashAdded.Add(&world().Lasting(),
                                    [this](const std::string&, double amount) { earned += amount; });
    }
    static GrowLocationState& Shop() { return *GameAccess::gameState()->CurrentLocationState(); }
    // For everything that was bought by now.
    static double Spent() {
        double spent = 0;
        auto balance = GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting();
        for (auto& upgrade : balance->Upgrades)
            if (Shop().FindOrCreateUpgradeState(upgrade->Key)->Unlocked) spent += std::floor(upgrade->Cost());
        for (auto& row : balance->ProductStations) {
            ProductStationState bought(row->StationId);
            int level = Shop().FindOrCreateProductStationState(*row).Level;
            if (level > 0) spent += row->UnlockCost;
            for (bought.Level = 1; bought.Level < level; ++bought.Level)
                spent += std::floor(bought.GetUpgradePriceForNextLevels(1));
        }
        return spent;
    }

    Player player;
    double earned = 0;  // since the shop was first opened
};

}  // namespace

TEST_F(FirstMinutesTest, ANewPlayerEarnsBuildsAndFindsItAllAgain) {
    player.PlayFor(450);
    EXPECT_GE(LocationScene::Instance()->AllStations()[0]->CurrentLevel(), 5);
    EXPECT_TRUE(Shop().FindUpgradeState("1")->Unlocked);
    EXPECT_NEAR(Shop().Cash(), earned - Spent(), 0.01);
    world().Quit();
    double cash = Shop().Cash();
    EndGame();
    Start();
    EXPECT_NEAR(Shop().Cash(), cash, 100);
    player.PlayFor(450);
    for (auto& station : LocationScene::Instance()->AllStations()) EXPECT_TRUE(station->IsUnlocked());
    EXPECT_NEAR(Shop().Cash(), earned - Spent(), 0.01);
}
