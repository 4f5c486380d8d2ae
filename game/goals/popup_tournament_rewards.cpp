/*
 * Lists the bands of ranks with their prizes, building one row from a prefab for each band
 * whenever the popup opens. The caller chooses between the event leaderboard's bands and those of
 * a tournament.
 */
#include "game/goals/popup_tournament_rewards.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_rewards_group.h"

namespace {

// Also of one that is over and waits to be collected: its leaderboard leads here too.
Rows<TournamentEventRewardSetting> TournamentBands() {
    // A tournament still to be collected goes before a live one, and a live one before an upcoming
    // one. With none of them the list is empty and the popup opens without rows.
    auto tournament = TournamentEventManager::UncollectedTournamentSetting();
    if (!tournament) tournament = TournamentEventManager::LiveOrUpcomingTournament();
    return tournament ? tournament->Rewards() : Rows<TournamentEventRewardSetting>();
}

}  // namespace

void PopupTournamentRewards::Layout(Describe<PopupTournamentRewards> d) {
    using P = PopupTournamentRewards;
    d.Field("RewardsRoot", &P::RewardsRoot).Field("RewardPrefab", &P::RewardPrefab);
}

void PopupTournamentRewards::ShowTournamentRewards(bool isEvent) {
    Show();
    // Clears the rows of the last opening, which would otherwise stay above the new ones.
    RewardsRoot->DestroyChildren();
    for (auto* band : isEvent ? gameSettingsManager()->GetLeaderboardRewardSettings() : TournamentBands()) {
        TournamentRewardsGroup& row = Copy(*RewardPrefab, *RewardsRoot);
        row.RewardSetting = band;
        row.object().SetActive(true);
        row.Refresh();
    }
}
