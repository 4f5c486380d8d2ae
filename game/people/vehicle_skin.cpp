/*
 * Shows a vehicle in one of its looks, side-on or lengthwise. SetLook and SetDirection store what
 * changed and leave the drawing to Refresh, which sets body, tires and exhaust from the stored
 * look and heading together. Roll works apart from this and only turns the hubs.
 */
#include "game/people/vehicle_skin.h"

#include "game/core/orvantis_list_extensions.h"

void VehicleSkin::Layout(Describe<VehicleSkin> d) {
    d.Field("AppearanceOptions", &VehicleSkin::AppearanceOptions)
        .Field("RandomizeOnStart", &VehicleSkin::RandomizeOnStart)
        .Field("VehicleSprites", &VehicleSkin::VehicleSprites)
        .Field("ExhaustPositions", &VehicleSkin::ExhaustPositions);
}

void VehicleSkin::Start() {
    if (RandomizeOnStart) Randomize();
}

void VehicleSkin::Randomize() { SetLook(*OrvantisListExtensions::Random(AppearanceOptions)); }

void VehicleSkin::SetLook(const VehicleAppearanceSet& look) {
    Appearance = look;
    Refresh();
}

void VehicleSkin::Refresh() {
    bool isSideways = lookingDirection == Direction::Left || lookingDirection == Direction::Right;
    VehicleSprites.Body->SetSprite(isSideways ? Appearance.Horizontal : Appearance.Vertical);
    VehicleSprites.Tires->SetSprite(Appearance.Tires);
    VehicleSprites.Tires->object().SetActive(isSideways);
    Ref<Object> exhaust = isSideways ? ExhaustPositions.Horizontal : ExhaustPositions.Vertical;
    if (VehicleSprites.ParticlesFx) VehicleSprites.ParticlesFx->SetPosition(exhaust->Position());
}

void VehicleSkin::SetDirection(Direction direction) {
    // The new heading is stored before the comparison, so Refresh already sees it; an unchanged
    // heading costs nothing.
    if (std::exchange(lookingDirection, direction) != direction) Refresh();
}

// Sideways it is named for the side that the vehicle comes from.
void VehicleSkin::SetDirectionFromTargetPos(Vec2 target) {
    Vec2 way = target - object().Position().XY();
    // A tie counts as sideways. A target 30 to the right and 10 below gives Left; one at the
    // vehicle's own place gives Right.
    if (std::abs(way.x) >= std::abs(way.y))
        SetDirection(way.x > 0 ? Direction::Left : Direction::Right);
    else
        SetDirection(way.y > 0 ? Direction::Up : Direction::Down);
}

void VehicleSkin::Roll(float distance) {
    constexpr float DegreesPerUnit = 2;
    // A distance of 90 takes 180 degrees off each hub's angle, and a negative distance turns them
    // back.
    for (Object* hub : VehicleSprites.Tires->object().Children())
        hub->SetLocalAngle(hub->LocalAngle() - distance * DegreesPerUnit);
}
