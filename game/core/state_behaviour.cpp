/*
 * Finds the StateEngine on first use and keeps it for later calls.
 */
#include "game/core/state_behaviour.h"

StateEngine& StateBehaviour::stateMachine() const {
    if (!machine) machine = Get<StateEngine>();
    if (!machine) throw NullReference("a StateBehaviour needs a StateEngine on its object");
    return *machine;
}
