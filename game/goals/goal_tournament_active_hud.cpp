/*
 * Shows the way to the player's tournament on the HUD and keeps it current. Refresh runs with each
 * Update and reads everything anew from TournamentEventManager, so no tournament is remembered
 * here between frames. The tournament leads to its setting and that to a skin, which decides
 * whether the children show and which point icons they carry. A click reads the tournament again
 * and opens either its popup or the invitation to join.
 */
#include "game/goals/goal_tournament_active_hud.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/core/capitals.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/tournament_event_state.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/popup_tournament_join.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_goal_progress_alert_manager.h"
#include "game/goals/tournament_skin.h"
#include "game/ui/ui_label.h"

void GoalTournamentActiveHUD::Layout(Describe<GoalTournamentActiveHUD> d) {
    using H = GoalTournamentActiveHUD;
    d.Field("TimerLabel", &H::TimerLabel)
        .Field("PointIcons", &H::PointIcons)
        .Field("BadgeRoot", &H::BadgeRoot)
        .Action("OnClicked", &H::OnClicked);
}

bool GoalTournamentActiveHUD::ShouldShowBadge() {
    return TournamentEventManager::TournamentWithUncollectedRewards();
}

void GoalTournamentActiveHUD::BounceScaleIn() { PopIn(object()); }

void GoalTournamentActiveHUD::Refresh() {
    auto tournament = TournamentEventManager::UncollectedOrActiveTournamentState();
    auto setting = tournament ? tournament->TournamentSetting() : nullptr;
    auto skin = setting ? TournamentSkinManager::GetSkin(setting->SkinId) : nullptr;
    // Only the children are switched, and IsVisible reads the first of them. A running progress
    // alert keeps them on even without a skin.
    OrvantisTransformExtensions::SetChildrenActive(object(),
                                                   skin || TournamentGoalProgressAlertManager::IsAlerting());
    // A skin implies a tournament, since each step above passes null on. That is why the lines
    // below may use the tournament unchecked. During an alert without a skin, the label, icons and
    // badge keep what they last showed.
    if (!skin) return;

    skin->ShowPointIcon(PointIcons);
    BadgeRoot->SetActive(ShouldShowBadge());
    TimerLabel->SetText(
        ShouldShowBadge() ? InCapitals(Language::Lookup("hud-collect", "Collect"))
                          : OrvantisTimespanExtensions::ToDigitalString(double(tournament->TimeRemaining())));
}

// Who hasn't been told of the tournament yet learns first what it is about.
void GoalTournamentActiveHUD::OnClicked() {
    auto tournament = TournamentEventManager::UncollectedOrActiveTournamentState();
    // An ended tournament opens its popup even for a player who never saw the start. With neither
    // a tournament to show nor a live one to join, the click does nothing.
    if (tournament && (tournament->HasSeenTournamentStartedInterstitial || tournament->HasTournamentEnded()))
        PopupGoalTournament::Instance()->Show();
    else if (TournamentEventManager::LiveTournamentSetting())
        PopupTournamentJoin::Instance()->ShowTournamentJoin();
}
