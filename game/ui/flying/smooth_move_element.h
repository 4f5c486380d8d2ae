#pragma once

#include "game/core/base_component.h"
#include "game/ui/flying/offset_curve.h"

class Animator;
class SpriteRenderer;
struct SmoothMoveDrop;

// One flying icon. It follows its target, and may play a clip before, during and after the flight.
class SmoothMoveElement : public BaseComponent {
public:
    static void Layout(Describe<SmoothMoveElement> d);

    // Alone, from exactly there.
    void IninitMovement(Vec2 from, std::shared_ptr<const SmoothMoveDrop> drop);
    // One of a burst, from somewhere around.
    void InitRadialMovement(Vec2 from, std::shared_ptr<const SmoothMoveDrop> drop);

    // Told by the clips.
    void OnStartAnimFinished() { startFinished = true; }
    void OnEndAnimationFinished() { endFinished = true; }

private:
    void Begin(Vec2 from, std::shared_ptr<const SmoothMoveDrop> drop);
    Routine Fly(Vec2 from, std::shared_ptr<const SmoothMoveDrop> drop);
    void Arrive(const SmoothMoveDrop& drop);
    void Place(Vec2 from, Vec2 target, const SmoothMoveDrop& drop, float time);
    void PlayClip(std::string_view clip, bool plays);
    static Ref<Object> TargetOf(const SmoothMoveDrop& drop);

    Ref<SpriteRenderer> spriteRenderer;
    Ref<Animator> anim;
    bool startAnim = false, transitionAnim = false, endAnim = false;
    std::vector<OffsetCurve> transformOffsetCurves, ScaleOffsetCurves;
    bool startFinished = false, endFinished = false;
};
