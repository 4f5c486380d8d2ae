#pragma once

#include "game/core/base_game_manager.h"

// Which tests of new ideas the player takes part in.
class TestGroupManager : public BaseGameManager<TestGroupManager> {
public:
    static bool IsInGroup(std::string_view id);
};
