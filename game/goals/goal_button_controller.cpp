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

void GoalButtonController::Start() {
    MainGameGoalManager::OnGoalProgress.Add(this, [this](GoalSlotState&) { RefreshBadge(); });
    MainGameGoalManager::OnGoalsReplaced.Add(this, &GoalButtonController::RefreshBadge);
    GameEvents::OnGoalPointsEarned.Add(this, [this](int, const std::string&) { RefreshBadge(); });
    GameEvents::OnLocationChanged.Add(this, &GoalButtonController::RefreshBadge);
    RefreshBadge();
}

bool GoalButtonController::ShouldShowGoals() {
    auto goals = MainGameGoalManager::Instance();
    return goals && goals->IsPlayerEligible() &&
           (gameState()->TutorialStepNumber > 4 || gameState()->HasCompletedTutorial);
}

bool GoalButtonController::ShouldShowBadge() {
    return ShouldShowGoals() && PopupGoals::Instance() && PopupGoals::GoalsPendingCount() > 0;
}

void GoalButtonController::RefreshBadge() {
    GoalButtonRoot->SetActive(ShouldShowGoals());
    BadgeRoot->SetActive(ShouldShowBadge());
    BadgeLabel->SetText(std::to_string(PopupGoals::GoalsPendingCount()));
}

void GoalButtonController::OnClicked() { PopupGoals::Instance()->Show(); }
