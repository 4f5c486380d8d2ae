/*
 * Lists what a crate holds and opens one of the store's on request. ShowInfoForLootBox rebuilds
 * the rows from the box, first gems and boosts, then the cards added up by rarity.
 * ShowForStoreChest builds on it and then sets StoreChest, which decides the buttons and what
 * ConfirmBoxPurchase does. The opening itself is left to PopupCrateOpen, which is handed a
 * callback that takes the held item or the gems.
 */
#include "game/store/popup_chest_info.h"

#include "engine/data/enum_names.h"
#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/rewards/skinned_crate_icon.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/store/selling.h"
#include "game/ui/ui_label.h"

void PopupChestDropItemUI::Layout(Describe<PopupChestDropItemUI> d) {
    d.Field("DropItemIcon", &PopupChestDropItemUI::DropItemIcon)
        .Field("DropItemValue", &PopupChestDropItemUI::DropItemValue);
}

void PopupChestInfo::Layout(Describe<PopupChestInfo> d) {
    using P = PopupChestInfo;
    d.Field("CrateIcon", &P::CrateIcon)
        .Field("CrateTitle", &P::CrateTitle)
        .Field("CrateGemCost", &P::CrateGemCost)
        .Field("ConfirmPurchaseButton", &P::ConfirmPurchaseButton)
        .Field("OpenHeldButton", &P::OpenHeldButton)
        .Field("HeldCountLabel", &P::HeldCountLabel)
        .Field("DropItem", &P::DropItem)
        .Field("DropItemContainer", &P::DropItemContainer)
        .Field("GemSprite", &P::GemSprite)
        .Field("BoostSprite", &P::BoostSprite)
        .Field("RarityLevelRoot", &P::RarityLevelRoot)
        .Field("RarityRows", &P::RarityRows)
        .Action("ConfirmBoxPurchase", &P::ConfirmBoxPurchase)
        .Action("HideInfoPopup", &P::HideInfoPopup);
}

void PopupChestInfo::ShowInfoForLootBox(const LootBoxSetting& box, std::optional<CrateSkinType> look) {
    Show();
    CrateIcon->SkinType = look.value_or(box.CrateSkinType());
    CrateIcon->Refresh();
    CrateTitle->SetText(CrateSettingsQuery::GetName(CrateIcon->SkinType));
    // AddRow only appends, so the rows of the crate shown before have to go first.
    DropItemContainer->DestroyChildren();
    for (const LootBoxEntrySetting& entry : box.BoxEntries) ShowEntry(entry);
    ShowCards(box);
    // Forgets a chest shown earlier. Otherwise its buttons would stay, and ConfirmBoxPurchase
    // would open that chest while another box is on view.
    StoreChest = nullptr;
    RefreshButtons();
}

// StoreChest must be set after ShowInfoForLootBox, which clears it, and the buttons need a second
// refresh for the same reason. Only the address is kept, so the setting has to outlive its use
// here.
void PopupChestInfo::ShowForStoreChest(const StoreChestSetting& chest) {
    ShowInfoForLootBox(gameSettingsManager()->FindLootBox(chest.LootBoxId), chest.CrateType);
    StoreChest = &chest;
    RefreshButtons();
}

// At most one of the two buttons shows. Without a chest both are hidden; with 2 held it is the
// open button and "2"; with none held it is the purchase button and the price in gems.
void PopupChestInfo::RefreshButtons() {
    int held = StoreChest ? InventoryManager::CountItem(StoreChest->Key) : 0;
    OpenHeldButton->SetActive(held > 0);
    ConfirmPurchaseButton->SetActive(StoreChest && held <= 0);
    HeldCountLabel->SetText(std::to_string(held));
    if (StoreChest) CrateGemCost->SetText(std::to_string(StoreChest->GemCost));
}

// A boost shows just its minimum quantity, not a range. Entries that are neither gems nor boosts
// add no row here; cards are counted for the whole box in ShowCards.
void PopupChestInfo::ShowEntry(const LootBoxEntrySetting& entry) {
    if (entry.IsGemsEntry())
        AddRow(GemSprite,
               QuantityRangeString(entry.QuantityMin, entry.QuantityMax, Language::Lookup("gems", "Gems")));
    else if (entry.IsBoostEntry())
        AddRow(BoostSprite, std::to_string(entry.QuantityMin) + " " +
                                WithRarity(Language::Lookup("boost", "Boost"), entry.Rarity()));
}

