#pragma once

#include <string>

// What the operating system tells of the app and the device.
class OVAndroidNativeHelper {
public:
    static std::string GetAppBundleVersion();
    // Of the first real network interface; empty when there is none.
    static std::string GetMacAddress();
    static std::string GetAndroidId();
    // Such as "en_US".
    static std::string GetSystemLocale();
    // An app can't put itself away here.
    static void BackgroundApp() {}
};
