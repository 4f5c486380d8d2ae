#include "game/people/appearance_set.h"

#include "engine/object/layouts.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/people/skin_tone_randomizer.h"

void AppearanceSet::Layout(Describe<AppearanceSet> d) {
    d.Field("AppearanceOption", &AppearanceSet::AppearanceOption)
        .Field("SkinTones", &AppearanceSet::SkinTones)
        .Field("Appearances", &AppearanceSet::Appearances)
        .Field("Clothing", &AppearanceSet::Clothing);
}

CharacterAppearanceSettings AppearanceSet::GetRandom(const std::string& appearanceGroup) const {
    const auto* skinTones = &SkinTones;
    const auto* faces = &Appearances;
    if (AppearanceOption == AppearanceSettingOption::Worker) {
        auto shared = layouts().Template("[Worker] Shared Appearances")->Get<SharedAppearanceSet>();
        auto people = OrvantisListExtensions::Random(shared->AppearanceOptions);
        skinTones = &people->SkinTones;
        faces = &people->Appearances;
    }
    CharacterAppearanceSettings appearance;
    if (auto tone = SkinToneRandomizer::GetRandomSkinTone(*skinTones, appearanceGroup))
        appearance.SkinTone = *tone;
    if (auto face = OrvantisListExtensions::Random(*faces)) appearance.Look = face->GetRandomLook();
    if (auto clothing = OrvantisListExtensions::Random(Clothing)) appearance.Clothing = *clothing;
    return appearance;
}
