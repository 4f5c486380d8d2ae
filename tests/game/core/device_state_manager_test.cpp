/*
 * Turns a pretended screen and cuts a pretended network, then compares what DeviceStateManager
 * announces and reports.
 */
#include "game/core/device_state_manager.h"

#include "engine/draw/screen.h"
#include "tests/support/game_test.h"

namespace {

struct Listener : Component {
    void Hear(int orientation) { Heard.push_back(orientation); }
    // Keeps each announcement in order, so a repeated one would show as an extra entry.
    std::vector<int> Heard;
};

}  // namespace

TEST_F(GameTest, TurningTheScreenIsAnnouncedOnce) {
    RegisterComponents<Listener>();
    Listener& listener = Make("listener").Add<Listener>();
    GameEvents::OnScreenOrientationChanged.Add(&listener, &Listener::Hear);
    Make("device").Add<DeviceStateManager>();
    Play(0.1);
    Vec2 size = screen().Size();
    // Swapping width and height is what turns the screen here.
    screen().SetSize({size.y, size.x});
    Play(0.1);
    screen().SetSize(size);
    EXPECT_EQ(listener.Heard,
              (std::vector{int(ScreenOrientation::LandscapeLeft), int(ScreenOrientation::Portrait)}));
}

TEST_F(GameTest, TheNetworkIsThereWhileTheLocalBackendServes) {
    EXPECT_TRUE(DeviceStateManager::IsConnectedToInternet());
    outside.device.PretendReachability(Reachability::NotReachable);
    DynamicValue::Object state;
    DeviceStateManager::AddNetworkState(state);
    EXPECT_EQ(state["internet_rechability"].Text(), "NotReachable");
    // The fallback is true, so only a member that was really written as false passes.
    EXPECT_FALSE(state["is_internet_connected"].Flag(true));
}
