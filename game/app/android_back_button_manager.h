#pragma once

#include "game/core/base_game_manager.h"

// The back key of a phone, which is Escape on a keyboard, asks whether to leave the game.
class AndroidBackButtonManager : public BaseGameManager<AndroidBackButtonManager> {
public:
    void Update();
};
