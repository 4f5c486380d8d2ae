/*
 * Dresses a character's sprites from his Appearance, for the side he is seen from. Randomize,
 * SetLook with a set, and SetDirection change the stored appearance or the direction and lead to
 * Refresh, which sets sort orders, then skin, clothes, face and last the worn gear. Because the
 * data is kept apart from the renderers, a turn only has to draw it again with the other set of
 * sprites.
 */
#include "game/people/character_skin.h"

#include "engine/clock.h"
#include "engine/data/random.h"
#include "engine/draw/sprite_renderer.h"
#include "game/core/game_events.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/people/character_direction_sort_order.h"
#include "game/people/character_direction_transform_flipper.h"
#include "game/people/equipped_worker_character_base.h"

namespace {

// Characters made in the same frame get different ones.
int NewSeed() {
    // The count sets apart seeds taken in the same millisecond. A sum of 0 becomes 1, since a
    // RandomSeed of 0 asks for a new seed.
    static int made = 0;
    int seed = int(int64_t(Clock::UnixSeconds() * 1000)) + ++made;
    return seed ? seed : 1;
}

void Show(const Ref<SpriteRenderer>& renderer, const Sprite* sprite) {
    if (renderer) renderer->SetSprite(sprite);
}

// What has no picture of its own leaves the one below to be seen.
void ShowOver(const Ref<SpriteRenderer>& renderer, const Sprite* sprite) {
    if (sprite) Show(renderer, sprite);
}

// Multiplies the scale, so a second call with the same factor of -1 restores it. The arm must be
// set; unlike in Show there is no test.
void Flip(const Ref<SpriteRenderer>& arm, Vec2 factor) {
    arm->object().SetLocalScale(arm->object().LocalScale() * factor);
}

}  // namespace

void CharacterSkin::BodyRenderers::Layout(Describe<BodyRenderers> d) {
    d.Field("Head", &BodyRenderers::Head)
        .Field("Torso", &BodyRenderers::Torso)
        .Field("ArmLeft", &BodyRenderers::ArmLeft)
        .Field("ArmRight", &BodyRenderers::ArmRight)
        .Field("LegLeft", &BodyRenderers::LegLeft)
        .Field("LegRight", &BodyRenderers::LegRight);
}

void CharacterSkin::FaceRenderers::Layout(Describe<FaceRenderers> d) {
    d.Field("Eyes", &FaceRenderers::Eyes)
        .Field("Eyebrows", &FaceRenderers::Eyebrows)
        .Field("Hair", &FaceRenderers::Hair)
        .Field("Beard", &FaceRenderers::Beard)
        .Field("Mouth", &FaceRenderers::Mouth);
}

void CharacterSkin::ClothingRenderers::Layout(Describe<ClothingRenderers> d) {
    d.Field("Torso", &ClothingRenderers::Torso)
        .Field("ArmLeft", &ClothingRenderers::ArmLeft)
        .Field("ArmRight", &ClothingRenderers::ArmRight)
        .Field("LegLeft", &ClothingRenderers::LegLeft)
        .Field("LegRight", &ClothingRenderers::LegRight)
        .Field("Hips", &ClothingRenderers::Hips)
        .Field("Hat", &ClothingRenderers::Hat);
}

void CharacterSkin::Layout(Describe<CharacterSkin> d) {
    d.Field("AppearanceRandomGroup", &CharacterSkin::AppearanceRandomGroup)
        .Field("RandomizeOnStart", &CharacterSkin::RandomizeOnStart)
        .Field("AppearanceOptions", &CharacterSkin::AppearanceOptions)
        .Field("SkinSprites", &CharacterSkin::SkinSprites)
        .Field("AppearanceSprites", &CharacterSkin::AppearanceSprites)
        .Field("ClothingSprites", &CharacterSkin::ClothingSprites);
}

void CharacterSkin::Start() {
    GameEvents::OnEquippedItemChange.Add(this, &CharacterSkin::ClearSortOrders);
    if (RandomizeOnStart) {
        // Drops a seed set before the start, so Randomize takes a new one.
        RandomSeed = 0;
        Randomize();
    } else {
        Refresh();
    }
}

void CharacterSkin::Randomize(const std::vector<CharacterAppearanceSettings>& taken) {
    if (RandomSeed == 0) RandomSeed = NewSeed();
    // Must live until both picks below are made. They come in a fixed order, so that the same seed
    // leads to the same look.
    SeededDraw draw(RandomSeed);
    SelectedAppearance = OrvantisListExtensions::Random(AppearanceOptions)->Find();
    *Appearance = SelectedAppearance->GetRandom(AppearanceRandomGroup, taken);
    Refresh();
}

void CharacterSkin::SetLook(const AppearanceSet& set) {
    *Appearance = set.GetRandom(AppearanceRandomGroup);
    Refresh();
}

// SetSkinTone and SetLook are handed what is already stored, just to draw it. RefreshEquipment has
// to follow RefreshClothes, which overwrites each clothing sprite, even with nothing, and would
// wipe out the gear.
void CharacterSkin::Refresh() {
    RefreshItemSortOrder();
    SetSkinTone(Appearance->SkinTone);
    RefreshClothes();
    SetLook(Appearance->Look);
    RefreshEquipment();
}

