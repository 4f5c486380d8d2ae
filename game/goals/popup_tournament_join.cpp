/*
 * Tells the player about the tournament he has been entered into, once he has nothing else to look
 * at. CheckToShow starts a routine that waits for a good moment; ShowTournamentJoin then marks the
 * saved record as seen and fills the labels. From there Update runs the countdown and closes the
 * popup when the tournament ends, while TournamentStart hands over to the leaderboard.
 * CurrentTournament links these steps: while it is null, Update does nothing and TournamentStart
 * refuses.
 */
#include "game/goals/popup_tournament_join.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"
#include "game/goals/leaderboard_texts.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_skin.h"
#include "game/travel/travel_manager.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/overlay_message.h"
#include "game/ui/ui_label.h"

namespace {

bool IsBeingTaught() {
    if (!GameAccess::gameState()->HasCompletedTutorial || TutorialHighlightController::IsShowing())
        return true;
    // An event's own tutorial counts only at a location whose card is the event's. Elsewhere event
    // stays null and the two tests above decide alone.
    auto event =
        EventManager::IsCurrentLocationCardEvent() ? EventManager::CurrentLocationEventState() : nullptr;
    return event && !event->HasSeenTutorial;
}

// Who has just arrived somewhere is left alone until he has opened a station.
bool IsGoodMoment() {
    return TournamentEventManager::IsPlayerInActiveTournament() && Announcements::IsScreenFree() &&
           GameStateQuery::StationUnlockedCount() > 0 && !TravelManager::Instance()->IsTraveling() &&
           !IsBeingTaught() && TournamentSkinManager::CurrentSkin();
}

}  // namespace

void PopupTournamentJoin::Layout(Describe<PopupTournamentJoin> d) {
    using P = PopupTournamentJoin;
    d.Field("JoinTitle", &P::JoinTitle)
        .Field("TournamentDescription", &P::TournamentDescription)
        .Field("TimeLabel", &P::TimeLabel)
        .Field("BannerSprite", &P::BannerSprite)
        .Action("TournamentStart", &P::TournamentStart);
}

void PopupTournamentJoin::CheckToShow() {
    // Stopping the earlier wait first keeps repeated calls from leaving several routines that
    // would each open the popup.
    waiting.Stop();
    if (Announcements::AreWanted) waiting = StartRoutine(Wait_CheckToShowInterstitial());
}

Routine PopupTournamentJoin::Wait_CheckToShowInterstitial() {
    co_await NextFrame();
    co_await Until([] { return IsGoodMoment(); });
    // Looked up after the wait, which may have outlasted the tournament that began it. It needs no
    // null test: IsGoodMoment has just found an active one, and nothing is awaited in between.
    auto tournament = TournamentEventManager::ActiveTournamentState();
    if (!tournament->HasSeenTournamentStartedInterstitial) ShowTournamentJoin();
}

void PopupTournamentJoin::ShowTournamentJoin() {
    CurrentTournament = TournamentEventManager::ActiveTournamentSetting();
    if (!CurrentTournament) return;
    // Set on the saved record, so the next start of the game doesn't introduce this tournament
    // again.
    TournamentEventManager::ActiveTournamentState()->HasSeenTournamentStartedInterstitial = true;
    Show();
    JoinTitle->SetText(LeaderboardTexts::LocalizeTitle(CurrentTournament->Name));
    if (auto skin = TournamentSkinManager::CurrentSkin()) {
        BannerSprite->SetSprite(skin->BannerSprite);
        TournamentDescription->SetText(
            Replaced(Language::Lookup("popup-tournament-join",
                                      "Complete goals to earn {0} and win top postion for huge rewards!"),
                     "{0}", skin->PointsName()));
    }
    // Fills the countdown at once. It has to follow Show, since Update returns early while the
    // popup is hidden.
    Update();
}

void PopupTournamentJoin::Update() {
    if (!CurrentTournament || !IsVisible()) return;
    if (CurrentTournament->HasEnded()) {
        // Clearing it makes a later TournamentStart answer that the tournament is not active.
        CurrentTournament = nullptr;
        return Hide();
    }
    TimeLabel->SetText(
        OrvantisTimespanExtensions::ToReadableString(double(CurrentTournament->TimeRemaining()), 4));
}

void PopupTournamentJoin::TournamentStart() {
    auto tournament = CurrentTournament ? PopupGoalTournament::TournamentState() : nullptr;
    if (!tournament)
        return overlayMessage()->Show(
            Language::Lookup("tournament-not-active", "Tournament not active, check back later."));
    Hide();
    // Both counts end up in the claim report, so looks taken before this point are left out of it.
    // They are zeroed before the leaderboard opens, so that a view counted there would be kept.
    tournament->TournamentViewCount = tournament->HowToEarnCount = 0;
    PopupGoalTournament::Instance()->Show();
}
