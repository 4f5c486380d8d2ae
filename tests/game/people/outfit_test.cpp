#include "game/people/outfit.h"

#include <set>

#include "engine/draw/sprite_renderer.h"
#include "tests/engine/world_test.h"

namespace {

class OutfitTest : public WorldTest {
protected:
    OutfitTest() {
        outfit.Clothes = &clothes;
        for (auto* slot : {&slots.Torso, &slots.Hips, &slots.LegLeft, &slots.LegRight})
            *slot = &Make("Part").Add<SpriteRenderer>();
    }

    const std::array<Sprite, 3> pictures{};
    ClothingSettings& clothes = Make("Wardrobe").Add<ClothingSettings>();
    Outfit& outfit = Make("Figure").Add<Outfit>();
    Outfit::OutfitParts& slots = outfit.ClothingSlots;
};

}  // namespace

TEST_F(OutfitTest, GarmentsComeFromOneRowWhereTheirListHasIt) {
    for (const Sprite& picture : pictures) clothes.Shirts.push_back({"", {{.Torso = &picture}}});
    for (size_t row : {0, 1}) clothes.Pants.push_back({"", {{.Hips = &pictures[row]}}});
    outfit.randomizeOnStart = true;
    std::set<std::pair<long, long>> worn;
    for (int draw = 0; draw < 200; ++draw) {
        outfit.Randomize();
        worn.insert({slots.Torso->sprite() - pictures.data(), slots.Hips->sprite() - pictures.data()});
    }
    EXPECT_EQ(worn, (std::set<std::pair<long, long>>{{0, 0}, {1, 1}, {2, 0}, {2, 1}}));
}

TEST_F(OutfitTest, DressedByHandItsLegsAreCrossed) {
    outfit.ManualAssignment = {.Torso = &pictures[0], .LegRight = &pictures[1], .LegLeft = &pictures[2]};
    outfit.Start();
    EXPECT_EQ(slots.Torso->sprite(), &pictures[0]);
    EXPECT_EQ(slots.LegLeft->sprite(), &pictures[1]);
    EXPECT_EQ(slots.LegRight->sprite(), &pictures[2]);
}
