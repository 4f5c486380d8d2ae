/*
 * Answers questions about the app and the device from the services, the system's network directory
 * and the environment.
 */
#include "game/app/ov_android_native_helper.h"

#include <filesystem>
#include <fstream>

#include "services/services.h"

std::string OVAndroidNativeHelper::GetAppBundleVersion() { return services().settings.Version(); }
std::string OVAndroidNativeHelper::GetAndroidId() { return services().device.Id(); }

std::string OVAndroidNativeHelper::GetMacAddress() {
    std::error_code error;
    // With the error code, a directory that can't be opened gives an empty loop instead of an
    // exception.
    for (auto& card : std::filesystem::directory_iterator("/sys/class/net", error)) {
        std::string address;
        // The loopback interface is passed over, and so is a card whose address can't be read.
        if (card.path().filename() != "lo" && std::ifstream(card.path() / "address") >> address)
            return address;
    }
    return "";
}

std::string OVAndroidNativeHelper::GetSystemLocale() {
    const char* language = std::getenv("LANG");
    std::string locale = language ? language : "";
    // "en_US.UTF-8" becomes "en_US"; a text without a dot stays whole.
    return locale.substr(0, locale.find('.'));
}
