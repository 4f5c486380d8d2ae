#pragma once

#include "engine/draw/sprite_renderer.h"

// One model of vehicle in one colour.
struct VehicleAppearanceSet {
    const Sprite* Horizontal = nullptr;
    const Sprite* Vertical = nullptr;  // for a lane that runs up or down
    const Sprite* Tires = nullptr;

    static void Layout(Describe<VehicleAppearanceSet> d) {
        d.Field("Horizontal", &VehicleAppearanceSet::Horizontal)
            .Field("Vertical", &VehicleAppearanceSet::Vertical)
            .Field("Tires", &VehicleAppearanceSet::Tires);
    }
};

// How a vehicle looks: from the side with its tires, or along its length. Nothing is mirrored, so it faces
// the way it was drawn.
class VehicleSkin : public Component {
public:
    enum class Direction { Left, Right, Up, Down };

    struct Renderers {
        Ref<SpriteRenderer> Body, Tires;
        Ref<Object> ParticlesFx;  // the exhaust

        static void Layout(Describe<Renderers> d) {
            d.Field("Body", &Renderers::Body)
                .Field("Tires", &Renderers::Tires)
                .Field("ParticlesFx", &Renderers::ParticlesFx);
        }
    };
    struct Exhausts {
        Ref<Object> Horizontal, Vertical;

        static void Layout(Describe<Exhausts> d) {
            d.Field("Horizontal", &Exhausts::Horizontal).Field("Vertical", &Exhausts::Vertical);
        }
    };

    static void Layout(Describe<VehicleSkin> d);

    std::vector<VehicleAppearanceSet> AppearanceOptions;
    bool RandomizeOnStart = true;
    VehicleAppearanceSet Appearance;
    Renderers VehicleSprites;
    Exhausts ExhaustPositions;

    void Randomize();
    void SetLook(const VehicleAppearanceSet& look);
    void Refresh();

    Direction CurrentDirection() const { return lookingDirection; }
    void SetDirection(Direction direction);
    void SetDirectionFromTargetPos(Vec2 target);
    // Turns the hubs, which are the children of the tires, as far as so long a way does.
    void Roll(float distance);

    void Start();

private:
    Direction lookingDirection = Direction::Right;
};
