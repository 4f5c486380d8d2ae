#pragma once

#include "game/core/base_component.h"

class OutdoorSceneElement;

enum class EmitFrequencyType { Once, Loop, LoopVariance };

// Sends out clouds, passers-by or cars, one of its templates at a time.
class OutdoorSceneEmitter : public BaseComponent {
public:
    static void Layout(Describe<OutdoorSceneEmitter> d);

    EmitFrequencyType LoopType = EmitFrequencyType::Once;
    float Frequency = 0, FrequencyVariance = 0;  // seconds from one to the next
    bool PreWarmOnStart = false;                 // as if it had been at work for a while
    float PreWarmSeconds = 30;
    bool EmitOnStart = true;
    bool IsInMaxPosition = false;  // they start at the far end of the street
    std::vector<Ref<OutdoorSceneElement>> ElementPool;

    // Nothing when it has no templates.
    Ref<OutdoorSceneElement> Emit();
    void Prewarm();
    void SetNextEmitTime();
    int EmitCount() const { return emitCount; }

    void Start();
    void Update();

private:
    bool MoveToFarEnd(Object& copy, Vec3 templatePlace) const;

    float timeSinceEmit = 0, nextEmitTime = 0;
    int emitCount = 0;
};
