/*
 * Start takes the label's text, empties the label and starts a routine that shows one character
 * more after each delay. Both the routine's end and SkipToEnd lead to Finish, which runs the
 * callback.
 */
#include "game/ui/ui_typewriter_text.h"

#include "engine/data/utf8.h"

void UITypewriterText::Start() {
    FullText = Get<UILabel>()->text();
    Get<UILabel>()->SetText("");
    typing = StartRoutine(Type());
}

Routine UITypewriterText::Type() {
    // A view into FullText, which therefore must not change while the routine runs.
    for (std::string_view left = FullText; !left.empty();) {
        TakeCharacter(left);
        Get<UILabel>()->SetText(std::string_view(FullText).substr(0, FullText.size() - left.size()));
        co_await Seconds(DelayBetweenCharacters);
    }
    Finish();
}

void UITypewriterText::SkipToEnd() {
    // Stopped first, or the routine would go on to overwrite the full text with a shorter one and
    // finish a second time.
    typing.Stop();
    Get<UILabel>()->SetText(FullText);
    Finish();
}

void UITypewriterText::Finish() {
    if (OnTypewriteFinished) OnTypewriteFinished();
}

UITypewriterText& UITypewriterText::Animate(UILabel& label, const std::string& message, float characterDelay,
                                            std::function<void()> callback) {
    if (!message.empty()) label.SetText(message);
    auto& typewriter = label.object().GetOrAdd<UITypewriterText>();
    typewriter.OnTypewriteFinished = std::move(callback);
    typewriter.DelayBetweenCharacters = characterDelay;
    return typewriter;
}
