/*
 * Checks how a particle system emits, ages, stops, restarts and moves its particles. The fixture
 * builds it on an inactive object, a test sets its fields, and Started() activates the object,
 * which sets off the burst at once. Frames() then moves the time on, and the particles are counted
 * or their box is measured.
 */
#include "engine/draw/particle_system.h"

#include "engine/draw/components.h"
#include "tests/engine/world_test.h"

namespace {

class ParticleSystemTest : public WorldTest {
protected:
    ParticleSystemTest() {
        RegisterDrawComponents();
        Object& object = Make("fountain");
        // Switched off before the component is added, so that nothing plays until a test has set
        // its fields.
        object.SetActive(false);
        system = &object.Add<ParticleSystem>();
        system->Sprites = {FindSprite("white")};
        system->Life = {1, 1};
    }
    ParticleSystem& Started() {
        system->object().SetActive(true);
        return *system;
    }

    Ref<ParticleSystem> system;
};

}  // namespace

TEST_F(ParticleSystemTest, AStreamEndsWithItsDurationAndItsParticlesWithTheirLives) {
    system->Rate = 10;
    system->Burst = 3;
    system->Duration = 2;
    ParticleSystem& stream = Started();
    EXPECT_EQ(stream.Count(), 3);
    // Half a second at a rate of 10 adds 5 to the burst of 3.
    Frames(10, 0.05);
    EXPECT_EQ(stream.Count(), 3 + 5);
    // At 1.65 seconds the burst is dead, and what lives is the last second's stream of 10.
    Frames(10, 0.115);
    EXPECT_EQ(stream.Count(), 10);
    EXPECT_TRUE(stream.IsPlaying());
    Frames(10, 0.05);
    EXPECT_FALSE(stream.IsPlaying());
    EXPECT_GT(stream.Count(), 0);
    Frames(10, 0.1);
    EXPECT_EQ(stream.Count(), 0);
}

TEST_F(ParticleSystemTest, StoppedAndPlayedAgainItStartsFromZeroWithAllBelow) {
    system->Burst = 2;
    system->Loop = true;
    auto& inner = system->object().AddChild("inner").Add<ParticleSystem>();
    inner.Sprites = system->Sprites;
    inner.Burst = 1;
    // Only the outer system's Play() may start it, so the count of 3 below is 2 outer and 1 inner.
    inner.PlayOnEnable = false;
    ParticleSystem& outer = Started();
    EXPECT_EQ(inner.Count(), 0);
    Frames(1, 0.3);
    outer.Stop();
    outer.Clear();
    EXPECT_FALSE(outer.IsPlaying());
    EXPECT_EQ(outer.Count(), 0);
    outer.Play();
    EXPECT_EQ(outer.Count() + inner.Count(), 3);
    outer.Play();  // which it does already
    EXPECT_EQ(outer.Count() + inner.Count(), 3);
}

TEST_F(ParticleSystemTest, TheStepMakesNoDifferenceToTheFlight) {
    system->Burst = 1;
    system->Speed = {100, 100};
    system->Gravity = 50;
    Box start = Started().WorldBox();
    Frames(1, 0.25);
    // 25 up less 1.5625 of fall gives 23.4375.
    EXPECT_FLOAT_EQ(system->WorldBox().Centre().y - start.Centre().y, 100 * 0.25f - 50 * 0.25f * 0.25f / 2);
    Box once = system->WorldBox();
    system->object().SetActive(false);
    system->object().SetActive(true);
    Frames(25, 0.01);
    EXPECT_NEAR(system->WorldBox().Centre().y, once.Centre().y, 0.001f);
}
