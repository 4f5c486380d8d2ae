#pragma once

#include "game/ui/popups/base_popup.h"

class HeldBoostsList;
class PopupBoostDetailsList;
class PopupPendingBoostDetailsList;
class TransformToggle;
class UILabel;

// All of the player's boosts: the one that runs, those that wait, and those in his bag, which he uses here.
class PopupBoostDetails : public BasePopup<PopupBoostDetails> {
public:
    static void Layout(Describe<PopupBoostDetails> d);

    Ref<PopupBoostDetailsList> ActiveBoostsList;
    Ref<PopupPendingBoostDetailsList> PendingBoostsList;
    Ref<HeldBoostsList> BagList;
    Ref<TransformToggle> ActiveBoostsToggle, PendingBoostsToggle, BagToggle;  // "Boosts" or "No Boosts"
    Ref<Object> PermanentBoostRoot;

    // The queue, and the multiplier that was bought for good.
    static int CurrentActiveBoostCount();
    static int PendingBoostCount() { return std::max(0, CurrentActiveBoostCount() - 1); }

    void Refresh();
    void OnShow() override { Refresh(); }
    void Start();
};

// The same for growth boosts. They never run, so it shows the profit boost that does.
class PopupGrowthBoostDetails : public BasePopup<PopupGrowthBoostDetails> {
public:
    static void Layout(Describe<PopupGrowthBoostDetails> d);

    Ref<PopupBoostDetailsList> ActiveBoostsList;
    Ref<Object> BoostStoreBadgeRoot, ContainerWithActiveBoosts, ContainerNoBoostsActive;
    Ref<UILabel> BoostStoreBadgeLabel;

    void OnShow() override;
};
