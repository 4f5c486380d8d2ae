/*
 * Plays changes and calls along a line of time, for one lap or several. StartTween takes a record
 * from RunningTweens, and the builder methods fill it with steps. RunTweens then advances what is
 * running: Advance turns the clock into laps and a share of the lap, Show turns the share into a
 * place on the line, and Forward or Back brings the steps there. A Tween is a pointer with a run
 * number, checked on use because records are handed out again. Ending just sets Ended;
 * RunningTweens collects the record after its loop.
 */
#include "engine/motion/tween.h"

#include <limits>

#include "engine/object/world.h"

namespace {

// Five frames of a fifth of a second make one, whatever the rounding.
constexpr float slack = 1e-5f;

// A movement or a call, at its place on the tween's line of time.
struct Step {
    // Forward skips steps that are Over and Back skips those that are Ahead, so a finished step
    // isn't written again.
    enum Progress : uint8_t { Ahead, Under, Over };

    float Start, Seconds;
    std::optional<Change> What;
    Ease Bend;
    std::function<void()> Call;
    Progress State = Ahead;
    bool Begun = false;

    float End() const { return Start + Seconds; }

    void Show(float share) {
        if (!What) return;
        // Begin runs once, at the first showing. Later laps and the way back reuse that start
        // value, since by then the tween itself has written the current one.
        if (!std::exchange(Begun, true)) What->Begin();
        What->Show(Bend.At(share, Seconds), Seconds);
    }
};

}  // namespace

struct Tween::Record {
    uint32_t Run = 1;
    bool Ended = false;
    Ref<Object> Owner;
    std::string Id;
    std::vector<Step> Steps;  // in the order in which they begin
    float Length = 0;
    int Loops = 1;
    LoopType Type = LoopType::Restart;
    std::function<void()> OnStep, OnEnd;

    double LapBegan = 0;
    int Lap = 0;
    float At = 0;  // the place on the line of time
    // Set by the first Advance after the delay. From then on Written refuses changes, which also
    // keeps Steps from growing while Forward holds a reference into it.
    bool Moves = false;

    void Add(float start, float seconds, std::optional<Change> what, Ease bend, std::function<void()> call);
    void Advance(double now);
    void Back(float time);
    void Clear();

private:
    void Show(float share);
    void Forward(float time);
    bool CanShow(const Step& step);
};

void Tween::Record::Add(float start, float seconds, std::optional<Change> what, Ease bend,
                        std::function<void()> call) {
    Steps.push_back({start, std::max(seconds, 0.f), std::move(what), std::move(bend), std::move(call)});
    Length = std::max(Length, Steps.back().End());
}

// Plays the laps that have passed in full, then shows the rest. With a length of 0.5, three loops
// and 1.2 seconds gone, two laps are played to their end and the remaining 0.2 gives a share of
// 0.4 in the third. OnStep runs at most once a call, however many laps went by.
void Tween::Record::Advance(double now) {
    double since = now - LapBegan;
    if (since < -slack) return;
    Moves = true;
    for (; since > Length - slack && !Ended; since -= Length) {
        Show(1);
        // A call stopped the tween or a target is gone, so neither OnStep nor OnEnd may follow.
        if (Ended) return;
        if (Length <= 0 || Lap + 1 == Loops) {
            // Set before the callbacks, so that inside them handles to this tween already count as
            // ended.
            Ended = true;
            if (OnStep) OnStep();
            if (OnEnd) OnEnd();
            return;
        }
        ++Lap;
        LapBegan += Length;
        // Back and forth needs no reset, as the next lap sets out from where this one stopped.
        if (Type == LoopType::Restart) Back(0);
    }
    if (!Ended) Show(std::max(float(since), 0.f) / Length);
    if (!Ended && OnStep) OnStep();
}

// The tween when that share of a lap is over.
void Tween::Record::Show(float share) {
    // Odd laps run the line in reverse: with a length of 2, a share of 0.25 in lap 1 is the place
    // 1.5.
    bool back = Type == LoopType::BackAndForth && Lap % 2 == 1;
    float time = std::clamp(back ? 1 - share : share, 0.f, 1.f) * Length;
    if (time < At)
        Back(time);
    else
        Forward(time);
}

