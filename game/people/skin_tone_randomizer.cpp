/*
 * Deals out tones so that a group gets one it lacks while there is any, and starts another round
 * once all are in use. What each group has is kept by tone name in one static map, which lasts for
 * the whole run of the program. StartAnew empties a group's list, and Take adds to it.
 */
#include "game/people/skin_tone_randomizer.h"

#include "engine/prefix.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/people/character_looks.h"

#include <map>

namespace {

std::vector<std::string>& AssignedIn(const std::string& group) {
    static std::map<std::string, std::vector<std::string>> assignedByGroup;
    return assignedByGroup[group];
}

}  // namespace

void SkinToneRandomizer::StartAnew(const std::string& groupName) { AssignedIn(groupName).clear(); }

void SkinToneRandomizer::Take(const std::string& groupName, const SkinToneSetting& tone) {
    AssignedIn(groupName).push_back(tone.SkinToneGroupName);
}

Ptr<const SkinToneSetting> SkinToneRandomizer::GetRandomSkinTone(const std::vector<SkinToneSetting>& all,
                                                                 const std::string& groupName) {
    // Nothing is recorded without a group, so tones can repeat at once.
    if (groupName.empty()) return OrvantisListExtensions::Random(all);

    auto& assigned = AssignedIn(groupName);
    std::vector<const SkinToneSetting*> candidates;
    auto collect = [&] {
        for (auto& tone : all)
            if (std::ranges::find(assigned, tone.SkinToneGroupName) == assigned.end())
                candidates.push_back(&tone);
    };
    collect();
    // With A and B both assigned, the list is emptied and both can be drawn again.
    if (candidates.empty()) {
        assigned.clear();
        collect();
    }
    Ptr<const SkinToneSetting> tone = OrvantisListExtensions::Random(candidates);
    if (tone) Take(groupName, *tone);
    return tone;
}
