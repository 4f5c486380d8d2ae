#include "game/goals/tournament_event_manager.h"

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/tournament_event_state.h"

namespace {

template <class Test>
Ptr<TournamentEventState> First(Test test) {
    if (auto game = GameAccess::gameState())
        for (auto& [key, tournament] : game->AllTournamentState)
            if (test(*tournament)) return tournament;
    return nullptr;
}

}  // namespace

Ptr<TournamentEventState> TournamentEventManager::ActiveTournamentState() {
    return First([](auto& t) {
        return t.HasJoinedTournament() && !t.HasCollectedRewards && !t.IsLeaderboardEvent() && t.IsLive();
    });
}

Ptr<TournamentEventState> TournamentEventManager::TournamentWithUncollectedRewards() {
    return First([](auto& t) { return !t.IsLeaderboardEvent() && t.HasUncollectedRewards(); });
}

Ptr<TournamentEventState> TournamentEventManager::UncollectedOrActiveTournamentState() {
    auto uncollected = TournamentWithUncollectedRewards();
    return uncollected ? uncollected : ActiveTournamentState();
}

Ptr<TournamentEventState> TournamentEventManager::UncollectedEventTournamentState() {
    return First([](auto& t) { return t.IsLeaderboardEvent() && t.HasUncollectedRewards(); });
}

std::string TournamentEventManager::GetPlayerTier(std::string_view tournamentId) {
    auto tournament = gameSettingsManager()->FindTournament(tournamentId);
    return GetPlayerEventTournamentTier(tournament ? tournament->RewardGroup : "");
}

std::string TournamentEventManager::GetPlayerEventTournamentTier(std::string_view rewardGroup) {
    int location = GameStateQuery::HighestUnlockedLocationNumber();
    for (auto& row : gameSettingsManager()->Settings().TournamentRewards)
        if (row.RewardGroup == rewardGroup && row.LocationMax >= location) return row.RewardTier;
    return "1";
}
