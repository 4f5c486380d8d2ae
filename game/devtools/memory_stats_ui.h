#pragma once

#include "game/core/base_component.h"

class TextRenderer;

// How much memory the device has, and a button that gives back the pictures that aren't in use.
class MemoryStatsUI : public BaseComponent {
public:
    static void Layout(Describe<MemoryStatsUI> d);

    bool IsShowing() const { return Root->ActiveInTree(); }
    void ToggleUI() { Root->SetActive(!Root->Active()); }
    void UnloadUnusedAssets();

    void OnEnable();

private:
    Ref<Object> Root;
    Ref<TextRenderer> StatsRenderer;
};
