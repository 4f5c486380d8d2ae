/*
 * Plays the first variant of a set's first state: Play rewinds and shows the start, Step moves on
 * and wraps or ends it.
 */
#include "engine/motion/clip_player.h"

void ClipPlayer::Play() {
    if (!clips) return;
    figure.Find(object(), *clips);
    time = 0;
    plays = true;
    Step(0);
}

void ClipPlayer::Step(float seconds) {
    if (!plays) return;
    const Clip& clip = clips->States[0].Variants[0].Movement;
    time += seconds;
    if (clip.Loops && clip.Length > 0) time = std::fmod(time, clip.Length);
    plays = clip.Loops || time < clip.Length;
    figure.Show(clip, time);
}
