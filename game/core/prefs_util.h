#pragma once

#include <cstdint>
#include <string>

// Preferences of kinds that the store itself doesn't have.
class PrefsUtil {
public:
    static int64_t GetLong(const std::string& key, int64_t defaultValue = 0);
    static void SetLong(const std::string& key, int64_t value);
    // A text that is no number is worth a warning.
    static double GetDouble(const std::string& key, double defaultValue = 0);
    static void SetDouble(const std::string& key, double value);
    static bool GetBool(const std::string& key, bool defaultValue = false);
    static void SetBool(const std::string& key, bool value);
};
