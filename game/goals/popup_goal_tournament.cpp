/*
 * Shows a tournament that is running or has ended with its reward uncollected. Refresh draws what
 * the saved state knows, while RefreshLeaderboard asks for the ranks and its answer reaches Fill,
 * which ends in Refresh again. Update runs the clock and, after the end, repeats the request until
 * the final ranks are in. ActiveEndedToggle follows this path from "Active" through "Loading" to
 * "Ended".
 */
#include "game/goals/popup_goal_tournament.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "engine/text/name_text.h"
#include "game/account/popup_choose_name.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/goals/leaderboard_texts.h"
#include "game/goals/popup_tournament_rewards.h"
#include "game/goals/popup_tournament_rules.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_leaderboard_row_ui.h"
#include "game/goals/tournament_rewards_group.h"
#include "game/goals/tournament_skin.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void PopupGoalTournament::Layout(Describe<PopupGoalTournament> d) {
    using P = PopupGoalTournament;
    d.Field("Top3", &P::Top3)
        .Field("Surrounding", &P::Surrounding)
        .Field("CurrentPlacementContainer", &P::CurrentPlacementContainer)
        .Field("TournamentTitle", &P::TournamentTitle)
        .Field("TournamentTimerLabel", &P::TournamentTimerLabel)
        .Field("TournamentCurrencyIcons", &P::TournamentCurrencyIcons)
        .Field("LeaderboardLoadingToggle", &P::LeaderboardLoadingToggle)
        .Field("ActiveEndedToggle", &P::ActiveEndedToggle)
        .Field("CollectButton", &P::CollectButton)
        .Field("NamePromptRoot", &P::NamePromptRoot)
        .Field("NamePromptDescription", &P::NamePromptDescription)
        .Action("ShowRulesPopup", &P::ShowRulesPopup)
        .Action("ShowRewardsClicked", &P::ShowRewardsClicked)
        .Action("ClaimRewards", &P::ClaimRewards)
        .Action("NameChooseYes", &P::NameChooseYes)
        .Action("NameChooseNo", &P::NameChooseNo);
}

// Can be a tournament that is already over, so its end is read from HasTournamentEnded and not
// from a null. Null means that there is nothing left to show.
Ptr<TournamentEventState> PopupGoalTournament::TournamentState() {
    return TournamentEventManager::UncollectedOrActiveTournamentState();
}

void PopupGoalTournament::OnShow() {
    auto tournament = TournamentState();
    if (!tournament) return Hide();
    ++tournament->TournamentViewCount;
    AskForNameOnce(*tournament);
    // Without a skin the icons keep the picture they have.
    if (auto skin = TournamentSkinManager::CurrentSkin()) skin->ShowPointIcon(TournamentCurrencyIcons);
    ShowLeaderboard();
    Refresh();
    Update();
}

void PopupGoalTournament::ShowLeaderboard() {
    CurrentPlacementContainer->object().SetActive(true);
    RefreshLeaderboard();
}

void PopupGoalTournament::AskForNameOnce(TournamentEventState& tournament) {
    // False also hides a prompt left from an earlier showing. The seen mark belongs to the
    // tournament, so a player still without a name of his own is asked again in the next one.
    bool asks = !tournament.HasSeenNamePopup && !gameState()->HasSetPlayerName;
    NamePromptRoot->SetActive(asks);
    if (!asks) return;
    // Set when the prompt appears, not when it is answered: closing the popup without a choice
    // counts as having been asked.
    tournament.HasSeenNamePopup = true;
    // The name stands inside a colour tag, so its own tags are stripped; a tag within the name
    // could otherwise end the green early.
    NamePromptDescription->SetText(Replaced(
        Language::Lookup("choose-name-description",
                         "Your player name is <color=green>{0}</color>. Would you like to change it?"),
        "{0}", ShortenedWithoutTags(gameState()->PlayerName)));
}

