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
    // Only in the program that has the developers' tools, which say so when they are registered.
    static bool DevelopmentMode() { return isDevelopmentMode; }
    static void EnterDevelopmentMode() { isDevelopmentMode = true; }

private:
    static inline bool isDevelopmentMode = false;
};
