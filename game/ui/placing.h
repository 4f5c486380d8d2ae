#pragma once

#include "engine/object/object.h"

class Camera;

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

// Stays on a point of what a camera shows, after everything else has moved, and keeps its own depth.
class ScreenPointAnchor : public Component {
public:
    static void Layout(Describe<ScreenPointAnchor> d);
    Vec2 ViewportPosition;
    Ref<Camera> camera;  // the main one, unless it is set

    void LateUpdate();
};

// Stays where another object is.
class UIWorldAnchor : public Component {
public:
    static void Layout(Describe<UIWorldAnchor> d) { d.Field("Target", &UIWorldAnchor::Target); }
    Ref<Object> Target;

    void Update();
};

// Keeps its distance to another object, along the axes and at the moments that are switched on.
class TransformFollowTarget : public Component {
public:
    static void Layout(Describe<TransformFollowTarget> d);
    Ref<Object> Target;
    Vec3 Offset;
    bool FollowX = true, FollowY = true, FollowZ = true;
    bool RefreshWhenCreated = true, RefreshWhenEnabled = true, RefreshWhenStarted = true;
    bool RefreshEachFrame = true, RefreshAfterEachFrame = true;

    void Wake() { FollowIf(RefreshWhenCreated); }
    void OnEnable() { FollowIf(RefreshWhenEnabled); }
    void Start() { FollowIf(RefreshWhenStarted); }
    void Update() { FollowIf(RefreshEachFrame); }
    void LateUpdate() { FollowIf(RefreshAfterEachFrame); }

private:
    void FollowIf(bool isWanted);
};

// Stacks children of any height, and becomes as high as the stack. The gap after the first is twice as wide.
class VerticalLayoutVariableHeight : public Component {
public:
    enum class Direction { UP, DOWN };

    static void Layout(Describe<VerticalLayoutVariableHeight> d);
    Direction direction = Direction::UP;
    float spacing = 0, padding = 0;
    bool includeInactive = false, refreshPerFrame = false;
    bool Verbose = false;

    void Refresh();
    void Wake() { Refresh(); }
    void ChildrenChanged() { Refresh(); }
    void Update();
};

// A row of chance sprites, such as a hedge: spaces them with the TransformFixedSpacing beside it, then lets
// each draw its look anew.
class FixedSpaceRandomSprites : public Component {
public:
    static void Layout(Describe<FixedSpaceRandomSprites> d);
    bool RefreshWhenEnabled = false;
    bool RefreshNow = false;  // once, in the next frame

    void Refresh();
    void OnEnable();
    void Update();
};
