#pragma once

#include "engine/ui/button.h"

// A tab of a screen: the button that chooses it, larger while it is chosen, and what it shows.
struct TabSettings {
    static constexpr float ActiveTabButtonScale = 1.2f, InactiveTabButtonScale = 1;

    std::string TabId;
    bool DoScale = true;
    Ref<::Button> Button;
    Ref<Object> Container;

    bool Active() const { return Container->ActiveInTree(); }
    void SetActive(bool active) {
        if (DoScale) Button->object().SetLocalScale(active ? ActiveTabButtonScale : InactiveTabButtonScale);
        Container->SetActive(active);
    }

    static void Layout(Describe<TabSettings> d) {
        d.Field("TabId", &TabSettings::TabId)
            .Field("DoScale", &TabSettings::DoScale)
            .Field("Button", &TabSettings::Button)
            .Field("Container", &TabSettings::Container);
    }
};
