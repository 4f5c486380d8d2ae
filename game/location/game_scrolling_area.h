#pragma once

#include "game/core/singleton.h"

// For a scene that limits the view by a box of its own, in place of the one that comes with a location's
// look. Nothing counts as its content, so the box is a point and holds the view there.
class GameScrollingArea : public Singleton<GameScrollingArea> {
public:
    void RefreshSize();

    void Start();
};
