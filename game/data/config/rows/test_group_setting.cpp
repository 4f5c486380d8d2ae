/*
 * Tells whether now falls within a test group's period.
 */
#include "game/data/config/rows/test_group_setting.h"

#include "game/data/config/period.h"

bool TestGroupSetting::IsLive() const { return Period{StartTimestamp, EndTimestamp}.IsNow(); }
