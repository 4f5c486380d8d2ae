/*
 * Plays the whole booted game against a local backend to check event leaderboards and goal
 * tournaments: sending scores, trying again, final ranks, rewards and popups. TestLeaderboards
 * puts the player into a contest, Behave decides how the backend answers from then on, and Play
 * lets the time pass in which requests, retries and cooldowns run. Most tests break the backend,
 * check that the old ranks hold, then mend it with an empty Behave and check what arrives.
 */
#include "engine/text/name_text.h"
#include "engine/text/text_renderer.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_end.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/leaderboard_list.h"
#include "game/goals/popup_event_tournament.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/popup_tournament_join.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_score_manager.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/ui_label.h"
#include "services/local/local_backend.h"
#include "tests/support/game_test.h"
#include "tests/support/test_leaderboards.h"
#include "tests/support/test_shop.h"

namespace {

// Paths in the object tree. Those that end in a slash are beginnings to which a test adds the
// rest.
const std::string rankPanel = "HUD/Event/Rank/Panel/Disc";
const std::string eventPopup = "Popups/Event Leaderboard Popup/Content/Frame/";
const std::string cupPanel = "HUD/Main Game/Tournament/Panel/Disc";
const std::string cupPopup = "Popups/Tournament Popup/Content/Frame/";

class LeaderboardsTest : public GameTest, protected GameAccess {
protected:
    LeaderboardsTest() { Boot(); }

    int Reported(std::string_view name) {
        return int(std::ranges::count_if(outside.recorder.Entries(), [&](const Recorder::Entry& entry) {
            // One event may be recorded for several services, so only one service is counted.
            return entry.name == name && entry.service == "product-analytics";
        }));
    }
    // The default answer is sound JSON, but its leaderboard holds a number where a row belongs, so
    // it fails on its content and not as text. It stays in force until the next Behave.
    void TalkNonsense(std::string body = R"({"data":{"leaderboard":[1]}})") {
        outside.localBackend->Behave({.body = std::move(body)});
    }
    // To the first shop whose players may join a festival.
    static void GoHome() {
        TestShop::TravelTo(std::to_string(gameSettingsManager()->Defaults().EventRequiredLocation));
    }
    static void ComeBackAfter(double seconds) {
        BeAway(seconds);
        // The second lets the return take effect. Popups that it brings up are then closed, so
        // they can't cover what the test wants to tap.
        Play(1);
        popupController()->HideAll();
    }

    // As if the tournament's first goal, which gives five points, had moved on so far.
    static void FinishGoal(double units) {
        // Works on a copy and moves its start back instead of raising a counter, so the goal in
        // the slot stays as it is and can be used again.
        GoalState goal = *TournamentEventManager::ActiveTournamentState()->GoalSlots.at(0)->GoalState;
        goal.ValueAtStart -= units;
        TournamentScoreManager::Instance()->SubmitScoreForGoal(goal);
    }
    static TournamentLeaderboardRowUI& OwnRow(const Component& list) {
        for (auto* row : list.AllBelow<TournamentLeaderboardRowUI>())
            if (row->IsCurrentPlayer()) return *row;
        // Ends the test with a clear message where a null row would crash it.
        throw std::runtime_error("the player isn't on the leaderboard");
    }
};

}  // namespace

TEST_F(LeaderboardsTest, TheCashEarnedAtAnEventIsSentAgainAndAgainWhateverTheBackendSaidLast) {
    TestLeaderboards::JoinEvent(10, 0);
    float pause = gameSettingsManager()->Defaults().EventTournamentScoreCooldown;
    Play(1);
    EXPECT_TRUE(IsActive(rankPanel));
    EXPECT_FALSE(IsActive(rankPanel + "/Caption")) << "no rank without a score";

    Restart();
    // Fetched only after the restart, so that it is the state the game now works with.
    auto board = EventLeaderboardManager::ActiveEventLeaderboardState();
    Play(1);
    // Scores are sent as whole numbers: 67.8 arrives as 68.
    gameState()->CurrentLocationState()->LifeTimeEarning = 67.8;
    TalkNonsense();
    Play(pause);
    // After an answer that makes no sense comes one that never arrives. Neither may stop the
    // sending, so a single good answer later is enough.
    outside.localBackend->Behave({.delay = INFINITY});
    Play(pause * 1.5f);
    EXPECT_EQ(board->Points, 0);
    outside.localBackend->Behave({});
    Play(pause);
    EXPECT_EQ(board->Points, 68);
    EXPECT_EQ(TextAt(rankPanel + "/Caption"), "#" + std::to_string(board->PlayerRank()));
    EXPECT_EQ(Reported("liveops_tournament_join"), 1);

    gameState()->CurrentLocationState()->LifeTimeEarning = 900;
    TestShop::TravelTo("0");
    Play(pause + 10);
    EXPECT_EQ(board->Points, 68) << "nothing is sent from home";
    EventLeaderboardManager::Instance()->SubmitScore();
    Play(1);
    EXPECT_EQ(board->Points, 900) << "unless it is asked for";
}

