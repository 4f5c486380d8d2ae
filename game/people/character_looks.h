#pragma once

#include "engine/draw/sprite.h"
#include "engine/object/object.h"

#include <vector>

// The looks that characters are drawn from at random. Layouts write each by the ends of its sprites' names.

// All of a body that shows skin: "brown" for skin-head-brown, skin-arm-brown and so on.
struct SkinToneSetting {
    std::string SkinToneGroupName;
    const Sprite *HeadSprite = nullptr, *TorsoSprite = nullptr, *ArmSprite = nullptr, *LegSprite = nullptr;
};
bool ReadText(std::string_view text, SkinToneSetting& tone);

// Hair from both sides with the eyebrows of its colour: "short-brown".
struct HairSprites {
    const Sprite *Front = nullptr, *Back = nullptr, *Eyebrows = nullptr;
};
bool ReadText(std::string_view text, HairSprites& hair);

// One side of an outfit. What is missing is left as it is: bare, or what is worn below.
struct ClothingSpriteSet {
    const Sprite *Torso = nullptr, *LeftArm = nullptr, *RightArm = nullptr, *LeftLeg = nullptr,
                 *RightLeg = nullptr, *Hips = nullptr, *Hat = nullptr;
};

// An outfit as its torso, sleeves, hips, legs and, with some, the hat: "tee-red short-red navy navy".
struct CharacterClothingSetting {
    ClothingSpriteSet FrontSprites, BackSprites;
};
bool ReadText(std::string_view text, CharacterClothingSetting& clothing);

struct FaceSprites {
    const Sprite *Hair = nullptr, *Eyes = nullptr, *Eyebrows = nullptr, *Mouth = nullptr, *Beard = nullptr;
};

// A face as it was drawn. Seen from behind there is only hair.
struct LookSetting {
    FaceSprites FrontSprites, BackSprites;
};

// Parts of faces that go together.
struct CharacterAppearanceSetting {
    std::vector<HairSprites> Hairs;
    std::vector<const Sprite*> Eyes, Mouths, Beards;

    static void Layout(Describe<CharacterAppearanceSetting> d) {
        d.Field("Hairs", &CharacterAppearanceSetting::Hairs)
            .Field("Eyes", &CharacterAppearanceSetting::Eyes)
            .Field("Mouths", &CharacterAppearanceSetting::Mouths)
            .Field("Beards", &CharacterAppearanceSetting::Beards);
    }

    LookSetting GetRandomLook() const;
};
