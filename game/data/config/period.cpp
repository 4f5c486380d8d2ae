/*
 * Compares the game clock with a period; at End itself IsNow still holds and TimeRemaining is 0.
 */
#include "game/data/config/period.h"

#include "game/core/time_manager.h"

bool Period::IsNow() const { return Start <= TimeManager::Time() && TimeManager::Time() <= End; }
int64_t Period::TimeRemaining() const { return IsNow() ? End - TimeManager::Time() : 0; }
