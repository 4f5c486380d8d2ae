/*
 * Declares a note whose visibility is simply its object's active state, with both sounds and both
 * actions open to layouts.
 */
#pragma once

#include "engine/sound/sound_name.h"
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

    SoundName ShowSoundName = "Pop-In";
    SoundName HideSoundName = "Pop-Out";

    bool IsVisible() const { return object().ActiveInTree(); }
    // Show switches this first child on along with the note; Hide leaves its own state alone.
    Ref<Object> HideButtonRoot() const { return object().Child(0); }
    void Show();
    void Hide();
};
