#pragma once

#include "engine/routine/routine.h"
#include "game/people/table_worker.h"

// The steps that the roles go through alike, each with states of its own: being hired, walking somewhere to
// do something there, waiting for a table, and leaving. A role has the states that the steps it uses name.
template <class State>
class RoleController : public TableWorker {
protected:
    using TableWorker::TableWorker;

    // A role adds its own handlers to these.
    template <class Role>
    static States<Role, State> CommonStates() {
        States<Role, State> states;
        states.Enter(State::Walking, &RoleController::Walking_Enter)
            .Update(State::Walking, &RoleController::Walking_Update)
            .Exit(State::Walking, &RoleController::Walking_Exit);
        if constexpr (requires { State::WaitingOnStation; })
            states.Enter(State::WaitingOnStation, &RoleController::WaitingOnStation_Enter)
                .Update(State::WaitingOnStation, &RoleController::WaitingOnStation_Update)
                .Exit(State::WaitingOnStation, &RoleController::WaitingOnStation_Exit);
        return states;
    }

    bool IsIn(State state) const { return GetState<State>() == state; }

    // He comes in with empty hands, and is idle soon after.
    void BeHired() {
        ComeIn();
        StartRoutine(BecomeIdle());
    }

    void LeaveWithin(float seconds) {
        GoAway(seconds);
        ChangeState(State::Leaving, StateTransition::Overwrite);
    }

    void DoWalkToWorldPos(Vec3 worldPos, State exitState) {
        if (ArriveAtOnce(worldPos)) return ChangeState(exitState);
        targetWalkPos = worldPos;
        targetStateAfterWalk = exitState;
        ChangeState(State::Walking);
    }

    // To a table that makes the current product, or into the queue for one.
    void FillCustomerOrder() {
        if (!GoToFreeTable()) ChangeState(State::WaitingOnStation);
    }

private:
    Routine BecomeIdle() {
        co_await Seconds(manner.HireTime);
        ChangeState(State::Idle);
    }

    void Walking_Update() {
        WorkerBase::Walking_Update();
        if (hasFinishedWalking) ChangeState(targetStateAfterWalk);
    }

    bool GoToFreeTable() {
        if (!ClaimTable()) return false;
        DoWalkToWorldPos(PlaceAtTable(), State::FillingOrder);
        return true;
    }

    void WaitingOnStation_Update() {
        if (!HasWaited() || GoToFreeTable()) return;
        if (!IsMakerOfProduct()) {
            GiveBackOrder();
            return ChangeState(State::Idle);
        }
        if (auto place = QueueAtStation()) DoWalkToWorldPos(*place, State::WaitingOnStation);
    }

    State targetStateAfterWalk = State::None;
};
