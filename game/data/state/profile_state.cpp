#include "game/data/state/profile_state.h"

#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/event_trophy_type.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"

ProfileState ProfileState::FromGameState() {
    GameState& game = *gameState();
    ProfileState profile;
    profile.TrophySummary = {GameStateQuery::GetTrophyCountByType(EventTrophyType::Trophy1),
                             GameStateQuery::GetTrophyCountByType(EventTrophyType::Trophy2),
                             GameStateQuery::GetTrophyCountByType(EventTrophyType::Trophy3),
                             GameStateQuery::GetTrophyCountByType(EventTrophyType::Trophy4)};
    profile.Name = game.PlayerName;
    profile.AvatarSelection = GetAvatarSelectionFromGameState();
    profile.PlayerId = game.PlayerID();
    profile.HighestLocation = GameStateQuery::HighestUnlockedLocation();
    profile.TotalSkillPoints = game.TotalSkillPointsSpent + game.SkillPoints;
    return profile;
}

const std::string& ProfileState::GetAvatarSelectionFromGameState() {
    auto& selection = gameState()->AvatarSelection;
    if (selection.empty()) {
        selection = OrvantisListExtensions::Random(
            std::vector<std::string>{"Male Manager 1", "Female Manager 1", "Male Manager 2",
                                     "Female Manager 2", "Male Manager 3", "Female Manager 3"});
    }
    return selection;
}
