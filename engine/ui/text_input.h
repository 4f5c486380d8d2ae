#pragma once

#include "engine/signal.h"
#include "engine/text/text_renderer.h"
#include "engine/touch/input.h"
#include "engine/ui/pointer_event.h"

// A line of text that the player writes. It is written in while it has the focus, which a tap gives it and a
// tap elsewhere takes away, unless it comes from the hand that has opened its screen and only taps on. Return
// hands the text in. Keys don't reach anybody else meanwhile.
class TextInput : public Component, public IPointerClickHandler {
public:
    static void BaseLayout(auto d) {
        d.Field("Label", &TextInput::label)
            .Field("Caret", &TextInput::caret)
            .Field("Hint", &TextInput::hint)
            .Field("Limit", &TextInput::limit)
            .Field("Submit", &TextInput::actions);
    }

    const std::string& text() const { return content; }
    void SetText(std::string_view text);

    bool HasFocus() const;
    void Focus();
    void LoseFocus();

    Signal<> OnChange, OnSubmit;

    void Start() { Show(); }
    void Update();
    void OnDisable() { LoseFocus(); }
    void OnPointerClick(PointerEvent& event) override;

private:
    // At the caret; without line ends, and only as far as the limit lets it.
    void Insert(std::string_view typed);
    void Obey(Key key);
    void Replace(size_t from, size_t length, std::string_view with);
    void Submit();
    void Show();
    void ShowCaret();

    std::string content;
    size_t place = 0;    // of the caret, in bytes
    double moved = 0;    // when the caret did last
    double focused = 0;  // when it got the focus, in the time of Looks
    int limit = 0;       // in characters; 0 for none

    Ref<TextRenderer> label;
    Ref<Object> caret;
    Ref<Object> hint;  // shown while there is no text
    std::vector<Action> actions;
};
