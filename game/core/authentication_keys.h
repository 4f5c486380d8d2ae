#pragma once

#include <string>

// The keys that the game shows to the services it reports to and gets its videos from. They belong to an
// installation and come from its settings; an empty one means that a stand-in serves.
class AuthenticationKeys {
public:
    static std::string AnalyticsApiKey();
    static std::string RewardedAdUnitIdIOS();
    static std::string RewardedAdUnitIdAndroid();
    static std::string AdMediationSdkKey();
    static std::string AttributionAppToken();
};