TEST_F(LeaderboardsTest, AnEventsLastScoreWaitsForOneThatIsStillUnderWay) {
    GoHome();
    auto& board = TestLeaderboards::JoinEvent(10, 0);
    // Ten seconds before the end, less the one that ComeBackAfter plays.
    ComeBackAfter(double(EventManager::ActivePlayerEvent()->TimeRemaining() - 10));
    outside.localBackend->Behave({.delay = 20});
    EventLeaderboardManager::Instance()->SubmitScore();
    // Set after the request has left, so that one still carries the old score. Its answer takes 20
    // seconds and comes after the end, and only then can the last score follow. 45 seconds leave
    // room for both.
    gameState()->CurrentLocationState()->LifeTimeEarning = 1e15;
    Play(45);
    EXPECT_EQ(board.PlayerRank(), 1);
}

TEST_F(LeaderboardsTest, AnEventsRewardsWaitForItsFinalRank) {
    GoHome();
    auto& board = TestLeaderboards::JoinEvent(10, 20000);
    ComeBackAfter(double(EventManager::ActivePlayerEvent()->TimeRemaining() - 5));
    // Enough for the first place, but the backend's answer can't be read, so the final rank stays
    // unknown when the event ends.
    gameState()->CurrentLocationState()->LifeTimeEarning = 1e15;
    TalkNonsense();
    auto popup = PopupEventEnd::Instance();
    WaitUntil([&] { return popup->IsVisible(); });
    Play(1);
    ASSERT_GT(board.PlayerRank(), 1);
    popup->ClaimRewards();
    EXPECT_EQ(TextAt("Notices/Messages"), "Error updating leaderboard, try again later");
    // The refused claim must leave the event in place, or its rewards would be lost.
    ASSERT_TRUE(EventManager::ActivePlayerEvent());

    outside.localBackend->Behave({});
    // Long enough for the game to try again by itself. Nothing here sends the score by hand.
    Play(11);
    EXPECT_EQ(board.PlayerRank(), 1);
    popup->ClaimRewards();
    EXPECT_FALSE(EventManager::ActivePlayerEvent());
}

TEST_F(LeaderboardsTest, WhoTakesNoScoreAfterTheEndIsAskedForTheRanks) {
    GoHome();
    auto& board = TestLeaderboards::JoinEvent(10, 20000);
    int rank = board.PlayerRank();
    GoHome();
    // Five seconds past the end, so the whole end of the event falls into the absence.
    ComeBackAfter(double(EventManager::ActivePlayerEvent()->TimeRemaining() + 5));
    gameState()->FindLocationState(board.Key)->LifeTimeEarning =
        INFINITY;  // which the backend takes for no score
    WaitUntil([] { return !EventLeaderboardManager::IsFinalRankAwaited(); }, 2);
    // The others went on scoring meanwhile, so the true final rank is worse than the one last
    // known.
    EXPECT_GT(board.PlayerRank(), rank);
}

