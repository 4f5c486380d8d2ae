/*
 * Shows one message at a time: it fades in while rising and growing, stays to be read, and goes
 * the same way back. Play sets the order, Appear and Disappear do the moving. Start has to run
 * first, for it finds the group and the resting place that the others use.
 */
#include "game/location/effects/bubble_toast.h"

#include "engine/draw/alpha_group.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/routine/routine.h"
#include "engine/text/text_renderer.h"

namespace {

constexpr float Rise = 50;
constexpr float ReadingTime = 2;  // seconds

}  // namespace

void BubbleToast::Layout(Describe<BubbleToast> d) {
    d.Field("BubbleToastLabel", &BubbleToast::BubbleToastLabel)
        .Field("BubbleToastIcon", &BubbleToast::BubbleToastIcon)
        .Field("TimeToShow", &BubbleToast::timeToShow)
        .Field("EndEase", &BubbleToast::endEase);
}

void BubbleToast::Start() {
    group = Get<AlphaGroup>();
    startPos = object().LocalPosition();
    Reset();
}

void BubbleToast::Show(const Sprite* icon, std::string message) {
    if (!group) return;
    // An earlier Play that still waits would otherwise hide the new message when its own reading
    // time ends.
    StopAllRoutines();
    StartRoutine(Play(icon, std::move(message)));
}

Routine BubbleToast::Play(const Sprite* icon, std::string message) {
    if (group->Alpha > 0) {
        Disappear();
        // As long as Disappear takes, 0.25 seconds for a timeToShow of 0.5, so the words don't
        // change while they can be seen.
        co_await Seconds(timeToShow / 2);
    }
    BubbleToastLabel->SetText(message);
    BubbleToastIcon->SetSprite(icon);
    Appear();
    co_await Seconds(ReadingTime);
    Disappear();
}

void BubbleToast::Appear() {
    // The opposite movement may still be under way and would pull at the same values.
    StopTweens(object());
    StartTween(FadeTo(*group, 1), timeToShow)
        .With(LocalYTo(object(), startPos.y + Rise), timeToShow)
        .With(ScaleTo(object(), 1), timeToShow, endEase);
}

void BubbleToast::Disappear() {
    StopTweens(object());
    StartTween(FadeTo(*group, 0), timeToShow / 2, EaseType::InOutBounce)
        .With(LocalYTo(object(), startPos.y), timeToShow / 2, EaseType::InOutBounce)
        .With(ScaleTo(object(), 0), timeToShow / 2, EaseType::InOutBounce);
}

void BubbleToast::Reset() {
    if (!group) return;
    StopAllRoutines();
    StopTweens(object());
    group->Alpha = 0;
    object().SetLocalPosition(startPos);
    object().SetLocalScale(0);
}
