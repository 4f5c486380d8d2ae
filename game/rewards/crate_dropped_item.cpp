/*
 * Turns what a finished card has shown into a tile of the review. The text, amount and picture are
 * taken over from the card, except that a boost is named by its own setting. The rarity then
 * decides the highlights and the look of the frame.
 */
#include "game/rewards/crate_dropped_item.h"

#include "engine/draw/image.h"
#include "game/core/core_extensions.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/state/loot_drop_data.h"
#include "game/ui/ui_label.h"

std::string CrateCardSetting::ValueFormatted() const { return CoreExtensions::Readable(Value); }

void CrateDroppedItem::Layout(Describe<CrateDroppedItem> d) {
    using C = CrateDroppedItem;
    d.Field("Icon", &C::Icon)
        .Field("IconFrame", &C::IconFrame)
        .Field("NameLabel", &C::NameLabel)
        .Field("CountLabel", &C::CountLabel)
        .Field("ShowIfUncommon", &C::ShowIfUncommon)
        .Field("LeaderboardIcon", &C::LeaderboardIcon)
        .Field("UseCardFrame", &C::UseCardFrame);
}

void CrateDroppedItem::RefreshFromCrateCard(const RevealedCard& card) {
    DropSetting = card.Drop;
    auto entry = DropSetting->LootEntry();
    // Null for a drop without a loot entry as well as for one that isn't a boost; both keep the
    // card's title and the drop's own rarity.
    auto boost = entry && entry->IsBoostCard() ? entry->BoostSetting() : nullptr;
    NameLabel->SetText(boost ? boost->ShortDescription() : card.Title);
    CountLabel->SetText(card.Value);
    Icon->SetSprite(card.Icon);
    ShowRarity(boost ? boost->Rarity : DropSetting->Rarity());
    if (LeaderboardIcon) LeaderboardIcon->SetActive(DropSetting->IsLeaderboardReward);
}

void CrateDroppedItem::ShowRarity(RarityLevels rarity) {
    for (Ref<Image> highlight : ShowIfUncommon) {
        highlight->object().SetActive(rarity > RarityLevels::Common);
        // Coloured even while hidden, so a tile that is filled again carries no old colour.
        highlight->SetColor(RarityColors::Lookup(rarity));
    }
    if (UseCardFrame)
        IconFrame->SetSprite(RarityFrames::Lookup(rarity));
    else
        IconFrame->SetColor(RarityColors::Lookup(rarity));
}
