/*
 * Lists the goals of an event in short, optionally only those with a reward at the end. The list
 * hands each row its goal and then refreshes it; the base row fills the widgets it has, and the
 * derived row adds whether the goal was hit.
 */
#include "game/events/popup_event_rewards_list.h"

#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"

void EventRewardListItemBase::Refresh() {
    if (!RewardSetting) return;
    if (Tile) Tile->ShowIfPresent(RewardSetting->Reward);
    if (Title && RewardSetting->Reward) Title->SetText(RewardSetting->Reward->Label());
    if (GoalDescription) GoalDescription->SetText(RewardSetting->GoalDescription());
    // Trophy may be missing, so its part stands last and the other widgets are already filled by
    // then.
    if (!Trophy) return;
    Trophy->object().SetActive(RewardSetting->AwardsTrophy());
    Trophy->SetSprite(RewardSetting->TrophySprite());
}

void PopupEventRewardsListItem::Layout(Describe<PopupEventRewardsListItem> d) {
    d.Field("CompletedRoot", &PopupEventRewardsListItem::CompletedRoot)
        .Field("IncompleteRoot", &PopupEventRewardsListItem::IncompleteRoot);
}

void PopupEventRewardsListItem::Refresh() {
    EventRewardListItemBase::Refresh();
    // The row takes the event from the list above it, so it works only inside a
    // PopupEventRewardsList whose EventSetting is set.
    auto event = gameState()->FindEventState(GetAbove<PopupEventRewardsList>()->EventSetting->Key);
    auto goal = event ? event->FindRewardGoalState(RewardSetting->Key) : nullptr;
    bool isHit = goal && goal->HasHitTargetValue;
    CompletedRoot->SetActive(isHit);
    if (IncompleteRoot) IncompleteRoot->SetActive(!isHit);
}

void PopupEventRewardsList::Refresh() {
    DestroyDisplayItems();
    UIListController::Refresh();
}

std::vector<const EventRewardSetting*> PopupEventRewardsList::GetDataItems() {
    // A copy, so the erasing below leaves the event's own rewards as they are.
    Rows<EventRewardSetting> goals = EventSetting->Rewards();
    if (ShowOnlyEndRewards) std::erase_if(goals, [](auto* goal) { return !IsPresent(goal->Reward); });
    return goals;
}

void PopupEventRewardsList::RefreshDisplayItem(EventRewardListItemBase& row,
                                               const EventRewardSetting* const& goal) {
    row.RewardSetting = goal;
    row.Refresh();
}
