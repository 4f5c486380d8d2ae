/*
 * Draws the rows of the goals list and pays out a goal when its button is tapped. Each row holds
 * its saved slot and redraws itself from it on Update, so progress and countdown need no signal.
 * Collect claims the slot, books the points and then refreshes the whole popup, where GetDataItems
 * sorts the slots anew. Advisor goals go through the same rows but also bring loot, which is shown
 * in place of the points.
 */
#include "game/goals/popup_goals_list.h"

#include "engine/data/numbers.h"
#include "engine/draw/image.h"
#include "engine/routine/routine.h"
#include "engine/ui/slider.h"
#include "game/core/asset_manager.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/rows/goal_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/goal_slot_state.h"
#include "game/goals/advisor_goal_manager.h"
#include "game/goals/base_goal_processor.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_goals.h"
#include "game/rewards/popup_crate_card_drop.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/sound_manager.h"
#include "game/ui/ui_label.h"

namespace {

// For parts that a row's layout may leave out.
void ShowIf(Ref<Object> part, bool isShown) {
    if (part) part->SetActive(isShown);
}

std::string LootAmount(const GoalState& goal) {
    return GeneralText(goal.LootDrop ? goal.LootDrop->DroppedValue : 0);
}

}  // namespace

void PopupGoalsListItem::Layout(Describe<PopupGoalsListItem> d) {
    using G = PopupGoalsListItem;
    d.Field("ActiveRoot", &G::ActiveRoot)
        .Field("ReadyToCollectRoot", &G::ReadyToCollectRoot)
        .Field("CooldownRoot", &G::CooldownRoot)
        .Field("CollectButton", &G::CollectButton)
        .Field("GoButtonRoot", &G::GoButtonRoot)
        .Field("ProgressRoot", &G::ProgressRoot)
        .Field("FullBar", &G::FullBar)
        .Field("ProgressFill", &G::ProgressFill)
        .Field("GoalIcon", &G::GoalIcon)
        .Field("Reward1Icon", &G::Reward1Icon)
        .Field("GoalTitleLabel", &G::GoalTitleLabel)
        .Field("SubTitleLabel", &G::SubTitleLabel)
        .Field("ProgressLabel", &G::ProgressLabel)
        .Field("Reward1Label", &G::Reward1Label)
        .Field("CooldownTimerLabel", &G::CooldownTimerLabel)
        .Action("Collect", &G::Collect)
        .Action("GoButtonPressed", &G::GoButtonPressed);
}

void PopupGoalsListItem::Init(const Shared<GoalSlotState>& slot) {
    SlotState = slot;
    Refresh();
}

void PopupGoalsListItem::Update() {
    // Before Init there is no slot, and Refresh would reach through a null pointer.
    if (SlotState) Refresh();
}

void PopupGoalsListItem::Refresh() {
    GoalSlotState& slot = *SlotState;
    ActiveRoot->SetActive(slot.IsAssigned() && !slot.HasClaimed);
    ShowIf(CooldownRoot, slot.HasClaimed);
    if (slot.HasClaimed) RefreshResetTimer();
    // The roots and the timer are set by now, so an empty slot still hides its active part.
    // Everything below needs a goal and its processor.
    if (!slot.IsAssigned() || !slot.GoalState->GoalProcessor()) return;

    GoalState& goal = *slot.GoalState;
    ShowGoal(goal);
    ShowProgress(goal);
    ShowReward(goal);
    bool isReady = slot.IsReadyToClaim();
    ShowIf(ReadyToCollectRoot, isReady);
    ShowIf(CollectButton, isReady);
    ShowIf(GoButtonRoot, !isReady && goal.GoalProcessor()->SupportsGoButton());
    // Refresh runs on each Update, so the slot is marked before the bounce starts, or a new one
    // would begin every time. A row that is not active stays unseen and keeps its bounce for
    // later. The delay grows by slot: 0.15 seconds for index 0, 0.45 for index 3.
    if (!slot.HasSeen && object().ActiveInTree()) {
        slot.MarkAsSeen();
        StartRoutine(Wait_BounceScale(0.15f + 0.1f * float(slot.Index)));
    }
}

void PopupGoalsListItem::ShowGoal(GoalState& goal) {
    GoalTitleLabel->SetText(goal.Description());
    if (GoalIcon) {
        // An advisor goal shows this picture at its reward instead, in ShowReward.
        GoalIcon->object().SetActive(!goal.IsAdvisorGoal);
        GoalIcon->SetSprite(goal.IconSprite());
        GoalIcon->SetColor(goal.GoalProcessor()->CustomIconColor());
    }
    if (SubTitleLabel) {
        SubTitleLabel->SetText(goal.goalSetting()->Subtitle());
        SubTitleLabel->object().SetActive(!SubTitleLabel->text().empty());
    }
}

