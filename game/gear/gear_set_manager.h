#pragma once

#include "game/core/base_game_manager.h"

struct GearSetSetting;
struct Timestep;

// Decides which set of gear the store offers. It changes at midnight UTC, to one that the player hasn't
// bought and whose rarity is for sale on that day of the week.
class GearSetManager : public BaseGameManager<GearSetManager> {
public:
    // "none" while no set can be offered.
    static std::string CurrentGearSetKey();
    static void AssignNextGearSet();
    // Never the one on offer now.
    static Ptr<const GearSetSetting> RandomValidGearSetSetting();
    static bool IsRarityDayAvailable(std::string_view rarityKey);

    // Of the sets bought for gems; the purchase history knows those bought for money.
    static std::vector<std::string>& PurchasedKeys();
    static bool HasPurchased(std::string_view key, std::string_view iapId);

    void Start();
    void Update();

private:
    void OnTimeSync(const Timestep& step);

    bool isAssignLocked = false;  // for the rest of the day's last second
};
