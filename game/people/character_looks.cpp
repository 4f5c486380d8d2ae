/*
 * Turns short texts into sets of sprites and draws random faces. Each ReadText joins a prefix to a
 * piece of the text to name a sprite, and returns false when one isn't found. GetRandomLook picks
 * each part of a face from its own list.
 */
#include "game/people/character_looks.h"

#include "engine/object/read_text.h"
#include "game/core/orvantis_list_extensions.h"

namespace {

// "skin-arm-" and "brown" name a sprite. False when there is none.
bool Find(const Sprite*& sprite, std::string_view kind, std::string_view name, std::string_view side = "") {
    sprite = FindSprite(std::string(kind) + std::string(name) + std::string(side));
    return sprite;
}

}  // namespace

bool ReadText(std::string_view text, SkinToneSetting& tone) {
    tone.SkinToneGroupName = text;
    // The chain stops at the first sprite that isn't found, and those after it stay as they were.
    return Find(tone.HeadSprite, "skin-head-", text) && Find(tone.TorsoSprite, "skin-torso-", text) &&
           Find(tone.ArmSprite, "skin-arm-", text) && Find(tone.LegSprite, "skin-leg-", text);
}

bool ReadText(std::string_view text, HairSprites& hair) {
    // "short-brown" gives "brown". Without a dash rfind returns npos, npos + 1 is 0, and the whole
    // text is the colour.
    std::string_view colour = text.substr(text.rfind('-') + 1);
    return Find(hair.Front, "hair-", text) && Find(hair.Back, "hair-", text, "-back") &&
           Find(hair.Eyebrows, "brows-", colour);
}

bool ReadText(std::string_view text, CharacterClothingSetting& clothing) {
    auto parts = Split(text, ' ');
    if (parts.size() < 4 || parts.size() > 5) return false;
    auto& [front, back] = clothing;
    bool allThere = Find(front.Torso, "torso-", parts[0]) && Find(back.Torso, "torso-", parts[0], "-back") &&
                    Find(front.LeftArm, "sleeve-", parts[1]) && Find(front.Hips, "hips-", parts[2]) &&
                    Find(front.LeftLeg, "leg-", parts[3]);
    // One sleeve and one leg picture serve both sides of the body, from the front and from behind.
    front.RightArm = back.LeftArm = back.RightArm = front.LeftArm;
    front.RightLeg = back.LeftLeg = back.RightLeg = front.LeftLeg;
    back.Hips = front.Hips;
    if (parts.size() < 5) return allThere;
    return allThere && Find(front.Hat, "hat-", parts[4]) && Find(back.Hat, "hat-", parts[4], "-back");
}

LookSetting CharacterAppearanceSetting::GetRandomLook() const {
    using Any = OrvantisListExtensions;
    LookSetting look;
    if (Ptr<const HairSprites> hair = Any::Random(Hairs)) {
        // Front, back and eyebrows come from one entry, so that they match.
        look.FrontSprites.Hair = hair->Front;
        look.BackSprites.Hair = hair->Back;
        look.FrontSprites.Eyebrows = hair->Eyebrows;
    }
    look.FrontSprites.Eyes = Any::Random(Eyes);
    look.FrontSprites.Mouth = Any::Random(Mouths);
    look.FrontSprites.Beard = Any::Random(Beards);
    return look;
}
