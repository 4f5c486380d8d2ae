#pragma once

#include "engine/object/object.h"
#include "game/core/game_access.h"

// The base of everything in a scene that belongs to the game.
class BaseComponent : public Component, public GameAccess {
public:
    // The current location's saved state; a few classes speak of another one.
    virtual Ptr<GrowLocationState> LocationState() const;
    static Ptr<const DefaultSettings> defaultSettings();
};
