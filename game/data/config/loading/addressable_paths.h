#pragma once

#include <string>

// Where the remote assets lie.
class AddressablePaths {
public:
    static std::string Version();
    static std::string LoadPath();
};
