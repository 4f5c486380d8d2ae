/*
 * Shows a gear set in the store and sells it for gems or for money. Refresh looks up the set's
 * loot box and derives from it the pieces that fill the slots and dress the preview figure. A
 * purchase opens that same box with PayGems as its callback, or hands this item to SellForMoney.
 * GearSetting must be set before Refresh, and Refresh must run before a purchase, because it fills
 * LootBox.
 */
#include "game/store/gear_set_store_item.h"

#include "game/core/date_time_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/rows/gear_set_setting.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_info.h"
#include "game/gear/gear_set_manager.h"
#include "game/gear/popup_equipment_info.h"
#include "game/people/character_equipped_item.h"
#include "game/people/character_skin.h"
#include "game/people/figure_stand.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/popup_store.h"
#include "game/store/purchased_goods.h"
#include "game/store/selling.h"
#include "game/ui/countdown_label.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

// Runs from SecondsPerDay - 1 in the first second of a day down to 0 in its last, so the countdown
// doesn't go below zero.
double SecondsLeftToday() { return double(SecondsPerDay - 1 - TimeManager::Time() % SecondsPerDay); }

}  // namespace

void GearSetStoreSlotItem::Layout(Describe<GearSetStoreSlotItem> d) {
    using G = GearSetStoreSlotItem;
    d.Field("RarityFrame", &G::RarityFrame)
        .Field("ItemImage", &G::ItemImage)
        .Field("ItemName", &G::ItemName)
        .Action("ShowItemInfo", &G::ShowItemInfo);
}

void GearSetStoreSlotItem::Init(Shared<EquipmentState> piece) {
    // The parameter is moved from here, so the lines below read the member.
    item = std::move(piece);
    RarityFrame->SetSprite(RarityFrames::Lookup(item->Rarity));
    ItemImage->SetSprite(EquipmentInfo::OfItem(item)->Icon);
    ItemName->SetText(Translated(item->Setting()->ItemName));
}

void GearSetStoreSlotItem::ShowItemInfo() { PopupEquipmentInfo::Instance()->ShowFor(item, true); }

// Looks only among Pieces. If two share a slot the first one wins, and null means that the set has
// nothing for it.
Ptr<EquipmentState> GearSetModel::GetEquippedItemForSlot(EquipmentType slot) const {
    for (auto& piece : Pieces)
        if (piece->Setting()->EquipmentType == slot) return piece;
    return nullptr;
}

void GearSetModel::Refresh() {
    EquippedWorkerCharacterBase::Refresh();
    // A strain is added under the sprite of the right arm, once the base has done its own refresh;
    // a set without one skips this.
    if (auto strain = GetEquippedItemForSlot(EquipmentType::Strain))
        CharacterEquippedItem::AddUnder(*Skin().ClothingSprites.ArmRight, Shared<EquipmentState>(strain));
}

void GearSetStoreItem::Layout(Describe<GearSetStoreItem> d) {
    using G = GearSetStoreItem;
    d.Field("CharacterRoot", &G::CharacterRoot)
        .Field("Name", &G::Name)
        .Field("Cost", &G::Cost)
        .Field("LoadingToggle", &G::LoadingToggle)
        .Field("GemIconRoot", &G::GemIconRoot)
        .Field("ItemSlots", &G::ItemSlots)
        .Field("TimeLeftTimer", &G::TimeLeftTimer)
        .Action("PurchaseGearSet", &G::PurchaseGearSet);
}

void GearSetStoreItem::Refresh() {
    bool costsMoney = GearSetting->IsIAPOffer();
    LoadingToggle->Show("Loaded");
    Name->SetText(GearSetting->Title());
    GemIconRoot->SetActive(!costsMoney);
    Cost->SetText(costsMoney ? GearSetting->IAPPriceFormatted() : std::to_string(GearSetting->GemCost));
    // Hands over the function and not its result, so that the label can ask for the time again.
    TimeLeftTimer->SecondsLeft = SecondsLeftToday;

    // Kept in a member because PurchaseGearSet checks and opens this very box.
    LootBox = gameSettingsManager()->FindLootBox(GearSetting->LootBoxId);
    auto pieces = Pieces();
    for (size_t slot = 0; slot < ItemSlots.size(); ++slot) {
        // Slots beyond the last piece are hidden: 3 pieces in 4 slots hide the fourth. Pieces
        // beyond the last slot aren't listed, though the preview still receives them.
        ItemSlots[slot]->object().SetActive(slot < pieces.size());
        if (slot < pieces.size()) ItemSlots[slot]->Init(pieces[slot]);
    }
    ShowCharacterGearSetPreview();
}

// Each entry of the box is a table of one card.
std::vector<Shared<EquipmentState>> GearSetStoreItem::Pieces() const {
    std::vector<Shared<EquipmentState>> pieces;
    for (auto& entry : LootBox.BoxEntries) {
        auto cards = entry.LootTable();
        // Only the first card of a table counts. Entries with an empty table, with a card that
        // isn't equipment or with gear unknown to EquipmentInfo are passed over, so there can be
        // fewer pieces than entries.
        auto gear = cards.empty() ? nullptr : cards.front()->EquipmentSetting();
        if (gear && EquipmentInfo::Of(gear))
            pieces.push_back(EquipmentState::InitializeNew(gear->Key, cards.front()->CardRarity()));
    }
    return pieces;
}

void GearSetStoreItem::ShowCharacterGearSetPreview() {
    auto& model = CharacterRoot->Show(FigureStand::WorkerOfTheShop()).object().Add<GearSetModel>();
    // The pieces must be in place before Refresh, which looks up the strain among them.
    model.Pieces = Pieces();
    model.Refresh();
}

void GearSetStoreItem::PurchaseGearSet() {
    const GearSetSetting& set = *GearSetting;
    // Stands before both ways of paying, so that a box which fails the check is neither charged
    // for nor opened.
    if (!PurchasedGoods::IsComplete(LootBox)) return ShowPurchaseError();
    if (set.IsIAPOffer()) {
        // A failed payment sets this back to "Loaded"; a successful one hides the store.
        LoadingToggle->Show("Loading");
        return SellForMoney(*this, set.IAPProductId);
    }
    // The sale is reported only if loot comes back, as the report dereferences it.
    if (auto loot = PopupCrateOpen::Instance()->OpenLootBox(LootBox, {}, [&] { return PayGems(set); }))
        ReportCrateSold("gear_set_purchase", set.Key, set.GemCost, *loot);
}

bool GearSetStoreItem::PayGems(const GearSetSetting& set) {
    // The charge comes first: if it fails, no key is recorded and the store stays open.
    if (!ChargeGems(set.GemCost)) return false;
    auto& bought = GearSetManager::PurchasedKeys();
    // A set bought a second time keeps its single entry.
    if (std::ranges::find(bought, set.Key) == bought.end()) bought.push_back(set.Key);
    PopupStore::HideIfVisible();
    return true;
}

void GearSetStoreItem::On_IAP_Purchase_Success(const IAPPurchaseInfo&) { PopupStore::HideIfVisible(); }

void GearSetStoreItem::On_IAP_Purchase_Fail() {
    ShowPurchaseError();
    LoadingToggle->Show("Loaded");
}
