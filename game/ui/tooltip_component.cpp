/*
 * Switches the note's object on and off with a sound each way; Show on a note already visible
 * hides it instead.
 */
#include "game/ui/tooltip_component.h"

#include "game/ui/sound_manager.h"

void TooltipComponent::Show() {
    if (IsVisible()) return Hide();
    soundManager()->Play(ShowSoundName);
    object().SetActive(true);
    if (Ref<Object> hideButton = HideButtonRoot()) hideButton->SetActive(true);
}

void TooltipComponent::Hide() {
    soundManager()->Play(HideSoundName);
    object().SetActive(false);
}
