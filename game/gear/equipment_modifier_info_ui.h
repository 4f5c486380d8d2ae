#pragma once

#include "game/core/base_component.h"

class UILabel;
enum class EquipmentModifierType;

// A line about one thing that a piece of gear does: what it is, how much, and perhaps how much after a merge.
class EquipmentModifierInfoUI : public BaseComponent {
public:
    static void Layout(Describe<EquipmentModifierInfoUI> d);

    Ref<UILabel> DescriptionLabel, CurrentValue, NextValue;

    // It hides when there is nothing to tell.
    void Refresh(EquipmentModifierType modifier, float currentValue, float nextValue = 0);
};
