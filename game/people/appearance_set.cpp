/*
 * Puts together a random look from a skin tone, a face with hair, and an outfit. Faces and outfits
 * are first narrowed to those that differ from the people already there, and widened again when
 * nothing is left. Worker sets take tones and faces from one shared entry, but outfits come from
 * the set's own list either way.
 */
#include "game/people/appearance_set.h"

#include "engine/object/layouts.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/people/skin_tone_randomizer.h"

namespace {

using Faces = std::vector<CharacterAppearanceSetting>;
using Outfits = std::vector<CharacterClothingSetting>;

// Of a kind that nobody is of, or else with the hair that nobody has; all of them when there are none.
Faces FreeFaces(const Faces& all, const std::vector<CharacterAppearanceSettings>& taken) {
    auto isTaken = [&](const HairSprites& hair) {
        return std::ranges::any_of(taken, [&](const CharacterAppearanceSettings& other) {
            // Two heads of hair are the same when their front sprites are.
            return hair.Front == other.Look.FrontSprites.Hair;
        });
    };
    Faces free = all;
    // One taken hair rules out the whole face. With face A of hairs 1 and 2, face B of hair 3, and
    // hair 1 taken, only B is left.
    std::erase_if(free, [&](auto& face) { return std::ranges::any_of(face.Hairs, isTaken); });
    if (!free.empty()) return free;
    free = all;
    // Here only the taken hairs go. With hairs 1 and 3 taken, A stays with hair 2, and B, left
    // without hair, is dropped.
    for (CharacterAppearanceSetting& face : free) std::erase_if(face.Hairs, isTaken);
    std::erase_if(free, [](auto& face) { return face.Hairs.empty(); });
    return free.empty() ? all : free;
}

// Those that nobody wears; all of them when there are none.
Outfits FreeOutfits(const Outfits& all, const std::vector<CharacterAppearanceSettings>& taken) {
    Outfits free = all;
    for (const CharacterAppearanceSettings& other : taken)
        std::erase_if(free, [&](const CharacterClothingSetting& outfit) {
            // The torso seen from the front stands for the whole outfit; other parts aren't
            // compared.
            return outfit.FrontSprites.Torso == other.Clothing.FrontSprites.Torso;
        });
    return free.empty() ? all : free;
}

}  // namespace

void AppearanceSet::Layout(Describe<AppearanceSet> d) {
    d.Field("AppearanceOption", &AppearanceSet::AppearanceOption)
        .Field("SkinTones", &AppearanceSet::SkinTones)
        .Field("Appearances", &AppearanceSet::Appearances)
        .Field("Clothing", &AppearanceSet::Clothing);
}

RandomAppearanceResult AppearanceSet::GetRandom(const std::string& appearanceGroup,
                                                const std::vector<CharacterAppearanceSettings>& taken) const {
    const auto* skinTones = &SkinTones;
    const auto* faces = &Appearances;
    if (AppearanceOption == AppearanceSettingOption::Worker) {
        auto shared = layouts().Template("[Worker] Shared Appearances")->Get<SharedAppearanceSet>();
        // Tones and faces come from the same entry, so that they suit each other.
        auto people = OrvantisListExtensions::Random(shared->AppearanceOptions);
        skinTones = &people->SkinTones;
        faces = &people->Appearances;
    }
    RandomAppearanceResult appearance;
    // A part whose list gives nothing keeps its default value, and the others are still chosen.
    if (auto tone = SkinToneRandomizer::GetRandomSkinTone(*skinTones, appearanceGroup))
        appearance.SkinTone = *tone;
    auto freeFaces = FreeFaces(*faces, taken);
    if (auto face = OrvantisListExtensions::Random(freeFaces)) appearance.Look = face->GetRandomLook();
    auto freeOutfits = FreeOutfits(Clothing, taken);
    if (auto clothing = OrvantisListExtensions::Random(freeOutfits)) appearance.Clothing = *clothing;
    return appearance;
}
