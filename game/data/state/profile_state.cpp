/*
 * Gathers the player's own profile from the game state and the trophy counts.
 */
#include "game/data/state/profile_state.h"

#include "game/data/config/event_trophy_type.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/people/avatars.h"

ProfileState ProfileState::FromGameState() {
    GameState& game = *gameState();
    ProfileState profile;
    // The counts fill the summary by position, so Trophy1 lands in BronzeCount and Trophy4 in
    // DiamondCount.
    profile.TrophySummary = {GameStateQuery::GetTrophyCountByType(EventTrophyType::Trophy1),
                             GameStateQuery::GetTrophyCountByType(EventTrophyType::Trophy2),
                             GameStateQuery::GetTrophyCountByType(EventTrophyType::Trophy3),
                             GameStateQuery::GetTrophyCountByType(EventTrophyType::Trophy4)};
    profile.Name = game.PlayerName;
    profile.AvatarSelection = GetAvatarSelectionFromGameState();
    profile.PlayerId = game.PlayerID();
    profile.HighestLocation = GameStateQuery::HighestUnlockedLocation();
    // Spending points doesn't lower the total: 30 spent and 12 left make 42.
    profile.TotalSkillPoints = game.TotalSkillPointsSpent + game.SkillPoints;
    return profile;
}

const std::string& ProfileState::GetAvatarSelectionFromGameState() {
    // A reference, so the pick below is written into the game state and later calls return the
    // same avatar.
    auto& selection = gameState()->AvatarSelection;
    if (selection.empty()) selection = Avatars::AnySelection();
    return selection;
}
