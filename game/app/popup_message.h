#pragma once

#include "game/ui/popups/base_popup.h"

class UILabel;

// The message box of the whole game: a title and a text.
class PopupMessage : public BasePopup<PopupMessage> {
public:
    static void Layout(Describe<PopupMessage> d);

    Ref<UILabel> TitleLabel, MessageLabel;

    // Does nothing where there is no message box.
    static void Show(const std::string& title, const std::string& message);

private:
    using PopupBase::Show;
};
