#pragma once

#include "game/core/singleton.h"

class AlphaGroup;
class Image;
class SpriteRenderer;
struct Touch;

// Darkens the screen around the one thing that the tutorial speaks of, and keeps all fingers to that. The
// hole stays with its thing when that moves, and the view, which can't be dragged meanwhile, comes to it by
// itself.
// The screen is bright, and the player free, while the thing isn't there. A popup that opens over it is his
// to close first.
class TutorialHighlightController : public Singleton<TutorialHighlightController> {
public:
    static void Layout(Describe<TutorialHighlightController> d);

    // Also while it fades away; not where there is none.
    static bool IsShowing() {
        auto highlight = Instance();
        return highlight && highlight->object().Child(0)->Active();
    }

    // The hole is larger by the padding on each side, and lies off the thing's middle by the offset.
    void Show(const SpriteRenderer& sprite, Vec2 padding, Vec2 offset = {0, -80});
    void Show(const Image& image, Vec2 padding, Vec2 offset = {});
    void Show(Object& element, Vec2 padding, Vec2 offset = {});
    void Show(const Box& bounds);
    void MoveMaskTo(const Box& newBounds, float resizeTime);
    // Where only a part of what shows is to be tapped.
    void PointAt(Object& element);
    void Hide(bool instant);

    // The middle of what is to be tapped, while the hole is open.
    std::optional<Vec2> Goal() const;
    bool IsTouchInsideMask(const Touch& touch) const;
    bool IsPositionInsideMask(Vec2 worldPos) const;

    void Wake() { Hide(true); }
    void LateUpdate();

private:
    // Where something is now; nothing while it can't be seen.
    using Place = std::function<std::optional<Box>()>;

    void Open(Place place, Vec2 padding, Vec2 offset, Ref<Object> thing);
    bool IsCoveredForLong();
    void CloseIn(float seconds);
    void BringIntoView(const Box& box);
    void PlacePointer(const Box& box);
    void SetChildrenActive(bool on);
    static void LetViewBeDragged(bool on);

    Ref<AlphaGroup> overlayUIGroup;
    Ref<Object> maskImage, glowImage, pointer;
    float fadeDuration = 0.5f;  // seconds

    Place shown, tapped;
    Vec2 holePadding, holeOffset;
    float wideness = 1;     // of the hole, in times its size
    Ref<Object> owner;      // of what is shown
    float timeCovered = 0;  // seconds
};
