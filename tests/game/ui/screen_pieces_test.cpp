/*
 * Checks pieces of the real HUD and popup layouts together: how popups fit the screen, what covers
 * what, and where rewards fly. Lists, countdowns and a stretching frame are tried on objects made
 * in code. The fixture opens both layouts and plays a moment first, since the tests reach popups
 * and counters through their instances.
 */
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/ui/event_system.h"
#include "game/app/popup_privacy_agreement.h"
#include "game/app/popup_settings.h"
#include "game/app/safe_area.h"
#include "game/location/popup_upgrades.h"
#include "game/store/popup_store.h"
#include "game/ui/countdown_label.h"
#include "game/ui/flying/doober_targets.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/game_list.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/popups/popup_frame_max_height.h"
#include "game/ui/ui_label.h"
#include "tests/game/ui/screen_test.h"

namespace {

class ScreenPiecesTest : public ScreenTest {
protected:
    ScreenPiecesTest() {
        Open("HUD");
        Open("Popups");
        Play(0.1);
    }
    // Tests here change the size of the shared screen, so it is put back for those that follow.
    ~ScreenPiecesTest() { screen().SetSize({1280, 720}); }

    // Gives the first thing hit at the middle of the element, which is what a touch there would
    // meet; at(0) throws if nothing is hit.
    static Ref<Object> TopmostOver(const Object& element) {
        return HitAll(MainView().ToPixel(element.rect().WorldBox().Centre())).at(0);
    }
};

class NumberRow : public Component {
public:
    static inline int Woken = 0;
    void Wake() { ++Woken; }
    void Init(int number) { object().SetName(std::to_string(number)); }
};

class NumberList : public GameList<NumberRow, int> {
public:
    std::vector<int> Numbers;
    std::vector<int> GetDataItems() override { return Numbers; }
};

}  // namespace

TEST_F(ScreenPiecesTest, OpenPopupsStayBelowTheCountersWhileTheScreenChangesShape) {
    PopupBase* popups[] = {PopupStore::Instance(), PopupSettings::Instance(), PopupUpgrades::Instance()};
    for (PopupBase* popup : popups) popup->Show();
    // Lower, higher, lower again and back to 720, so a frame must also regain its full size after
    // it has shrunk.
    for (int height : {576, 960, 591, 720}) {
        screen().SetSize({1280, float(height)});
        Play(0.4);
        for (PopupBase* popup : popups) {
            Box frame = popup->Frame()->rect().WorldBox();
            EXPECT_LT(frame.Max.y, HUDController::Instance()->GemsHUD->object().rect().WorldBox().Min.y)
                << height;
            EXPECT_GT(frame.Min.y, MainView().World.Min.y) << height;
        }
        // A list gets lower; what can't scroll keeps its shape and gets smaller.
        bool isLow = height < 720;
        EXPECT_EQ(popups[0]->Frame()->LocalScale().x, 1);
        EXPECT_EQ(popups[0]->Frame()->rect().Size().y < 779, isLow);
        EXPECT_EQ(popups[1]->Frame()->LocalScale().x < 1, isLow);
    }
}

TEST_F(ScreenPiecesTest, WhatTheSafeAreaExemptsCoversTheWholeScreenHoweverLowItIs) {
    auto fitter = At("HUD").Get<SafeAreaFitter>();
    Object& shade = fitter->object().AddChild("Shade");
    shade.AddRect();
    fitter->ExemptRects = {&shade};
    for (Vec2 size : {Vec2{1280, 720}, {1280, 400}}) {
        screen().SetSize(size);
        // The safe area leaves out 70 on one axis and 16 on the other, yet the shade has to cover
        // these strips too.
        screen().SetSafeArea({{70, 16}, size});
        fitter->FitToSafeArea();
        Play(0.1);
        // Turned into pixels, because the size it is compared with is in pixels and the scale may
        // differ between the two heights.
        Vec2 covered = shade.rect().WorldBox().Size() * MainView().PixelsPerUnit();
        EXPECT_LT((covered - size).Length(), 0.1) << size.y;
    }
}

TEST_F(ScreenPiecesTest, AFrameThatStretchesShrinksAboutItsMiddleAndOnlyOnce) {
    Object& content = Make("Content");
    content.AddRect().SetSize({1000, 900});
    Object& frame = content.AddChild("Frame");
    frame.AddRect().SetAnchors({0, 0}, {1, 1});
    // Within a content 900 high these offsets leave the frame 800 high, with its middle at 420.
    frame.rect().SetOffsets({0, 20}, {0, -80});
    frame.Add<PopupFrameMaxHeight>();
    // Off and on again enables the component a second time, which must not shrink the frame
    // further.
    frame.SetActive(false);
    frame.SetActive(true);
    // The frame is now 900 - 120 - 180 = 600 high, 100 less at each end, and its middle is still
    // at 420.
    EXPECT_EQ(frame.rect().OffsetMin(), (Vec2{0, 120}));
    EXPECT_EQ(frame.rect().OffsetMax(), (Vec2{0, -180}));
}

