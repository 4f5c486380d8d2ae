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
    ScreenTest() {
        MakeAssetsKnown();
        Object& managers = Make("More Managers");
        managers.Add<AssetManager>();
        managers.Add<TimeManager>();
        managers.Add<TimerManager>();
        managers.Add<AnalyticsManager>();
        managers.Add<SoundManager>();
        Begin();
        TimeManager::ServerTimeSetThisSession = true;
    }
    ~ScreenTest() { TimeManager::ServerTimeSetThisSession = false; }

    Object& Open(std::string_view name) { return Copy(*layouts().Template(name), world().Scene()); }
    std::string TextAt(std::string_view path) {
        return world().Scene().Find(path)->Get<TextRenderer>()->text();
    }
    bool IsActive(std::string_view path) { return world().Scene().Find(path)->ActiveInTree(); }
};
