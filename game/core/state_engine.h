#pragma once

#include "engine/data/enum_names.h"
#include "engine/routine/routine.h"
#include "engine/signal.h"
#include "game/core/base_component.h"

#include <typeinfo>

class StateBehaviour;

enum class StateTransition { Overwrite, Safe };

// What a character does in one of its states. Enter and Exit may take several frames, the rest is done at
// once.
struct StateMapping {
    using Step = std::function<std::optional<Routine>(StateBehaviour&)>;
    using Handler = std::function<void(StateBehaviour&)>;

    int State;
    std::string Name;
    Step Enter, Exit;
    Handler Finally, Update, LateUpdate, FixedUpdate;
};

// All states of one class of characters. See States.
class StateTable {
public:
    // The entry of an enumeration's value, or null.
    const StateMapping* Find(const std::type_info& enumeration, int state) const;

protected:
    explicit StateTable(const std::type_info& enumeration) : enumeration(&enumeration) {}

    const std::type_info* enumeration;
    std::vector<StateMapping> mappings;
};

// Every member of an enumeration is a state; the handlers are named once for a class:
//
//     static const auto states = States<CustomerController, CustomerState>()
//                                    .Enter(CustomerState::Order, &CustomerController::Order_Enter)
//                                    .Update(CustomerState::Order, &CustomerController::Order_Update);
//     Initialize(states);
template <class Owner, class Enum>
class States : public StateTable {
public:
    States() : StateTable(typeid(Enum)) {
        for (int i = 0; i < enum_names::Count; ++i)
            if (auto name = enum_names::All<Enum>()[i]; !name.empty())
                mappings.push_back({enum_names::First + i, std::string(name)});
    }

    // The method gives a Routine, or nothing when it is done at once. It may be a base class's.
    template <class Result, class Base>
    States& Enter(Enum state, Result (Base::*method)()) {
        return Set(state, &StateMapping::Enter, AsStep<Result>(method));
    }
    template <class Result, class Base>
    States& Exit(Enum state, Result (Base::*method)()) {
        return Set(state, &StateMapping::Exit, AsStep<Result>(method));
    }
    States& Finally(Enum state, void (Owner::*method)()) {
        return Set(state, &StateMapping::Finally, AsHandler(method));
    }
    States& Update(Enum state, void (Owner::*method)()) {
        return Set(state, &StateMapping::Update, AsHandler(method));
    }
    States& LateUpdate(Enum state, void (Owner::*method)()) {
        return Set(state, &StateMapping::LateUpdate, AsHandler(method));
    }
    States& FixedUpdate(Enum state, void (Owner::*method)()) {
        return Set(state, &StateMapping::FixedUpdate, AsHandler(method));
    }

private:
    template <class Call>
    States& Set(Enum state, Call StateMapping::*slot, Call call) {
        for (auto& mapping : mappings)
            if (mapping.State == int(state)) mapping.*slot = std::move(call);
        return *this;
    }

    static StateMapping::Handler AsHandler(void (Owner::*method)()) {
        return [method](StateBehaviour& owner) { (static_cast<Owner&>(owner).*method)(); };
    }
    template <class Result>
    static StateMapping::Step AsStep(Result (Owner::*method)()) {
        return [method](StateBehaviour& owner) -> std::optional<Routine> {
            if constexpr (std::is_void_v<Result>) {
                (static_cast<Owner&>(owner).*method)();
                return {};
            } else {
                return (static_cast<Owner&>(owner).*method)();
            }
        };
    }
};

// What drives a character: the state it is in, and the way from one to the next. It stands on the character's
// object beside its StateBehaviour, whose handlers it calls.
class StateEngine : public BaseComponent {
public:
    // The new state's number, at the end of each transition.
    Signal<int> Changed;

    // The table has to outlive the machine.
    void Initialize(StateBehaviour& behaviour, const StateTable& states);
    bool IsInitialized() const { return table != nullptr; }

    // A safe change waits for the steps of a running transition: while one state is being left, the latest
    // wish becomes the destination; while one is being entered, it follows afterwards. Overwrite cuts them
    // short. A state that the machine doesn't have is an error.
    template <class Enum>
    void ChangeState(Enum state, StateTransition transition) {
        ChangeTo(Find(typeid(Enum), int(state)), transition);
    }
    template <class Enum>
    std::optional<Enum> GetState() const {
        return current ? std::optional(static_cast<Enum>(current->State)) : std::nullopt;
    }
    const std::string& CurrentStateString() const;
    double TimeCurrentStateStarted() const { return started; }
    double TimeInCurrentState() const;
    void ResetTimeInCurrentState();
    bool IsInTransition() const { return inTransition; }

    void Update();
    void LateUpdate();
    void FixedUpdate();

private:
    struct Passage;

    const StateMapping& Find(const std::type_info& enumeration, int state) const;
    void ChangeTo(const StateMapping& target, StateTransition transition);
    void CutShort();
    Routine PassTo(const StateMapping& target);
    Routine ChangeLater(const StateMapping& target);
    std::optional<Routine> Begin(const StateMapping::Step& step);
    void Call(const StateMapping::Handler& handler);

    Ref<StateBehaviour> behaviour;
    const StateTable* table = nullptr;
    const StateMapping* current = nullptr;
    const StateMapping* destination = nullptr;
    double started = 0;
    bool inTransition = false, exiting = false, entering = false;
    int cuts = 0;  // transitions of an earlier count don't go on
    RoutineHandle queued;
};
