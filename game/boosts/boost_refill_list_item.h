#pragma once

#include "engine/data/shared.h"
#include "game/boosts/consumable_boost_info_component.h"

class ConsumableBoostState;
class TransformToggle;

// A boost on a tile. One that the player holds is used with a tap; else the tile sells it at a discount, and
// asks first.
class BoostRefillListItem : public ConsumableBoostInfoComponent {
public:
    static void Layout(Describe<BoostRefillListItem> d);

    Ref<UILabel> DiscountCostLabel, DiscountBadgeLabel, InventoryCountLabel;
    Ref<TransformToggle> InventoryButtonToggle;  // "NoInventory" or "HasInventory"
    Ref<Object> DiscountedRoot;
    Ref<Image> MultiplierIcon;  // its picture is for whoever lists the tile to choose

    // For whoever lists it, after the boost has been activated.
    std::function<void(const ConsumableBoostSetting& boost, double cash)> OnPurchased;

    void Init(const ConsumableBoostSetting* boost);
    void Refresh() override;
    void ConfirmBoostOfferClicked();

    int GetGemCost() const;
    static std::string GetDiscountBadgeLabel();
    // "20" for a fifth off.
    static std::string DiscountPercent();

private:
    void AskToBuy();
    std::string BoostDescription() const;
    Shared<ConsumableBoostState> StateToExtend() const;
};
