#pragma once

#include "engine/touch/input.h"
#include "game/core/singleton.h"

class DraggableCamera;
class ITouchInteractable;

// Gives the player's fingers to the world: finds what they touch, tells a tap from a drag, and drags the
// view.
class TouchController : public Singleton<TouchController> {
public:
    enum class InputStates { None, TouchStart, Scrolling };

    static void Layout(Describe<TouchController> d) {
        d.Field("ScrollMoveDelta", &TouchController::ScrollMoveDelta)
            .Field("TouchIndicatorPreset", &TouchController::TouchIndicatorPreset);
    }

    // Whether the present touch, or else the last one, went far enough for a drag. Things that mustn't react
    // to one ask this.
    static inline bool DidScrollLastTouch = false;

    float ScrollMoveDelta = 25;        // pixels from a touch's start to where it becomes a drag
    Ref<Object> TouchIndicatorPreset;  // shown wherever a finger lands

    InputStates TouchInputState() const { return state; }
    bool IsScrolling() const;
    // The world hears nothing more until all fingers are lifted.
    void ConsumeTouch() { isTouchEventConsumed = true; }

    static const std::vector<Touch>& GetTouches() { return input().Touches(); }
    static int GetTouchCount() { return int(GetTouches().size()); }
    Vec2 GetWorldPosition(Vec2 screenPosition) const;
    Ref<ITouchInteractable> GetTouchedObject(Vec2 worldPosition) const;
    // Whether an element of the interface lies between the last finger and the world.
    bool IsTouchOverUI() const { return !IsWorldAt(lastTouch.Position, nullptr); }
    Ref<DraggableCamera> draggableCamera() const;
    void ShowTouchAtPosition(Vec2 worldPosition);

    void OnEnable();
    void Update();

private:
    void Rest();
    void TurnWheel();
    bool BelongsToWorld() const;
    void BeginPrimary(const Touch& primary);
    bool IsSecondTapOn(const Ref<ITouchInteractable>& thing) const;
    void TellTouchedObjects();
    void EndPrimary(const Touch& primary);
    void Scroll(const Touch& primary);
    bool HasMoved(const Touch& primary) const;
    // Whether no element of the interface lies there, other than those below this one.
    static bool IsWorldAt(Vec2 pixel, Ref<Object> except);

    InputStates state = InputStates::None;
    Vec2 touchStartScreenPosition, lastScrollScreenPosition;
    Ref<ITouchInteractable> firstTouched;  // where the primary finger landed, as things stood then
    bool isHasty = false;                  // it landed on what had only just come there
    Ref<ITouchInteractable> lastTapped;    // by the last tap that counted
    Vec2 placeLastTapped;                  // where that began
    double timeLastTapped = -1;            // in the time of Looks
    Touch lastTouch;
    bool isTouchEventConsumed = false;
};
