/*
 * Reads each key from the installation's settings at the moment it is asked for and keeps no copy.
 * The names here must match those in the settings; the rewarded ad unit has one per platform.
 */
#include "game/core/authentication_keys.h"

#include "services/services.h"

std::string AuthenticationKeys::AnalyticsApiKey() { return services().settings.Get("ANALYTICS_KEY"); }
std::string AuthenticationKeys::RewardedAdUnitIdIOS() { return services().settings.Get("AD_UNIT_IOS"); }
std::string AuthenticationKeys::RewardedAdUnitIdAndroid() {
    return services().settings.Get("AD_UNIT_ANDROID");
}
std::string AuthenticationKeys::AdMediationSdkKey() { return services().settings.Get("AD_SDK_KEY"); }
std::string AuthenticationKeys::AttributionAppToken() { return services().settings.Get("ATTRIBUTION_TOKEN"); }
