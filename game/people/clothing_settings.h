#pragma once

#include "engine/draw/sprite.h"
#include "engine/object/object.h"

// The wardrobe that an Outfit is drawn from. A garment has one variation for all skin tones, or one for each
// in their order.
class ClothingSettings : public Component {
public:
    // The pictures of a garment on one skin tone; each kind of garment has only its own.
    struct Variation {
        const Sprite *Head = nullptr, *Torso = nullptr, *Hips = nullptr;
        const Sprite *ArmLeft = nullptr, *ArmRight = nullptr, *HandLeft = nullptr, *HandRight = nullptr;
        const Sprite *LegLeft = nullptr, *LegRight = nullptr, *FootLeft = nullptr, *FootRight = nullptr;

        static void Layout(Describe<Variation> d) {
            using V = Variation;
            d.Field("Head", &V::Head).Field("Torso", &V::Torso).Field("Hips", &V::Hips);
            d.Field("ArmLeft", &V::ArmLeft).Field("ArmRight", &V::ArmRight);
            d.Field("HandLeft", &V::HandLeft).Field("HandRight", &V::HandRight);
            d.Field("LegLeft", &V::LegLeft).Field("LegRight", &V::LegRight);
            d.Field("FootLeft", &V::FootLeft).Field("FootRight", &V::FootRight);
        }
    };
    struct Garment {
        std::string Name;
        std::vector<Variation> SkintoneVariations;

        static void Layout(Describe<Garment> d) {
            d.Field("Name", &Garment::Name).Field("SkintoneVariations", &Garment::SkintoneVariations);
        }
    };
    struct HairColor {
        std::string Name;
        std::vector<const Sprite*> StyleVariations, EyebrowVariations;

        static void Layout(Describe<HairColor> d) {
            d.Field("Name", &HairColor::Name)
                .Field("StyleVariations", &HairColor::StyleVariations)
                .Field("EyebrowVariations", &HairColor::EyebrowVariations);
        }
    };

    static void Layout(Describe<ClothingSettings> d) {
        using C = ClothingSettings;
        d.Field("Heads", &C::Heads).Field("Hair", &C::Hair).Field("Mouths", &C::Mouths);
        d.Field("Eyebrows", &C::Eyebrows).Field("Shirts", &C::Shirts).Field("Gloves", &C::Gloves);
        d.Field("Pants", &C::Pants).Field("Shoes", &C::Shoes);
    }

    std::vector<Garment> Heads, Shirts, Gloves, Pants, Shoes;
    std::vector<HairColor> Hair;
    std::vector<const Sprite*> Mouths, Eyebrows;
};
