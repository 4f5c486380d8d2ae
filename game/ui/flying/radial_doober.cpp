/*
 * Flies one icon of a burst along curves. Setup scatters the icon around the start and notes where
 * that is on the screen; from then on Update advances the one clock t, and scale, place, arrival
 * and the return to the pool all follow from it. The path is worked out in pixels and turned back
 * into a world position each frame. EventStrainDoober takes the same path with settings of its
 * own.
 */
#include "game/ui/flying/radial_doober.h"

#include "engine/data/random.h"
#include "engine/draw/camera.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/tween.h"
#include "engine/object/world.h"
#include "game/core/game_events.h"
#include "game/core/pool_manager.h"
#include "game/ui/flying/scatter.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/sound_manager.h"

void RadialDoober::Setup(const DooberSettings& flight, Vec2 start) {
    settings = flight;
    t = 0;
    // Update hands the object back to a pool, so it may be set up again: clock and flag must start
    // afresh, or a second flight would never arrive.
    hasArrived = false;
    object().SetPosition(start + PointInDisc(settings.RadialSettings.EmitRadius));
    // Read only after the object has been placed, since it converts the position that the object
    // has now.
    burstPoint = ScreenPosition();
    float speed = settings.RadialSettings.SpinSpeed;
    spin = GlobalRandom().Whole(0, 2) ? speed : -speed;
    if (auto renderer = Get<SpriteRenderer>()) {
        renderer->Order = object().Index();
        if (settings.Sprite) renderer->SetSprite(settings.Sprite);
    }
    object().SetLocalScale(settings.RadialSettings.ScaleAnimCurve.Evaluate(0) * settings.StartScale);
}

void RadialDoober::Update() {
    const RadialDooberSettings& radial = settings.RadialSettings;
    float passed = world().Frame().SmoothDelta;
    t += passed;
    object().SetLocalScale(radial.ScaleAnimCurve.Evaluate(t) * settings.EndScale);
    object().SetLocalAngle(object().LocalAngle() + spin * passed);
    // Checked before the end of the curve, so that one long frame can do both. With a hit time of
    // 0.8 and a curve up to 1.0, a step from 0.7 to 1.1 still arrives before the icon goes back to
    // the pool.
    if (!hasArrived && t >= radial.TargetHitTime) Arrive();
    if (t > radial.MoveAnimCurve.LastTime()) return settings.PoolManager->Put(object());
    // A curve may swing below 0 or above 1; the clamp keeps the icon between its burst point and
    // its target.
    float way = std::clamp(radial.MoveAnimCurve.Evaluate(t), 0.f, 1.f);
    // The target is looked up again each frame, so the icon follows one that moves.
    SetScreenPosition(Lerp(burstPoint, TargetScreenPos(), way));
}

Vec2 RadialDoober::ScreenPosition() const { return MainView().ToPixel(object().Position().XY()); }
void RadialDoober::SetScreenPosition(Vec2 pixel) { object().SetPosition(MainView().ToWorld(pixel)); }

// When its own target is gone, the corner of the HUD takes its place.
Vec2 RadialDoober::TargetScreenPos() const {
    Ref<Object> target = settings.TargetTransform;
    if (auto hud = HUDController::Instance(); hud && !target) target = hud->BottomLeft;
    return target ? MainView().ToPixel(target->Position().XY()) : ScreenPosition();
}

void RadialDoober::Arrive() {
    hasArrived = true;
    if (!settings.HitSound.empty()) {
        soundManager()->Play(settings.HitSound);
        if (settings.triggerEvent) GameEvents::Trigger_DobberTargetReached(nullptr);
    }
    if (settings.Pulsate) Pulse(*settings.Pulsate);
}

// Starts from a copy of the layout's settings and takes over what ties the icon to this burst. The
// pool has to be the burst's, as Update puts the object back there. `own` itself stays unchanged
// for the next flight.
void EventStrainDoober::Setup(const DooberSettings& burst, Vec2 start) {
    DooberSettings settings = own;
    settings.PoolManager = burst.PoolManager;
    settings.TargetTransform = burst.TargetTransform;
    settings.Pulsate = burst.Pulsate;
    settings.RadialSettings.FillFrom(burst.RadialSettings);
    RadialDoober::Setup(settings, start);
}