void CharacterSkin::SetSkinTone(const SkinToneSetting& tone) {
    Appearance->SkinTone = tone;
    Show(SkinSprites.Head, tone.HeadSprite);
    Show(SkinSprites.Torso, tone.TorsoSprite);
    for (auto& arm : {SkinSprites.ArmLeft, SkinSprites.ArmRight}) Show(arm, tone.ArmSprite);
    for (auto& leg : {SkinSprites.LegLeft, SkinSprites.LegRight}) Show(leg, tone.LegSprite);
}

void CharacterSkin::SetLook(const LookSetting& look) {
    // Appearance may be shared, so this also changes the data of the other character, whose
    // sprites follow at his own next Refresh.
    Appearance->Look = look;
    const FaceSprites& face =
        lookingDirection == Direction::Back ? Appearance->Look.BackSprites : Appearance->Look.FrontSprites;
    Show(AppearanceSprites.Hair, face.Hair);
    Show(AppearanceSprites.Eyes, face.Eyes);
    Show(AppearanceSprites.Eyebrows, face.Eyebrows);
    Show(AppearanceSprites.Mouth, face.Mouth);
    Show(AppearanceSprites.Beard, face.Beard);
}

void CharacterSkin::SetClothing(const CharacterClothingSetting& clothing) {
    Appearance->Clothing = clothing;
    RefreshClothes();
}

void CharacterSkin::RefreshClothes() {
    // Clothes hidden by RemoveClothes come back here, so they stay off only until the next
    // Refresh, such as the one after a turn.
    SetClothesEnabled(true);
    auto& clothing = Appearance->Clothing;
    const ClothingSpriteSet& worn =
        lookingDirection == Direction::Back ? clothing.BackSprites : clothing.FrontSprites;
    Show(ClothingSprites.Torso, worn.Torso);
    Show(ClothingSprites.ArmLeft, worn.LeftArm);
    Show(ClothingSprites.ArmRight, worn.RightArm);
    Show(ClothingSprites.LegLeft, worn.LeftLeg);
    Show(ClothingSprites.LegRight, worn.RightLeg);
    Show(ClothingSprites.Hips, worn.Hips);
    Show(ClothingSprites.Hat, worn.Hat);
}

void CharacterSkin::SetClothesEnabled(bool enabled) {
    for (auto& part : {ClothingSprites.Torso, ClothingSprites.ArmLeft, ClothingSprites.ArmRight,
                       ClothingSprites.LegLeft, ClothingSprites.LegRight})
        if (part) part->SetEnabled(enabled);
}

void CharacterSkin::RefreshEquipment() {
    auto wearer = Get<EquippedWorkerCharacterBase>();
    if (!wearer) return;
    const ClothingSpriteSet& gear = wearer->ClothingForDirection(lookingDirection);
    ShowOver(ClothingSprites.Torso, gear.Torso);
    ShowOver(ClothingSprites.ArmLeft, gear.LeftArm);
    ShowOver(ClothingSprites.ArmRight, gear.RightArm);
    ShowOver(ClothingSprites.LegLeft, gear.LeftLeg);
    ShowOver(ClothingSprites.LegRight, gear.RightLeg);
    ShowOver(ClothingSprites.Hips, gear.Hips);
    ShowOver(ClothingSprites.Hat, gear.Hat);
}

void CharacterSkin::SetDirection(Direction direction) {
    // exchange stores the new direction and hands back the old one. The test also keeps
    // RefreshCharacterFlip from mirroring the arms twice for one side.
    if (std::exchange(lookingDirection, direction) == direction) return;
    RefreshCharacterFlip();
    Refresh();
}

void CharacterSkin::SetDirectionFromTargetPos(Vec2 target) {
    // Less than 1 up or down keeps the direction, so a walk sideways doesn't turn him. From y 100,
    // a target at 100.5 changes nothing, 101 shows his back and 90 his front.
    float up = target.y - object().Position().y;
    if (std::abs(up) >= 1) SetDirection(up > 0 ? Direction::Back : Direction::Front);
}

void CharacterSkin::RefreshItemSortOrder() {
    // Gathered on first use and again after ClearSortOrders. Parts destroyed in the meantime are
    // still listed, hence the test below.
    if (directionSpecificSortOrders.empty())
        for (auto* part : AllBelow<CharacterDirectionSortOrder>(true))
            directionSpecificSortOrders.push_back(part);
    for (auto& part : directionSpecificSortOrders)
        if (part) part->Refresh(lookingDirection);
}

void CharacterSkin::RefreshCharacterFlip() {
    if (auto flipper = Get<CharacterDirectionTransformFlipper>()) flipper->Refresh(lookingDirection);
    // Arms are mirrored on turning away with a product in hand, and mirrored back on turning to
    // the front. The second case asks isArmsFlipped and not IsHoldingProduct, so the arms come
    // right even if the product was put down in between.
    if (lookingDirection == Direction::Back ? IsHoldingProduct : isArmsFlipped) FlipArms();
}

void CharacterSkin::FlipArms() {
    for (auto& arm : {SkinSprites.ArmLeft, SkinSprites.ArmRight}) Flip(arm, {-1, 1});
    isArmsFlipped = !isArmsFlipped;
}

// Independent of FlipArms: this one changes y, so both can be in force at once.
void CharacterSkin::FlipArmsY() {
    for (auto& arm : {SkinSprites.ArmLeft, SkinSprites.ArmRight}) Flip(arm, {1, -1});
    isArmsYFlipped = !isArmsYFlipped;
}
