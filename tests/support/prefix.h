// The precompiled header of all that plays the game: the game's, and GoogleTest.
#pragma once

#include "game/prefix.h"
#include "tests/prefix.h"
