#pragma once

#include <string>

#include "game/core/app_version.h"

// Which build of the game this is.
class BuildInfoManager {
public:
    static std::string Platform() { return "Android"; }
    static std::string BundleId() { return "plantaro"; }
    static std::string VersionString();
    static AppVersion Version();
    static bool DevelopmentMode();
};
