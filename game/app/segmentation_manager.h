#pragma once

#include "game/core/base_game_manager.h"
#include "game/data/state/conversion_value_state_data.h"

// How recently, how often and for how much a player has bought: one digit each.
struct SegmentationValue {
    int R = 1, F = 1, M = 1;

    std::string GetRFMString() const { return std::to_string(R) + std::to_string(F) + std::to_string(M); }
};

using SegmentationCallback = std::function<void(const SegmentationValue&)>;

// What the live operations service is told of a player.
struct LiveOpsClientInputData {
    std::string BundleId, AppVersion, DeviceModel, PlayerId, Platform;
    int64_t GameplayTimeSinceInstall = 0;
    int64_t InstallTimestamp = 0;
    std::vector<std::string> AssignedTestGroups;
    int64_t ClientTimestamp = 0;
    std::vector<ConversionValueStateData::PurchaseTimingData> PurchaseTiming;

    static void Fields(auto& f) {
        using S = LiveOpsClientInputData;
        f("BundleId", &S::BundleId)("AppVersion", &S::AppVersion)("DeviceModel", &S::DeviceModel);
        f("PlayerId", &S::PlayerId)("Platform", &S::Platform);
        f("GameplayTimeSinceInstall", &S::GameplayTimeSinceInstall)("InstallTimestamp", &S::InstallTimestamp);
        f("AssignedTestGroups", &S::AssignedTestGroups)("ClientTimestamp", &S::ClientTimestamp);
        f("PurchaseTiming", &S::PurchaseTiming);
    }
};

// Asks the live operations service, at the setting LIVE_OPS_URL, what kind of buyer the player is. Where that
// can't be learned he is of the lowest.
class LiveOpsClientController : public BaseGameManager<LiveOpsClientController> {
public:
    bool Verbose = true;

    void QueryForSegmentationValue(SegmentationCallback callback);
    static LiveOpsClientInputData GetLiveOpsClientData();
    // From the first three digits of the reply.
    static SegmentationValue CreateSegmentationValue(std::string reply);
};

// The game's way to the player's segment. No offer depends on it so far.
class SegmentationManager : public BaseGameManager<SegmentationManager> {
public:
    static bool IsSegmentationEligible() { return false; }

    void GetSegmentationValueFromServer(SegmentationCallback callback) {
        LiveOpsClientController::Instance()->QueryForSegmentationValue(std::move(callback));
    }
};
