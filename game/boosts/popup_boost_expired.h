#pragma once

#include "engine/data/shared.h"
#include "game/ui/popups/base_popup.h"

class BoostRefillListItem;
class ConsumableBoostState;
class UILabel;

// Offers boosts that have run out once more, at a discount and the cheapest first.
class PopupBoostExpired : public BasePopup<PopupBoostExpired> {
public:
    static void Layout(Describe<PopupBoostExpired> d);

    Ref<UILabel> MissingBoostsLabel;
    Ref<BoostRefillListItem> BoostListItem;
    Ref<Object> BoostRoot;
    std::vector<Shared<ConsumableBoostState>> FilteredBoosts;  // set by whoever opens it

    // Without a boost it closes again at once.
    void ShowExpiredBoostPopup();
    static std::string GetDescriptionLabel(int count);

private:
    void AssignBoosts();
};
