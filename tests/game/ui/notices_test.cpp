/*
 * Checks the short notices, toasts that line up at the edge of the screen and a message that grows
 * in, by creating them through their managers and looking at them after some game time. The size
 * of the pool decides whether a new toast gets an object of its own.
 */
#include "game/core/pool_manager.h"
#include "game/ui/hud/toast.h"
#include "game/ui/overlay_message.h"
#include "tests/game/ui/screen_test.h"

namespace {

class NoticesTest : public ScreenTest {
protected:
    NoticesTest() { notices = &Open("Notices"); }

    // What the toasts on the screen say, and how far from the edge they stand.
    std::map<std::string, float> Toasts() {
        // The text is the key, so two toasts of the same text would count as one.
        std::map<std::string, float> shown;
        for (Toast* toast : notices->AllBelow<Toast>())
            shown[toast->Message->text()] = toast->object().rect().AnchoredPosition().x;
        return shown;
    }

    Ref<Object> notices;
};

}  // namespace

TEST_F(NoticesTest, ToastsMakeRoomForTheNewestAndGoAfterThreeSeconds) {
    notices->GetBelow<PoolManager>()->PoolSize = 3;
    for (const char* text : {"One", "Two", "", "Three"}) ToastManager::Instance()->CreateToast(nullptr, text);
    Play(0.6);
    // The newest stands at -20 and each older one 270 further out: -290, then -560.
    EXPECT_EQ(Toasts(), (std::map<std::string, float>{{"One", -560}, {"Two", -290}, {"Three", -20}}));
    Play(2.6);
    EXPECT_TRUE(Toasts().empty());
}

TEST_F(NoticesTest, WhenNoToastIsLeftTheOldestTakesTheNewText) {
    auto pool = notices->GetBelow<PoolManager>();
    pool->PoolSize = 2;
    // With two toasts that can't become more, the third has to take over the one that says "One".
    pool->ExtendPool = false;
    for (const char* text : {"One", "Two", "Three"}) ToastManager::Instance()->CreateToast(nullptr, text);
    Play(0.6);
    EXPECT_EQ(Toasts(), (std::map<std::string, float>{{"Two", -290}, {"Three", -20}}));
}

TEST_F(NoticesTest, AToastOfTheFirstSecondsStaysItsFullTime) {
    // Lets the game's clock run first, so that a lifetime counted from the start of the game would
    // end too early: 2 + 2.5 is past three seconds, 2.5 alone is not.
    Play(2);
    ToastManager::Instance()->CreateToast(nullptr, "Early");
    Play(2.5);
    ASSERT_EQ(Toasts().size(), 1u);
    EXPECT_EQ(notices->GetBelow<Toast>()->Alpha(), 1);
}

TEST_F(NoticesTest, AMessageGrowsInAndIsGoneAfterAMoment) {
    auto manager = overlayMessage();
    manager->Show("");
    EXPECT_FALSE(notices->GetBelow<OverlayMessage>());
    manager->Show("Playing music");
    auto message = notices->GetBelow<OverlayMessage>();
    // The message starts at 0.3 rather than invisible and is opaque by the next check.
    EXPECT_FLOAT_EQ(message->Message->Alpha(), 0.3f);
    Play(2.5);
    EXPECT_FLOAT_EQ(message->Message->Alpha(), 1);
    EXPECT_EQ(message->Message->text(), "Playing music");
    Play(0.4);
    EXPECT_FALSE(message);
}