TEST_F(LeaderboardsTest, WhereNobodyKnowsTheFinalRankTheLastOnePaysAndTheNextContestCanBeJoined) {
    GoHome();
    // Three ways of not knowing the rank: an answer that names an error, a refused request and
    // silence.
    const LocalBackend::Manner manners[] = {
        {.body = R"({"data":{"error":"eventId"}})"}, {.status = 404}, {.delay = INFINITY}};
    for (const LocalBackend::Manner& manner : manners) {
        auto& board = TestLeaderboards::JoinEvent(10, 20000);
        GoHome();
        int rank = board.PlayerRank();
        BeAway(double(EventManager::ActivePlayerEvent()->TimeRemaining() - 1));
        outside.localBackend->Behave(manner);
        Play(2);
        // Waiting has a limit. After it the last known rank counts as the final one.
        WaitUntil([] { return !EventLeaderboardManager::IsFinalRankAwaited(); }, 120);
        EXPECT_EQ(board.PlayerRank(), rank);
        EventManager::Instance()->CollectRewardsForEvent(Shared(EventManager::ActivePlayerEvent()));
        outside.localBackend->Behave({});

        auto& cup = TestLeaderboards::JoinTournament("shop-cup", 10);
        TestLeaderboards::Score(600);
        rank = cup.PlayerRank();
        // Three days are past the end of the tournament.
        ComeBackAfter(3 * 86400);
        outside.localBackend->Behave(manner);
        auto popup = PopupGoalTournament::Instance();
        popup->Show();
        WaitUntil([&] { return popup->CollectButton->ActiveInTree(); }, 120);
        EXPECT_EQ(cup.PlayerRank(), rank);
        popup->ClaimRewards();
        // Mends the backend before the next round, which has to join an event again.
        outside.localBackend->Behave({});
    }
}

TEST_F(LeaderboardsTest, AnEventsListOpensAtThePlayerWhoSinksWhileHeIsAway) {
    auto& board = TestLeaderboards::JoinEvent(30, 20000);
    // The count below equals the length of the name, tags included, so a name made of markup is
    // shown letter by letter and not obeyed.
    gameState()->PlayerName = "<b>Al</b> <sprite=x>";
    Tap(rankPanel);
    Play(1);
    auto list = PopupEventTournament::Instance()->Everybody;
    EXPECT_EQ(list->AllBelow<TournamentLeaderboardRowUI>().size(), 200u);
    Object& row = OwnRow(*list).object();
    // The middle of the player's own row must lie inside the visible list, which proves that it
    // was scrolled to him.
    EXPECT_TRUE(At(eventPopup + "Body/Pages/Leaderboard/Loaded/List")
                    .rect()
                    .Contains(row.rect().WorldBox().Centre()));
    EXPECT_EQ(row.Child("Name")->Get<TextRenderer>()->CharacterCount(), int(gameState()->PlayerName.size()));
    Tap(eventPopup + "Friends Tab");
    WaitUntil([] { return IsActive(eventPopup + "Body/Pages/Friends/No Friends"); });
    Tap(eventPopup + "Body/Rules");
    EXPECT_EQ(TextAt("Popups/Tournament Rules Popup/Content/Frame/Body/Score/Text"), "20.0 K");
    Tap("Popups/Tournament Rules Popup/Content/Frame/Close");

    int rank = board.PlayerRank();
    ComeBackAfter(3600);
    Tap(rankPanel);
    Play(1);
    EXPECT_GT(OwnRow(*list).Row->Rank, rank);
    // Still 200 rows: opening the list again must not add the new ones to the old.
    EXPECT_EQ(list->AllBelow<TournamentLeaderboardRowUI>().size(), 200u);
}

TEST_F(LeaderboardsTest, NobodyIsEnteredWithOneShopNorShortlyBeforeTheEnd) {
    TestLeaderboards::GoToTournament();
    Play(11);
    EXPECT_FALSE(TournamentEventManager::IsPlayerInActiveTournament());
    TestLeaderboards::GoToTournament("crate-cup", 71.5);
    // The second shop removes the first obstacle, so only the late hour can keep the player out
    // here.
    gameState()->FindOrCreateLocationState("1");
    Play(11);
    EXPECT_TRUE(TournamentEventManager::AllTournamentsWithState().empty());
}

TEST_F(LeaderboardsTest, TheJoinPopupWaitsForTheTutorialAlsoOverARestartAndComesOnceForAKind) {
    auto isShown = [] {
        Play(1);
        return PopupTournamentJoin::Instance()->IsVisible();
    };
    TestLeaderboards::GoToTournament("crate-cup", 71.5);
    // Buying a station gives the other kind of tournament something to work with before the
    // shop-cup is joined.
    LocationScene::Instance()->FindStationById(1)->BuyStationClicked();
    Announcements::AreWanted = true;
    TestLeaderboards::JoinTournament("shop-cup");
    gameState()->HasCompletedTutorial = false;
    popupController()->HideAll();
    EXPECT_FALSE(isShown());
    gameState()->HasCompletedTutorial = true;
    Restart();
    // Other popups may come first. Each is closed, and the comma expression then gives false so
    // that the waiting goes on.
    WaitUntil([&] { return isShown() || (popupController()->HideAll(), false); });

    TestLeaderboards::JoinTournament("shop-cup");
    // The same kind of tournament is joined again, and over two starts with four looks each its
    // popup must stay away.
    for (int starts = 0; starts < 2; ++starts, Restart())
        for (int others = 0; others < 4; ++others, popupController()->HideAll()) EXPECT_FALSE(isShown());
}

