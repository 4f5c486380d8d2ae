#pragma once

#include "engine/motion/change.h"
#include "engine/signal.h"
#include "engine/ui/pointer_event.h"

// A window onto something larger, which a finger drags and flings, and the mouse wheel moves. The window is
// the content's parent, and a RectMask on it hides the rest.
class ScrollView : public Component, public IDragHandler {
public:
    static void BaseLayout(auto d) {
        d.Field("Content", &ScrollView::Content)
            .Field("Horizontal", &ScrollView::Horizontal)
            .Field("Vertical", &ScrollView::Vertical)
            .Field("Inertia", &ScrollView::Inertia)
            .Field("Elastic", &ScrollView::Elastic);
    }

    Ref<Object> Content;
    bool Horizontal = false, Vertical = true;
    bool Inertia = true;  // goes on when the finger lets go
    bool Elastic = true;  // gives a little beyond its ends

    // How far it is scrolled: 0 is the left or the bottom, 1 the right or the top; beyond while it gives. One
    // that shows everything is at the left and at the top, and stays there.
    float NormalizedX() const;
    float NormalizedY() const;
    // Jumps there; what was still rolling stops.
    void SetNormalizedX(float position);
    void SetNormalizedY(float position);

    Signal<> OnScroll;

    void Update();
    void OnDisable();
    bool CanDrag(Axis axis) const override;
    void OnTouch() override { speed = ahead = {}; }
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnWheel(Vec2 way) override;

private:
    // Distances from the beginning, which is the left and the top: how far there is to go, and how far it
    // has.
    Vec2 Length() const;
    Vec2 Scrolled() const;
    void ScrollTo(Vec2 scrolled);
    void Jump(Vec2 scrolled);
    Vec2 Glide(float seconds);
    Vec2 InWindow(const PointerEvent& event) const { return Content->Parent()->ToLocal(event.WorldPoint); }

    std::optional<int> finger;
    Vec2 grip;         // where the finger took hold
    Vec2 taken;        // how far it was scrolled then
    Vec2 speed, last;  // units a second, and the distance in the frame before
    Vec2 ahead;        // the way that the wheel has still to move it
};

// For tweens.
Change ScrollXTo(ScrollView& view, float position);
Change ScrollYTo(ScrollView& view, float position);
