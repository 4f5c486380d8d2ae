/*
 * Dresses figures from a wardrobe and from a layout, and checks which garments end up in which
 * slots. The first test builds the parts by hand and draws at random; the second reads a template
 * in which the outfit, animator and alpha link act on the same figure.
 */
#include "game/people/outfit.h"

#include <set>

#include "engine/draw/sprite_renderer.h"
#include "engine/motion/animator.h"
#include "engine/object/layouts.h"
#include "engine/text/text_renderer.h"
#include "game/game.h"
#include "tests/support/game_test.h"

namespace {

class OutfitTest : public GameTest {
protected:
    OutfitTest() {
        outfit.Clothes = &clothes;
        for (auto* slot : {&slots.Torso, &slots.Hips, &slots.LegLeft, &slots.LegRight})
            *slot = &Make("Part").Add<SpriteRenderer>();
    }

    const std::array<Sprite, 3> pictures{};
    ClothingSettings& clothes = Make("Wardrobe").Add<ClothingSettings>();
    Outfit& outfit = Make("Figure").Add<Outfit>();
    // Refers into the outfit, so it has to be declared after it.
    Outfit::OutfitParts& slots = outfit.ClothingSlots;
};

}  // namespace

TEST_F(OutfitTest, GarmentsComeFromOneRowWhereTheirListHasIt) {
    for (const Sprite& picture : pictures) clothes.Shirts.push_back({"", {{.Torso = &picture}}});
    // Two pairs of pants for three shirts, so the third shirt has no row of its own here.
    for (size_t row : {0, 1}) clothes.Pants.push_back({"", {{.Hips = &pictures[row]}}});
    outfit.randomizeOnStart = true;
    std::set<std::pair<long, long>> worn;
    for (int draw = 0; draw < 200; ++draw) {
        outfit.Randomize();
        // The sprites lie in one array, so subtracting its start turns each worn picture back into
        // its row number.
        worn.insert({slots.Torso->sprite() - pictures.data(), slots.Hips->sprite() - pictures.data()});
    }
    // Shirts 0 and 1 take the pants of their own row; shirt 2 has none there and is drawn with
    // either pair.
    EXPECT_EQ(worn, (std::set<std::pair<long, long>>{{0, 0}, {1, 1}, {2, 0}, {2, 1}}));
}

TEST_F(OutfitTest, ALayoutDressesAFigureByHandAndItsCompanionsFollow) {
    MakeAssetsKnown();
    layouts().ReadText("outfit.xml", R"(<templates>
        <object name="Dressed Dummy">
          <Outfit RandomizeOnStart="true">
            <ManualAssignment LegLeft="leg-navy" LegRight="leg-grey"/><ClothingSlots LegLeft="Look"/>
          </Outfit>
          <Animator Clips="Badge"/><BoneVisToggleOnAnim ClipsToShowBone="Wait" Bones="Extra"/>
          <LinkAlphaChannels Text="Extra" TargetAlpha="Sign"/>
          <object name="Look"><SpriteRenderer/></object>
          <object name="Extra"><TextRenderer/></object>
          <object name="Sign"><Image Color="#ffffff00"/></object>
        </object>
        <object name="Dummy Shelf"><InstantiationDemo CharTemplate="Dressed Dummy"/></object>
      </templates>)");
    Object& shelf = Copy(*layouts().Template("Dummy Shelf"), world().Scene());
    Play(0.1);
    EXPECT_EQ(shelf.GetBelow<SpriteRenderer>()->sprite()->Name, "leg-grey") << "the legs are crossed";
    // Extra is still hidden, so nothing is found. Half a second later it shows, with the zero
    // alpha of Sign's colour.
    EXPECT_FALSE(shelf.GetBelow<TextRenderer>());
    Play(0.5);
    EXPECT_EQ(shelf.GetBelow<TextRenderer>()->Alpha(), 0);
}
