#pragma once

#include "game/core/base_game_manager.h"
#include "game/goals/tournament_goal_progress_alert.h"

class Canvas;
struct TournamentScoreData;

// Tells of the tournament points that the backend has accepted, one banner at a time, while their icons fly
// to the tournament's panel. For that long, banner and panel lie in front of the popups.
class TournamentGoalProgressAlertManager : public BaseGameManager<TournamentGoalProgressAlertManager> {
public:
    static void Layout(Describe<TournamentGoalProgressAlertManager> d);

    Ref<TournamentGoalProgressAlert> AlertPrefab;
    Ref<Canvas> PanelCanvas;

    // Points for a goal whose banner shows, or waits, are added to that one.
    void TriggerProgressAlert(const TournamentScoreData& scoreData);
    static bool IsAlerting();

    void Start();
    void Update();

private:
    static bool CanAlert();
    void ShowAlert(AlertData data);
    void Sort(Canvas& canvas) const;

    Ref<TournamentGoalProgressAlert> shown;
    std::vector<AlertData> PendingAlerts;
};
