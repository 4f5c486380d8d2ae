/*
 * Checks how a bought upgrade becomes visible in the shop: first as a crate or a waiting button,
 * and only after a tap as the new picture. The purchase is set straight on the upgrade's state,
 * the decoration is told to show it, and a finger tap at the object's place in the world completes
 * the change.
 */
#include "game/location/upgrade_decoration.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/ui/button.h"
#include "game/data/state/upgrade_state.h"
#include "game/location/location_scene.h"
#include "game/location/upgrade_delivery_crate.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

class UpgradeDecorationTest : public GameTest {
protected:
    UpgradeDecoration& Decoration(std::string_view key) { return *shop.Scene().FindUpgradeDecoration(key); }
    // Sets the state alone and does not tell the decoration, so a test must still call ShowUpgrade
    // or ShowUnlockedDecorations.
    void Buy(std::string_view upgrade) { shop.Location().FindOrCreateUpgradeState(upgrade)->Unlocked = true; }

    TestShop shop;
    Finger finger;
};

}  // namespace

TEST_F(UpgradeDecorationTest, ItComesInACrateThatATapOpens) {
    UpgradeDecoration& pictures = Decoration("1");
    Buy("1");
    pictures.Activate();
    pictures.ShowUpgrade();
    Play(1);
    EXPECT_EQ(pictures.AllBelow<Button>().size(), 0u);
    EXPECT_FALSE(pictures.ImageRoot->ActiveInTree());
    finger.Tap(pictures.GetBelow<UpgradeDeliveryCrate>()->object().Position().XY() + Vec2{0, 40});
    EXPECT_TRUE(pictures.ImageRoot->ActiveInTree());
    EXPECT_EQ(pictures.MultipleCurrentImages[0]->sprite()->Name, "decor-picture");
}

TEST_F(UpgradeDecorationTest, AFinerOneWaitsForATap) {
    UpgradeDecoration& sofa = Decoration("5");
    Buy("5");
    // Puts the first sofa in place at once, so that upgrade 13 meets a spot already furnished and
    // has to wait behind a button.
    shop.Scene().ShowUnlockedDecorations();
    Buy("13");
    sofa.ShowUpgrade();
    Play(1);
    EXPECT_EQ(sofa.CurrentImage->sprite()->Name, "decor-sofa");
    finger.Tap(sofa.GetBelow<Button>()->object().rect().WorldBox().Centre());
    EXPECT_EQ(sofa.CurrentImage->sprite()->Name, "decor-sofa-2");
}

TEST_F(UpgradeDecorationTest, EachUpgradeShowsTheLookThatItBringsAndWhomItHires) {
    for (auto [upgrade, look] : {std::pair{"5", "decor-sofa"}, {"13", "decor-sofa-2"}})
        EXPECT_EQ(shop.Location().FindOrCreateUpgradeState(upgrade)->UpgradeIcon()->Name, look);
    auto hire = shop.Location().FindOrCreateUpgradeState("1");
    EXPECT_EQ(hire->SpriteSecondaryUpgradeIcon()->Name, "upgrade-chef");
}
