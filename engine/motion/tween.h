#pragma once

#include "engine/motion/change.h"
#include "engine/motion/ease.h"

enum class LoopType { Restart, BackAndForth };

// Movements in a row or side by side, which begin in the frame in which they are written down:
//   StartTween(ScaleTo(icon, 1.2f), 0.1f).Then(ScaleTo(icon, 1), 0.4f, EaseType::OutSine).OnEnd(...);
// A step reads its start value when it begins. The tween belongs to the object that it moves first, runs on
// while that is inactive, and ends silently, without calling anything, when what it moves is destroyed.
//
// Cheap to copy; once the tween has ended all calls do nothing.
class Tween {
public:
    Tween() = default;

    Tween& Then(Change change, float seconds, Ease ease = {});
    // Side by side with the latest step.
    Tween& With(Change change, float seconds, Ease ease = {});
    Tween& Wait(float seconds);
    Tween& Call(std::function<void()> call);

    // By its id a tween can be found again, whichever object it moves.
    Tween& Id(std::string_view id);
    // Before the first step, once.
    Tween& Delay(float seconds);
    // -1 is for ever.
    Tween& Loop(int times, LoopType type = LoopType::Restart);
    Tween& OnStep(std::function<void()> call);
    Tween& OnEnd(std::function<void()> call);

    bool Running() const { return Find(); }
    // Leaves everything as it is and calls nothing.
    void Stop();
    // Jumps to the end and calls what waits for it. One that runs for ever just stops.
    void Finish();
    // Puts everything back to where it began, and stops.
    void Rewind();

private:
    friend class RunningTweens;
    struct Record;

    explicit Tween(Record& record);
    Record* Find() const;
    // The record of a tween that can still be written.
    Record* Written() const;

    Record* record = nullptr;
    uint32_t run = 0;  // a record serves many tweens, one after another
};

Tween StartTween(Change change, float seconds, Ease ease = {});
// One without steps yet, for those that begin with a wait or a call.
Tween StartTween(Object& object);

void StopTweens(const Object& object);
void StopTweens(std::string_view id);
void FinishTweens(const Object& object);
void FinishTweens(std::string_view id);

// A short beat of something that has just received or changed: it stops what moves there and ends at scale 1.
Tween Pulse(Object& object);
// Something appears: from nearly nothing to scale 1 with a bounce.
Tween PopIn(Object& object, float seconds = 0.35f);

// The step of a frame, called by the engine.
void RunTweens();
