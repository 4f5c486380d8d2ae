// The precompiled header of the game: what many of its files share. A change in any of these compiles the
// whole game anew.
#pragma once

#include "engine/prefix.h"

#include "engine/data/dynamic_value.h"
#include "engine/data/enum_names.h"
#include "engine/data/numbers.h"
#include "engine/data/or_null.h"
#include "engine/data/ordered_map.h"
#include "engine/data/random.h"
#include "engine/data/record.h"
#include "engine/data/shared.h"
#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/log.h"
#include "engine/motion/tween.h"
#include "engine/object/layouts.h"
#include "engine/object/object.h"
#include "engine/object/world.h"
#include "engine/routine/routine.h"
#include "engine/signal.h"
#include "engine/text/text_renderer.h"
#include "game/core/base_component.h"
#include "game/core/base_game_manager.h"
#include "game/core/game_events.h"
