/*
 * Reads a version such as "1.4.2" piece by piece into {1, 4, 2}.
 */
#include "game/core/app_version.h"

#include "engine/data/numbers.h"

std::optional<AppVersion> AppVersion::Parse(std::string_view text) {
    AppVersion version;
    // Drops the two default zeros, which would otherwise stand before the parsed numbers.
    version.Numbers.clear();
    while (true) {
        size_t point = text.find('.');
        auto number = ParseNumber<int>(text.substr(0, point));
        if (!number || *number < 0) return {};
        version.Numbers.push_back(*number);
        if (point == text.npos) break;
        text.remove_prefix(point + 1);
    }
    // "7" is refused, since Minor() needs a second number.
    if (version.Numbers.size() < 2 || version.Numbers.size() > 4) return {};
    return version;
}
