/*
 * Fades a dark overlay in and out, with a count of open requests deciding when it may go; a change
 * of location clears both.
 */
#include "game/events/event_progress_hud.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/core/game_events.h"

void EventProgressHUD::Layout(Describe<EventProgressHUD> d) {
    using H = EventProgressHUD;
    d.Field("Overlay", &H::Overlay)
        .Field("FadeDuration", &H::FadeDuration)
        .Field("OverlayAlpha", &H::OverlayAlpha);
}

void EventProgressHUD::Start() {
    GameEvents::OnLocationChanged.Add(this, &EventProgressHUD::Reset);
    Reset();
}

void EventProgressHUD::Reset() {
    _showOverlayCount = 0;
    StopTweens(Overlay->object());
    Overlay->SetAlpha(0);
    Overlay->object().SetActive(false);
}

void EventProgressHUD::ShowOverlay() {
    ++_showOverlayCount;
    // A fade-out still running would otherwise go on to switch the overlay off.
    StopTweens(Overlay->object());
    Overlay->object().SetActive(true);
    StartTween(FadeTo(*Overlay, OverlayAlpha), FadeDuration);
}

void EventProgressHUD::HideOverlay() {
    // After two shows, the first hide takes the count from 2 to 1 and returns; the second reaches
    // 0 and fades. A hide that comes after Reset finds 0 and is ignored.
    if (_showOverlayCount == 0 || --_showOverlayCount > 0) return;
    StopTweens(Overlay->object());
    StartTween(FadeTo(*Overlay, 0), FadeDuration).OnEnd([this] { Overlay->object().SetActive(false); });
}
