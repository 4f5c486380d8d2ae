#pragma once

#include "game/core/base_component.h"

// A small note that a tap opens and another tap closes.
class TooltipComponent : public BaseComponent {
public:
    static void Layout(Describe<TooltipComponent> d) {
        d.Field("ShowSoundName", &TooltipComponent::ShowSoundName)
            .Field("HideSoundName", &TooltipComponent::HideSoundName)
            .Action("Show", &TooltipComponent::Show)
            .Action("Hide", &TooltipComponent::Hide);
    }

    std::string ShowSoundName = "Pop-In";
    std::string HideSoundName = "Pop-Out";

    bool IsVisible() const { return object().ActiveInTree(); }
    Ref<Object> HideButtonRoot() const { return object().Child(0); }
    void Show();
    void Hide();
};
