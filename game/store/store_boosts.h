#pragma once

#include "engine/draw/image.h"
#include "game/boosts/boost_lists.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/store/store_shelf.h"

// A boost for gems, which starts at once.
class StoreBoostListItem : public ConsumableBoostInfoComponent {
public:
    static void Layout(Describe<StoreBoostListItem> d);

    void Init(const ConsumableBoostSetting* boost);
    void Refresh() override;
    void ConfirmBoostOfferClicked();

private:
    Ref<UILabel> CostLabel, DescriptionLabel;
};

// The boosts for sale, the cheapest first.
class StoreBoostList : public GameList<StoreBoostListItem, const ConsumableBoostSetting*> {
public:
    std::vector<const ConsumableBoostSetting*> GetDataItems() override;
};

// Below them, those that the player holds.
class StoreHeldBoostList : public HeldBoostsList {
public:
    void RefreshDisplayItem(BoostRefillListItem& tile, const ConsumableBoostSetting* const& boost) override;
};

// The store's section of boosts. A boost that was started from its tile is shown large, and flies off when
// that is closed.
class StoreBoostController : public StoreSection {
public:
    static void Layout(Describe<StoreBoostController> d);

    void ShowPurchaseOverlay(const ConsumableBoostSetting& boost, double cash);
    void HidePurchaseOverlay();

    void Start();
    void OnEnable();

private:
    void RefreshHeldBoosts();
    void RefreshAboveDeals();

    Ref<Object> BoostPurchasedOverlay;
    Ref<Image> IconFrame, IconImage;
    Ref<UILabel> DescriptionLabel;
    Ptr<const ConsumableBoostSetting> boostShown;
};

// Counts, on the menu's way to the boosts, those of one kind that the player holds.
class StoreBoostsButtonBadge : public BaseComponent {
public:
    static void Layout(Describe<StoreBoostsButtonBadge> d);

    void Refresh();
    void OnEnable() { Refresh(); }
    void Update() { Refresh(); }

private:
    Ref<Object> BadgeRoot;
    Ref<UILabel> BadgeCountLabel;
    ConsumableBoostType BoostTypeFilter = ConsumableBoostType::ProfitMultiplier;
};
