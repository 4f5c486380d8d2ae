#pragma once

#include "engine/draw/image.h"
#include "engine/draw/sprite.h"
#include "game/core/base_component.h"
#include "game/ui/game_list.h"

class UILabel;

// One line of what an offer holds.
struct DealRewardInfo {
    enum class DealRewardType { Crate, Consumable };

    Ptr<const Sprite> Icon;
    std::string Description;
    int Quantity = 1;
    DealRewardType RewardType = DealRewardType::Consumable;
    std::string LootBoxId;  // of a crate
};

// Shows such a line. That of a crate leads to its odds.
class DealRewardListItem : public BaseComponent {
public:
    static void Layout(Describe<DealRewardListItem> d);

    void Init(const DealRewardInfo& reward);
    void ShowChestRarityInfo();

private:
    DealRewardInfo Reward;
    Ref<Image> _chestOfferIcon;
    Ref<UILabel> _offerText;
    Ref<Object> InfoIcon;
};

// What a package or an event's offer holds. Its popup fills in the rewards and refreshes it.
class DealRewardList : public GameList<DealRewardListItem, DealRewardInfo> {
public:
    std::vector<DealRewardInfo> Rewards;

    std::vector<DealRewardInfo> GetDataItems() override { return Rewards; }
};
