#pragma once

#include "game/people/character_looks.h"

// How somebody looks.
struct CharacterAppearanceSettings {
    SkinToneSetting SkinTone;
    LookSetting Look;
    CharacterClothingSetting Clothing;
};

using RandomAppearanceResult = CharacterAppearanceSettings;

// Bodies and faces that go together.
struct SharedAppearanceSettings {
    std::string Name;
    std::vector<SkinToneSetting> SkinTones;
    std::vector<CharacterAppearanceSetting> Appearances;

    static void Layout(Describe<SharedAppearanceSettings> d) {
        d.Field("Name", &SharedAppearanceSettings::Name)
            .Field("SkinTones", &SharedAppearanceSettings::SkinTones)
            .Field("Appearances", &SharedAppearanceSettings::Appearances);
    }
};

// The people of the whole game, whatever they wear. The one set is a stored template.
class SharedAppearanceSet : public Component {
public:
    static void Layout(Describe<SharedAppearanceSet> d) {
        d.Field("AppearanceOptions", &SharedAppearanceSet::AppearanceOptions);
    }

    std::vector<SharedAppearanceSettings> AppearanceOptions;
};

// Where a set takes bodies and faces from: its own lists, or the shared ones.
enum class AppearanceSettingOption { Custom, Worker };

// What one kind of character may look like.
class AppearanceSet : public Component {
public:
    static void Layout(Describe<AppearanceSet> d);

    AppearanceSettingOption AppearanceOption = AppearanceSettingOption::Custom;
    std::vector<SkinToneSetting> SkinTones;
    std::vector<CharacterAppearanceSetting> Appearances;
    std::vector<CharacterClothingSetting> Clothing;

    // Characters of one group go through all skin tones before one comes again; those of the empty group have
    // any. Hair and outfits that are taken come again only when no others are left.
    RandomAppearanceResult GetRandom(const std::string& appearanceGroup,
                                     const std::vector<CharacterAppearanceSettings>& taken = {}) const;
};
