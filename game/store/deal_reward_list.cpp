/*
 * Fills one line of an offer's contents and, for a crate, opens the odds of its loot box. Init
 * keeps a copy of the reward, which a later tap reads, so it has to run first.
 */
#include "game/store/deal_reward_list.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/store/popup_rarity_odds.h"
#include "game/ui/ui_label.h"

void DealRewardListItem::Layout(Describe<DealRewardListItem> d) {
    using D = DealRewardListItem;
    d.Field("ChestOfferIcon", &D::_chestOfferIcon)
        .Field("OfferText", &D::_offerText)
        .Field("InfoIcon", &D::InfoIcon)
        .Action("ShowChestRarityInfo", &D::ShowChestRarityInfo);
}

void DealRewardListItem::Init(const DealRewardInfo& reward) {
    Reward = reward;
    // A quantity of 1 or less adds nothing; 3 gives the description followed by " x3".
    _offerText->SetText(Reward.Description +
                        (Reward.Quantity > 1 ? " x" + std::to_string(Reward.Quantity) : ""));
    _chestOfferIcon->SetSprite(Reward.Icon);
    InfoIcon->SetActive(Reward.RewardType == DealRewardInfo::DealRewardType::Crate);
}

void DealRewardListItem::ShowChestRarityInfo() {
    PopupRarityOdds::Instance()->ShowRarityOdds(gameSettingsManager()->FindLootBox(Reward.LootBoxId),
                                                Reward.Description);
}