TEST_F(LeaderboardsTest, WhoTapsTheIconBeforeTheAnnouncementGetsThatFirstAndOnlyOnce) {
    TestLeaderboards::JoinTournament("shop-cup");
    Play(1);
    Tap(cupPanel);
    EXPECT_TRUE(PopupTournamentJoin::Instance()->IsVisible());
    popupController()->HideAll();
    Announcements::AreWanted = true;
    // The tap has already shown the announcement, so this must find nothing left to show.
    PopupTournamentJoin::Instance()->CheckToShow();
    Play(2);
    EXPECT_FALSE(PopupTournamentJoin::Instance()->IsVisible());
    Announcements::AreWanted = false;
    popupController()->HideAll();
    Tap(cupPanel);
    EXPECT_TRUE(PopupGoalTournament::Instance()->IsVisible());
}

TEST_F(LeaderboardsTest, AScoreIsTriedSixTimesAndLaterOnesArrive) {
    auto& tournament = TestLeaderboards::JoinTournament();
    FinishGoal(2.5);
    FinishGoal(3.5);
    Play(1);
    // 2.5 and 3.5 units are rounded to the nearest even number, 2 and 4, which at five points each
    // makes 10 and 20.
    EXPECT_EQ(tournament.Points, 10 + 20);
    EXPECT_EQ(tournament.TotalGoalsCleared, 2);

    TalkNonsense(R"({"data":{"banned":1}})");
    FinishGoal(1);
    // Time enough for all six tries with their pauses.
    Play(220);
    EXPECT_EQ(Reported("tournament_goal_score_error"), 6);
    EXPECT_TRUE(gameState()->IsTournamentBanned);

    outside.localBackend->Behave({});
    FinishGoal(1);
    Play(1);
    EXPECT_EQ(gameState()->TotalTournamentPointsEarned, 35);
    // 30 from the first two goals, 5 from the one the backend heard but answered wrongly, and 5
    // from the last. The player's own total is 35, as it leaves out the one that was never
    // confirmed.
    EXPECT_EQ(tournament.Points, 40) << "what the backend heard six times counts once";
}

TEST_F(LeaderboardsTest, ASilentBackendLeavesTheOldRanksAndGetsAScoreSixTimes) {
    auto& tournament = TestLeaderboards::JoinTournament("shop-cup", 10);
    TestLeaderboards::Score(600);
    outside.localBackend->Behave({.delay = INFINITY});
    FinishGoal(1);
    Play(31);
    auto popup = PopupGoalTournament::Instance();
    popup->Show();
    // The notice can come only when a request has been given up, hence the long wait.
    WaitUntil([] { return bool(world().Find<OverlayMessage>()); }, 31);
    EXPECT_EQ(TextAt("Notices/Messages"), "Error updating leaderboard, try again later");
    EXPECT_EQ(OwnRow(*popup).Row->Score, 600);
    Play(360);
    EXPECT_EQ(Reported("tournament_goal_score_error"), 6);

    outside.localBackend->Behave({});  // and hears all that it has let wait
    Play(1);
    FinishGoal(2);
    Play(1);
    // The silent backend heard the first score after all and counts its 5 once, and the second
    // goal adds 2 * 5. Only the second was confirmed, so one goal is counted as cleared.
    EXPECT_EQ(OwnRow(*popup).Row->Score, 600 + 5 + 10);
    EXPECT_EQ(tournament.TotalGoalsCleared, 1);
}

TEST_F(LeaderboardsTest, AScoreThatWaitsNeverLandsInTheNextTournament) {
    TestLeaderboards::JoinTournament();
    TalkNonsense();
    FinishGoal(1);
    Play(1);
    ASSERT_EQ(Reported("tournament_goal_score_error"), 1);
    outside.localBackend->Behave({});
    auto& next = TestLeaderboards::JoinTournament("crate-cup");
    // Long enough for the waiting score to have been tried again if joining another tournament
    // hadn't dropped it.
    Play(40);
    EXPECT_EQ(next.TotalGoalsCleared, 0);
}

