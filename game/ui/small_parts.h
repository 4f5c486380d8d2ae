#pragma once

#include "engine/draw/image.h"
#include "engine/object/world.h"

// Small things that layouts put beside others.

// Its object switches itself off after some seconds, each time anew.
class DisableAfterDelay : public Component {
public:
    static void Layout(Describe<DisableAfterDelay> d) { d.Field("Delay", &DisableAfterDelay::Delay); }
    float Delay = 0;
    void OnEnable() { elapsed = 0; }
    void Update() {
        elapsed += world().Frame().Delta;
        if (elapsed >= Delay) object().SetActive(false);
    }

private:
    float elapsed = 0;
};

// Its image is there if another object was active when it started.
class CopyEnabledBehaviour : public Component {
public:
    static void Layout(Describe<CopyEnabledBehaviour> d) {
        d.Field("ObjectToCopy", &CopyEnabledBehaviour::objectToCopy);
    }
    void Start() { Get<Image>()->SetEnabled(objectToCopy->Active()); }

private:
    Ref<Object> objectToCopy;
};

// Outlives the scene.
class KeepAcrossScenes : public Component {
public:
    void Wake() { world().Keep(object()); }
};

// Its object is there from some second on; a layout or a clip tells it the time.
class DelayStart : public Component {
public:
    static void Layout(Describe<DelayStart> d) {
        d.Field("Timer", &DelayStart::timer).Action("SetTime", &DelayStart::SetTime);
    }
    float Delay() const { return timer; }
    void SetTime(float t) { object().SetActive(t >= timer); }

private:
    float timer = 0;
};

// A help for those who draw layouts; the game goes without it.
class DestroyIfNotEditor : public Component {
public:
    void Wake() { object().Destroy(); }
};

// Tells where in the world its object is, for whoever looks into a running game.
class DebugWorldPosition : public Component {
public:
    Vec3 Position;
    void Update() { Position = object().Position(); }
};

// Marks of the screen for loading, the numbers of a station, and the place at the top.
class LoadGameUI : public Component {};
class PlotUpgradeStatsUI : public Component {};
class TopLocationInfo : public Component {};
