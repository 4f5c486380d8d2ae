/*
 * Queues accepted points by goal and lets one banner out at a time. TriggerProgressAlert adds to
 * the banner on show or to the queue, and Update takes the front of the queue once no banner is
 * left and the scene allows it. `shown` ties it together: it holds back the next banner, answers
 * IsAlerting and decides the layer of both canvases in each frame.
 */
#include "game/goals/tournament_goal_progress_alert_manager.h"

#include "game/core/time_manager.h"
#include "game/goals/goal_tournament_active_hud.h"
#include "game/goals/tournament_score_manager.h"
#include "game/location/popup_idle_income.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"

void TournamentGoalProgressAlertManager::Layout(Describe<TournamentGoalProgressAlertManager> d) {
    using M = TournamentGoalProgressAlertManager;
    d.Field("AlertPrefab", &M::AlertPrefab).Field("PanelCanvas", &M::PanelCanvas);
}

// The template itself stays inactive; ShowAlert switches on its copies only.
void TournamentGoalProgressAlertManager::Start() { AlertPrefab->object().SetActive(false); }

bool TournamentGoalProgressAlertManager::IsAlerting() { return Instance() && Instance()->shown; }

void TournamentGoalProgressAlertManager::TriggerProgressAlert(const TournamentScoreData& scoreData) {
    if (scoreData.GoalId.empty()) return;
    if (shown && shown->Data.GoalId == scoreData.GoalId) return shown->AddScore(scoreData.Score);

    // A waiting entry is taken out, increased and put at the back. With A +5 and B +2 waiting, 3
    // more for A leave B +2, then A +8.
    AlertData data{.GoalId = scoreData.GoalId};
    auto waiting = std::ranges::find(PendingAlerts, scoreData.GoalId, &AlertData::GoalId);
    if (waiting != PendingAlerts.end()) {
        data = *waiting;
        PendingAlerts.erase(waiting);
    }
    data.Add(scoreData.Score);
    PendingAlerts.push_back(std::move(data));
}

void TournamentGoalProgressAlertManager::Update() {
    // Nothing here resets `shown`, so the next banner waits until that reference reads empty.
    if (!PendingAlerts.empty() && !shown && CanAlert()) {
        ShowAlert(PendingAlerts.front());
        PendingAlerts.erase(PendingAlerts.begin());
    }
    Sort(*Get<Canvas>());
    Sort(*PanelCanvas);
}

bool TournamentGoalProgressAlertManager::CanAlert() {
    auto idleIncome = PopupIdleIncome::Instance();
    return gameScene() && !TimeManager::IsSyncing && !(idleIncome && idleIncome->IsVisible());
}

// Taken by value, as the caller erases the queue's entry afterwards and the banner keeps the data
// for itself.
void TournamentGoalProgressAlertManager::ShowAlert(AlertData data) {
    if (auto panel = GoalTournamentActiveHUD::Instance(); panel && popupController()->IsPopupVisible())
        panel->BounceScaleIn();
    // The score must be read before `data` is moved into the banner below.
    FlyTournamentPoints(data.Score);
    shown = &Copy(*AlertPrefab, object());
    // Data has to be in place before the copy becomes active, because the banner's Start looks up
    // its goal by Data.GoalId and destroys the banner if it finds none.
    shown->Data = std::move(data);
    shown->object().SetIndex(0);
    shown->object().SetActive(true);
}

// Called in each frame rather than on a change, so the canvases fall back to the default layer
// without a banner having to report its end.
void TournamentGoalProgressAlertManager::Sort(Canvas& canvas) const {
    HUDController& hud = *HUDController::Instance();
    if (shown)
        HUDController::SetHUDLayer(canvas, hud.ShowInPopupSortingLayer, hud.ShowInPopupSortOrder);
    else
        HUDController::SetHUDLayer(canvas, hud.DefaultSortingLayer, hud.DefaultSortOrder);
}
