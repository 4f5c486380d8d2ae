#pragma once

#include "game/people/clothing_settings.h"

class SpriteRenderer;

// Something for each part of a figure: its picture, or what shows it.
template <class Part>
struct FigureParts {
    Part Head{}, Eyes{}, Eyebrows{}, Ears{}, Mouth{}, Beard{}, Hair{}, Torso{}, Hips{};
    Part ArmRight{}, HandRight{}, ArmLeft{}, HandLeft{}, LegRight{}, FootRight{}, LegLeft{}, FootLeft{};

    static void Layout(Describe<FigureParts> d) {
        using P = FigureParts;
        d.Field("Head", &P::Head).Field("Eyes", &P::Eyes).Field("Eyebrows", &P::Eyebrows);
        d.Field("Ears", &P::Ears).Field("Mouth", &P::Mouth).Field("Beard", &P::Beard);
        d.Field("Hair", &P::Hair).Field("Torso", &P::Torso).Field("Hips", &P::Hips);
        d.Field("ArmRight", &P::ArmRight).Field("HandRight", &P::HandRight);
        d.Field("ArmLeft", &P::ArmLeft).Field("HandLeft", &P::HandLeft);
        d.Field("LegRight", &P::LegRight).Field("FootRight", &P::FootRight);
        d.Field("LegLeft", &P::LegLeft).Field("FootLeft", &P::FootLeft);
    }
};

// Dresses a figure that is only looked at, from a wardrobe or in the pictures that its layout names. Parts
// that the figure doesn't have are passed over. The people of a shop have a CharacterSkin instead.
class Outfit : public Component {
public:
    enum class Gender { male, female };
    enum class Skin { caucasian, hispanic, africanamerican, asian, middleeastern };
    using ClothingSprites = FigureParts<const Sprite*>;
    using OutfitParts = FigureParts<Ref<SpriteRenderer>>;

    static void Layout(Describe<Outfit> d);

    Ref<ClothingSettings> Clothes;
    bool randomizeOnStart = false;
    Gender gender = Gender::male;
    Skin skintone = Skin::caucasian;
    ClothingSprites ManualAssignment;
    OutfitParts ClothingSlots;

    bool GetRando() const { return randomizeOnStart; }
    void SetRando() { randomizeOnStart = false; }

    // Gloves, shirt, pants and shoes come from the same row of their lists, where they have it. Nothing
    // happens to a figure that is dressed by hand.
    void Randomize();
    void SetParts();

    void RandGender();
    void RandSkintone();
    void RandHead();
    // Any row for one that the list doesn't have.
    void RandGloves(int index = -1);
    void RandUpperBody(int index = -1);
    void RandPants(int index = -1);
    void RandShoes(int index = -1);

    void Start() { randomizeOnStart ? Randomize() : SetParts(); }

private:
    Ptr<const ClothingSettings::Variation> Choose(const std::vector<ClothingSettings::Garment>& garments,
                                                  int index) const;
};
