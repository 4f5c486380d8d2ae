/*
 * Ranks the player by event cash on two tabs, each with its own list, loading toggle and
 * LeaderboardRefresh. Opening counts a view, sets the texts and goes to the leaderboard tab;
 * choosing a tab shows its loading content and then starts its request. The answer carries no
 * board: the callback looks up the tournament state again and fills the list from there. That
 * state can be gone between any two steps, so it is asked for anew each time and never kept in the
 * popup.
 */
#include "game/goals/popup_event_tournament.h"

#include "engine/data/text.h"
#include "game/account/popup_social.h"
#include "game/core/asset_manager.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/leaderboard_list.h"
#include "game/goals/leaderboard_texts.h"
#include "game/goals/popup_tournament_rewards.h"
#include "game/goals/popup_tournament_rules.h"
#include "game/goals/tournament_rewards_group.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

constexpr int places = 200;

const Sprite* CashSprite() { return GameAccess::assetManager()->FindSprite("Event-Cash-Icon"); }

// With time left, the spaces are taken out, so that a text like "5 min" becomes "5min". The time
// goes in after the lookup, so a translation can put {time} wherever its grammar wants it.
std::string NextUpdateText() {
    auto seconds = double(EventLeaderboardManager::Instance()->TimeUntilNextScoreSubmit());
    // Zero or less gives "--", so a submit that is due does not show as a zero or negative time.
    std::string time =
        seconds > 0 ? Replaced(OrvantisTimespanExtensions::ToReadableString(seconds, 1), " ", "") : "--";
    return Replaced(Language::Lookup("updates-in", "Updates in: {time}"), "{time}", time);
}

}  // namespace

void PopupEventTournament::Layout(Describe<PopupEventTournament> d) {
    using P = PopupEventTournament;
    d.Field("Everybody", &P::Everybody)
        .Field("Friends", &P::Friends)
        .Field("CurrentPlacementContainer", &P::CurrentPlacementContainer)
        .Field("TournamentTitle", &P::TournamentTitle)
        .Field("Description", &P::Description)
        .Field("TimeRemainingLabel", &P::TimeRemainingLabel)
        .Field("NextScoreSubmitLabel", &P::NextScoreSubmitLabel)
        .Field("TabToggle", &P::TabToggle)
        .Field("LeaderboardLoadingToggle", &P::LeaderboardLoadingToggle)
        .Field("FriendLoadingToggle", &P::FriendLoadingToggle)
        .Field("LeaderboardTabMark", &P::LeaderboardTabMark)
        .Field("FriendsTabMark", &P::FriendsTabMark)
        .Action("ShowLeaderboard", &P::ShowLeaderboard)
        .Action("ShowFriends", &P::ShowFriends)
        .Action("ShowRulesPopup", &P::ShowRulesPopup)
        .Action("ShowRewardsClicked", &P::ShowRewardsClicked)
        .Action("InviteFriendsClicked", &P::InviteFriendsClicked)
        .Action("AddFriendsClicked", &P::AddFriendsClicked);
}

// Null when no tournament is there. Each caller in this popup checks for that before it uses the
// state.
Ptr<TournamentEventState> PopupEventTournament::TournamentState() {
    return EventLeaderboardManager::ActiveEventLeaderboardState();
}

void PopupEventTournament::OnShow() {
    if (!TournamentState()) return Hide();
    // The location's event is looked up apart from the tournament, so it can be missing here
    // although the check above has passed. The view is then not counted.
    if (auto here = EventManager::CurrentLocationEventState()) ++here->EventTournamentViewCount;
    TournamentTitle->SetText(Replaced(Language::Lookup("event-leaderboard", "{0} Leaderboard"), "{0}",
                                      Translated(EventManager::ActivePlayerEvent()->eventSetting()->Name)));
    Description->SetText(LeaderboardTexts::EventDescription());
    ShowLeaderboard();
    // Shows the placement from the saved state at once, without waiting for the request that
    // ShowLeaderboard has just started.
    RefreshRewards();
    Update();
}

// When the location has no event any more, the popup stays open, says that the event is over and
// clears the line about the next update.
void PopupEventTournament::Update() {
    if (!IsVisible()) return;
    auto here = EventManager::CurrentLocationEventState();
    TimeRemainingLabel->SetText(
        here ? OrvantisTimespanExtensions::ToReadableString(double(here->TimeRemaining()), 3)
             : Language::Lookup("event-over", "Event Over!"));
    NextScoreSubmitLabel->SetText(here ? NextUpdateText() : "");
}

