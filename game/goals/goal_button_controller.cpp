/*
 * Decides each frame whether the button for the daily goals and its badge are shown, and which
 * number the badge bears.
 */
#include "game/goals/goal_button_controller.h"

#include "game/data/state/game_state.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_goals.h"
#include "game/ui/ui_label.h"

void GoalButtonController::Layout(Describe<GoalButtonController> d) {
    using B = GoalButtonController;
    d.Field("GoalButtonRoot", &B::GoalButtonRoot)
        .Field("BadgeRoot", &B::BadgeRoot)
        .Field("DooberTarget", &B::DooberTarget)
        .Field("BadgeLabel", &B::BadgeLabel)
        .Action("OnClicked", &B::OnClicked);
}

bool GoalButtonController::ShouldShowGoals() {
    auto goals = MainGameGoalManager::Instance();
    // During the tutorial the button appears from step 5 on; a completed tutorial shows it
    // whatever the step.
    return goals && goals->IsPlayerEligible() &&
           (gameState()->TutorialStepNumber > 4 || gameState()->HasCompletedTutorial);
}

bool GoalButtonController::ShouldShowBadge() {
    // The order matters: ShouldShowGoals makes sure that the manager exists before CountToCollect
    // uses it.
    return ShouldShowGoals() && PopupGoals::Instance() && CountToCollect() > 0;
}

int GoalButtonController::CountToCollect() {
    // Takes the larger and not the sum: with 2 goals pending and 3 left to collect, the badge says
    // 3.
    return std::max(PopupGoals::GoalsPendingCount(), MainGameGoalManager::Instance()->LeftToCollect());
}

void GoalButtonController::RefreshBadge() {
    GoalButtonRoot->SetActive(ShouldShowGoals());
    BadgeRoot->SetActive(ShouldShowBadge());
    if (BadgeRoot->Active()) BadgeLabel->SetText(std::to_string(CountToCollect()));
}

void GoalButtonController::OnClicked() { PopupGoals::Instance()->Show(); }
