#pragma once

#include <string>

#include "game/core/base_non_component.h"
#include "game/data/config/upgrade_type.h"

struct Sprite;

// An upgrade of a location, bought once with its cash.
struct UpgradesSetting : BaseNonComponent {
    std::string LevelId;
    std::string Key;
    ::UpgradeType UpgradeType = ::UpgradeType::workerMove;
    std::string TargetEffected;  // "good_" and a station id; empty for the whole location
    double Value = 0;
    std::string DecorationKey;  // the decoration that it brings

    double Cost() const;
    // The station that it improves; -1 for the whole location.
    int StationIdEffected() const;
    // Its place among the current location's upgrades of the same station or type, from 1.
    int OrdinalByStationId() const;
    int OrdinalByUpgradeType() const;
    // The second one brings the decoration's finer look, and so on.
    int OrdinalByDecoration() const;

    std::string Name() const;
    std::string Details() const;
    std::string DecorationName() const;
    std::string IconName() const;
    std::string SecondaryIconName() const;
    Ptr<const Sprite> IconSprite() const;
    Ptr<const Sprite> SecondaryIconSprite() const;

    static void Fields(auto& f) {
        using S = UpgradesSetting;
        f("l", &S::LevelId)("key", &S::Key)("cost", &S::cost)("uType", &S::UpgradeType);
        f("teffect", &S::TargetEffected)("value", &S::Value)("dk", &S::DecorationKey);
    }

private:
    double cost = 0;
};