void PopupChestInfo::ShowCards(const LootBoxSetting& box) {
    LootBoxCardSummary cards = box.CardDropSummary();
    int total = cards.AllCards();
    RarityLevelRoot->SetActive(total > 0);
    // The rarity rows may still hold an earlier box's numbers at this point, but their root has
    // just been hidden.
    if (total <= 0) return;

    bool areStrains = box.HasStrainCards();
    AddRow(assetManager()->FindSprite(areStrains ? "Icon-Cards" : "Icon-Cards-Blank"),
           std::to_string(total) + " " +
               (areStrains ? Language::LookupPlural("strain-card", "strain-cards", total, "Strain Card",
                                                    "Strain Cards")
                           : Language::LookupPlural("card", "cards", total, "Card", "Cards")));

    // One index serves three lists: these counts, the RarityLevels values it is cast to, and
    // RarityRows. Their order must agree, and at() throws if fewer than four rows are set up.
    // Counts of 5, 0, 1, 0 leave the first and third rows visible.
    const int counts[] = {cards.CommonCards, cards.RareCards, cards.EpicCards, cards.LegendaryCards};
    for (size_t i = 0; i < std::size(counts); ++i) {
        auto rarity = static_cast<RarityLevels>(i);
        PopupChestDropItemUI& row = *RarityRows.at(i);
        row.object().SetActive(counts[i] > 0);
        row.DropItemIcon->SetSprite(
            assetManager()->FindSprite(areStrains ? "Icon-Card-Single" : "Icon-Card-Blank-Single"));
        // These rows are reused rather than copied, so the common one simply keeps the colour it
        // has.
        if (rarity != RarityLevels::Common) row.DropItemIcon->SetColor(RarityColors::Lookup(rarity));
        row.DropItemValue->SetText(" x" + std::to_string(counts[i]) + "\n " + Translated(EnumName(rarity)));
    }
}

void PopupChestInfo::AddRow(Ptr<const Sprite> icon, const std::string& text) {
    PopupChestDropItemUI& row = Copy(*DropItem, *DropItemContainer);
    row.object().SetActive(true);
    row.DropItemIcon->SetSprite(icon);
    row.DropItemValue->SetText(text);
}

// A held crate goes before gems, so nothing is charged while the player has one. The callbacks
// refer to the setting itself and not to StoreChest, so showing another box doesn't change what
// they deduct.
void PopupChestInfo::ConfirmBoxPurchase() {
    if (!StoreChest) return;
    const StoreChestSetting& chest = *StoreChest;
    PopupCrateOpen& crate = *PopupCrateOpen::Instance();
    if (InventoryManager::HasItem(chest.Key, 1)) {
        crate.OpenLootBox(chest.LootBoxId, {}, [&] { return InventoryManager::DeductItem(chest.Key, 1); });
        // The popup stays open after a held crate. The new count decides whether the next one is
        // opened or bought.
        return RefreshButtons();
    }
    // Too few gems ends it before a crate is opened: with 50 gems and a cost of 80, the player
    // gets the way to the store instead.
    if (gameState()->Gems() < chest.GemCost) return PopupLazyPurchase::ShowForGems(chest.GemCost);

    auto loot =
        crate.OpenLootBox(chest.LootBoxId, {}, [&] { return gameState()->DeductGems(chest.GemCost); });
    // Without loot there was no sale, so the popup stays and nothing is reported. The report
    // covers crates bought with gems, not held ones.
    if (!loot) return;
    Hide();
    ReportCrateSold("chest_purchase", chest.Key, chest.GemCost, *loot, "PopupChestInfo");
}

// A maximum of 0 means that there is none: 5 and 0 give "5 Gems", as do 5 and 5, while 5 and 10
// give "5 - 10 Gems".
std::string PopupChestInfo::QuantityRangeString(int min, int max, const std::string& label) {
    bool isRange = min != max && max != 0;
    return std::to_string(min) + (isRange ? " - " + std::to_string(max) : "") + " " + label;
}
