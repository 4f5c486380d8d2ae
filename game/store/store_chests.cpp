/*
 * Sells the store's crates and counts those that wait to be opened. ChestsHere picks the table,
 * the card event's or the main game's, for the list and the badge alike. A click on a tile opens
 * the crate's loot box, with the charge passed along as a function, and reports a sale if loot
 * comes back. Tiles check the inventory in every Update to swap the price for the held count,
 * while the badge recounts when it is enabled and when a popup closes.
 */
#include "game/store/store_chests.h"

#include "engine/data/text.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/free_crates.h"
#include "game/store/popup_chest_info.h"
#include "game/store/popup_rarity_odds.h"
#include "game/store/selling.h"
#include "game/ui/ui_label.h"

namespace {

// Halfway between the highlight colour of the crate's skin and a default Color.
constexpr float groundPaleness = 0.5f;

using Chests = std::vector<StoreChestSetting>;

const Chests& MainChests() { return GameAccess::gameSettingsManager()->Settings().StoreChests; }

// Nothing anywhere else than at a card event.
const Chests* EventChests() {
    if (!EventManager::IsCurrentLocationCardEvent()) return nullptr;
    auto event = EventManager::CurrentLocationEventSetting();
    auto balance = event ? event->BalanceSettings() : nullptr;
    return balance ? &balance->StoreEventChests : nullptr;
}

// Falls back to the main crates at a card event without balance settings, too. The result refers
// into the settings, so GetDataItems may keep pointers to its rows.
const Chests& ChestsHere() { return EventChests() ? *EventChests() : MainChests(); }

// Those that are held for elsewhere can't be opened here.
int CountWaiting() {
    int waiting = InventoryManager::CountHeld(ChestsHere());
    // The floor of 0 keeps a negative count of free crates from eating into the others: 3 held and
    // -1 ready make 3, not 2.
    waiting += std::max(0, EventManager::IsCurrentLocationCardEvent()
                               ? FreeEventCrateUIController::GetEventCrateCountReadyToCollect()
                               : FreeCrateUIController::GetCrateCountReadyToCollect());
    // Milestone drops count at every event that has a state, whether it is played with cards or
    // not.
    if (auto event = EventManager::CurrentLocationEventState())
        waiting += event->GetPendingMilestoneDropCount();
    return waiting;
}

}  // namespace

void StoreChestListItem::Layout(Describe<StoreChestListItem> d) {
    using S = StoreChestListItem;
    d.Field("CostLabel", &S::CostLabel)
        .Field("CrateLabel", &S::CrateLabel)
        .Field("CardCountLabel", &S::CardCountLabel)
        .Field("Ground", &S::Ground)
        .Field("CrateIcon", &S::CrateIcon)
        .Field("BuyButton", &S::BuyButton)
        .Field("HeldRoot", &S::HeldRoot)
        .Field("HeldLabel", &S::HeldLabel)
        .Action("Clicked", &S::Clicked)
        .Action("ShowChestInfo", &S::ShowChestInfo);
}

std::string StoreChestListItem::ContentsOf(const StoreChestSetting& chest) {
    return Replaced(Language::Lookup("crate-equipment", "{0} Equipment"), "{0}", Translated(chest.Title));
}

void StoreChestListItem::ShowOddsOf(const StoreChestSetting& chest) {
    PopupRarityOdds::Instance()->ShowRarityOdds(gameSettingsManager()->FindLootBox(chest.LootBoxId),
                                                ContentsOf(chest));
}

void StoreChestListItem::Init(const StoreChestSetting* chest) {
    // Has to be set first, as GetCardCount and Update both dereference it.
    StoreChest = chest;
    CostLabel->SetText(std::to_string(chest->GemCost));
    CrateLabel->SetText(Translated(chest->Title));
    CrateIcon->SetSprite(chest->IconSprite());
    // Without a skin for this type the ground keeps the colour it has.
    if (auto skin = CrateSkinsPrefab::Reference()->GetSkinByType(chest->CrateType))
        Ground->SetColor(Lerp(skin->HighlightColor, Color(), groundPaleness));
    CardCountLabel->SetText(std::to_string(GetCardCount()));
    // Called here so that the tile doesn't show the wrong one of its two faces until the next
    // frame.
    Update();
}

void StoreChestListItem::Update() {
    int held = InventoryManager::CountItem(StoreChest->Key);
    // With none held the tile offers the purchase; with 2 held it hides that and shows a 2
    // instead.
    BuyButton->SetActive(held == 0);
    HeldRoot->SetActive(held > 0);
    HeldLabel->SetText(std::to_string(held));
}

int StoreChestListItem::GetCardCount() const {
    auto cards = gameSettingsManager()->FindLootBox(StoreChest->LootBoxId).CardDropSummary();
    // 10 common, 4 rare and 1 epic card make 15.
    return cards.CommonCards + cards.RareCards + cards.EpicCards + cards.LegendaryCards;
}

void StoreChestListItem::Clicked() {
    const StoreChestSetting& chest = *StoreChest;
    // The gems are charged from within OpenLootBox and not before it, so a box that doesn't open
    // gives no loot and isn't reported as sold. The lambda captures by reference and must not
    // outlive this call.
    auto loot = PopupCrateOpen::Instance()->OpenLootBox(chest.LootBoxId, {},
                                                        [&] { return ChargeGems(chest.GemCost); });
    if (loot) ReportCrateSold("chest_purchase", chest.Key, chest.GemCost, *loot);
}

void StoreChestList::Layout(Describe<StoreChestList> d) {
    d.Field("SectionTitleLabel", &StoreChestList::SectionTitleLabel);
}

std::vector<const StoreChestSetting*> StoreChestList::GetDataItems() {
    Rows<StoreChestSetting> forSale;
    for (auto& chest : ChestsHere())
        if (chest.ShowInStore) forSale.push_back(&chest);
    return forSale;
}

void StoreChestList::PostRefresh() {
    SectionTitleLabel->SetText(EventManager::IsCurrentLocationEvent()
                                   ? Language::Lookup("store-event-equipment", "Event Equipment")
                                   : Language::Lookup("store-equipment", "Equipment"));
}

void StrainStoreChestInfo::InfoClick() {
    // The picture has to sit below a StoreChestListItem whose chest is set; neither is tested.
    PopupChestInfo::Instance()->ShowForStoreChest(*GetAbove<StoreChestListItem>()->StoreChest);
}

void StoreChestsButtonBadge::Layout(Describe<StoreChestsButtonBadge> d) {
    using S = StoreChestsButtonBadge;
    d.Field("BadgeRoot", &S::BadgeRoot)
        .Field("BadgeCountLabel", &S::BadgeCountLabel)
        .Field("ChestIcon", &S::ChestIcon);
}

// Crates are opened in front of the store, too.
void StoreChestsButtonBadge::Start() {
    GameEvents::OnPopupHidden.Add(this, &StoreChestsButtonBadge::Refresh);
}

void StoreChestsButtonBadge::Refresh() {
    // A popup may close while the badge is hidden. OnEnable recounts when it is shown again, so
    // that can be skipped.
    if (!object().ActiveInTree()) return;
    int waiting = CountWaiting();
    BadgeRoot->SetActive(waiting > 0);
    BadgeCountLabel->SetText(std::to_string(waiting));
    // The icon follows the current type of free crate, not the crates that were counted.
    if (ChestIcon) ChestIcon->SetSprite(CrateSkinsPrefab::Icon(CrateSettingsQuery::CurrentFreeCrateType()));
}
