/*
 * Holds the current document behind a pointer; reading before one is set makes an empty document
 * current.
 */
#include "game/data/config/game_config_data.h"

#include "game/data/config/kept.h"

namespace {

const GameConfigData* current = nullptr;

}  // namespace

const GameConfigData& GameConfigData::CurrentData() {
    if (!current) MakeCurrent({});
    return *current;
}

void GameConfigData::MakeCurrent(GameConfigData data) { current = &Keep(std::move(data)); }
