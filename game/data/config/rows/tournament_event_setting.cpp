/*
 * Places a tournament in time and finds the rewards that apply to the player. The time questions
 * compare the row's timestamps with now; the rewards depend on the player's tier in this
 * tournament.
 */
#include "game/data/config/rows/tournament_event_setting.h"

#include "game/core/asset_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/period.h"
#include "game/goals/tournament_event_manager.h"

bool TournamentEventSetting::IsLive() const { return Period{StartTimestamp, EndTimestamp}.IsNow(); }
// The end itself counts as ended. The start is not looked at, so false does not mean that it is
// running.
bool TournamentEventSetting::HasEnded() const { return TimeManager::Time() >= EndTimestamp; }

int64_t TournamentEventSetting::TimeRemaining() const {
    return Period{StartTimestamp, EndTimestamp}.TimeRemaining();
}

bool TournamentEventSetting::IsWithinJoinWindow() const {
    // Strictly more than the window must be left: with a window of 3600, 3601 remaining passes and
    // 3600 does not.
    return TimeRemaining() > defaultSettings()->TournamentJoinWindow;
}

Rows<TournamentEventRewardSetting> TournamentEventSetting::Rewards() const {
    // The group comes from the row but the tier from the player, so two players can get different
    // rewards for one tournament.
    return gameSettingsManager()->FindTournamentRewardsByTier(RewardGroup,
                                                              TournamentEventManager::GetPlayerTier(Key));
}

Ptr<const Sprite> TournamentEventSetting::DefaultIcon() const {
    return assetManager()->FindSprite("Trophy-Sillouette");
}