// The last ranks are asked for until they come, also when the end comes while the player is looking.
void PopupGoalTournament::Update() {
    if (!IsVisible()) return;
    auto tournament = TournamentState();
    if (!tournament) return Hide();
    TournamentTimerLabel->SetText(
        tournament->HasTournamentEnded()
            ? Language::Lookup("ended", "Ended!")
            : OrvantisTimespanExtensions::ToDigitalString(double(tournament->TimeRemaining())));
    // The time for the next request starts at 0, so the first one after the end goes out at once.
    // If that is at 100 seconds of real time, the next follows no sooner than 100 + RetrySeconds.
    if (tournament->IsFinalRankAwaited() && world().Frame().RealNow >= nextFinalRankRequest)
        RefreshLeaderboard();
}

void PopupGoalTournament::RefreshLeaderboard() {
    auto tournament = TournamentState();
    if (!tournament) return Hide();
    // One request at a time. The retry time is not moved here, so if an ordinary request is still
    // under way when the tournament ends, Update keeps coming back and asks for the final ranks as
    // soon as that one is done.
    if (leaderboard.IsPending()) return;
    LeaderboardLoadingToggle->Show("Loading");
    if (tournament->IsFinalRankAwaited()) {
        ActiveEndedToggle->Show("Loading");
        // Counted from the start of the request, not from its answer, so one that brings nothing
        // is tried again as well.
        nextFinalRankRequest = world().Frame().RealNow + LeaderboardRequest::RetrySeconds;
    }
    leaderboard.Run(Shared(tournament), [this] { Fill(); });
}

// Only the final ranks bring the collect button.
void PopupGoalTournament::Fill() {
    auto tournament = TournamentState();
    // Without a board the loading toggle stays. A tournament that is gone is left to Update, which
    // closes the popup.
    if (!tournament || !tournament->Leaderboard) return;
    LeaderboardLoadingToggle->Show("Loaded");
    // A running tournament gives "Active", and so does an ended one whose final ranks are still
    // awaited, until the next try sets "Loading". Only ended with the ranks in gives "Ended".
    bool isFinal = tournament->HasTournamentEnded() && !tournament->IsFinalRankAwaited();
    ActiveEndedToggle->Show(isFinal ? "Ended" : "Active");
    TournamentLeaderboardRowUI::Fill(Top3, tournament->Leaderboard->TopRows);
    TournamentLeaderboardRowUI::Fill(Surrounding, tournament->Leaderboard->SurroundingRows);
    Refresh();
}

// Needs no answer from a request, so OnShow can call it while the ranks are still loading.
void PopupGoalTournament::Refresh() {
    auto tournament = TournamentState();
    if (!tournament) return;
    CollectButton->SetActive(tournament->HasUncollectedRewards());
    // After the end the toggle is left alone: RefreshLeaderboard or Fill has set it, and writing
    // here would undo their "Loading" or "Ended".
    if (!tournament->HasTournamentEnded()) ActiveEndedToggle->Show("Active");
    if (auto setting = tournament->TournamentSetting())
        TournamentTitle->SetText(LeaderboardTexts::LocalizeTitle(setting->Name));
    // The skin can be missing; the placement is then shown with an empty point name.
    auto skin = TournamentSkinManager::CurrentSkin();
    CurrentPlacementContainer->Show(*tournament, skin ? skin->PointName() : "");
}

void PopupGoalTournament::ShowRulesPopup() {
    if (auto tournament = TournamentState()) PopupTournamentRules::Instance()->ShowRules(*tournament);
}

void PopupGoalTournament::ShowRewardsClicked() {
    PopupTournamentRewards::Instance()->ShowTournamentRewards(false);
}

void PopupGoalTournament::ClaimRewards() {
    TournamentEventManager::CollectRewardsForTournament(Shared(TournamentState()));
    Hide();
}

void PopupGoalTournament::NameChooseYes() {
    NamePromptRoot->SetActive(false);
    // Choosing a name can outlast this popup, so the callback holds a Ref and tests it before use.
    // The board is asked for again because its rows carry the players' names.
    PopupChooseName::Instance()->ShowNamePopup([self = Ref(this)](const std::string&) {
        if (self && self->IsVisible()) self->RefreshLeaderboard();
    });
}