// Calls are made on the way forward only.
void Tween::Record::Forward(float time) {
    At = time;
    // Steps are sorted by Start, so the first one still to come ends the loop.
    for (size_t i = 0; i < Steps.size() && Steps[i].Start < time + slack && !Ended; ++i) {
        Step& step = Steps[i];
        if (step.State == Step::Over || !CanShow(step)) continue;
        // A step without length goes straight to Over, so it doesn't reach the division by Seconds
        // below.
        step.State = time > step.End() - slack ? Step::Over : Step::Under;
        step.Show(step.State == Step::Over ? 1 : (time - step.Start) / step.Seconds);
        if (step.Call) step.Call();
    }
}

void Tween::Record::Back(float time) {
    At = time;
    // From last to first: where several steps change the same thing, the start value of the
    // earliest is written last and stays.
    for (size_t i = Steps.size(); i-- > 0 && !Ended;) {
        Step& step = Steps[i];
        if (step.State == Step::Ahead || time > step.End() - slack || !CanShow(step)) continue;
        step.State = time < step.Start + slack ? Step::Ahead : Step::Under;
        step.Show(step.State == Step::Ahead ? 0 : (time - step.Start) / step.Seconds);
    }
}

bool Tween::Record::CanShow(const Step& step) {
    // One lost target ends the whole tween, not just its step.
    Ended |= step.What && !step.What->HasTarget();
    return !Ended;
}

void Tween::Record::Clear() {
    // The higher number makes handles from the earlier use fail in Find.
    uint32_t next = Run + 1;
    auto steps = std::move(Steps);
    steps.clear();
    *this = {};
    Run = next;
    Steps = std::move(steps);  // with its memory
}

// Everything that moves, in the order in which it began. Records are used again, so that a shower of rewards
// takes no new memory.
class RunningTweens {
public:
    static RunningTweens& All() {
        // Not deleted on purpose of lifetime: handles in other static objects can still look at
        // their records during shutdown.
        static RunningTweens& all = *new RunningTweens();
        return all;
    }

    Tween Start(Object& owner) {
        if (spare.empty()) spare.push_back(std::make_unique<Tween::Record>());
        auto& record = *running.emplace_back(std::move(spare.back()));
        spare.pop_back();
        record.Owner = &owner;
        record.LapBegan = world().Frame().Now;
        return Tween(record);
    }

    void Advance() {
        // The count is taken first, so tweens started by a callback wait for the next call. They
        // may also make the vector reallocate, hence the index; the records stay put behind their
        // pointers.
        for (size_t i = 0, count = running.size(); i < count; ++i) Advance(*running[i], world().Frame().Now);
        // std::remove_if wouldn't do, because it leaves moved-from pointers at the end, and the
        // ended records are still needed there.
        auto ended = std::stable_partition(running.begin(), running.end(), [](auto& r) { return !r->Ended; });
        for (auto record = ended; record != running.end(); ++record) {
            (*record)->Clear();
            spare.push_back(std::move(*record));
        }
        running.erase(ended, running.end());
    }

    static void Advance(Tween::Record& record, double now) {
        if (!record.Owner) record.Ended = true;
        if (!record.Ended) Guarded(*record.Owner, [&] { record.Advance(now); });
    }

    template <class Test>
    void ForEach(Test test, void (Tween::*call)()) {
        // Tweens added by a callback are left out, so one started in OnEnd isn't finished by the
        // same FinishTweens.
        for (size_t i = 0, count = running.size(); i < count; ++i)
            if (Tween::Record& record = *running[i]; !record.Ended && test(record)) (Tween(record).*call)();
    }

    void ForEachOn(const Object& object, void (Tween::*call)()) {
        ForEach([&](auto& record) { return record.Owner == &object; }, call);
    }
    void ForEachWith(std::string_view id, void (Tween::*call)()) {
        ForEach([&](auto& record) { return record.Id == id; }, call);
    }

private:
    std::vector<std::unique_ptr<Tween::Record>> running, spare;
};

