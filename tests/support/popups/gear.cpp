/*
 * Fills the inventory and the consultants' offers with chosen pieces, and opens the popups on
 * them. The helpers build on each other: choosing hats starts from the full inventory, and a
 * dressed consultant from a plain offer. Whatever a popup shows is set up before it opens, while
 * the level-up panel is opened from the equipment popup that already stands.
 */
#include "game/data/state/consultant_state.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/game_state.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/equipment_level_up_tiles.h"
#include "game/gear/popup_consultant_details.h"
#include "game/gear/popup_consultants.h"
#include "game/gear/popup_equipment.h"
#include "game/gear/popup_equipment_info.h"
#include "game/gear/popup_equipment_level_up.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"

namespace {

using enum RarityLevels;
using Gear = EquipmentInventoryManager;

void ShowGear() {
    for (auto key : {"crown", "suit", "lucky-cat", "lens", "track-suit"}) Gear::AddItem(key, Rare, 1);
    // These are marked as seen, the rare ones above are not, so the list shows both kinds.
    for (auto key : {"beanie", "cap-blue", "spoon", "horseshoe", "trowel", "cap", "hoodie", "tray"}) {
        Gear::AddItem(key, Common, 1);
        Gear::TrackEquipmentAsSeen(key, Common);
    }
    Gear::EquipItem(*Gear::AddItem("straw-hat", Epic, 3));
    Gear::EquipItem(*Gear::AddItem("hawaii-shirt", Rare, 1));
    Gear::EquipItem(*Gear::AddItem("watering-can", Legendary, 1));
    PopupEquipment::Instance()->Show();
}

PopupEquipmentLevelUp& ChooseThreeHats() {
    ShowGear();
    PopupEquipment::Instance()->ShowLevelUp();
    auto& panel = *PopupEquipment::Instance()->GetBelow<PopupEquipmentLevelUp>();
    // Clicks each tile of that key by calling its handler, so tiles that are scrolled out of view
    // are chosen too.
    for (auto* tile : panel.AllBelow<EquipmentLevelUpListItem>())
        if (tile->EquipmentState->Key == "straw-hat") tile->OnClick();
    FastGame::Play(1);
    return panel;
}

Shared<ConsultantState> AnOffer() {
    GameAccess::gameState()->AddGems(100, false);
    // The pieces are put on before the offers are refreshed, so the refresh finds a player who
    // wears something.
    for (auto key : {"cap", "apron", "spoon"}) Gear::EquipItem(*Gear::AddItem(key, Rare, 1));
    ConsultantManager::RefreshConsultantOffers();
    // Needs at least one offer after the refresh, as front on an empty list is undefined.
    return ConsultantManager::ActiveConsultantOffers().front();
}

// With a piece in every slot, whatever the lot has given him.
Shared<ConsultantState> AFullyDressedOffer() {
    auto consultant = AnOffer();
    // Replaces all three pieces, so the picture doesn't depend on what was drawn for the offer.
    consultant->HatItemState = Shared(Gear::AddItem("straw-hat", Epic, 1));
    consultant->ClothingItemState = Shared(Gear::AddItem("hoodie", Rare, 1));
    consultant->ToolItemState = Shared(Gear::AddItem("trowel", Common, 1));
    return consultant;
}

void ShowWait(bool hasOffers) {
    AnOffer();
    // Emptied only after AnOffer, which needs the list filled. The cooldown then shows with or
    // without offers: 6130 seconds are 1 hour, 42 minutes and 10 seconds.
    if (!hasOffers) ConsultantManager::ActiveConsultantOffers().clear();
    ConsultantManager::SetOfferCooldownTimeRemaining(6130);
    PopupConsultants::Instance()->Show();
}

// ChooseThreeHats can stand here although it returns the panel: a std::function without a result
// drops it.
const PopupSamples samples = {
    {"PopupEquipment", ShowGear},
    {"PopupEquipment.choosing", ChooseThreeHats},
    {"PopupEquipment.missing",
     [] {
         Gear::AddItem("cap", Common, 2);
         PopupEquipment::Instance()->Show();
         PopupEquipment::Instance()->ShowLevelUp();
     }},
    {"PopupEquipment.merged",
     [] {
         ChooseThreeHats().OnMergeItemsTapped();
         FastGame::Play(1.5);
     }},
    {"PopupEquipmentInfo",
     [] { PopupEquipmentInfo::Instance()->ShowFor(Shared(Gear::AddItem("trowel", Epic, 1)), false); }},
    {"PopupEquipmentInfo.worn",
     [] {
         // Held in a variable, so that the very piece he puts on is the one shown.
         Shared worn{Gear::AddItem("trowel", Epic, 1)};
         Gear::EquipItem(*worn);
         PopupEquipmentInfo::Instance()->ShowFor(worn, false);
     }},
    {"PopupConsultants",
     [] {
         AnOffer();
         PopupConsultants::Instance()->Show();
     }},
    {"PopupConsultants.cooldown", [] { ShowWait(false); }},
    {"PopupConsultants.grey", [] { ShowWait(true); }},
    {"PopupConsultantDetails", [] { PopupConsultantDetails::Instance()->ShowFor(AFullyDressedOffer()); }},
    {"PopupConsultantDetails.hired",
     [] {
         auto consultant = AFullyDressedOffer();
         // Hired before the popup opens, so it starts out in that state.
         consultant->Hire();
         PopupConsultantDetails::Instance()->ShowFor(consultant);
     }},
};

}  // namespace
