/*
 * Small components that move, turn or swap pictures, each working by itself. Some count time in
 * their updates and set a scale, place or picture from it; two hand a sequence to the tweens
 * instead. The randomizing ones draw new values when asked, and the last follows a scroll view.
 */
#include "game/ui/motion_parts.h"

#include "engine/data/random.h"
#include "engine/log.h"
#include "engine/ui/scroll_view.h"
#include "game/core/orvantis_list_extensions.h"

void ConstantPulse::Layout(Describe<ConstantPulse> d) {
    d.Field("Minimum", &ConstantPulse::minimum)
        .Field("Maximum", &ConstantPulse::maximum)
        .Field("Speed", &ConstantPulse::speed)
        .Field("IsPulsing", &ConstantPulse::isPulsing);
}

void ConstantPulse::Update() {
    if (!isPulsing) return;
    // Held at 1 so that the scale never passes its end. From 1 to 1.2, a t of 0.5 gives 1.1.
    float way = std::min(t, 1.f);
    object().SetLocalScale(isExpanding ? Lerp(minimum, maximum, way) : Lerp(maximum, minimum, way));
    t += speed * world().Frame().SmoothDelta;
    if (t <= 1) return;
    // The next half starts from 0 at the scale where this one ended, so turning round makes no
    // jump.
    ToggleDirection();
    t = 0;
}

void ButtonShineAnimation::Layout(Describe<ButtonShineAnimation> d) {
    using B = ButtonShineAnimation;
    d.Field("Shine", &B::Shine)
        .Field("StartX", &B::StartX)
        .Field("EndX", &B::EndX)
        .Field("Duration", &B::Duration)
        .Field("LoopDelay", &B::LoopDelay);
}

// One clock serves two phases by turns, the sweep and the rest. With a Duration of 0.5 and a
// LoopDelay of 2 the shine passes about every 2.5 seconds.
void ButtonShineAnimation::Update() {
    t += world().Frame().SmoothDelta;
    if (isAnimating && Shine) {
        Vec3 place = Shine->LocalPosition();
        // The clamp lets the last step of a sweep land on EndX itself, where the shine stays
        // during the rest.
        place.x = Lerp(StartX, EndX, std::clamp(t / Duration, 0.f, 1.f));
        Shine->SetLocalPosition(place);
    }
    if (t < (isAnimating ? Duration : LoopDelay)) return;
    isAnimating = !isAnimating;
    t = 0;
}

void ArrowBounceTween::Layout(Describe<ArrowBounceTween> d) {
    using A = ArrowBounceTween;
    d.Field("Duration", &A::Duration).Field("StartX", &A::StartX).Field("EndX", &A::EndX);
}

void ArrowBounceTween::SetTween() {
    std::string id = "ArrowBounce::" + object().Name();
    // Stops an earlier bounce of the same name, so calling this again doesn't set two tweens on
    // one arrow.
    StopTweens(id);
    object().SetLocalPosition({StartX, 0});
    StartTween(LocalXTo(object(), EndX), Duration, ease)
        .Id(id)
        .Then(LocalXTo(object(), StartX), Duration, ease)
        .Loop(-1);
}

void SpriteFrameAnimation::Layout(Describe<SpriteFrameAnimation> d) {
    using S = SpriteFrameAnimation;
    d.Field("Framerate", &S::framerate)
        .Field("PlayOnStart", &S::playOnStart)
        .Field("Repeat", &S::repeat)
        .Field("IgnoreTimeScale", &S::ignoreTimeScale)
        .Field("HideWhenFinished", &S::hideWhenFinished)
        .Field("Frames", &S::frames)
        .Action("Play", &S::Play);
}

void SpriteFrameAnimation::Play() {
    index = 0;
    isPaused = false;
}

void SpriteFrameAnimation::Start() {
    // The picture from the layout stands for one interval first: 0.1 seconds at a framerate of 10.
    if (framerate > 0) nextTime = Now() + 1 / double(framerate);
    isPaused = !playOnStart;
}

void SpriteFrameAnimation::Update() {
    // This also holds before the first Play: with hideWhenFinished set and playOnStart not, the
    // renderer stays off until something calls Play.
    if (isPaused && hideWhenFinished) {
        if (auto renderer = Get<SpriteRenderer>()) renderer->SetEnabled(false);
    } else if (!isPaused && framerate != 0 && !frames.empty() && Now() > nextTime) {
        ShowNext();
    }
}

void SpriteFrameAnimation::ShowNext() {
    int last = int(frames.size()) - 1;
    if (framerate > 0) ++index;
    if (index >= last) {
        index = repeat ? 0 : last;
        isPaused = !repeat;
    }
    // The sign is dropped so that the next time lies ahead for a negative framerate too; -10 waits
    // 0.1 seconds, as 10 does.
    nextTime = Now() + std::abs(1 / double(framerate));
    auto renderer = Get<SpriteRenderer>();
    if (!renderer) return LogWarning("SpriteFrameAnimation: nothing to show the pictures with");
    // The renderer may have been switched off while the animation was paused.
    renderer->SetEnabled(true);
    renderer->SetSprite(frames[size_t(index)]);
}

