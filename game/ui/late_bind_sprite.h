#pragma once

#include "game/core/base_component.h"

// Swaps the picture that a layout named for the one of that name that the game has now.
class LateBindSprite : public BaseComponent {
public:
    void OnEnable() { LateBindSprites(); }
    void Start();
    void LateBindSprites();
};

// The same for everything below it.
class LateBindAllSpriteChildren : public BaseComponent {
public:
    void Start();
    void LateBindChildren();
};
