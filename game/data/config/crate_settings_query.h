#pragma once

#include <string>
#include <string_view>

#include "game/core/game_access.h"
#include "game/data/config/crate_skin_type.h"
#include "game/data/config/rows.h"

struct CrateScheduleSetting;
struct StoreChestSetting;

// Which free crate the player gets next, and what crates are called.
class CrateSettingsQuery : public GameAccess {
public:
    static Rows<CrateScheduleSetting> OneTimeChestSchedule();
    static Rows<CrateScheduleSetting> RegularChestSchedule();
    // Those of the event that the player takes part in.
    static Rows<CrateScheduleSetting> EventOneTimeChestSchedule();
    static Rows<CrateScheduleSetting> EventChestSchedule();
    static int EventScheduleCount() { return static_cast<int>(EventChestSchedule().size()); }

    // The row so many crates after the one that the player waits for; null without a schedule.
    static Ptr<const CrateScheduleSetting> GetNextFreeCrateScheduleX(int x);
    static Ptr<const CrateScheduleSetting> GetNextFreeEventCrateScheduleX(int x);
    static Ptr<const CrateScheduleSetting> CurrentFreeCrateSchedule();
    static Ptr<const CrateScheduleSetting> NextFreeCrateSchedule();

    // The crate that is opened next, and its look.
    static std::string CurrentFreeLootBoxId();
    static std::string NextFreeLootBoxId() { return CurrentFreeLootBoxId(); }
    static CrateSkinType CurrentFreeCrateType();
    static CrateSkinType NextFreeCrateType() { return CurrentFreeCrateType(); }

    static std::string LootBoxIdByType(CrateSkinType crateType);
    // What the store of the main game sells in this look; null when it has none.
    static Ptr<const StoreChestSetting> ChestOfLook(CrateSkinType crateType);
    static CrateSkinType ParseCrateSkin(std::string_view val);
    // Without a location, the current one's.
    static std::string GetName(CrateSkinType skinType, std::string_view locationId = "");
};
