#pragma once

#include <string>
#include <string_view>

// The id of an effect that a layout can choose; an empty one is silent.
struct SoundName : std::string {
    using std::string::string;
    SoundName(std::string id) : std::string(std::move(id)) {}
};

// For layouts, where an id without a sound is a mistake.
bool ReadText(std::string_view text, SoundName& name);
