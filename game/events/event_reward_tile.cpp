/*
 * Fills a tile from a reward: Init sets ground, icon and quantity together, while the tick and the
 * ground's strength are set apart from it by ShowAsWon.
 */
#include "game/events/event_reward_tile.h"

#include "engine/draw/image.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/ui/ui_label.h"

void EventRewardTile::Layout(Describe<EventRewardTile> d) {
    using T = EventRewardTile;
    d.Field("Ground", &T::Ground)
        .Field("PlainGround", &T::PlainGround)
        .Field("Icon", &T::Icon)
        .Field("Qty", &T::Qty)
        .Field("Tick", &T::Tick)
        .Field("HidesSingleQuantity", &T::HidesSingleQuantity);
}

Ptr<const Sprite> EventRewardTile::GroundOf(const EventRewardDrop& reward, Ptr<const Sprite> plain) {
    return reward.RewardType() == RewardDropTypes::Cards ? RarityFrames::Lookup(reward.CardRarity()) : plain;
}

void EventRewardTile::Init(const EventRewardDrop& reward) {
    Ground->SetSprite(GroundOf(reward, PlainGround));
    Icon->SetSprite(reward.IconSprite());
    Qty->SetText(reward.QuantityLabel());
    // With HidesSingleQuantity on, a quantity of 1 hides the label and 2 shows it; with it off,
    // the label shows either way.
    Qty->object().SetActive(!HidesSingleQuantity || reward.Quantity() > 1);
}

void EventRewardTile::ShowIfPresent(const std::optional<EventRewardDrop>& reward) {
    object().SetActive(IsPresent(reward));
    // An absent reward has nothing to read, so the tile is only switched off and keeps its old
    // content.
    if (IsPresent(reward)) Init(*reward);
}

void EventRewardTile::ShowAsWon(bool isWon) {
    Tick->SetActive(isWon);
    Ground->SetAlpha(isWon ? 1 : 0.5f);
}
