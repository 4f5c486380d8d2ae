/*
 * Copies a randomly picked template whenever the clock in timeSinceEmit reaches nextEmitTime.
 * Start hides the templates and then prewarms, emits at once or only sets the first waiting time.
 * Each successful pick in Emit restarts the clock and draws the next waiting time, so Update and
 * Prewarm need only compare the two.
 */
#include "game/location/effects/outdoor_scene_emitter.h"

#include "engine/data/random.h"
#include "engine/object/world.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/location/effects/outdoor_scene_controller.h"
#include "game/location/effects/outdoor_scene_element.h"
#include "game/location/game_scene.h"

namespace {

constexpr float BeforeFarEnd = 500;

}  // namespace

void OutdoorSceneEmitter::Layout(Describe<OutdoorSceneEmitter> d) {
    d.Field("LoopType", &OutdoorSceneEmitter::LoopType)
        .Field("Frequency", &OutdoorSceneEmitter::Frequency)
        .Field("FrequencyVariance", &OutdoorSceneEmitter::FrequencyVariance)
        .Field("PreWarmOnStart", &OutdoorSceneEmitter::PreWarmOnStart)
        .Field("PreWarmSeconds", &OutdoorSceneEmitter::PreWarmSeconds)
        .Field("EmitOnStart", &OutdoorSceneEmitter::EmitOnStart)
        .Field("IsInMaxPosition", &OutdoorSceneEmitter::IsInMaxPosition)
        .Field("ElementPool", &OutdoorSceneEmitter::ElementPool);
}

void OutdoorSceneEmitter::Start() {
    // The templates are objects of the scene themselves; only their copies are to be seen, which
    // Emit switches on.
    for (auto& element : ElementPool) element->object().SetActive(false);
    if (PreWarmOnStart)
        Prewarm();
    else if (EmitOnStart)
        Emit();
    else
        SetNextEmitTime();
}

void OutdoorSceneEmitter::Update() {
    // A Once emitter that sent nothing at the start still waits out its Frequency here, then falls
    // silent for good.
    if (LoopType == EmitFrequencyType::Once && emitCount > 0) return;
    timeSinceEmit += world().Frame().SmoothDelta;
    if (nextEmitTime <= timeSinceEmit) Emit();
}

void OutdoorSceneEmitter::SetNextEmitTime() {
    nextEmitTime = Frequency;
    // A Frequency of 10 with a variance of 3 gives 7 to 13 seconds. A variance above the Frequency
    // can give a time below 0, which means the very next frame.
    if (LoopType == EmitFrequencyType::LoopVariance)
        nextEmitTime += GlobalRandom().Real(-FrequencyVariance, FrequencyVariance);
}

Ref<OutdoorSceneElement> OutdoorSceneEmitter::Emit() {
    if (ElementPool.empty()) return nullptr;
    auto original = OrvantisListExtensions::Random(ElementPool);
    SetNextEmitTime();
    timeSinceEmit = 0;
    ++emitCount;
    OutdoorSceneElement& element = Copy(*original, object());
    if (IsInMaxPosition && !MoveToFarEnd(element.object(), original->object().LocalPosition()))
        return nullptr;
    // Switched on only when it stands in its place, and told so last, when OnEmitted may change
    // its speed or add its look.
    element.object().SetActive(true);
    element.OnEmitted();
    return &element;
}

bool OutdoorSceneEmitter::MoveToFarEnd(Object& copy, Vec3 templatePlace) const {
    auto street = gameScene() ? gameScene()->Outdoors : nullptr;
    if (!street || !street->MaxPositionMarker) return false;
    // The template's own local place is added afterwards as an offset. With the marker at 3000 and
    // a template at 40, the copy starts at 2540, as long as no parent is scaled or turned.
    copy.SetPosition(Vec3{street->MaxPositionMarker->Position().x - BeforeFarEnd, copy.Position().y});
    copy.SetLocalPosition(copy.LocalPosition() + templatePlace);
    return true;
}

void OutdoorSceneEmitter::Prewarm() {
    Emit();
    for (int second = 0; float(second) <= PreWarmSeconds; ++second) {
        timeSinceEmit += 1;
        if (nextEmitTime > timeSinceEmit) continue;
        auto emitted = Emit();
        if (auto moving = emitted ? emitted->Get<MovingOutdoorElement>() : nullptr)
            moving->MoveByTime(float(second));
    }
}
