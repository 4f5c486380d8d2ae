/*
 * Shows its processor's picture, keeps it wobbling, and on a tap lets the processor act before the
 * alert is dismissed. The controller sets AlertType and AlertProcessor after copying the icon;
 * without a processor, Refresh does nothing.
 */
#include "game/ui/hud/hud_alert_icon.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/core/game_events.h"
#include "game/ui/hud/hud_alert_controller.h"
#include "game/ui/hud/hud_alert_processor.h"

void HUDAlertIcon::Layout(Describe<HUDAlertIcon> d) {
    using I = HUDAlertIcon;
    d.Field("Icon", &I::Icon)
        .Field("AnimSpeed", &I::animSpeed)
        .Field("AnimExtent", &I::animExtent)
        .Action("ButtonClicked", &I::ButtonClicked);
}

void HUDAlertIcon::Start() {
    Refresh();
    AnimateIdle();
}

void HUDAlertIcon::Update() {
    if (std::exchange(UpdateAnimation, false)) AnimateIdle();
    // A processor may have no sprite to give yet, so it is asked again each frame until there is
    // one.
    if (!Icon->sprite()) Refresh();
}

void HUDAlertIcon::Refresh() {
    if (!AlertProcessor) return;
    Icon->SetSprite(AlertProcessor->IconSprite());
    Icon->object().SetLocalScale(AlertProcessor->IconScale());
}

void HUDAlertIcon::AnimateIdle() {
    Object& picture = Icon->object();
    StopTweens(picture);
    StartTween(picture)
        .Wait(1.5f)
        .Then(TurnBy(picture, animExtent), animSpeed)
        .Then(TurnBy(picture, -2 * animExtent), 2 * animSpeed)
        .Then(TurnBy(picture, animExtent), animSpeed, EaseType::OutBounce)
        .Loop(-1);
}

void HUDAlertIcon::ButtonClicked() {
    if (AlertProcessor) AlertProcessor->HandleClick();
    // These two types keep their icon after a tap.
    bool staysOn = AlertType == "TradeOffer" || AlertType == "EventTradeOffer";
    if (!staysOn) Dismiss();
    GameEvents::Trigger_OnHUDAlertTapped();
}

void HUDAlertIcon::Dismiss() {
    // Going through the controller also starts the cooldown and closes the gap in the column.
    if (auto alerts = HUDAlertController::Instance())
        alerts->ClearAlert(AlertType);
    else
        object().Destroy();
}
