/*
 * Builds the track of an event's goals, a row for each, with a bar that fills from the goal
 * before. Refreshing is more than drawing: HandOn writes isStarted and progressAtStart into the
 * goal states, and FillBar keeps in localProgress what the player has already been shown. Rows
 * therefore have to be refreshed in the order of the goals, since each prepares the state that the
 * next one reads.
 */
#include "game/events/popup_event_rewards_cash_goal_list.h"

#include "engine/data/numbers.h"
#include "engine/draw/image.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/events/event_reward_tile.h"
#include "game/events/goal_progress.h"
#include "game/ui/progress_bar_animator.h"
#include "game/ui/ui_label.h"

namespace {

// A goal begins where the one before it stands, and is under way once that is hit. Gives the next one.
Ptr<EventRewardGoalState> HandOn(EventState& event, EventRewardGoalState& goal) {
    auto& goals = event.RewardGoalState;
    goals.front()->isStarted = true;
    // The goal must be one of this event's own, as the step past it is valid only if it was found.
    auto next = std::ranges::find(goals, &goal, [](auto& one) { return one.get(); }) + 1;
    if (next == goals.end()) return nullptr;
    // The start follows the current value until the next goal is under way, then stays fixed. This
    // has to come before isStarted is set: if a goal is hit at 120, the next starts from 120, and
    // with a target of 300 a value of 165 is 45 gained of 180.
    if (!(*next)->isStarted) (*next)->progressAtStart = goal.CurrentValue();
    if (goal.HasHitTargetValue) (*next)->isStarted = true;
    return *next;
}

// Both numbers count from where the goal began, not from zero.
GoalProgress ProgressOf(const EventRewardGoalState& goal) {
    return {goal.CurrentValue() - goal.progressAtStart, goal.GoalTarget() - goal.progressAtStart};
}

}  // namespace

void PopupEventRewardsCashGoalListItem::Layout(Describe<PopupEventRewardsCashGoalListItem> d) {
    using P = PopupEventRewardsCashGoalListItem;
    d.Field("TargetLabel", &P::TargetLabel)
        .Field("CompletedRoot", &P::CompletedRoot)
        .Field("IncompleteRoot", &P::IncompleteRoot)
        .Field("CurrentRoot", &P::CurrentRoot)
        .Field("InEventReward", &P::InEventReward)
        .Field("EndReward", &P::EndReward)
        .Field("Trophy", &P::Trophy)
        .Field("GoalFiller", &P::goalFiller);
}

void PopupEventRewardsCashGoalListItem::Refresh(Ptr<EventState> event) {
    auto goal = event ? event->FindRewardGoalState(RewardSetting->Key) : nullptr;
    bool isHit = goal && goal->HasHitTargetValue;
    // The bar stays empty for a goal without a state and for one not yet started.
    goalFiller->SetFillValue(0);
    // HandOn runs before the body of FillBar, which needs the first goal marked as started and the
    // start of the next one up to date.
    if (goal) FillBar(*goal, HandOn(*event, *goal));

    TargetLabel->SetText(GeneralText(RewardSetting->GoalTarget));
    InEventReward->ShowIfPresent(RewardSetting->InEventReward);
    InEventReward->ShowAsWon(isHit);
    EndReward->ShowIfPresent(RewardSetting->Reward);
    EndReward->ShowAsWon(isHit);
    Trophy->SetSprite(RewardSetting->AwardsTrophy() ? RewardSetting->SmallTrophySprite(isHit) : nullptr);
    CompletedRoot->SetActive(isHit);
    IncompleteRoot->SetActive(!isHit && EventManager::IsCurrentLocationEvent());
    CurrentRoot->SetActive(goal && goal->isStarted);
}

// Of several goals with news, only the last one moves.
void PopupEventRewardsCashGoalListItem::FillBar(EventRewardGoalState& goal, Ptr<EventRewardGoalState> next) {
    if (!goal.isStarted) return;
    GoalProgress progress = ProgressOf(goal);
    // A goal that was hit shows a full bar, whatever its numbers say now.
    float share = goal.HasHitTargetValue ? 1 : progress.Share();
    // Once the next goal has gained something, the movement belongs to that row, and this one is
    // simply set full.
    bool isLeftBehind = goal.HasHitTargetValue && next && ProgressOf(*next).Gained > 0;
    if (isLeftBehind || progress.Gained == goal.localProgress) return goalFiller->SetFillValue(share);
    // If 30 was shown before and 50 is gained now, the bar runs up from empty and 50 is stored;
    // opened again without a gain, it stands still.
    goal.localProgress = progress.Gained;
    goalFiller->LerpFillValue(0, share);
}

void PopupEventRewardsCashGoalList::Layout(Describe<PopupEventRewardsCashGoalList> d) {
    d.Field("FakeEndCap", &PopupEventRewardsCashGoalList::fakeEndCap);
}

Ptr<EventState> PopupEventRewardsCashGoalList::Event() const {
    return GameAccess::gameState()->FindEventState(EventSetting->Key);
}

void PopupEventRewardsCashGoalList::Refresh() {
    DestroyDisplayItems();
    UIListController::Refresh();
    auto event = Event();
    // Lit as soon as the first goal has any value; an event without a record or goals leaves it
    // dark.
    fakeEndCap->SetActive(event && !event->RewardGoalState.empty() &&
                          event->RewardGoalState.front()->CurrentValue() > 0);
}

std::vector<const EventRewardSetting*> PopupEventRewardsCashGoalList::GetDataItems() {
    return EventSetting->Rewards();
}

void PopupEventRewardsCashGoalList::RefreshDisplayItem(PopupEventRewardsCashGoalListItem& row,
                                                       const EventRewardSetting* const& goal) {
    // Has to be set first, as the row's Refresh reads it throughout.
    row.RewardSetting = goal;
    row.Refresh(Event());
}
