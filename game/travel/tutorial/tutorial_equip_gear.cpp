/*
 * Leads the player from the bottom bar to the gear popup and on to the popup of one piece, then
 * sets a flag in the game state, on which Start gives up at once the next time. LeadToGear waits
 * for a good moment and hands each popup to LeadThrough. Skip is the common end, whether he did it
 * or was spared it; destroying the object also lets go of widgets and highlight.
 */
#include "game/travel/tutorial/tutorial_equip_gear.h"

#include "engine/ui/button.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/popup_equipment.h"
#include "game/gear/popup_equipment_info.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/hud/bottom_hud.h"

namespace {

bool HasUnwornGear() {
    using enum EquipmentType;
    constexpr EquipmentType slots[] = {Hat, Tool, Clothing, Charm};
    return std::ranges::any_of(EquipmentInventoryManager::BySlot(slots),
                               [](auto& piece) { return !piece->IsEquipped(); });
}

}  // namespace

void TutorialEquipGear::Start() {
    if (gameState()->HasCompletedCostumeTutorial) return object().Destroy();
    StartRoutine(LeadToGear());
}

Routine TutorialEquipGear::LeadToGear() {
    co_await Poll([] { return GameStateQuery::MainGameLocationNumber() > 0; });
    co_await Seconds(0.5);
    co_await Poll(HasUnwornGear);
    co_await Until([this] { return MayLead(); });
    co_await Seconds(1.5);
    // A popup may have opened, or another guide taken the lead, during the 1.5 seconds, so this is
    // asked again.
    co_await Until([this] { return MayLead(); });

    Report("highlight_equip_gear");
    auto bar = BottomHUD::Instance();
    bar->ShowSection("Character");
    // Both flags stay set until LeadThrough sees the popup, waits a frame and releases them.
    Hold(bar, &BottomHUD::TutorialIgnoreStashPress);
    Hold(bar, &BottomHUD::TutorialIgnoreUpgradePress);
    Highlight().Show(*bar->FindSection("Character")->Get<Button>()->Graphic(), {10, 10});
    co_await LeadThrough(PopupEquipment::Instance(),
                         [] { return IsOpen<PopupEquipmentInfo>() || !IsOpen<PopupEquipment>(); });
    if (!IsOpen<PopupEquipmentInfo>()) LetGo();  // it was closed for him: he finds his way back by himself
    co_await LeadThrough(PopupEquipmentInfo::Instance(), [] { return !IsOpen<PopupEquipmentInfo>(); });
    Skip();
}

void TutorialEquipGear::Skip() {
    gameState()->HasCompletedCostumeTutorial = true;
    object().Destroy();
}

Routine TutorialEquipGear::LeadThrough(Ref<PopupBase> popup, bool (*isDone)()) {
    co_await Until([popup] { return popup->IsVisible(); });
    co_await NextFrame();
    ReleaseWidgets();
    for (Ref<GearTutorialTarget> target; !isDone(); co_await NextFrame()) {
        // Show starts the closing in of the hole anew, so it is called only for a new target. One
        // that no longer runs is replaced by the next that is found.
        if (target && target->Running()) continue;
        target = popup->GetBelow<GearTutorialTarget>();
        if (target)
            Highlight().Show(target->object(), target->Padding);
        else
            LetGo();
    }
}
