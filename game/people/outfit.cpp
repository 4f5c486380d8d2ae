/*
 * Dresses a display figure either from the wardrobe or with hand-picked pictures. Randomize draws
 * a skintone first and then the garments, which go through Choose to find the row and the
 * variation for that skin; SetParts copies ManualAssignment into the slots part by part. Both end
 * in Put, which skips slots the figure lacks.
 */
#include "game/people/outfit.h"

#include "engine/draw/sprite_renderer.h"
#include "game/core/orvantis_list_extensions.h"

namespace {

using Lists = OrvantisListExtensions;

void Put(Ref<SpriteRenderer> part, const Sprite* picture) {
    if (part) part->SetSprite(picture);
}

// Hiding isn't final: a later picture enables the part again.
void PutOrHide(Ref<SpriteRenderer> part, const Sprite* picture) {
    Put(part, picture);
    if (part) part->SetEnabled(picture != nullptr);
}

}  // namespace

void Outfit::Layout(Describe<Outfit> d) {
    d.Field("Clothes", &Outfit::Clothes)
        .Field("RandomizeOnStart", &Outfit::randomizeOnStart)
        .Field("Gender", &Outfit::gender)
        .Field("Skintone", &Outfit::skintone)
        .Field("ManualAssignment", &Outfit::ManualAssignment)
        .Field("ClothingSlots", &Outfit::ClothingSlots);
}

void Outfit::Randomize() {
    if (!randomizeOnStart) return;
    RandGender();
    RandSkintone();
    RandHead();
    // The shirts set the range: with 5 of them row is 0 to 4. A shorter list, say 3 pants, can't
    // serve row 4 and draws its own in Choose. Without shirts the others still share row 0.
    int row = Clothes->Shirts.empty() ? 0 : GlobalRandom().Whole(0, int(Clothes->Shirts.size()));
    // Gloves go before the shirt: both set the arms, so the shirt's sleeves win and the gloves
    // keep the hands.
    RandGloves(row);
    RandUpperBody(row);
    RandPants(row);
    RandShoes(row);
}

// Legs and feet are named as the figure sees them, their pictures as the viewer does.
void Outfit::SetParts() {
    const OutfitParts& to = ClothingSlots;
    const ClothingSprites& from = ManualAssignment;
    const std::pair<Ref<SpriteRenderer>, const Sprite*> parts[] = {
        {to.Head, from.Head},           {to.Eyes, from.Eyes},         {to.Eyebrows, from.Eyebrows},
        {to.Ears, from.Ears},           {to.Mouth, from.Mouth},       {to.Beard, from.Beard},
        {to.Hair, from.Hair},           {to.Torso, from.Torso},       {to.Hips, from.Hips},
        {to.ArmLeft, from.ArmLeft},     {to.ArmRight, from.ArmRight}, {to.HandLeft, from.HandLeft},
        {to.HandRight, from.HandRight}, {to.LegLeft, from.LegRight},  {to.LegRight, from.LegLeft},
        {to.FootLeft, from.FootRight},  {to.FootRight, from.FootLeft}};
    // Put, not PutOrHide: a part without a picture loses its old one but stays enabled.
    for (auto& [part, picture] : parts) Put(part, picture);
}

// Whole excludes its upper bound, hence the + 1 to reach the last gender.
void Outfit::RandGender() { gender = Gender(GlobalRandom().Whole(0, int(Gender::female) + 1)); }

void Outfit::RandSkintone() { skintone = Skin(GlobalRandom().Whole(0, int(Skin::middleeastern) + 1)); }

void Outfit::RandHead() {
    auto head = Choose(Clothes->Heads, -1);
    PutOrHide(ClothingSlots.Head, head ? head->Head : nullptr);
    auto hair = Lists::Random(Clothes->Hair);
    PutOrHide(ClothingSlots.Hair, hair ? Lists::Random(hair->StyleVariations) : nullptr);
    PutOrHide(ClothingSlots.Eyes, hair ? Lists::Random(hair->EyebrowVariations) : nullptr);
    PutOrHide(ClothingSlots.Eyebrows, Lists::Random(Clothes->Eyebrows));
    PutOrHide(ClothingSlots.Mouth, Lists::Random(Clothes->Mouths));
}

void Outfit::RandGloves(int index) {
    // Without a fitting variation the parts keep the pictures they have.
    auto gloves = Choose(Clothes->Gloves, index);
    if (!gloves) return;
    Put(ClothingSlots.ArmLeft, gloves->ArmLeft);
    Put(ClothingSlots.HandLeft, gloves->HandLeft);
    Put(ClothingSlots.ArmRight, gloves->ArmRight);
    Put(ClothingSlots.HandRight, gloves->HandRight);
}

void Outfit::RandUpperBody(int index) {
    auto shirt = Choose(Clothes->Shirts, index);
    if (!shirt) return;
    Put(ClothingSlots.Torso, shirt->Torso);
    Put(ClothingSlots.ArmLeft, shirt->ArmLeft);
    Put(ClothingSlots.ArmRight, shirt->ArmRight);
}

void Outfit::RandPants(int index) {
    auto pants = Choose(Clothes->Pants, index);
    if (!pants) return;
    Put(ClothingSlots.Hips, pants->Hips);
    Put(ClothingSlots.LegLeft, pants->LegLeft);
    Put(ClothingSlots.LegRight, pants->LegRight);
}

void Outfit::RandShoes(int index) {
    auto shoes = Choose(Clothes->Shoes, index);
    if (!shoes) return;
    Put(ClothingSlots.FootLeft, shoes->FootLeft);
    Put(ClothingSlots.FootRight, shoes->FootRight);
}

Ptr<const ClothingSettings::Variation> Outfit::Choose(const std::vector<ClothingSettings::Garment>& garments,
                                                      int index) const {
    // The result points into the wardrobe, so it holds only while that list isn't changed.
    if (garments.empty()) return nullptr;
    if (index < 0 || index >= std::ssize(garments)) index = GlobalRandom().Whole(0, int(garments.size()));
    auto& variations = garments[size_t(index)].SkintoneVariations;
    if (variations.empty()) return nullptr;
    // A garment with fewer variations than skins falls back to its first: with 3 variations
    // skintone 4 gives 0, skintone 2 gives 2.
    return &variations[size_t(skintone) < variations.size() ? size_t(skintone) : 0];
}