TEST_F(ScreenPiecesTest, ABarrierCoversLiftedCountersAndLaterPopupsAndOutlastsThem) {
    auto settings = PopupSettings::Instance();
    settings->ShowGemsHUD = true;
    settings->Show();
    Play(0.4);
    Object& gems = HUDController::Instance()->GemsHUD->object();
    // The counter itself is hit, not the open popup, so it has been lifted over it.
    EXPECT_TRUE(TopmostOver(gems)->IsBelow(gems));

    auto barrier = PopupPrivacyAgreement::Instance();
    barrier->Show();
    // Shown after the barrier, and still it must lie under it.
    PopupUpgrades::Instance()->Show();
    Play(0.4);
    EXPECT_TRUE(TopmostOver(gems)->IsBelow(barrier->object()));
    EXPECT_TRUE(TopmostOver(*PopupUpgrades::Instance()->Frame())->IsBelow(barrier->object()));
    popupController()->HideAll();
    EXPECT_FALSE(settings->IsVisible());
    EXPECT_TRUE(barrier->IsVisible());
}

TEST_F(ScreenPiecesTest, ACountdownFollowsItsTimerToTheEnd) {
    Object& object = Make("Countdown");
    auto& label = object.Add<UILabel>();
    auto& countdown = object.Add<CountdownLabel>();
    countdown.Timer = "wait";
    countdown.FinishedText = "Ready";
    // Text without {time} goes before the time. Only the two largest units are shown, so 3725.5
    // seconds lose their last five. 61.5 is rounded down to 1m 1s, but half a second still reads
    // 1s and not 0s.
    for (auto [text, seconds, read] : {std::tuple{"", 3725.5, "1h 2m"},
                                       {"Back in", 61.5, "Back in 1m 1s"},
                                       {"{time} left", 0.5, "1s left"},
                                       {"{time} left", -3, "Ready"}}) {
        countdown.Text = text;
        TimerManager::SetTimeLeft("wait", seconds);
        Frames(1);
        EXPECT_EQ(label.text(), read);
    }
    // The function takes over from the timer, which has run out; the text is still the last one
    // set, and 270 seconds are 4 minutes and 30.
    countdown.SecondsLeft = [] { return 270; };
    countdown.IsDigital = true;
    Frames(1);
    EXPECT_EQ(label.text(), "04:30 left");
}

TEST_F(ScreenPiecesTest, AListFillsItselfWhenItComesIntoSightAndItsSampleNeverWakes) {
    Object& panel = Make("Panel");
    // The panel is off before the sample is made, so the sample has had no chance to wake.
    panel.SetActive(false);
    auto& list = panel.AddChild("List").Add<NumberList>();
    list.listItemPrefab = &list.object().AddChild("Sample").Add<NumberRow>();
    NumberRow::Woken = 0;
    for (std::vector<int> numbers : {std::vector{4, 5, 6}, {7}}) {
        list.Numbers = numbers;
        panel.SetActive(true);
        // The sample isn't among the children, and after the second fill neither are the two spare
        // rows.
        ASSERT_EQ(list.object().ChildCount(), int(numbers.size()));
        EXPECT_EQ(list.object().Child(0)->Name(), std::to_string(numbers[0]));
        panel.SetActive(false);
    }
    // The first fill wakes three rows and the second uses one of them again; the sample would have
    // made it four.
    EXPECT_EQ(NumberRow::Woken, 3);
}

TEST_F(ScreenPiecesTest, RewardsFlyToAPopupsOwnMarkOnlyWhileItIsOpen) {
    auto popup = PopupSettings::Instance();
    popup->Frame()->Add<GemsDooberTarget>();
    popup->Show();
    EXPECT_EQ(CounterFor(Counter::Gems), popup->Frame());
    // The popup has a mark for gems alone, so cash still goes to the HUD.
    EXPECT_EQ(CounterFor(Counter::Cash), HUDController::Instance()->CashDooberTarget);
    popup->Hide();
    EXPECT_EQ(CounterFor(Counter::Gems), HUDController::Instance()->GemsDooberTarget);
}
