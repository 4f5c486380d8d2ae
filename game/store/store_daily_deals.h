#pragma once

#include "game/store/store_daily_deal_slot.h"
#include "game/ui/game_list.h"

class CountdownLabel;

// The deals of the day, side by side.
class StoreDailyDealList : public GameList<StoreDailyDealSlot, Ptr<DailyDealSlotState>> {
public:
    std::vector<Ptr<DailyDealSlotState>> GetDataItems() override;
};

// The store's section of daily deals: how long they last, and new ones at once for gems.
class StoreDailyDealsController : public BaseComponent {
public:
    static void Layout(Describe<StoreDailyDealsController> d);

    void RefreshDealList();
    void RefreshOffers();

    void OnEnable();
    void Start();

private:
    Ref<CountdownLabel> TimerLabel;
    Ref<UILabel> RefreshCostLabel;
};

// Marks the way to the deals while the first one is free and unclaimed.
class StoreDailyDealButtonBadge : public BaseComponent {
public:
    static void Layout(Describe<StoreDailyDealButtonBadge> d) {
        d.Field("BadgeRoot", &StoreDailyDealButtonBadge::BadgeRoot);
    }

    Ref<Object> BadgeRoot;

    void Refresh();
    void OnEnable() { Refresh(); }
    void Update() { Refresh(); }
};
