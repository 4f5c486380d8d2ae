/*
 * Checks which sounds are playing after they are started, stopped, muted or paused. Time passes
 * only through Step, so the tests don't wait for real playback. Sounds started with Play and the
 * channel behind PlayMusic are asked about separately.
 */
#include "engine/sound/sounds.h"

#include <gtest/gtest.h>

namespace {

class SoundsTest : public testing::Test {
protected:
    SoundsTest() { sounds.OpenInSilence(); }

    Sounds sounds;
};

}  // namespace

TEST_F(SoundsTest, EffectsSoundOnceAndMusicGoesRound) {
    EXPECT_TRUE(sounds.Play("Glass-Ping", 0.5f));
    EXPECT_TRUE(sounds.Play("Crate-Open-Music"));
    EXPECT_TRUE(sounds.IsPlaying("Glass-Ping"));
    sounds.Step(600);
    EXPECT_FALSE(sounds.IsPlaying("Glass-Ping"));
    // Started with Play just like the effect, yet it goes round and outlasts the long step.
    EXPECT_TRUE(sounds.IsPlaying("Crate-Open-Music"));
}

TEST_F(SoundsTest, StoppingASoundEndsAllOfIt) {
    sounds.Play("Crate-Open-Music");
    // Some time between the two starts, so that two instances at different points must both end
    // with one Stop.
    sounds.Step(1);
    sounds.Play("Crate-Open-Music");
    sounds.Play("Glass-Ping");
    sounds.Stop("Crate-Open-Music");
    EXPECT_FALSE(sounds.IsPlaying("Crate-Open-Music"));
    EXPECT_TRUE(sounds.IsPlaying("Glass-Ping"));
}

TEST_F(SoundsTest, UnknownSoundsAreToldApartFromMutedOnes) {
    EXPECT_FALSE(sounds.Play("Nobody-Made-This"));
    EXPECT_FALSE(sounds.Play(""));
    sounds.Play("Glass-Ping");
    sounds.MuteEffects(true);
    EXPECT_FALSE(sounds.IsPlaying("Glass-Ping"));
    // True means that the sound is known, not that it can be heard.
    EXPECT_TRUE(sounds.Play("Glass-Ping"));
    EXPECT_FALSE(sounds.IsPlaying("Glass-Ping"));
    // Muting effects doesn't touch music, even when it is started through Play.
    EXPECT_TRUE(sounds.Play("Crate-Open-Music"));
    EXPECT_TRUE(sounds.IsPlaying("Crate-Open-Music"));
}

TEST_F(SoundsTest, TheMusicChannelIsPausedAndResumedButNotRestarted) {
    EXPECT_FALSE(sounds.IsMusicPlaying());
    sounds.PlayMusic("music-pack");
    EXPECT_TRUE(sounds.IsMusicPlaying());
    sounds.PauseMusic();
    sounds.PlayMusic("music-pack");
    // Asking again for the track that is paused neither resumes nor restarts it.
    EXPECT_TRUE(sounds.IsMusicPaused());
    EXPECT_FALSE(sounds.IsMusicPlaying());
    sounds.ResumeMusic();
    EXPECT_TRUE(sounds.IsMusicPlaying());
}
