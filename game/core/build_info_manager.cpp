/*
 * Takes the version from the settings; text that doesn't parse counts as 0.0.
 */
#include "game/core/build_info_manager.h"

#include "services/services.h"

std::string BuildInfoManager::VersionString() { return services().settings.Version(); }
AppVersion BuildInfoManager::Version() { return AppVersion::Parse(VersionString()).value_or(AppVersion()); }
