#pragma once

#include "game/core/base_component.h"

// Lets the label on its object count down a timer of the saved game:
//
//   <CountdownLabel Timer="daily_deals" Text="@new-offers"/>
//
// Its texts are their own, or after an @ the key of a label. The time stands where the text says {time}, else
// behind it.
class CountdownLabel : public BaseComponent {
public:
    static void Layout(Describe<CountdownLabel> d);

    std::string Timer;
    std::function<double()> SecondsLeft;  // in place of a timer, for a wait that ends at a date
    std::string Text;
    std::string FinishedText;  // all that it reads once the time is up
    int MaxParts = 2;          // "2d 5h"
    bool IsDigital = false;    // "04:30" instead

    void Refresh();

    void OnEnable();
    void OnDisable();
    void LateUpdate();

private:
    double WholeSecondsLeft() const;
    std::string TextFor(double seconds) const;

    double secondsShown = 0;
};
