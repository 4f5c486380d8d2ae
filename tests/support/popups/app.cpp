/*
 * Opens the message and both answers to the rating popup. An answer is reached by a real tap on
 * its button, so the popup goes through its own handling.
 */
#include "engine/ui/button.h"
#include "game/app/popup_message.h"
#include "game/app/popup_rate_us.h"
#include "game/data/config/texts/language.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"

namespace {

void Message() {
    PopupMessage::Show(Language::Lookup("support", "Support"), "A message of a few words,\nin two lines.");
}

void AnswerRating(std::string_view answer) {
    Ref<PopupRateUs> popup = PopupRateUs::Instance();
    popup->Show();
    // Returns at the first button of that name, before the tap can change the list further.
    for (Button* button : popup->AllBelow<Button>())
        if (button->object().Name() == answer) return FastGame::Tap(button->object());
}

const PopupSamples samples = {
    {"PopupMessage", Message},
    {"PopupRateUs.liked", [] { AnswerRating("Yes"); }},
    {"PopupRateUs.disliked", [] { AnswerRating("No"); }},
};

}  // namespace
