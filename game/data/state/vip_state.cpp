/*
 * Works out the VIP status from the saved key, which leads to a settings row, and from the expiry
 * that the subscription service told. Being VIP needs both, and the switch in the default
 * settings; time is measured against the clock on each call.
 */
#include "game/data/state/vip_state.h"

#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/vip_setting.h"

void VIPState::SetSubscription(const ::VIPSetting& vipSetting) { Key = vipSetting.Key; }

Ptr<const VIPSetting> VIPState::VIPSetting() const {
    return Key.empty() ? nullptr : gameSettingsManager()->FindVIPSettingByKey(Key);
}

int VIPState::GemsPerDrop() const {
    auto setting = VIPSetting();
    return setting ? setting->DailyGems : 0;
}

int VIPState::GemDropsPerSubscription() const {
    auto setting = VIPSetting();
    return setting ? setting->Days : 0;
}

double VIPState::TimeLeft() const {
    return SubscriptionInfo ? SubscriptionInfo->ExpiryTime - TimeManager::TimeFractional() : 0;
}

bool VIPState::IsVIP() const {
    return defaultSettings()->IsSubscriptionEnabled && VIPSetting() && TimeLeft() > 0;
}
// IsVIP has made sure of a row, so the second lookup can be dereferenced.
bool VIPState::AdsFree() const { return IsVIP() && VIPSetting()->AdFree; }

std::string VIPState::StringTimeTillNextGemDripCollection() const {
    if (!SubscriptionInfo) return {};
    // An unset drop time counts as 0, long past, and is clamped to no wait.
    double next = SubscriptionInfo->NextGemDropTime.value_or(0) - TimeManager::TimeFractional();
    return OrvantisTimespanExtensions::ToReadableString(std::max(0.0, next), 2);
}

std::string VIPState::StringTimeTillSubEnds() const {
    return IsVIPExpired() ? "Expired" : OrvantisTimespanExtensions::ToReadableString(TimeLeft(), 2);
}
