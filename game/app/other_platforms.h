#pragma once

#include "engine/data/ordered_map.h"

// What the game calls on platforms that it isn't built for here. None of it does anything.

class iOSBundleHelper {
public:
    static void GetVersionInfo() {}
    static std::string GetBundleVersion() { return "android"; }
};

class iOSLocalNotificationPlugin {
public:
    static void SendLocalNotification(const std::string&, const std::string&, int, int) {}
    static bool ClearNotifsAndCount() { return false; }
};

class SKAdNetworkHelper {
public:
    static void registerAppForAdNetworkAttribution() {}
    static void updateConversionValue(int) {}
};

class BrowserUrlParams {
public:
    static OrderedMap<std::string, std::string> GetFromUrl() { return {}; }
};
