#pragma once

#include "engine/motion/figure.h"

// Plays one clip whenever it is told to, such as the entrance of a screen: the first of its set.
class ClipPlayer : public Component {
public:
    static void Layout(Describe<ClipPlayer> d) {
        d.Field("Clips", &ClipPlayer::clips).Action("Play", &ClipPlayer::Play);
    }

    // From the start, which shows at once.
    void Play();
    bool IsPlaying() const { return plays; }

private:
    friend void RunAnimators();

    void Step(float seconds);

    const ClipSet* clips = nullptr;
    Figure figure;
    float time = 0;
    bool plays = false;
};
