#pragma once

#include "engine/math/box.h"
#include "engine/object/object.h"

class TextRenderer;

// Small rules that give an object its size.

// Keeps an element inside the part of the screen that no notch covers. It belongs on a canvas, whose size
// changes with the screen's.
class CanvasSafeAreaSizer : public Component {
public:
    static void Layout(Describe<CanvasSafeAreaSizer> d) {
        d.Field("SafeAreaTransform", &CanvasSafeAreaSizer::SafeAreaTransform);
    }
    Ref<Object> SafeAreaTransform;

    void Wake() { RectChanged(); }
    void RectChanged();
};

// An element that is as large as something else and a padding, along the axes that are switched on.
class RectTSize : public Component {
public:
    static void BaseLayout(auto d) {
        d.Field("ResizeHorizontal", &RectTSize::ResizeHorizontal)
            .Field("ResizeVertical", &RectTSize::ResizeVertical)
            .Field("Padding", &RectTSize::padding)
            .Field("RefreshPerFrame", &RectTSize::refreshPerFrame);
    }
    bool ResizeHorizontal = false, ResizeVertical = false;
    Vec2 padding;
    bool refreshPerFrame = false;

    virtual void Refresh() = 0;
    void Start() { Refresh(); }
    void Update();

protected:
    void FitAround(Vec2 content);
};

// As large as its children would be in a row or in a column.
class RectTSizeFromChildren : public RectTSize {
public:
    static void Layout(Describe<RectTSizeFromChildren> d) {
        d.Field("IncludeInactive", &RectTSizeFromChildren::includeInactive);
    }
    bool includeInactive = false;

    void Refresh() override;
    void ChildrenChanged() { Refresh(); }
};

// As large as another element.
class RectTSizeFromTarget : public RectTSize {
public:
    static void Layout(Describe<RectTSizeFromTarget> d) {
        using R = RectTSizeFromTarget;
        d.Field("Target", &R::Target).Field("ResizeScale", &R::ResizeScale);
    }
    Ref<Object> Target;
    bool ResizeScale = false;

    void Refresh() override;
    void ChildrenChanged() { Refresh(); }
};

// As large as the letters of a text.
class RectTSizeFromText : public RectTSize {
public:
    static void Layout(Describe<RectTSizeFromText> d);
    Ref<TextRenderer> Target;

    void Refresh() override;
};

// Takes over the whole rectangle of a sibling, with a padding: anchors, pivot, place and size.
class ResizeToTargetRect : public Component {
public:
    static void Layout(Describe<ResizeToTargetRect> d);
    Ref<Object> targetRect;
    Vec2 padding, offset;

    void Update();
};

// Lays the collider of its object around all that is drawn on and below it.
class FitColliderToChildren : public Component {
public:
    static void Layout(Describe<FitColliderToChildren> d);
    bool RefreshPerFrame = false;
    Vec2 Offset, Padding;
    bool FitX = true, FitY = true;

    void Refresh();
    void Update();

private:
    std::optional<Box> DrawnBox() const;

    std::optional<Vec2> firstOffset;  // the collider's own, for an axis that isn't fitted
};

// Has another scale on screens that are nearly as high as wide.
class TabletScale : public Component {
public:
    static void Layout(Describe<TabletScale> d);
    float Threshold = 1.36f;
    float ScaleIfTablet = 1, DefaultScale = 1;

    bool IsTablet() const;
    void Start() { object().SetLocalScale(IsTablet() ? ScaleIfTablet : DefaultScale); }
};
