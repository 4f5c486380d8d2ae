#pragma once

#include <optional>
#include <string_view>
#include <vector>

// A version of the app: two to four numbers with points between them, the larger the newer.
struct AppVersion {
    std::vector<int> Numbers{0, 0};

    static std::optional<AppVersion> Parse(std::string_view text);

    int Major() const { return Numbers[0]; }
    int Minor() const { return Numbers[1]; }
    auto operator<=>(const AppVersion&) const = default;
};
