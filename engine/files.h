#pragma once

#include <string>
#include <string_view>

// A file or folder of the game's own, by its path from the top of the project: "assets/layouts".
std::string ProjectPath(std::string_view path);
