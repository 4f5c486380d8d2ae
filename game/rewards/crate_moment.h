#pragma once

#include "game/core/game_access.h"

// How the screens of loot begin and end: the shop's music makes room for theirs, and a new player is left
// with nothing between him and the tutorial.
class CrateMoment : public GameAccess {
public:
    static void Begin();
    static void End();
    // How the screens of offers end, which only borrow the music.
    static void ResumeMusic();
};
