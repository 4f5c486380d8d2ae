#pragma once

#include "engine/log.h"
#include "game/core/state_engine.h"

// A character that is always in one of its states: customers, vehicles and workers. The StateEngine on the
// same object moves it from one to the next.
class StateBehaviour : public BaseComponent {
public:
    static void BaseLayout(auto d) { d.Field("Verbose", &StateBehaviour::Verbose); }
    bool Verbose = false;

    // Before the first change of state, usually when the character wakes.
    void Initialize(const StateTable& states) { stateMachine().Initialize(*this, states); }

    template <class Enum>
    void ChangeState(Enum state, StateTransition transition = StateTransition::Safe) {
        if (Verbose) LogWarning(object().Name() + " CHANGING STATE TO: " + EnumName(state));
        stateMachine().ChangeState(state, transition);
    }
    template <class Enum>
    std::optional<Enum> GetState() const {
        return stateMachine().template GetState<Enum>();
    }
    // The name of the state, empty before the first.
    const std::string& CurrentState() const { return stateMachine().CurrentStateString(); }
    double TimeCurrentStateStarted() const { return stateMachine().TimeCurrentStateStarted(); }
    double TimeInCurrentState() const { return stateMachine().TimeInCurrentState(); }
    void ResetTimeInCurrentState() { stateMachine().ResetTimeInCurrentState(); }

    StateEngine& stateMachine() const;

private:
    mutable Ref<StateEngine> machine;
};
