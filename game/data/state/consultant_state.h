#pragma once

#include "game/data/config/equipment_type.h"
#include "game/data/state/equipment_state.h"

struct GeneratedConsultantSettings;

// A consultant on offer or hired, with the gear that he brings along.
class ConsultantState : public SavedRecord {
public:
    Shared<EquipmentState> HatItemState;
    Shared<EquipmentState> ClothingItemState;
    Shared<EquipmentState> ToolItemState;
    int64_t TimeHired = 0;  // 0 while on offer
    int RandomSeed = 0;     // of his looks
    OrNull<std::string> DisplayName;

    static void Fields(auto& f) {
        using S = ConsultantState;
        f("hit", &S::HatItemState)("cit", &S::ClothingItemState)("tit", &S::ToolItemState);
        f("th", &S::TimeHired)("rs", &S::RandomSeed)("dn", &S::DisplayName);
    }

    bool WaitingToExpire = false;  // in this run, not saved

    static Shared<ConsultantState> FromSetting(const GeneratedConsultantSettings& setting);
    void Hire();
    double TimeRemaining() const;
    // Nothing either when the configuration no longer has the piece.
    Ptr<EquipmentState> GetEquippedItemForSlot(EquipmentType slot) const;
};
