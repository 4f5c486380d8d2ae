#pragma once

#include "game/ui/ui_label.h"

// The base of labels that show a figure anew twice a second, which is slow enough to be read.
class DebugLabel : public Component {
public:
    static void BaseLayout(auto d) {
        d.Field("Label", &DebugLabel::label).Field("UpdateInterval", &DebugLabel::updateInterval);
    }

protected:
    // Counts this frame's time.
    bool IsDue();

    Ref<UILabel> label;

private:
    float updateInterval = 0.5f, timeLeft = 0.5f;
};

// The frames a second, as their mean since it was last written.
class FPSLabel : public DebugLabel {
public:
    void Update();

private:
    float accum = 0;
    int frames = 0;
};

// What the current shop earns a second.
class PPSLabel : public DebugLabel {
public:
    void Update();
};
