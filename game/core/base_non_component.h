#pragma once

#include "game/core/game_access.h"

// The base of the game's plain records and helpers, which stand in no scene.
class BaseNonComponent : public GameAccess {
public:
    virtual ~BaseNonComponent() = default;
    virtual Ptr<GrowLocationState> LocationState() const;
    virtual Ptr<const DefaultSettings> defaultSettings() const;
};
