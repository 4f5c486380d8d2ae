/*
 * Tells whether the current time falls within a test group's start and end.
 */
#include "game/data/config/test_group_setting.h"

#include "game/data/config/period.h"

bool TestGroupSetting::IsLive() const { return Period{StartTimestamp, EndTimestamp}.IsNow(); }
