#pragma once

#include "engine/data/shared.h"
#include "game/core/base_component.h"
#include "game/core/stored_template.h"
#include "game/people/appearance_set.h"
#include "game/people/character_direction.h"

class CharacterDirectionSortOrder;
class SpriteRenderer;

// How a character looks: his body, face and clothes, drawn at random and seen from the front or from behind.
// Worn gear shows over the clothes.
class CharacterSkin : public BaseComponent {
public:
    using Direction = CharacterDirection;

    struct BodyRenderers {
        Ref<SpriteRenderer> Head, Torso, ArmLeft, ArmRight, LegLeft, LegRight;
        static void Layout(Describe<BodyRenderers> d);
    };
    struct FaceRenderers {
        Ref<SpriteRenderer> Eyes, Eyebrows, Hair, Beard, Mouth;
        static void Layout(Describe<FaceRenderers> d);
    };
    struct ClothingRenderers {
        Ref<SpriteRenderer> Torso, ArmLeft, ArmRight, LegLeft, LegRight, Hips, Hat;
        static void Layout(Describe<ClothingRenderers> d);
    };

    static void Layout(Describe<CharacterSkin> d);

    // The same seed gives the same look. 0 takes a new one at the next draw.
    int RandomSeed = 0;
    std::string AppearanceRandomGroup;
    bool RandomizeOnStart = true;
    std::vector<StoredTemplate<AppearanceSet>> AppearanceOptions;
    Ref<AppearanceSet> SelectedAppearance;
    // Can be shared with another character.
    Shared<CharacterAppearanceSettings> Appearance = std::make_shared<CharacterAppearanceSettings>();

    BodyRenderers SkinSprites;
    FaceRenderers AppearanceSprites;
    ClothingRenderers ClothingSprites;

    // Takes nothing from the game's own random numbers.
    void Randomize(const std::vector<CharacterAppearanceSettings>& taken = {});
    void SetLook(const AppearanceSet& set);
    void SetLook(const LookSetting& look);
    void SetSkinTone(const SkinToneSetting& tone);
    void SetClothing(const CharacterClothingSetting& clothing);
    void RemoveClothes() { SetClothesEnabled(false); }
    void SetClothesEnabled(bool enabled);
    void Refresh();

    Direction GetDirection() const { return lookingDirection; }
    void SetDirection(Direction direction);
    // Turns to the front on the way down the screen and to the back on the way up.
    void SetDirectionFromTargetPos(Vec2 target);

    bool IsHoldingProduct = false;
    bool isArmsFlipped = false, isArmsYFlipped = false;
    void FlipArms();
    void FlipArmsY();
    // Gear has been put on or taken off: what is drawn over what is looked at again.
    void ClearSortOrders() { directionSpecificSortOrders.clear(); }

    void Start();

private:
    void RefreshClothes();
    void RefreshEquipment();
    void RefreshItemSortOrder();
    void RefreshCharacterFlip();

    Direction lookingDirection = Direction::Front;
    std::vector<Ref<CharacterDirectionSortOrder>> directionSpecificSortOrders;
};
