#pragma once

#include <string_view>

// Where a location's numbers stand: a balance set and a level in it, as in "main.0".
struct LevelBalanceKey {
    std::string_view Id;

    std::string_view SetId() const { return Id.substr(0, Id.find('.')); }
    std::string_view LevelId() const {
        size_t point = Id.find('.');
        return point == Id.npos ? "" : Id.substr(point + 1);
    }
};
