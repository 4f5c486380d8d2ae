/*
 * Takes one icon through its start clip, the flight, its end clip and the arrival, all in the
 * routine Fly. The two Init methods settle where it starts, and both go through Begin, which
 * readies the object and starts the routine. Clips report their end through the two actions, whose
 * flags Fly waits for; a clip that the layout turns off isn't waited for. Arrive gives the object
 * back to the pool as the very last step.
 */
#include "game/ui/flying/smooth_move_element.h"

#include "engine/draw/camera.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/object/world.h"
#include "engine/routine/routine.h"
#include "game/core/game_events.h"
#include "game/core/pool_manager.h"
#include "game/ui/flying/scatter.h"
#include "game/ui/flying/smooth_move_controller.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/sound_manager.h"

namespace {

// The first curve of each of the two axes counts.
Vec2 OffsetAt(const std::vector<OffsetCurve>& curves, float time) {
    Vec2 offset;
    for (OffsetAxis axis : {OffsetAxis::X, OffsetAxis::Y}) {
        auto curve = std::ranges::find(curves, axis, &OffsetCurve::offsetAxis);
        // An axis without a curve adds nothing, so with no curves at all the path is straight.
        if (curve != curves.end()) offset = offset + curve->GetOffset(time);
    }
    return offset;
}

}  // namespace

void SmoothMoveElement::Layout(Describe<SmoothMoveElement> d) {
    using S = SmoothMoveElement;
    d.Field("SpriteRenderer", &S::spriteRenderer)
        .Field("Anim", &S::anim)
        .Field("StartAnim", &S::startAnim)
        .Field("TransitionAnim", &S::transitionAnim)
        .Field("EndAnim", &S::endAnim)
        .Field("TransformOffsetCurves", &S::transformOffsetCurves)
        .Field("ScaleOffsetCurves", &S::ScaleOffsetCurves)
        .Action("OnStartAnimFinished", &S::OnStartAnimFinished)
        .Action("OnEndAnimationFinished", &S::OnEndAnimationFinished);
}

void SmoothMoveElement::IninitMovement(Vec2 from, std::shared_ptr<const SmoothMoveDrop> drop) {
    Begin(from, std::move(drop));
}

void SmoothMoveElement::InitRadialMovement(Vec2 from, std::shared_ptr<const SmoothMoveDrop> drop) {
    // Has to come before the scatter, after which 0 0 could no longer be told from a real place.
    if (from == Vec2{}) from = MainView().World.Centre();
    spriteRenderer->Order = object().Index();
    // The radius is read before the pointer is moved on into Begin, which leaves `drop` empty
    // here.
    from += PointInDisc(drop->Settings.radialSettings.emitRadius);
    Begin(from, std::move(drop));
}

void SmoothMoveElement::Begin(Vec2 from, std::shared_ptr<const SmoothMoveDrop> drop) {
    // An icon from the pool may still have these set from its last flight; Fly would then run past
    // both waits. They must be cleared before it starts.
    startFinished = endFinished = false;
    spriteRenderer->SetSprite(drop->Picture);
    object().SetPosition(from);
    object().SetLocalScale(drop->Settings.startScale);
    object().SetActive(true);
    StartRoutine(Fly(from, std::move(drop)));
}

Routine SmoothMoveElement::Fly(Vec2 from, std::shared_ptr<const SmoothMoveDrop> drop) {
    PlayClip("Start", startAnim);
    // The clip has to call OnStartAnimFinished, or the icon stays here. Without a start clip the
    // wait is over at once.
    co_await Until([this] { return startFinished || !startAnim; });
    PlayClip("Transition", transitionAnim);
    float travelTime = drop->Settings.travelTime;
    // The share of the way runs from 0 to just below 1. A travel time of 0 skips the loop, and so
    // the division by it.
    for (float elapsed = 0; elapsed < travelTime; elapsed += world().Frame().Delta) {
        // With neither target nor HUD the icon stays where it is while the time runs on, so it
        // still gets to Arrive and back to the pool.
        if (Ref<Object> target = TargetOf(*drop))
            Place(from, target->Position().XY(), *drop, elapsed / travelTime);
        co_await NextFrame();
    }
    PlayClip("End", endAnim);
    co_await Until([this] { return endFinished || !endAnim; });
    Arrive(*drop);
}

// A target that is gone by now leaves its place to the corner of the HUD.
Ref<Object> SmoothMoveElement::TargetOf(const SmoothMoveDrop& drop) {
    if (drop.Target) return drop.Target;
    auto hud = HUDController::Instance();
    return hud ? hud->BottomLeft : nullptr;
}

// `time` is the share of the way, not seconds, and the offset curves are read by it too. Offsets
// come on top of the straight line, so a curve that isn't 0 at its ends shifts the start or the
// landing.
void SmoothMoveElement::Place(Vec2 from, Vec2 target, const SmoothMoveDrop& drop, float time) {
    object().SetPosition(Lerp(from, target, time) + OffsetAt(transformOffsetCurves, time));
    float scale = Lerp(drop.Settings.startScale, drop.Settings.endScale, time);
    object().SetLocalScale(Vec2{scale, scale} + OffsetAt(ScaleOffsetCurves, time));
}

// A step without a clip turns the animator off, which keeps the clip before it from playing on.
void SmoothMoveElement::PlayClip(std::string_view clip, bool plays) {
    if (!anim) return;
    anim->SetEnabled(plays);
    if (plays) anim->SetTrigger(clip);
}

// Runs for each icon, so in a burst of ten that all arrive, event and callback come ten times. The
// object goes back last, because the pool may hand it out again from then on.
void SmoothMoveElement::Arrive(const SmoothMoveDrop& drop) {
    if (anim) anim->SetEnabled(false);
    // Only the drop's own target pulses, not the HUD corner that stands in for it.
    if (drop.Target) Pulse(*drop.Target);
    if (!drop.HitSound.empty()) soundManager()->Play(drop.HitSound);
    GameEvents::Trigger_DobberTargetReached(nullptr);
    if (drop.Callback) drop.Callback();
    drop.Settings.poolManager->Put(object());
}
