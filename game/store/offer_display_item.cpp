/*
 * Fills a row of tiles with what a store package holds. The tile is its own template: MakeTiles
 * goes through the rewards in order and puts a copy of this component under the parent for those
 * it can show. A crate's copy also keeps either the chest or one piece of gear, and
 * InfoIconClicked later picks its popup by which of the two is set.
 */
#include "game/store/offer_display_item.h"

#include "engine/data/enum_names.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/rows/store_package_setting.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_info.h"
#include "game/gear/popup_equipment_info.h"
#include "game/store/store_chests.h"
#include "game/ui/ui_label.h"

void OfferDisplayItem::Layout(Describe<OfferDisplayItem> d) {
    using O = OfferDisplayItem;
    d.Field("Icon", &O::Icon)
        .Field("BackgroundImage", &O::BackgroundImage)
        .Field("Label", &O::Label)
        .Field("InfoIcon", &O::InfoIcon)
        .Action("InfoIconClicked", &O::InfoIconClicked);
}

void OfferDisplayItem::MakeTiles(const StorePackageSetting& package, Object& parent) const {
    auto settings = GameAccess::gameSettingsManager();
    for (auto& [type, quantity, value] : package.SpecifiedRewards()) {
        if (type == "Gems") {
            AddTile(parent, GameAccess::assetManager()->FindSprite("Icon-Gem-Vertical"),
                    std::to_string(quantity));
        } else if (type == "Boost") {
            if (auto boost = settings->FindConsumableBoost(value))
                AddTile(parent, boost->IconSprite(), boost->ShortDescription());
        } else if (type == "Chest") {
            auto chest = settings->FindStoreChest(value);
            // An unknown chest is merely skipped, as is an unknown boost, but a known chest that
            // yields no tile stops the loop. Of gems, such a chest and a boost, only the gems get
            // a tile.
            if (chest && !AddCrateTile(parent, *chest)) return;
        }
    }
}

OfferDisplayItem& OfferDisplayItem::AddTile(Object& parent, Ptr<const Sprite> icon,
                                            const std::string& text) const {
    OfferDisplayItem& tile = Copy(*this, parent);
    // The copy is switched on here, so the template itself can stay inactive.
    tile.object().SetActive(true);
    tile.Icon->SetSprite(icon);
    tile.Label->SetText(text);
    return tile;
}

// Judges the crate by its first entry alone, and returns false before a tile has been added, so a
// failure leaves nothing half built in the row.
bool OfferDisplayItem::AddCrateTile(Object& parent, const StoreChestSetting& chest) const {
    const LootBoxSetting box = GameAccess::gameSettingsManager()->FindLootBox(chest.LootBoxId);
    if (box.BoxEntries.empty()) return false;
    auto cards = box.BoxEntries.front().LootTable();
    auto gear = cards.empty() ? nullptr : cards.front()->EquipmentSetting();
    auto looks = gear ? EquipmentInfo::Of(gear) : nullptr;
    if (!looks) return false;

    // With several cards in the table the gear isn't certain, so the tile shows the chest itself
    // and the info icon leads to its odds. The tile keeps a pointer, so the setting must outlive
    // it.
    if (cards.size() > 1) {
        OfferDisplayItem& tile = AddTile(parent, chest.IconSprite(), Translated(chest.Title));
        tile.InfoIcon->SetActive(true);
        tile.Chest = &chest;
        return true;
    }
    // Frame and name follow the entry's rarity, while the popup later gets the rarity of the card
    // itself.
    RarityLevels rarity = box.BoxEntries.front().Rarity();
    OfferDisplayItem& tile = AddTile(parent, looks->Icon, Translated(EnumName(rarity)));
    tile.Icon->object().SetLocalScale(1.2f);
    tile.BackgroundImage->SetSprite(RarityFrames::Lookup(rarity));
    tile.InfoIcon->SetActive(true);
    tile.EquipmentSetting = gear;
    tile.EquipmentRarity = cards.front()->CardRarity();
    return true;
}

// Gem and boost tiles have neither a chest nor gear, so a click on them does nothing.
void OfferDisplayItem::InfoIconClicked() {
    if (Chest) return StoreChestListItem::ShowOddsOf(*Chest);
    if (!EquipmentSetting) return;
    PopupEquipmentInfo::Instance()->ShowFor(
        EquipmentState::InitializeNew(EquipmentSetting->Key, EquipmentRarity), true);
}
