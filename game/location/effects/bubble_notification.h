#pragma once

#include "engine/motion/ease.h"
#include "engine/motion/tween.h"
#include "game/core/touchable_object.h"

class DraggableCamera;
class SpriteRenderer;

// Marks something that wants the player's attention. While the HUD covers that, or it is out of sight, its
// double waits at the edge of what the HUD leaves free. A tap on that brings the view there and taps the
// thing itself.
class BubbleNotification : public TouchableObject {
public:
    static void Layout(Describe<BubbleNotification> d);

    bool InView() const;
    void Tapped(const Touch& touch) override;
    void GoToNotification();

    void OnEnable();
    void OnDisable();
    void LateUpdate();

private:
    void WaitAtEdge();
    Vec2 PlaceOfThing() const;
    // What its double would cover there.
    Box StandInAt(Vec2 place) const;

    Ref<SpriteRenderer> thing, standIn;
    Ref<Object> indicator;
    Ref<SpriteRenderer> image;  // throbs on the indicator
    float camScrollSpeed = 1;   // seconds to bring the view here
    Vec2 punch{1, 1};
    float duration = 0.5f;  // seconds
    Ease ease = EaseType::Linear;
    Tween throb;
};
