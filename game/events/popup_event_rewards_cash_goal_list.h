#pragma once

#include "game/core/base_component.h"
#include "game/ui/ui_list_controller.h"

class EventRewardGoalState;
class EventRewardTile;
class EventState;
class Image;
class ProgressBarAnimator;
class UILabel;
struct EventRewardSetting;
struct EventSetting;

// One goal on the reward track: its star, the bar that leads to it from the goal before, its two rewards and
// its trophy. What the player has gained since he last looked fills the bar before his eyes.
class PopupEventRewardsCashGoalListItem : public BaseComponent {
public:
    static void Layout(Describe<PopupEventRewardsCashGoalListItem> d);

    Ptr<const EventRewardSetting> RewardSetting;
    Ref<UILabel> TargetLabel;
    Ref<Object> CompletedRoot, IncompleteRoot;
    Ref<Object> CurrentRoot;  // for the goal that the player is working on
    Ref<EventRewardTile> InEventReward, EndReward;
    Ref<Image> Trophy;
    Ref<ProgressBarAnimator> goalFiller;

    // In the order of the goals, as each tells the next where its bar begins. The event may have no record.
    void Refresh(Ptr<EventState> event);

private:
    void FillBar(EventRewardGoalState& goal, Ptr<EventRewardGoalState> next);
};

// All goals of an event, side by side.
class PopupEventRewardsCashGoalList
    : public UIListController<PopupEventRewardsCashGoalListItem, const EventRewardSetting*> {
public:
    static void Layout(Describe<PopupEventRewardsCashGoalList> d);

    Ptr<const ::EventSetting> EventSetting;
    Ref<Object> fakeEndCap;  // the filled beginning of the track

    void Refresh() override;
    std::vector<const EventRewardSetting*> GetDataItems() override;
    void RefreshDisplayItem(PopupEventRewardsCashGoalListItem& row,
                            const EventRewardSetting* const& goal) override;

private:
    Ptr<EventState> Event() const;
};
