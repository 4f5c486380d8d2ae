#pragma once

#include "game/core/base_component.h"
#include "game/data/state/loot_drop_data.h"

class TransformToggle;
class UILabel;

// A bubble that shows what somebody won, and how much of it.
class CustomerLootDropUI : public BaseComponent {
public:
    static void Layout(Describe<CustomerLootDropUI> d);
    void Refresh(LootDropData& drop);

private:
    Ref<TransformToggle> IconToggle;  // a child for each kind, by its name
    Ref<UILabel> ValueLabel;
};