void RandomizeSprite::Layout(Describe<RandomizeSprite> d) {
    using R = RandomizeSprite;
    d.Field("SpritePool", &R::SpritePool)
        .Field("RandomizePosition", &R::RandomizePosition)
        .Field("RandomizeFlipX", &R::RandomizeFlipX)
        .Field("RandomizeFlipY", &R::RandomizeFlipY);
}

void RandomizeSprite::Randomize() {
    auto coin = [] { return GlobalRandom().Real(0.f, 1.f) >= 0.5f; };
    auto renderer = Get<SpriteRenderer>();
    if (!renderer) return;
    renderer->SetSprite(OrvantisListExtensions::Random(SpritePool));
    // Together with the coins below, RandomizePosition is the greatest distance either way: an x
    // of 2 gives anything from -2 to 2. The shift is added to the start position and not the
    // present one, so repeated calls don't drift.
    Vec3 shift{GlobalRandom().Real(0, RandomizePosition.x), GlobalRandom().Real(0, RandomizePosition.y)};
    if (coin()) shift.x = -shift.x;
    if (coin()) shift.y = -shift.y;
    object().SetLocalPosition(startPosition + shift);
    if (RandomizeFlipX) renderer->FlipX = coin();
    if (RandomizeFlipY) renderer->FlipY = coin();
}

void FrameAnimation::Layout(Describe<FrameAnimation> d) {
    d.Field("Frames", &FrameAnimation::Frames).Field("Speed", &FrameAnimation::Speed);
}

void FrameAnimation::Update() {
    step += world().Frame().SmoothDelta;
    // Speed is the time each picture stands, so a larger value is slower.
    if (step <= Speed || Frames.empty()) return;
    step = 0;
    // Wraps round: of three pictures, 2 is followed by 0. An empty entry keeps its turn, during
    // which none is shown.
    frameIndex = (frameIndex + 1) % int(Frames.size());
    for (int i = 0; i < int(Frames.size()); ++i)
        if (auto& frame = Frames[size_t(i)]) frame->SetActive(i == frameIndex);
}

void SquashAndStretchAnimation::Layout(Describe<SquashAndStretchAnimation> d) {
    using S = SquashAndStretchAnimation;
    d.Field("SquashScale", &S::squashScale)
        .Field("StretchScale", &S::stretchScale)
        .Field("AnimationDuration", &S::animationDuration)
        .Field("DelayBetweenLoops", &S::delayBetweenLoops)
        .Field("LoopType", &S::loopType)
        .Field("Loops", &S::loops);
}

void SquashAndStretchAnimation::Start() {
    // The first squash starts from whatever scale the object has; then come the stretch and the
    // pause, and the loop settings apply to all three together.
    sequence = StartTween(ScaleTo(object(), squashScale), animationDuration)
                   .Then(ScaleTo(object(), stretchScale), animationDuration)
                   .Wait(delayBetweenLoops)
                   .Loop(loops, loopType);
}

void RandomizeChildRotation::Layout(Describe<RandomizeChildRotation> d) {
    d.Field("RandomSalt", &RandomizeChildRotation::RandomSalt)
        .Field("RandomizeNow", &RandomizeChildRotation::RandomizeNow);
}

void RandomizeChildRotation::Refresh() {
    for (int i = 0; i < object().ChildCount(); ++i) {
        // Each child draws with a seed of its own, its index plus the salt: child 2 with salt 5
        // uses 7. The seed must be set before the angle is drawn.
        SeededDraw draw(i + RandomSalt);
        object().Child(i)->SetLocalAngle(GlobalRandom().Real(0.f, 360.f));
    }
}

void RandomizeChildRotation::Update() {
    // The flag works like a push button: it is cleared as it is read, so setting it once turns the
    // children once.
    if (std::exchange(RandomizeNow, false)) Refresh();
}

void ScrollRectOffset::Layout(Describe<ScrollRectOffset> d) {
    d.Field("ScrollRect", &ScrollRectOffset::ScrollRect)
        .Field("MinLocalPos", &ScrollRectOffset::MinLocalPos)
        .Field("MaxLocalPos", &ScrollRectOffset::MaxLocalPos);
}

void ScrollRectOffset::Update() {
    if (!ScrollRect) return;
    // A view that scrolls sideways goes by its x, even if it scrolls up and down as well. A part
    // of 0.25 between x 0 and -100 puts this object at -25.
    float part = ScrollRect->Horizontal ? ScrollRect->NormalizedX() : ScrollRect->NormalizedY();
    object().rect().SetAnchoredPosition(Lerp(MinLocalPos, MaxLocalPos, part));
}
