#pragma once

#include "engine/data/shared.h"
#include "game/ui/countdown_label.h"

class ConsultantState;

// Counts down how long a consultant still works or, without one, the wait for new offers.
class ConsultantTimerLabel : public CountdownLabel {
public:
    ConsultantTimerLabel();

    Shared<ConsultantState> Consultant;
};
