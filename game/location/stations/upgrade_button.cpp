/*
 * Draws the state of a button that buys levels and plays the beat of a purchase. The colour hangs
 * on HasLevelsLeft, which the subclass answers, and on whether the cash reaches upgradeCost.
 * ShowFace puts it on the sprite and has to be called again when either changes.
 */
#include "game/location/stations/upgrade_button.h"

#include "engine/data/random.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/object/world.h"
#include "engine/text/text_renderer.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/effects/upgrade_particle.h"
#include "game/location/game_scene.h"

void UpgradeButton::Layout(Describe<UpgradeButton> d) {
    d.Field("ButtonSprite", &UpgradeButton::buttonSprite)
        .Field("DisabledColor", &UpgradeButton::disabledColor)
        .Field("PressedColor", &UpgradeButton::pressedColor)
        .Field("PressedScale", &UpgradeButton::pressedScale)
        .Field("CostLabel", &UpgradeButton::costLabel)
        .Field("MinTimeBetweenUpgradeParticles", &UpgradeButton::minTimeBetweenUpgradeParticles);
}

bool UpgradeButton::CanAfford() const { return LocationState()->Cash() >= upgradeCost; }

// A button that has just spent the last cash can still be let go.
void UpgradeButton::ShowButtonAsPressed(bool isPressed) {
    // A repeat of the same state does nothing, so this can be called in every frame of a touch.
    if (isPressed == isDisplayedAsPressed || (isPressed && !CanAfford())) return;
    isDisplayedAsPressed = isPressed;
    ShowFace();
    buttonSprite->object().SetLocalScale(isPressed ? pressedScale : Vec2{1, 1});
}

void UpgradeButton::ShowFace() {
    buttonSprite->SetColor(isDisplayedAsPressed && CanBuy() ? pressedColor : ButtonSpriteDisplayColor());
}

void UpgradeButton::DOPlay_Animation(Object& button, Vec3 sparksAt) {
    // A beat takes 0.1 seconds; when the next purchase comes sooner, the old one is stopped so
    // that two don't pull at the scale at once.
    StopTweens(button);
    StartTween(ScaleTo(button, pressedScale), 0.05f, EaseType::OutSine)
        .Then(ScaleTo(button, 1), 0.05f, EaseType::InSine);
    double now = world().Frame().Now;
    // With a minimum of 0.25, purchases at 1.0, 1.1 and 1.3 seconds throw sparks at 1.0 and 1.3:
    // one that is skipped doesn't move lastParticleTime.
    if (now - lastParticleTime < minTimeBetweenUpgradeParticles) return;
    lastParticleTime = now;
    if (auto effect = PooledEffect::Show(gameScene()->ObjectPooling.UpgradeParticlePool, sparksAt))
        effect->object().SetLocalAngle(GlobalRandom().Real(0.f, 360.f));
}
