#pragma once

#include "game/core/base_component.h"

class Image;
class UILabel;
struct Sprite;

struct PurchaseRewardType {
    static constexpr const char *Gems = "gems", *Tokins = "tokins", *Crate = "crate", *ProfitBoost = "boost",
                                *SkillPoints = "skillpoints", *Permanent4xDeal = "4x";
};

// One of the things that a purchase has brought, and how much of it.
class PopupPurchaseListItem : public BaseComponent {
public:
    static void Layout(Describe<PopupPurchaseListItem> d);

    std::string RewardType;
    std::string Reward;  // the key of a crate or boost
    double Quantity = 0;
    Ref<Image> Icon;
    Ref<UILabel> QuantityLabel;

    void Refresh();
    static Ptr<const Sprite> FindIcon(std::string_view rewardType, std::string_view reward);
};
