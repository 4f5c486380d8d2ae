/*
 * Stores 64-bit integers and doubles as text and booleans as integers, and turns them back on
 * reading, with the caller's default when that fails.
 */
#include "game/core/prefs_util.h"

#include "engine/data/numbers.h"
#include "engine/log.h"
#include "services/services.h"

int64_t PrefsUtil::GetLong(const std::string& key, int64_t defaultValue) {
    // Text that doesn't parse gives the default without a warning, unlike in GetDouble.
    return ParseNumber<int64_t>(services().preferences.GetText(key)).value_or(defaultValue);
}
void PrefsUtil::SetLong(const std::string& key, int64_t value) {
    services().preferences.SetText(key, std::to_string(value));
}

double PrefsUtil::GetDouble(const std::string& key, double defaultValue) {
    // Asked first, so that a key never stored gives the default without the warning for unreadable
    // text.
    if (!services().preferences.Has(key)) return defaultValue;
    auto number = ParseNumber<double>(services().preferences.GetText(key));
    if (!number) LogWarning("Key: " + key + ", failed to parse as a Double");
    return number.value_or(defaultValue);
}
void PrefsUtil::SetDouble(const std::string& key, double value) {
    services().preferences.SetText(key, NumberText(value));
}

bool PrefsUtil::GetBool(const std::string& key, bool defaultValue) {
    // The default passes through as 0 or 1, and a stored negative number counts as false.
    return services().preferences.GetInt(key, defaultValue) > 0;
}
void PrefsUtil::SetBool(const std::string& key, bool value) { services().preferences.SetInt(key, value); }
