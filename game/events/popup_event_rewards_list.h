#pragma once

#include "engine/draw/image.h"
#include "game/events/event_reward_tile.h"
#include "game/ui/ui_label.h"
#include "game/ui/ui_list_controller.h"

struct EventRewardSetting;
struct EventSetting;

// A goal of an event in short: what it brings at the end, and its trophy. Each widget may be left out.
class EventRewardListItemBase : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        using E = EventRewardListItemBase;
        d.Field("Tile", &E::Tile)
            .Field("Title", &E::Title)
            .Field("GoalDescription", &E::GoalDescription)
            .Field("Trophy", &E::Trophy);
    }

    Ptr<const EventRewardSetting> RewardSetting;
    Ref<EventRewardTile> Tile;
    Ref<UILabel> Title, GoalDescription;
    Ref<Image> Trophy;

    virtual void Refresh();
};

// The same, and whether the player has reached it.
class PopupEventRewardsListItem : public EventRewardListItemBase {
public:
    static void Layout(Describe<PopupEventRewardsListItem> d);

    Ref<Object> CompletedRoot, IncompleteRoot;

    void Refresh() override;
};

// The goals of an event in short, for those who think of joining it.
class PopupEventRewardsList : public UIListController<EventRewardListItemBase, const EventRewardSetting*> {
public:
    Ptr<const ::EventSetting> EventSetting;
    bool ShowOnlyEndRewards = false;

    void Refresh() override;
    std::vector<const EventRewardSetting*> GetDataItems() override;
    void RefreshDisplayItem(EventRewardListItemBase& row, const EventRewardSetting* const& goal) override;
};
