#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"
#include "game/data/state/conversion_value_state_data.h"

// What a service works out a player's conversion value from.
struct ConversionValueInputData {
    std::string BundleId, AppVersion, DeviceModel, PlayerId, TriggerEvent;
    int64_t SecondsSinceInstall = 0, GameplayTimeSinceInstall = 0;
    int CurrentConversionValue = 0;
    int64_t TimestampLastSet = 0;
    int TotalAdViews = 0;
    std::string IronSourceCountry;
    std::vector<ConversionValueStateData::AdViewTimingData> AdViewTiming;
    int PurchaseCount = 0;
    double TotalIAPValueUSD = 0;
    std::vector<ConversionValueStateData::PurchaseTimingData> PurchaseTiming;
    int TotalLocationsUnlocked = 0, TotalGemsSpent = 0, TotalTokinsSpent = 0;
    int StrainsUpgraded = 0, ManagersUpgraded = 0, CratesOpened = 0;
    std::string AdjustAttributionNetwork, AdjustAttributionCampaign, AdjustAttributionAdGroup;

    static void Fields(auto& f) {
        using S = ConversionValueInputData;
        f("BundleId", &S::BundleId)("AppVersion", &S::AppVersion)("DeviceModel", &S::DeviceModel);
        f("PlayerId", &S::PlayerId)("TriggerEvent", &S::TriggerEvent);
        f("SecondsSinceInstall", &S::SecondsSinceInstall);
        f("GameplayTimeSinceInstall", &S::GameplayTimeSinceInstall);
        f("CurrentConversionValue", &S::CurrentConversionValue)("TimestampLastSet", &S::TimestampLastSet);
        f("TotalAdViews", &S::TotalAdViews)("IronSourceCountry", &S::IronSourceCountry);
        f("AdViewTiming", &S::AdViewTiming)("PurchaseCount", &S::PurchaseCount);
        f("TotalIAPValueUSD", &S::TotalIAPValueUSD)("PurchaseTiming", &S::PurchaseTiming);
        f("TotalLocationsUnlocked", &S::TotalLocationsUnlocked)("TotalGemsSpent", &S::TotalGemsSpent);
        f("TotalTokinsSpent", &S::TotalTokinsSpent)("StrainsUpgraded", &S::StrainsUpgraded);
        f("ManagersUpgraded", &S::ManagersUpgraded)("CratesOpened", &S::CratesOpened);
        f("AdjustAttributionNetwork", &S::AdjustAttributionNetwork);
        f("AdjustAttributionCampaign", &S::AdjustAttributionCampaign);
        f("AdjustAttributionAdGroup", &S::AdjustAttributionAdGroup);
    }
};

// The one number that another platform lets advertisers learn of a player. This platform has no such thing,
// so nothing here asks for it.
class ConversionValueController : public BaseGameManager<ConversionValueController> {
public:
    static constexpr bool shouldTrackConversionValue = false;
    bool Verbose = true;

    // Made when it is first asked for; nothing without a game.
    static Ptr<ConversionValueStateData> GetLocalConversionVaueData();
    // Asks the service at the setting CONVERSION_VALUE_URL. The value only ever rises.
    Routine processConversionValueData(const ConversionValueInputData& input) const;

private:
    static void OnReply(const std::string& reply);
};
