#pragma once

#include "engine/draw/sprite_renderer.h"
#include "engine/text/text_renderer.h"
#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/data/config/default_settings.h"
#include "game/ui/sound_manager.h"
#include "tests/game/data/state/player_test.h"

// A test of what the player sees: the game's own screens, over a small game.
class ScreenTest : public PlayerTest {
protected:
    ScreenTest();
    ~ScreenTest() override;

    Object& Open(std::string_view name) { return Copy(*layouts().Template(name), world().Scene()); }
};
