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
