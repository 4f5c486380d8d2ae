/*
 * Puts shops through minutes of simulated play and checks that customers are served, that the cash
 * adds up and that the player gets on. One test buys everything and has a ShopWatch count
 * customers and sales frame by frame. The other lets a Player build up a later shop in two
 * sittings with a restart between them. The fixture opens the shop named by the parameter and
 * keeps a ledger: cash in hand must equal everything earned less everything spent, so the ledger
 * has to start before the player does.
 */
#include "engine/draw/image.h"
#include "engine/ui/event_system.h"
#include "game/core/touchable_object.h"
#include "game/data/config/rows/level_settings.h"
#include "game/location/location_scene.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/stations/station_controller.h"
#include "game/ui/hud/hud_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/reach.h"
#include "tests/support/shop_watch.h"
#include "tests/support/test_shop.h"

namespace {

class EveryShopTest : public GameTest, public testing::WithParamInterface<std::string> {
protected:
    // Cash and spending together give what was earned so far: 40 in hand and 60 spent make 100.
    // Calling it again after a restart takes in whatever the restart itself brought.
    void KeepBooks() {
        earned = shop.Location().Cash() + TestShop::Spent();
        GameEvents::OnCashAdded.Add(&world().Scene(),
                                    [this](const std::string&, double amount) { earned += amount; });
    }
    // Whatever lies over the shop takes a touch only if it has a use for it. The plates of the HUD cover what
    // is behind them.
    static void ExpectNothingInTheWay() {
        Object& hud = HUDController::Instance()->object();
        for (Image* image : world().FindAll<Image>()) {
            bool isPlate = image->Shows() && image->Alpha() > 0 && image->object().IsBelow(hud);
            if (!image->TakesHits() || isPlate || image->GetAbove<IPointerClickHandler>() ||
                image->GetAbove<TouchableObject>())
                continue;
            // An image that takes hits without anything clickable above it must not be found at
            // its own pixel, or it would swallow touches meant for the shop.
            auto hits = HitAll(PixelOf(image->object()));
            EXPECT_FALSE(std::ranges::count(hits, Ref(&image->object()))) << image->object().Path();
        }
    }
    int Staff() { return shop.Scene().WorkerRoot->ChildCount(); }

    TestShop shop{GetParam()};
    double earned = 0;  // since the shop was first opened
};

// The first has a story of its own.
class LaterShopTest : public EveryShopTest {};

std::string NameOf(const testing::TestParamInfo<std::string>& shop) { return shop.param; }

}  // namespace

INSTANTIATE_TEST_SUITE_P(In, EveryShopTest, testing::ValuesIn(TestShop::All()), NameOf);
INSTANTIATE_TEST_SUITE_P(In, LaterShopTest, testing::ValuesIn(TestShop::Later()), NameOf);

TEST_P(EveryShopTest, EveryoneIsServedAndPays) {
    constexpr double step = 0.05;
    shop.BuyEverything();
    double cash = shop.Location().Cash();
    ShopWatch watch;
    for (double watched = 0; watched < 300; watched += step) {
        PlayFrame(step);
        watch.Look(step);
        // Holds for about one frame in 200, near 0, 10, 20 seconds and so on, so the search
        // through all images isn't made in each frame.
        if (std::fmod(watched, 10) < step) ExpectNothingInTheWay();
    }
    SavePicture("shop-" + GetParam());
    EXPECT_GT(watch.Served(), 20);
    EXPECT_EQ(watch.Stuck(), std::vector<std::string>());
    // The cash was read after the buying, and nothing is bought while watching, so the sales must
    // explain the whole gain.
    EXPECT_EQ(shop.Location().Cash() - cash, watch.Sold());
}

TEST_P(LaterShopTest, APlayerBuildsItUpInASittingWithARestartInTheMiddle) {
    Player player;
    std::string location = shop.Location().LocationId;
    int staffAtFirst = Staff(), tablesAtFirst = shop.Location().NumCustomerTablesUnlocked;
    KeepBooks();
    player.PlayFor(450);
    EXPECT_NEAR(shop.Location().Cash(), earned - TestShop::Spent(), 0.01);
    double spent = TestShop::Spent();
    Restart();
    Play(1);
    ASSERT_EQ(shop.Location().LocationId, location);
    EXPECT_EQ(TestShop::Spent(), spent);

    KeepBooks();
    player.HighestLevel = 25;  // the next station may be days away
    player.PlayFor(450);
    SavePicture("sitting-" + GetParam());
    EXPECT_NEAR(shop.Location().Cash(), earned - TestShop::Spent(), 0.01);
    EXPECT_GT(TestShop::Spent(), spent);
    EXPECT_TRUE(shop.Scene().AllStations()[1]->IsUnlocked());
    EXPECT_GE(shop.Scene().AllStations()[0]->CurrentLevel(), 10);
    EXPECT_GT(Staff(), staffAtFirst);
    // Plot 1 has to get beyond level 1; for another plot, level 1 will do.
    for (auto& plot : shop.Scene().Plots().All()) EXPECT_GT(plot->CurrentLevel(), plot->PlotId == 1 ? 1 : 0);
    if (shop.Scene().HasCustomerTables()) EXPECT_GT(shop.Location().NumCustomerTablesUnlocked, tablesAtFirst);
}
