#pragma once

#include "engine/data/random.h"
#include "game/components.h"
#include "game/core/game_events.h"
#include "game/game.h"
#include "tests/engine/world_test.h"
#include "tests/support/fast_game.h"

// A test of game code, which fails when an error is logged. Tests that need a few managers add them; `Boot`
// starts the whole game.
class GameTest : public WorldTest, protected FastGame {};