// OnScoreAccepted reads the open tab back from TabToggle by this same name, so a renamed tab must
// be changed there, in the two marks and in the Show methods together.
void PopupEventTournament::OpenTab(std::string_view name) {
    TabToggle->Show(name);
    LeaderboardTabMark->SetActive(name == "Leaderboard");
    FriendsTabMark->SetActive(name == "Friends");
}

void PopupEventTournament::ShowLeaderboard() {
    OpenTab("Leaderboard");
    // Comes before the request: set afterwards, it would cover an answer that had already been
    // filled in.
    LeaderboardLoadingToggle->Show("Loading");
    RefreshLeaderboard();
}

void PopupEventTournament::ShowFriends() {
    OpenTab("Friends");
    FriendLoadingToggle->Show("Loading");
    RefreshFriendLeaderboard();
}

void PopupEventTournament::RefreshLeaderboard() {
    // The tournament can go while the popup is open, and a tap on a tab then closes it.
    if (!TournamentState()) return Hide();
    leaderboard.Run(Shared(TournamentState()), [this] { FillLeaderboard(); });
}

void PopupEventTournament::RefreshFriendLeaderboard() {
    if (!TournamentState()) return Hide();
    friendboard.Run(Shared(TournamentState()), [this] { FillFriendLeaderboard(); });
}

// An answer can come when the popup is closed and the event claimed.
void PopupEventTournament::FillLeaderboard() {
    auto state = TournamentState();
    // Runs for late answers too, so it closes the popup only if it is still on screen.
    if (!state && IsVisible()) Hide();
    // With a state but no board, the list and the loading toggle stay as they are.
    if (!state || !state->Leaderboard) return;
    LeaderboardLoadingToggle->Show("Loaded");
    Everybody->Fill(*state->Leaderboard, places, CashSprite());
    // A new board can bring a new rank, so the placement is drawn again with it.
    RefreshRewards();
}

void PopupEventTournament::FillFriendLeaderboard() {
    auto state = TournamentState();
    if (!state && IsVisible()) Hide();
    // The player counts as one of the board's players, so one entry means no friends and two are
    // the least that is shown. For the same reason the list below gets MaxFriends + 1. A missing
    // board also ends at "No Friends", where the other tab would go on loading.
    bool hasFriends = state && state->Friendboard && state->Friendboard->AllPlayers.size() > 1;
    FriendLoadingToggle->Show(hasFriends ? "Loaded" : "No Friends");
    if (hasFriends) Friends->Fill(*state->Friendboard, defaultSettings()->MaxFriends + 1, CashSprite());
}

// Without a tournament the placement keeps what it showed last.
void PopupEventTournament::RefreshRewards() {
    if (auto state = TournamentState())
        CurrentPlacementContainer->Show(*state, std::string(LeaderboardTexts::EventCashTag) + " ");
}

// The main board is filled from the saved state with no new request. The friends' board is asked
// for again only while its tab is open, and through the refresh, not ShowFriends, so the rows stay
// in view without a loading sign. If the tab is closed, ShowFriends asks when it is next chosen.
void PopupEventTournament::OnScoreAccepted() {
    FillLeaderboard();
    if (TabToggle->ActiveContentName() == "Friends") RefreshFriendLeaderboard();
}

void PopupEventTournament::ShowRulesPopup() {
    if (auto state = TournamentState()) PopupTournamentRules::Instance()->ShowRules(*state);
}

void PopupEventTournament::ShowRewardsClicked() {
    // True asks for the event's rewards; PopupGoalTournament passes false to the same popup.
    PopupTournamentRewards::Instance()->ShowTournamentRewards(true);
}

// The social popup is opened first and the invitation from there, and AddFriendsClicked keeps the
// same order. Whoever comes back starts on the leaderboard tab, as OnShow does not remember the
// last one.
void PopupEventTournament::InviteFriendsClicked() {
    Hide();
    PopupSocial::Instance()->ShowSocialPopup();
    PopupSocial::Instance()->ShowInviteFriendPopup();
}

void PopupEventTournament::AddFriendsClicked() {
    Hide();
    PopupSocial::Instance()->ShowSocialPopup();
    PopupSocial::Instance()->AddFriendClicked();
}
