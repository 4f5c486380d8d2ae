/*
 * Moves a character between states. A change runs the old state's Exit and Finally, then the new
 * state's Enter, and sends Changed last; Exit and Enter may be routines that last several frames.
 * The flags exiting and entering tell ChangeTo whether a new wish replaces the destination or has
 * to queue, and Update and LateUpdate rest meanwhile. Initialize has to come before the first
 * change.
 */
#include "game/core/state_engine.h"

#include "engine/object/world.h"
#include "game/core/state_behaviour.h"

// Marks the machine as in transition for as long as the steps of one exist, however they end.
struct StateEngine::Passage {
    explicit Passage(StateEngine& machine) : machine(machine), cuts(machine.cuts) {
        machine.inTransition = true;
    }
    // After a cut the flags may already belong to a newer transition, so a passage with an
    // outdated count leaves them alone.
    ~Passage() {
        if (!CutShort()) machine.inTransition = machine.exiting = machine.entering = false;
    }
    bool CutShort() const { return machine.cuts != cuts; }

    StateEngine& machine;
    int cuts;
};

const StateMapping* StateTable::Find(const std::type_info& wanted, int state) const {
    // Numbers of different enumerations overlap, so the type has to match before the number means
    // anything.
    if (*enumeration != wanted) return nullptr;
    auto found = std::find_if(mappings.begin(), mappings.end(), [&](auto& m) { return m.State == state; });
    return found == mappings.end() ? nullptr : &*found;
}

void StateEngine::Initialize(StateBehaviour& owner, const StateTable& states) {
    behaviour = &owner;
    table = &states;
    current = nullptr;
}

const StateMapping& StateEngine::Find(const std::type_info& enumeration, int state) const {
    if (!table) throw std::logic_error("a state was asked for before Initialize");
    if (const StateMapping* found = table->Find(enumeration, state)) return *found;
    throw std::logic_error("the character has no state " + std::to_string(state) + " of this kind");
}

void StateEngine::ChangeTo(const StateMapping& target, StateTransition transition) {
    if (&target == current) return;
    // A newer wish replaces one that is still queued.
    queued.Stop();
    if (transition == StateTransition::Overwrite) {
        CutShort();
    } else if (inTransition && exiting) {
        destination = &target;
        return;
    } else if (inTransition && entering) {
        queued = StartRoutine(ChangeLater(target));
        return;
    }
    StartRoutine(PassTo(target));
}

// Exit is skipped here, but Finally still runs, so cleanup that must not be missed belongs there.
// With current emptied, the PassTo that follows has nothing to leave.
void StateEngine::CutShort() {
    ++cuts;
    StopAllRoutines();
    inTransition = exiting = entering = false;
    if (auto* left = std::exchange(current, nullptr)) Call(left->Finally);
}

Routine StateEngine::PassTo(const StateMapping& target) {
    Passage passage(*this);
    destination = &target;
    if (current) {
        auto step = Begin(current->Exit);
        if (step) {
            exiting = true;
            co_await std::move(*step);
            if (passage.CutShort()) co_return;
            exiting = false;
        }
        Call(current->Finally);
    }
    // Not target: a wish during Exit may have changed the destination. If A is left for B and C is
    // asked for meanwhile, C is entered and B never is.
    current = destination;
    ResetTimeInCurrentState();
    auto step = Begin(current->Enter);
    if (step) {
        entering = true;
        co_await std::move(*step);
        if (passage.CutShort()) co_return;
    }
    // Cleared before the signal, so that a listener's own change of state starts directly instead
    // of being queued.
    entering = false;
    Changed(current->State);
}

Routine StateEngine::ChangeLater(const StateMapping& target) {
    co_await NextFrame();
    co_await Until([this] { return !inTransition; });
    ChangeTo(target, StateTransition::Safe);
}

const std::string& StateEngine::CurrentStateString() const {
    static const std::string none;
    return current ? current->Name : none;
}

double StateEngine::TimeInCurrentState() const { return world().Frame().Now - started; }
void StateEngine::ResetTimeInCurrentState() { started = world().Frame().Now; }

std::optional<Routine> StateEngine::Begin(const StateMapping::Step& step) {
    if (step) return step(*behaviour);
    return {};
}

void StateEngine::Call(const StateMapping::Handler& handler) {
    if (handler) handler(*behaviour);
}

void StateEngine::Update() {
    if (current && !inTransition) Call(current->Update);
}
void StateEngine::LateUpdate() {
    if (current && !inTransition) Call(current->LateUpdate);
}
void StateEngine::FixedUpdate() {
    // Unlike the other two, this one also runs during a transition.
    if (current) Call(current->FixedUpdate);
}
