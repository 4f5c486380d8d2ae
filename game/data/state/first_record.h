#pragma once

#include "game/core/game_access.h"
#include "game/data/state/game_state.h"

// The first of the player's festivals or tournaments for which a test holds.
template <class Record>
Ptr<Record> FirstRecord(RecordMap<Record> GameState::*records, auto test) {
    if (auto game = GameAccess::gameState())
        for (auto& [key, record] : (*game).*records)
            if (test(*record)) return record;
    return nullptr;
}
