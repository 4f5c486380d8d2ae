/*
 * Brings the player into tournaments and onto event boards by moving the clock and waiting until
 * the managers have followed. JoinTournament builds on GoToTournament, and Score needs an active
 * tournament, such as JoinTournament leaves behind. Points and earnings are submitted, and the
 * boards are updated from there.
 */
#include "tests/support/test_leaderboards.h"

#include "engine/clock.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/tournament_event_manager.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/fast_game.h"
#include "tests/support/test_shop.h"

void TestLeaderboards::GoToTournament(std::string_view skinId, double hoursIn) {
    auto& calendar = gameSettingsManager()->Settings().Tournaments;
    // Takes the first entry of the calendar with this look that is still to come. There has to be
    // one, as the result is used at once.
    auto next = std::ranges::find_if(calendar, [&](const TournamentEventSetting& tournament) {
        return tournament.SkinId == skinId && double(tournament.StartTimestamp) > Clock::UnixSeconds();
    });
    // BeAway takes a span, so the present time is subtracted, and the extra second puts the date
    // past the start. With a start at 10000, 2 hours in and the clock at 5000, that is 10001 +
    // 7200 - 5000 = 12201 seconds.
    FastGame::BeAway(double(next->StartTimestamp + 1) + hoursIn * 3600 - Clock::UnixSeconds());
    FastGame::Play(1);
    popupController()->HideAll();
}

TournamentEventState& TestLeaderboards::JoinTournament(std::string_view skinId, double hoursIn) {
    gameState()->FindOrCreateLocationState("1");
    GoToTournament(skinId, hoursIn);
    FastGame::WaitUntil(TournamentEventManager::IsPlayerInActiveTournament);
    return *TournamentEventManager::ActiveTournamentState();
}

void TestLeaderboards::Score(int points) {
    auto tournament = TournamentEventManager::ActiveTournamentState();
    auto request = std::make_shared<ApiRequest>("players/tournament/score");
    request->AddField("eventId", tournament->Key);
    request->AddField("points", std::to_string(points));
    // Captures the local tournament by reference, so the answer has to be dealt with before
    // SendSync returns.
    request->Callback = [&](const ApiResponse& response) {
        tournament->UpdateLeaderboardFromServer(response, false);
    };
    request->SendSync();
}

TournamentEventState& TestLeaderboards::JoinEvent(double hoursIn, double cashEarned) {
    std::string event = TestShop::JoinFestival("teafest");
    FastGame::BeAway(hoursIn * 3600);
    TestShop::TravelTo(event);
    FastGame::WaitUntil([] { return bool(EventLeaderboardManager::ActiveEventLeaderboardState()); });
    auto board = EventLeaderboardManager::ActiveEventLeaderboardState();
    // Earnings are written before the score is submitted, since they are what it should report.
    // The wait then ends with the board's first update time above 0.
    gameState()->CurrentLocationState()->LifeTimeEarning = cashEarned;
    EventLeaderboardManager::Instance()->SubmitScore();
    FastGame::WaitUntil([&] { return board->LastLeaderboardUpdateTs() > 0; });
    return *board;
}
