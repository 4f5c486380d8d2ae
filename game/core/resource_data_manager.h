#pragma once

#include <optional>
#include <string>

#include "engine/draw/material.h"

// Reads what is built into the app. What isn't there gives nothing, and is logged.
class ResourceDataManager {
public:
    // By path without extension: "Config/LocalGameConfig".
    static std::optional<std::string> LoadText(const std::string& path);
    // "Greyscale" or "/Greyscale".
    static Ptr<const Material> LoadMaterial(std::string_view path);
};
