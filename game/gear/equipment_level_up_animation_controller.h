#pragma once

#include "engine/data/shared.h"
#include "game/core/base_component.h"

class EquipmentInfoComponent;
class EquipmentModifierInfoUI;
class EquipmentState;

// Shows a merge that has happened already: three cards become one, which then tells what it can do. Its clip
// says when they meet and when it is over; only then does a tap close it.
class EquipmentLevelUpAnimationController : public BaseComponent {
public:
    static void Layout(Describe<EquipmentLevelUpAnimationController> d);

    Ref<EquipmentInfoComponent> MainCostumeInfo, Card1Info, Card2Info, Card3Info;
    std::vector<Ref<EquipmentModifierInfoUI>> Modifiers;

    void Show(const Shared<EquipmentState>& kept, const Shared<EquipmentState>& second,
              const Shared<EquipmentState>& third);
    void Hide();

    void OnMergeComplete();
    void OnAnimationFinished();
    void OnTapped();

private:
    bool isFinished = false;
};
