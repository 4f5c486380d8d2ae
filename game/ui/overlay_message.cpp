/*
 * Runs a message from template to end: the manager copies the template, puts in the text and
 * switches the copy on. Being enabled starts Appear, whose tween fades and scales the copy and
 * destroys it when finished, so callers need not clean up.
 */
#include "game/ui/overlay_message.h"

#include "engine/draw/drawable.h"
#include "engine/motion/tween.h"
#include "engine/sound/sounds.h"
#include "engine/text/text_renderer.h"

// One number drives both opacity and size. Local scales multiply, so at 0.5 a drawable nested in
// another would shrink to 0.25.
void OverlayMessage::SetAlpha(float alpha) {
    for (Drawable* part : AllBelow<Drawable>(true)) {
        part->SetAlpha(alpha);
        part->object().SetLocalScale(alpha);
    }
}

void OverlayMessage::Appear() {
    auto fade = [this](float alpha) { SetAlpha(alpha); };
    SetAlpha(0.3f);
    // Fades in for 0.2 seconds, stays for 2.4 and fades out in 0.2.
    StartTween(ValueTo(object(), 0.3f, 1, fade), 0.2f)
        .Id("OverlayMessage-" + object().Name())
        .Wait(2.4f)
        .Then(ValueTo(object(), 1, 0, fade), 0.2f)
        .OnEnd([this] { object().Destroy(); });
}

void OverlayMessageManager::Wake() {
    if (OverlayMessagePreset && OverlayMessagePreset->object().ActiveInTree())
        OverlayMessagePreset->object().SetActive(false);
}

void OverlayMessageManager::Show(const std::string& message) {
    if (!message.empty()) Show(*OverlayMessagePreset, message, true);
}

OverlayMessage& OverlayMessageManager::Show(const OverlayMessage& messagePrefab, const std::string& message,
                                            bool playSound) {
    OverlayMessage& shown = Copy(messagePrefab, object());
    // Set before the copy is switched on, so it appears with its final text. An empty message
    // keeps the template's own.
    if (!message.empty() && shown.Message) shown.Message->SetText(message);
    shown.object().SetActive(true);
    if (playSound) sounds().Play("Alert-Popup");
    return shown;
}