Tween::Tween(Record& record) : record(&record), run(record.Run) {}

Tween::Record* Tween::Find() const {
    return record && record->Run == run && !record->Ended ? record : nullptr;
}

Tween::Record* Tween::Written() const {
    Record* found = Find();
    if (found && found->Moves) throw std::logic_error("a tween can't be changed once it moves");
    return found;
}

Tween& Tween::Then(Change change, float seconds, Ease ease) {
    // Length is the end of the longest step or wait so far: after a Then of 1 second and a With of
    // 2, the next Then begins at 2.
    if (Record* r = Written()) r->Add(r->Length, seconds, std::move(change), std::move(ease), nullptr);
    return *this;
}

Tween& Tween::With(Change change, float seconds, Ease ease) {
    if (Record* r = Written())
        r->Add(r->Steps.empty() ? 0 : r->Steps.back().Start, seconds, std::move(change), std::move(ease),
               nullptr);
    return *this;
}

Tween& Tween::Wait(float seconds) {
    if (Record* r = Written()) r->Length += seconds;
    return *this;
}

Tween& Tween::Call(std::function<void()> call) {
    if (Record* r = Written()) r->Add(r->Length, 0, {}, {}, std::move(call));
    return *this;
}

Tween& Tween::Id(std::string_view id) {
    if (Record* r = Written()) r->Id = id;
    return *this;
}

Tween& Tween::Delay(float seconds) {
    // Advance returns early until LapBegan is reached, so the tween can still be changed during
    // its delay.
    if (Record* r = Written()) r->LapBegan += seconds;
    return *this;
}

Tween& Tween::Loop(int times, LoopType type) {
    if (Record* r = Written()) r->Loops = times, r->Type = type;
    return *this;
}

Tween& Tween::OnStep(std::function<void()> call) {
    if (Record* r = Written()) r->OnStep = std::move(call);
    return *this;
}

Tween& Tween::OnEnd(std::function<void()> call) {
    if (Record* r = Written()) r->OnEnd = std::move(call);
    return *this;
}

void Tween::Stop() {
    if (Record* r = Find()) r->Ended = true;
}

void Tween::Finish() {
    Record* r = Find();
    if (!r) return;
    if (r->Loops < 0) return Stop();
    // Infinity less a lap's length is still infinity, so Advance plays on to the last lap. An
    // endless tween has none, which is why it was stopped above.
    RunningTweens::Advance(*r, std::numeric_limits<double>::infinity());
}

void Tween::Rewind() {
    Record* r = Find();
    if (!r) return;
    r->Back(0);
    r->Ended = true;
}

Tween StartTween(Change change, float seconds, Ease ease) {
    // Fetched before the change is moved from. The change must have a target at this point.
    Object& owner = *change.On();
    return StartTween(owner).Then(std::move(change), seconds, std::move(ease));
}

Tween StartTween(Object& object) { return RunningTweens::All().Start(object); }

// Goes by the owner: a tween that belongs to another object runs on, even if it moves this one
// too.
void StopTweens(const Object& object) { RunningTweens::All().ForEachOn(object, &Tween::Stop); }
void StopTweens(std::string_view id) { RunningTweens::All().ForEachWith(id, &Tween::Stop); }
void FinishTweens(const Object& object) { RunningTweens::All().ForEachOn(object, &Tween::Finish); }
void FinishTweens(std::string_view id) { RunningTweens::All().ForEachWith(id, &Tween::Finish); }

Tween Pulse(Object& object) {
    StopTweens(object);
    // Without this, a pulse that interrupts another would begin from a scale already enlarged.
    object.SetLocalScale(1);
    return StartTween(ScaleTo(object, 1.2f), 0.1f, EaseType::OutSine)
        .Then(ScaleTo(object, 1), 0.4f, EaseType::OutSine);
}

Tween PopIn(Object& object, float seconds) {
    StopTweens(object);
    object.SetLocalScale(0.1f);
    return StartTween(ScaleTo(object, 1), seconds, EaseType::OutBounce);
}

void RunTweens() { RunningTweens::All().Advance(); }
