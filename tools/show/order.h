#pragma once

#include <string>
#include <vector>

struct Setting {
    std::string Path, Value;
};

// From "PATH=VALUE".
Setting ReadSetting(const std::string& text);

// What the command line asks for.
struct Order {
    std::string Name, Picture;
    std::vector<std::string> Files, Calls, Taps;
    std::vector<Setting> States, Texts, Clips;
    int Width = 1280, Height = 720;
    double Time = 0, Cash = 0;
    int Gems = 0;
    std::string Language, SavedGame, SheetFolder;
};

// Throws when the words make no sense.
Order ReadOrder(const std::vector<std::string>& words);
