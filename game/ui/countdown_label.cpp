/*
 * Keeps a label in step with a timer or with the SecondsLeft function. LateUpdate compares whole
 * seconds and rewrites the text only when they change; a change of language forces a Refresh,
 * since the seconds alone would not show it.
 */
#include "game/ui/countdown_label.h"

#include "game/core/game_events.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/timer_manager.h"
#include "game/data/config/texts/language.h"
#include "game/ui/ui_label.h"

namespace {

constexpr std::string_view timeMark = "{time}";

std::string Worded(const std::string& text) {
    return text.starts_with('@') ? Language::Lookup(text.substr(1), "") : text;
}

}  // namespace

void CountdownLabel::Layout(Describe<CountdownLabel> d) {
    using C = CountdownLabel;
    d.Field("Timer", &C::Timer)
        .Field("Text", &C::Text)
        .Field("FinishedText", &C::FinishedText)
        .Field("MaxParts", &C::MaxParts)
        .Field("IsDigital", &C::IsDigital);
}

void CountdownLabel::OnEnable() {
    GameEvents::OnLanguageChanged.Add(this, &CountdownLabel::Refresh);
    Refresh();
}

// Undoes the Add in OnEnable, so a disabled label is not called.
void CountdownLabel::OnDisable() { GameEvents::OnLanguageChanged.Remove(this, &CountdownLabel::Refresh); }

void CountdownLabel::LateUpdate() {
    if (WholeSecondsLeft() != secondsShown) Refresh();
}

void CountdownLabel::Refresh() {
    // Read once, so the remembered number and the text agree.
    secondsShown = WholeSecondsLeft();
    Get<UILabel>()->SetText(TextFor(secondsShown));
}

// The last moment still reads as a second.
double CountdownLabel::WholeSecondsLeft() const {
    // SecondsLeft, where set, takes the place of the timer.
    double left = SecondsLeft ? SecondsLeft() : TimerManager::GetTimeLeft(Timer);
    // 61.7 gives 61 and 0.3 gives 1; zero or less gives 0, which brings up FinishedText.
    return left > 0 ? std::max(1.0, std::floor(left)) : 0;
}

std::string CountdownLabel::TextFor(double seconds) const {
    if (seconds <= 0) return Worded(FinishedText);
    std::string time = IsDigital ? OrvantisTimespanExtensions::ToDigitalString(seconds)
                                 : OrvantisTimespanExtensions::ToReadableString(seconds, MaxParts);
    std::string text = Worded(Text);
    if (size_t mark = text.find(timeMark); mark != text.npos)
        return text.replace(mark, timeMark.size(), time);
    // Without a text the time stands alone, with no leading space.
    return text.empty() ? time : text + " " + time;
}
