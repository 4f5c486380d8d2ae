#pragma once

#include "engine/object/object.h"

// Small rules that put an object in its place.

// Lies on a point of what the camera shows: 0 0 is the lower left corner, 1 1 the upper right.
class AttachTransformToAnchor : public Component {
public:
    static void Layout(Describe<AttachTransformToAnchor> d);
    Vec2 Anchor;
    bool PositionOnUpdate = false;

    void OnEnable() { Place(); }
    void Update();
    void LateUpdate() { Update(); }

private:
    void Place();
};

// Sets its children in a row, one step apart. Along an axis without a step they stay where they are.
class TransformFixedSpacing : public Component {
public:
    static void Layout(Describe<TransformFixedSpacing> d);
    bool RefreshPerFrame = false, RefreshOnNewChildAdded = false;
    bool IncludeInactive = false;  // whether hidden children keep their room
    Vec2 Spacing;

    void Refresh();
    void Start() { Refresh(); }
    void Update();

private:
    int _childCountLastRefresh = -1;
};
