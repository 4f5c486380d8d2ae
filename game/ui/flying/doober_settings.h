#pragma once

#include "engine/draw/sprite.h"
#include "engine/motion/curve.h"
#include "engine/object/object.h"
#include "engine/sound/sound_name.h"

class PoolManager;

// How a burst of spinning icons spreads and homes in. What is left at 0 comes from the controller's defaults.
struct RadialDooberSettings {
    int ObjectCount = 0;
    Curve MoveAnimCurve;   // how far the way is done, 0 to 1, over time
    Curve ScaleAnimCurve;  // over time
    float EmitRadius = 0;
    float EmitDuration = 0;
    float SpinSpeed = 0;      // degrees a second
    float TargetHitTime = 0;  // when an icon counts as arrived

    void FillFrom(const RadialDooberSettings& defaults);
    static void Layout(Describe<RadialDooberSettings> d);
};

// One or more icons on their way to a target: a single one straight there, or a burst.
struct DooberSettings {
    Ref<::PoolManager> PoolManager;
    const ::Sprite* Sprite = nullptr;
    Ref<Object> TargetTransform;
    Ref<Object> Pulsate;  // beats when they arrive
    SoundName HitSound;   // of a burst
    bool triggerEvent = false;
    float StartScale = 1, EndScale = 0.8f;
    bool IsRadial = false;
    RadialDooberSettings RadialSettings;

    // A single picture that bursts out and flies to a target.
    static DooberSettings New(Ptr<const ::Sprite> sprite, Ref<Object> target, float scale, float spinSpeed,
                              Ref<Object> pulsate, float emitDuration, float emitRadius, bool triggerEvent);

    static void Layout(Describe<DooberSettings> d);
};
