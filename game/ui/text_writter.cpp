/*
 * Reveals a message in a label over time: a routine cuts one character at a time off a view of
 * what is left and rewrites the label. One static handle serves all labels, so a new text stops
 * the one before.
 */
#include "game/ui/text_writter.h"

#include "engine/data/utf8.h"
#include "engine/object/world.h"
#include "game/ui/ui_label.h"

namespace {

Routine Write(Ref<UILabel> label, std::string message, float timePerCharacter, bool hidesRest) {
    std::string_view left = message;
    for (float timer = 0; !left.empty() && label; co_await NextFrame()) {
        timer -= world().Frame().Delta;
        if (timer > 0) continue;
        // Added rather than reset, so a late frame's excess counts towards the next character. At
        // 0.05 s per character and 0.02 s frames the timer reads 0.03, 0.01, then -0.01, which
        // shows the second character and goes up to 0.04.
        timer += timePerCharacter;
        TakeCharacter(left);
        std::string shown = message.substr(0, message.size() - left.size());
        if (hidesRest && !left.empty()) shown += "<color=#00000000>" + std::string(left) + "</color>";
        label->SetText(shown);
    }
}

}  // namespace

void TextWritter::AddWritter(UILabel& label, const std::string& message, float timePerCharacter,
                             Component& host, bool hideCharacters) {
    writing.Stop();
    writing = host.StartRoutine(Write(&label, message, timePerCharacter, hideCharacters));
}
