#pragma once

#include "game/ui/spin_value_label.h"

// The counters of what the player owns. They read the saved game every frame, and leave out what an open
// popup is about to hand over.

// The cash of the current location.
class CashBalanceLabel : public SpinValueLabel {
public:
    void Update();
};

// Amounts below a limit are written out in full.
class WholeBalanceLabel : public SpinValueLabel {
public:
    static void BaseLayout(auto d) {
        SpinValueLabel::BaseLayout(d);
        d.Field("BeginRoundingAtValue", &WholeBalanceLabel::beginRoundingAtValue);
    }
    int beginRoundingAtValue = 0;
    void DisplayValue(double value) override { Write(value, beginRoundingAtValue); }
};

class GemBalanceLabel : public WholeBalanceLabel {
public:
    void Update();
};

class TokinBalanceLabel : public WholeBalanceLabel {
public:
    void Update();
};

// The skill points of the event that the player is at; elsewhere the number stays as it was.
class EventSkillBalanceLabel : public SpinValueLabel {
public:
    void Update();
};
