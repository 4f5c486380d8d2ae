/*
 * Plays a tap for scripts. The touch is kept for others to ask about, while the click is sent
 * straight to the interface and an arrow is copied into the scene. A world position is first
 * turned into pixels and then takes the same path.
 */
#include "game/devtools/fake_touch_input_controller.h"

#include "engine/data/random.h"
#include "engine/draw/camera.h"
#include "engine/object/layouts.h"
#include "engine/ui/event_system.h"
#include "game/core/coroutine_manager.h"
#include "game/core/touchable_object.h"

namespace {

constexpr int finger = 1;

// As with a real finger, the nearest handler at or above the element hears of it.
void Click(Vec2 pixel) {
    auto hits = HitAll(pixel);
    // Passes over hits that belong to a TouchableObject, so the click goes to the first one that
    // doesn't.
    auto hit = std::ranges::find_if(hits, [](Ref<Object> one) { return !one->GetAbove<TouchableObject>(); });
    if (hit == hits.end()) return;
    PointerEvent event{finger, pixel, MainView().ToWorld(pixel)};
    // Climbs from the hit element through its parents until one takes the click, and ends without
    // effect if none does.
    for (Ref<Object> element = *hit; element && !SendPointerClick(*element, event);)
        element = element->Parent();
}

void Mark(Vec2 place) {
    Object& arrow = Copy(*layouts().Template("FakeTouch"), world().Scene());
    arrow.SetPosition(place);
    arrow.SetLocalAngle(GlobalRandom().Real(-45.f, 45.f));
    arrow.SetActive(true);
}

}  // namespace

void FakeTouchInputController::FakeTouchAtWorldPosition(Vec2 worldPosition) {
    FakeTouchAtScreenPosition(MainView().ToPixel(worldPosition));
}

void FakeTouchInputController::FakeTouchAtScreenPosition(Vec2 screenPosition) {
    touch = Touch{.FingerId = finger, .Position = screenPosition};
    // The controller may be gone when the delay ends, so the reference is checked before it is
    // used.
    CoroutineManager::DoLater(
        [self = Ref(this)] {
            if (self) self->EndTouch();
        },
        0.1f);
    Click(screenPosition);
    Mark(MainView().ToWorld(screenPosition));
}

void FakeTouchInputController::EndTouch() {
    if (touch && touch->Phase == TouchPhase::Began)
        touch->Phase = TouchPhase::Ended;
    else
        touch.reset();
}
