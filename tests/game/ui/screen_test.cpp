/*
 * Adds the managers the screens need, begins the game and marks the server time as known, a static
 * flag the destructor clears again.
 */
#include "tests/game/ui/screen_test.h"

ScreenTest::ScreenTest() {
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

ScreenTest::~ScreenTest() { TimeManager::ServerTimeSetThisSession = false; }
