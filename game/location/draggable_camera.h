#pragma once

#include "engine/math/box.h"
#include "game/core/base_component.h"

class BoxCollider;
class Camera;

// Lets the player drag the view up and down the shop. It follows the finger, coasts on when that lifts, and
// springs back from where the shop ends. The mouse wheel moves it too.
class DraggableCamera : public BaseComponent {
public:
    // Of those who move the view by themselves. A drag ends it, a mere tap doesn't.
    static constexpr const char* ScrollTween = "Arrow-Camera-Scroll";

    static void Layout(Describe<DraggableCamera> d) {
        d.Field("MaxScrollPastEdge", &DraggableCamera::MaxScrollPastEdge);
    }

    Ref<BoxCollider> rootBoundsCollider;  // what there is to see
    Vec2 scale{1, 1};                     // of the camera's way to the finger's
    // How far the middle of the view may leave the shop, for a view as wide as high; wider ones may go
    // further.
    float MaxScrollPastEdge = 0;

    void Press(bool isPressed);
    // By a finger's way in world units.
    void Drag(Vec2 delta, float deltaTime);
    // Glides so far up, from where it is going already, and stops where the shop ends.
    void Glide(float way);
    void StopMomentum() { momentum = {}; }
    bool IsDragging() const { return momentum.Length() >= 0.1f; }

    // Brings the view back into the shop, at once or by a spring. Tells whether it had left it.
    bool ConstrainToBounds(bool immediate);
    // Glides up or down, no further than needed and than the shop goes, until the HUD leaves that thing free.
    void Reveal(const Box& thing);
    // Between these the middle of the view can come to rest.
    float CameraMinX() const;
    float CameraMaxX() const;
    // Back to where its part of the screen begins, whatever the part of the shop asked for.
    void SetNormalizedPosition(Vec2 part);

    void Wake();
    void Start();
    void Update();

private:
    void GameEvents_OnGameConfigReloaded();
    void Coast(float seconds);
    void LimitHeight();
    void GlideTo(float y);
    void StopSpring();
    Vec2 WayOutOfBounds() const;

    Ref<Camera> camera;
    float momentumDampner = 0.01f;  // the share lost in a second
    float springStrength = 10;
    bool isPressed = false;
    bool dragStarted = false;  // the first news after a finger's landing only says where it is
    Vec2 momentum;             // units a second
};
