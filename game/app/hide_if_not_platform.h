#pragma once

#include "game/core/base_component.h"

enum class RuntimePlatform { Android, IPhonePlayer, WebGLPlayer, WindowsPlayer, OSXPlayer, LinuxPlayer };

// For parts of a layout that belong to one platform. The game counts as an Android app wherever it runs.
class HideIfNotPlatform : public BaseComponent {
public:
    static void Layout(Describe<HideIfNotPlatform> d) { d.Field("Platform", &HideIfNotPlatform::Platform); }
    RuntimePlatform Platform = RuntimePlatform::Android;

    void Wake() {
        if (Platform != RuntimePlatform::Android) object().SetActive(false);
    }
};