void PopupGoalsListItem::ShowProgress(GoalState& goal) {
    // A claimed goal counts as full, whatever its progress says now.
    float progress = SlotState->HasClaimed ? 1 : goal.Progress();
    ShowIf(ProgressRoot, !goal.IsAdvisorGoal);
    ShowIf(FullBar, progress >= 1);
    if (ProgressFill) ProgressFill->SetValue(progress);
    SetTextOf(ProgressLabel, SlotState->HasClaimed ? Language::Lookup("goal-completed", "Goal Completed")
                                                   : goal.GoalProcessor()->ProgressAlertText());
}

void PopupGoalsListItem::ShowReward(GoalState& goal) {
    if (Reward1Icon)
        Reward1Icon->SetSprite(goal.IsAdvisorGoal ? goal.IconSprite()
                                                  : assetManager()->FindSprite("Icon-Goal-Point"));
    SetTextOf(Reward1Label, goal.IsAdvisorGoal ? LootAmount(goal) : std::to_string(goal.GoalPointDrop));
}

void PopupGoalsListItem::RefreshResetTimer() {
    bool isOver = MainGameGoalManager::Instance()->LeftToCollect() > 0;
    // Empty while something is still to be collected, as the new goals then do not come by the
    // clock.
    SetTextOf(CooldownTimerLabel, isOver ? ""
                                         : OrvantisTimespanExtensions::ToDigitalString(
                                               MainGameGoalManager::TimeSpanUntilDailyGoalReset()));
}

Routine PopupGoalsListItem::Wait_BounceScale(float delay) {
    co_await Seconds(delay);
    BounceScale();
}

void PopupGoalsListItem::BounceScale() {
    StopTweens(*ActiveRoot);
    // A punch that was stopped halfway can leave the row at an odd size, and the next would start
    // from there.
    ActiveRoot->SetLocalScale(1);
    StartTween(PunchScale(*ActiveRoot, {0.1f, 0.2f}), 0.2f, EaseType::OutBounce);
}

void PopupGoalsListItem::Collect() {
    // The button can be tapped in a state that has changed since it was drawn, so readiness is
    // checked again before anything is paid.
    if (!SlotState->IsReadyToClaim()) return;
    // Held on its own, so that the lines after Claim do not depend on what Claim leaves in the
    // slot.
    Shared<GoalState> goal = SlotState->GoalState;
    SlotState->Claim();
    gameState()->AddGoalPoints(goal->GoalPointDrop, "Goal-" + goal->GoalId);
    ++gameState()->TotalGoalsFinished;
    FlyGoalPoints(goal->GoalPointDrop, object().rect().WorldBox().Centre());
    if (goal->IsAdvisorGoal) CompleteAdvisorGoal(*goal);
    soundManager()->Play("Store-Collect-Reward");
    // The new points can fill a chest, and the claimed goal moves down the list, so more than this
    // row has to be redrawn.
    PopupGoals::Instance()->DailyUI->Refresh();
}

void PopupGoalsListItem::CompleteAdvisorGoal(GoalState& goal) {
    // Each id is entered once, even if the goal is finished again.
    if (!AdvisorGoalManager::HasCompletedAdvisorGoal(goal.GoalId))
        gameState()->CompletedAdvisorGoals.push_back(goal.GoalId);
    if (!goal.LootDrop) return;
    // Set before Award, so that the source is already known when the loot is handed out.
    goal.LootDrop->LootSource = "AdvisorGoal";
    goal.LootDrop->Award();
    PopupCrateCardDrop::Instance()->ShowForLootDrop(goal.LootDrop);
}

void PopupGoalsListItem::GoButtonPressed() {
    auto goal = SlotState->GoalState;
    // A slot without a goal and a goal without a processor both end in a null here.
    auto processor = goal ? goal->GoalProcessor() : nullptr;
    if (!processor) return;
    if (goal->IsAdvisorGoal)
        processor->HandleAdvisorGoPressed(*goal->goalSetting());
    else
        processor->HandleGoPressed();
}

// The saved slots themselves are sorted, so that equal goals keep the order in which they were last seen.
GoalSlots PopupGoalsList::GetDataItems() {
    GoalSlots& saved = gameState()->DailyGoalSlots;
    // Must come before the sort, which reads through each pointer.
    std::erase(saved, nullptr);
    // False sorts before true, and the first difference decides. Ready goals come first (false),
    // then those in progress (true, false, false), then empty slots (true, false, true), and
    // claimed ones last (true, true).
    std::ranges::stable_sort(saved, {}, [](auto& slot) {
        return std::tuple(!slot->IsReadyToClaim(), slot->HasClaimed, !slot->IsAssigned());
    });
    // A copy, so that empty slots vanish from the view but stay in the saved state.
    GoalSlots shown = saved;
    std::erase_if(shown, [](auto& slot) { return !slot->IsAssigned(); });
    return shown;
}
