/*
 * Looks at Consultant anew whenever the seconds are asked for, so he may be set or swapped later.
 */
#include "game/gear/consultant_timer_label.h"

#include "game/data/state/consultant_state.h"
#include "game/gear/consultant_manager.h"

ConsultantTimerLabel::ConsultantTimerLabel() {
    MaxParts = 4;
    SecondsLeft = [this] {
        return Consultant ? Consultant->TimeRemaining() : ConsultantManager::OfferCooldownTimeRemaining();
    };
}
