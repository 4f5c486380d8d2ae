/*
 * Plays back a merge whose result the kept piece already holds. Show fills the four cards,
 * OnMergeComplete turns the first card into the result and lists its effects, and
 * OnAnimationFinished sets isFinished. Until then OnTapped does nothing, and Hide clears the flag
 * so that the next showing starts locked again.
 */
#include "game/gear/equipment_level_up_animation_controller.h"

#include "engine/data/enum_names.h"
#include "game/app/analytics_manager.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_info_component.h"
#include "game/gear/equipment_modifier_info_ui.h"
#include "game/ui/sound_manager.h"

void EquipmentLevelUpAnimationController::Layout(Describe<EquipmentLevelUpAnimationController> d) {
    using A = EquipmentLevelUpAnimationController;
    d.Field("MainCostumeInfo", &A::MainCostumeInfo)
        .Field("Card1Info", &A::Card1Info)
        .Field("Card2Info", &A::Card2Info)
        .Field("Card3Info", &A::Card3Info)
        .Field("Modifiers", &A::Modifiers)
        .Action("OnMergeComplete", &A::OnMergeComplete)
        .Action("OnAnimationFinished", &A::OnAnimationFinished)
        .Action("OnTapped", &A::OnTapped);
}

void EquipmentLevelUpAnimationController::Show(const Shared<EquipmentState>& kept,
                                               const Shared<EquipmentState>& second,
                                               const Shared<EquipmentState>& third) {
    object().SetActive(true);
    MainCostumeInfo->Show(kept);
    // The kept piece has risen by now, so the first card borrows the old rarity from the second
    // piece and the three still look equal. It has to be set before the card is shown.
    Card1Info->RarityOverride = second->Rarity;
    Card1Info->Show(kept);
    Card2Info->Show(second);
    Card3Info->Show(third);
    analyticsManager()->Send("equipment_merge",
                             {{"costume_id", std::string(kept->Key)}, {"rarity", EnumName(kept->Rarity)}});
}

void EquipmentLevelUpAnimationController::Hide() {
    isFinished = false;
    object().SetActive(false);
}

void EquipmentLevelUpAnimationController::OnMergeComplete() {
    // Without the override the card falls back to the piece's own, raised rarity.
    Card1Info->RarityOverride.reset();
    Card1Info->Refresh();
    // There must be at least as many rows in Modifiers as the piece has effects, since at() throws
    // beyond the end.
    auto effects = Card1Info->EquipmentState->Effects();
    for (size_t i = 0; i < effects.size(); ++i)
        Modifiers.at(i)->Refresh(effects[i].Modifier, effects[i].Value);
}

void EquipmentLevelUpAnimationController::OnAnimationFinished() {
    soundManager()->Play("Merge-Cards");
    isFinished = true;
}

void EquipmentLevelUpAnimationController::OnTapped() {
    if (isFinished) Hide();
}
