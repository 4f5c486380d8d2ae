/*
 * Builds a belt, a street and a sky out of bare objects, moves each on by a single step or
 * refresh, and compares the outcome with figures worked out by hand. Nothing is loaded from
 * layouts, so the numbers set in each test are the ones that decide its result.
 */
#include "engine/draw/sprite_renderer.h"
#include "game/location/effects/outdoor_scene_element.h"
#include "game/location/effects/outdoor_scene_emitter.h"
#include "game/location/effects/random_weather.h"
#include "game/location/stations/conveyor_animator.h"
#include "tests/support/game_test.h"

namespace {

class AmbienceTest : public GameTest {
protected:
    // Places are kept in the order of the tree, not sorted, so the expected lists also fix which
    // line stands where.
    static std::vector<float> PlacesBelow(const Object& root) {
        std::vector<float> places;
        for (SpriteRenderer* line : root.AllBelow<SpriteRenderer>())
            places.push_back(line->object().Position().x);
        return places;
    }
};

}  // namespace

TEST_F(AmbienceTest, ABeltIsCoveredWithMarkingsThatComeBackAtItsStart) {
    auto& belt = Make("Belt").Add<ConveyorAnimator>();
    belt.StartTransform = &Make("Start");
    belt.TargetTransform = &Make("End");
    belt.TargetTransform->SetPosition(Vec2{10, 0});
    belt.ConveyorLineRoot = &Make("Lines");
    belt.ConveyorLinePreset = &belt.ConveyorLineRoot->AddChild("Line");
    belt.ConveyorLinePreset->Add<SpriteRenderer>();
    belt.LineSpacing = 3;
    belt.Speed = 1;
    belt.AddConveyorLines();
    // The belt is 10 long and the lines are 3 apart, so four fit; a fifth would stand at 12, past
    // the end.
    EXPECT_EQ(PlacesBelow(*belt.ConveyorLineRoot), (std::vector<float>{0, 3, 6, 9}));
    belt.AdvanceLines(0.5f);
    // Half a second at speed 1 moves each line by 0.5. The last one would reach 9.5 but goes back
    // by the whole row, 4 * 3 = 12, to -2.5, which keeps it exactly 3 behind the line at 0.5.
    EXPECT_EQ(PlacesBelow(*belt.ConveyorLineRoot), (std::vector<float>{0.5f, 3.5f, 6.5f, -2.5f}));
}

TEST_F(AmbienceTest, AStreetThatHasBeenThereForAWhileIsFullFromTheStart) {
    auto& emitter = Make("Street").Add<OutdoorSceneEmitter>();
    auto& car = emitter.object().AddChild("Car").Add<MovingOutdoorElement>();
    car.Speed = 100;
    emitter.LoopType = EmitFrequencyType::Loop;
    emitter.Frequency = 10;
    emitter.PreWarmOnStart = true;
    emitter.ElementPool = {&car};
    Frames(1, 0);
    std::vector<float> places;
    // At speed 100, dividing by 100 turns a place into seconds of travel. Cars sent out every 10
    // seconds are therefore about 10 apart, and rounding hides small differences.
    for (MovingOutdoorElement* one : emitter.AllBelow<MovingOutdoorElement>())
        places.push_back(std::round(one->object().Position().x / 100));
    EXPECT_EQ(places, (std::vector<float>{0, 9, 19, 29}));
}

TEST_F(AmbienceTest, OnlyWeatherWithAWeightComes) {
    auto& weather = Make("Sky").Add<RandomWeather>();
    weather.RainPrefab = &Make("Rain");
    weather.SnowPrefab = &Make("Snow");
    // The outcome is certain only while one weight alone is above zero, so the test relies on the
    // weights it doesn't set starting at zero.
    weather.BothWeight = 1;
    weather.Refresh();
    EXPECT_TRUE(weather.IsRaining() && weather.IsSnowing());
    weather.BothWeight = 0, weather.NoneWeight = 1;
    weather.Refresh();
    EXPECT_FALSE(weather.IsRaining() || weather.IsSnowing());
}