TEST_F(LeaderboardsTest, WithoutAnAnswerTheOldRanksShowButAreNotCollected) {
    auto& tournament = TestLeaderboards::JoinTournament("shop-cup", 10);
    TestLeaderboards::Score(600);
    int oldRank = tournament.PlayerRank();
    ComeBackAfter(3 * 86400);
    auto popup = PopupGoalTournament::Instance();
    TalkNonsense();
    popup->Show();
    Play(1);
    EXPECT_EQ(TextAt("Notices/Messages"), "Error updating leaderboard, try again later");
    EXPECT_EQ(OwnRow(*popup).Row->Rank, oldRank);
    // Old ranks may be looked at but not paid out: the button waits for an answer that holds the
    // final ones.
    EXPECT_FALSE(popup->CollectButton->ActiveInTree());

    outside.localBackend->Behave({});
    popup->Show();
    Play(1);
    EXPECT_GT(OwnRow(*popup).Row->Rank, oldRank);
    EXPECT_TRUE(popup->CollectButton->ActiveInTree());
}

TEST_F(LeaderboardsTest, APrizeOutlivesWhatTheConfigurationLosesForAWhile) {
    TestLeaderboards::JoinTournament("shop-cup", 10);
    TestLeaderboards::Score(99000);
    const std::string document = *outside.texts.Load("Config/LocalGameConfig");
    // Hides a table by renaming its key, stores that document as the configuration and starts
    // again after the given days. Each call begins with the full document, but the days add up.
    auto restartWithout = [&](const std::string& table, double days) {
        outside.preferences.SetText("ConfigData", Replaced(document, "\"" + table + "\":", "\"other\":"));
        GameConfigData::Reload();
        Restart(days * 86400);
        Play(1);
        return bool(TournamentEventManager::TournamentWithUncollectedRewards());
    };
    EXPECT_FALSE(restartWithout("tournaments", 4));
    EXPECT_FALSE(restartWithout("tournamentRewards", 1));
    // Nothing is hidden this time, and the prize is back after two starts without it: a missing
    // table only hides it.
    EXPECT_TRUE(restartWithout("nothing", 1));
    // By now 18 days have gone by since the first restart, and without its row the record is
    // finally dropped.
    EXPECT_FALSE(restartWithout("tournaments", 12));
    EXPECT_TRUE(TournamentEventManager::AllTournamentsWithState().empty());
    // Removes the altered configuration so that later tests don't load it.
    GameConfigData::RemoveFromCache();
}

TEST_F(LeaderboardsTest, AVeryLongNameIsCutBeforeItIsSet) {
    auto row = PopupEventTournament::Instance()->Everybody->ScrollablePreset;
    // The row gets an entry of its own, so no leaderboard has to be loaded.
    row->Row = std::make_shared<TournamentLeaderboardRow>();
    row->Row->Nickname = std::string(20000, 'W');
    row->Refresh();
    // The cut leaves the longest allowed name and one character more.
    EXPECT_EQ(row->NameLabel->Get<TextRenderer>()->CharacterCount(), longestName + 1);
}

TEST_F(LeaderboardsTest, AnEndThatComesWhileThePlayerLooksBringsTheCollectButton) {
    auto& tournament = TestLeaderboards::JoinTournament();
    TestLeaderboards::Score(99000);
    // One of the five seconds is gone on return and another is played below, so the popup opens
    // while the tournament still runs.
    ComeBackAfter(double(tournament.TimeRemaining() - 5));
    PopupGoalTournament::Instance()->Show();
    Play(1);
    EXPECT_EQ(TextAt(cupPopup + "Body/Placement/Own/Rank"), "Rank 1");
    EXPECT_FALSE(IsActive(cupPopup + "Body/Placement/Next/Active"));
    EXPECT_FALSE(IsActive(cupPopup + "Body/State/Ended/Collect"));
    Play(5);
    // The end passes with the popup open. The button must appear without the popup being shown
    // again.
    EXPECT_TRUE(IsActive(cupPopup + "Body/State/Ended/Collect"));
}
