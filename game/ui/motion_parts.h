#pragma once

#include "engine/draw/sprite_renderer.h"
#include "engine/motion/tween.h"
#include "engine/object/world.h"

class ScrollView;

// Small movements that go on by themselves.

// Turns so many degrees a second.
class ConstantRotator : public Component {
public:
    static void Layout(Describe<ConstantRotator> d) { d.Field("Speed", &ConstantRotator::Speed); }
    Vec3 Speed;
    void Update() { object().SetLocalAngle(object().LocalAngle() + Speed.z * world().Frame().Delta); }
};

// Turns clockwise by so many degrees in every frame.
class RotateRect : public Component {
public:
    static void Layout(Describe<RotateRect> d) { d.Field("Speed", &RotateRect::speed); }
    float speed = 0;
    void Update() { object().SetLocalAngle(object().LocalAngle() - speed); }
};

// Grows and shrinks between two sizes.
class ConstantPulse : public Component {
public:
    static void Layout(Describe<ConstantPulse> d);
    float minimum = 1, maximum = 1;
    float speed = 0.1f;  // ways a second, there or back
    bool isPulsing = true;
    void ToggleDirection() { isExpanding = !isExpanding; }
    void Update();

private:
    float t = 0;
    bool isExpanding = true;
};

// A light that runs over a button now and then.
class ButtonShineAnimation : public Component {
public:
    static void Layout(Describe<ButtonShineAnimation> d);
    Ref<Object> Shine;
    float StartX = 150, EndX = -150, Duration = 1, LoopDelay = 2;
    void Update();

private:
    float t = 0;
    bool isAnimating = false;
};

// Swings from side to side, to point at something.
class ArrowBounceTween : public Component {
public:
    static void Layout(Describe<ArrowBounceTween> d);
    float Duration = 0.4f, StartX = -5, EndX = 5;
    Ease ease = EaseType::OutSine;
    void Start() { SetTween(); }
    void SetTween();
};

// Flips through the pictures of a short film. In one that repeats, the last picture never shows.
class SpriteFrameAnimation : public Component {
public:
    static void Layout(Describe<SpriteFrameAnimation> d);
    float framerate = 20;
    bool playOnStart = true, repeat = true, ignoreTimeScale = true, hideWhenFinished = true;
    std::vector<const Sprite*> frames;

    void Play();
    void Reset() { index = 0; }
    void Pause() { isPaused = true; }
    void Resume() { isPaused = false; }
    void Start();
    void Update();

private:
    double Now() const { return ignoreTimeScale ? world().Frame().RealNow : world().Frame().Now; }
    void ShowNext();

    int index = 0;
    double nextTime = 0;
    bool isPaused = false;
};

// Looks a little different each time: another picture, place or side.
class RandomizeSprite : public Component {
public:
    static void Layout(Describe<RandomizeSprite> d);
    std::vector<const Sprite*> SpritePool;
    Vec3 RandomizePosition;
    bool RandomizeFlipX = true, RandomizeFlipY = true;
    void Start() {
        SetStartPosition();
        Randomize();
    }
    void SetStartPosition() { startPosition = object().LocalPosition(); }
    void Randomize();

private:
    Vec3 startPosition;
};

// Shows its objects one after another, over and over.
class FrameAnimation : public Component {
public:
    static void Layout(Describe<FrameAnimation> d);
    std::vector<Ref<Object>> Frames;
    float Speed = 0.03f;  // seconds for each
    void Update();

private:
    int frameIndex = 0;
    float step = 0;
};

// Squats and stretches like something alive.
class SquashAndStretchAnimation : public Component {
public:
    static void Layout(Describe<SquashAndStretchAnimation> d);
    Vec2 squashScale{1, 0.8f}, stretchScale{1, 1.2f};
    float animationDuration = 0.5f, delayBetweenLoops = 1;
    LoopType loopType = LoopType::BackAndForth;
    int loops = -1;
    void Start();
    void StopAnimation() { sequence.Stop(); }

private:
    Tween sequence;
};

// Stays upright, however what it stands on is turned.
class KeepGlobalRotationAtZero : public Component {
public:
    void LateUpdate() { object().SetLocalAngle(object().LocalAngle() - object().WorldAngle()); }
};

// Turns each child to an angle of its own, which is the same every time.
class RandomizeChildRotation : public Component {
public:
    static void Layout(Describe<RandomizeChildRotation> d);
    int RandomSalt = 0;
    bool RandomizeNow = false;
    void Refresh();
    void Update();
};

// Moves along as a list is scrolled.
class ScrollRectOffset : public Component {
public:
    static void Layout(Describe<ScrollRectOffset> d);
    Ref<ScrollView> ScrollRect;
    Vec2 MinLocalPos, MaxLocalPos;
    void Update();
};
