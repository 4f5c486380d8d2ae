#include "game/app/test_group_manager.h"

#include "game/data/state/game_state.h"

bool TestGroupManager::IsInGroup(std::string_view id) {
    auto game = gameState();
    if (!game) return false;
    auto record = std::ranges::find(game->TestGroupDatas, id, &TestGroupData::TestId);
    return record != game->TestGroupDatas.end() && record->IsAssigned;
}
