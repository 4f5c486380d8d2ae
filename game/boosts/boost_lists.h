#pragma once

#include "game/boosts/boost_refill_list_item.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/ui/game_list.h"

// A boost of the queue: what it does, and how long it still runs or is going to.
class PopupBoostDetailsListItem : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        using P = PopupBoostDetailsListItem;
        d.Field("TimeLeftLabel", &P::TimeLeftLabel)
            .Field("TitleLabel", &P::TitleLabel)
            .Field("PlusLabel", &P::PlusLabel)
            .Field("Icon", &P::Icon)
            .Field("IsUpcomingBoost", &P::IsUpcomingBoost);
    }

    Shared<ConsumableBoostState> Boost;
    Ref<UILabel> TimeLeftLabel, TitleLabel;
    Ref<UILabel> PlusLabel;  // these two may be missing
    Ref<Image> Icon;
    bool IsUpcomingBoost = false;

    void Init(const Shared<ConsumableBoostState>& boost);
    void Update();

protected:
    // What follows the factor.
    virtual std::string Kind() const;

private:
    void ShowTime();
};

class PopupGrowthBoostDetailsListItem : public PopupBoostDetailsListItem {
protected:
    std::string Kind() const override;
};

// The boosts that run.
class PopupBoostDetailsList : public GameList<PopupBoostDetailsListItem, Shared<ConsumableBoostState>> {
public:
    std::vector<Shared<ConsumableBoostState>> GetDataItems() override;
};

class PopupGrowthBoostDetailsList : public PopupBoostDetailsList {};

// The boosts that wait for their turn.
class PopupPendingBoostDetailsList
    : public GameList<PopupBoostDetailsListItem, Shared<ConsumableBoostState>> {
public:
    std::vector<Shared<ConsumableBoostState>> GetDataItems() override;
};

// The boosts in the player's bag that he can use where he is, and the one that runs, which he can extend.
class HeldBoostsList : public GameList<BoostRefillListItem, const ConsumableBoostSetting*> {
public:
    std::vector<const ConsumableBoostSetting*> GetDataItems() override;
};
