#pragma once

#include "engine/routine/routine.h"
#include "game/ui/ui_label.h"

// Types its label's text letter by letter when it starts.
class UITypewriterText : public Component {
public:
    static void Layout(Describe<UITypewriterText> d) {
        d.Field("DelayBetweenCharacters", &UITypewriterText::DelayBetweenCharacters);
    }

    std::function<void()> OnTypewriteFinished;
    float DelayBetweenCharacters = 0.125f;

    void SkipToEnd();
    // Lets a label type a message; an empty one keeps the text that it has.
    static UITypewriterText& Animate(UILabel& label, const std::string& message, float characterDelay,
                                     std::function<void()> callback);

    void Start();

private:
    Routine Type();
    void Finish();

    std::string FullText;
    RoutineHandle typing;
};
