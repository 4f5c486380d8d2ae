#pragma once

#include "game/core/singleton.h"

// Darkens the screen around the one thing that the tutorial speaks of.
class TutorialHighlightController : public Singleton<TutorialHighlightController> {
public:
    // Not where there is none.
    static bool IsShowing() {
        auto highlight = Instance();
        return highlight && highlight->object().Child(0)->Active();
    }
};
