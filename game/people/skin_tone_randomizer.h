#pragma once

#include "engine/object/ref.h"

#include <string>
#include <vector>

struct SkinToneSetting;

// Sees to it that the staff of a shop don't all look alike.
class SkinToneRandomizer {
public:
    static Ptr<const SkinToneSetting> GetRandomSkinTone(const std::vector<SkinToneSetting>& all,
                                                        const std::string& groupName);
    // As if the group had been given none.
    static void StartAnew(const std::string& groupName);
    // One that somebody of the group has from elsewhere.
    static void Take(const std::string& groupName, const SkinToneSetting& tone);
};
