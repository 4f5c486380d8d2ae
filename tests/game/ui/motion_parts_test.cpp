/*
 * Checks two small moving parts, a film of sprites and the random turning of children, by stepping
 * frames by hand.
 */
#include "game/ui/motion_parts.h"

#include "engine/data/random.h"
#include "tests/engine/world_test.h"

namespace {

class MotionPartsTest : public WorldTest {
protected:
    MotionPartsTest() { RegisterComponents<SpriteRenderer, SpriteFrameAnimation, RandomizeChildRotation>(); }
};

}  // namespace

TEST_F(MotionPartsTest, AFilmRepeatsWithoutItsLastPictureOrEndsWithIt) {
    const Sprite pictures[4] = {{"0"}, {"1"}, {"2"}, {"3"}};
    struct Case {
        size_t Pictures;
        bool Repeats;
        std::string Expected;
    };
    // Each sample follows a frame of 0.06, so the first is already picture 1. A repeating film of
    // four runs 0, 1, 2 and starts over, leaving out 3; one that doesn't repeat shows 3 and then
    // switches its renderer off, written as "-".
    for (auto& [count, repeats, expected] :
         {Case{4, true, "1201"}, Case{4, false, "123-"}, Case{1, true, "0000"}, Case{1, false, "0---"}}) {
        Object& object = Make("Film");
        auto& renderer = object.Add<SpriteRenderer>();
        auto& film = object.Add<SpriteFrameAnimation>();
        // The film keeps pointers, so the pictures have to outlive it.
        for (size_t i = 0; i < count; ++i) film.frames.push_back(&pictures[i]);
        film.repeat = repeats;
        Frames(1, 0.01);
        std::string shown;
        for (int i = 0; i < 4; ++i) {
            Frames(1, 0.06);
            shown += renderer.Enabled() ? renderer.sprite()->Name : "-";
        }
        EXPECT_EQ(shown, expected);
        film.Resume();
        Frames(1, 0.06);
        if (!repeats) EXPECT_EQ(renderer.sprite(), film.frames.back());
    }
}

TEST_F(MotionPartsTest, AnglesDrawnFromASaltLeaveTheGamesOwnChancesAlone) {
    Object& object = Make("Leaves");
    Object& leaf = object.AddChild("Leaf");
    auto& leaves = object.Add<RandomizeChildRotation>();
    // The saved state must be unchanged after two refreshes, so no angle may be drawn from the
    // shared generator.
    auto before = GlobalRandom().Save();
    leaves.Refresh();
    float angle = leaf.LocalAngle();
    leaves.Refresh();
    EXPECT_EQ(leaf.LocalAngle(), angle);
    EXPECT_EQ(GlobalRandom().Save(), before);
}
