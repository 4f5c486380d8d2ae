/*
 * Puts a title and a text into the one message popup and shows it, or does nothing without an
 * instance.
 */
#include "game/app/popup_message.h"

#include "game/ui/ui_label.h"

void PopupMessage::Layout(Describe<PopupMessage> d) {
    d.Field("TitleLabel", &PopupMessage::TitleLabel).Field("MessageLabel", &PopupMessage::MessageLabel);
}

void PopupMessage::Show(const std::string& title, const std::string& message) {
    Ref<PopupMessage> popup = Instance();
    if (!popup) return;
    // Named with its class because the static Show here hides the inherited one.
    popup->PopupBase::Show();
    popup->TitleLabel->SetText(title);
    popup->MessageLabel->SetText(message);
}
