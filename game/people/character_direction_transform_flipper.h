#pragma once

#include "engine/object/object.h"
#include "game/people/character_direction.h"

// Mirrors its character while he is seen from behind.
class CharacterDirectionTransformFlipper : public Component {
public:
    void Refresh(CharacterDirection direction) { object().SetTurned(direction == CharacterDirection::Back); }
};
