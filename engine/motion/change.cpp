/*
 * Computes how one property of an object, group or drawable changes, such as its place, scale,
 * angle or colour. The makers at the end only join a target to a trait, a way and its numbers;
 * Begin then reads the start, and Show writes the numbers for a given share. To runs from the
 * start to the value, By adds the value to the start, and Punch swings about the start and comes
 * back to it. With a trait, Begin must come before the first Show.
 */
#include "engine/motion/change.h"

#include <numbers>

#include "engine/draw/alpha_group.h"
#include "engine/draw/drawable.h"

namespace {

using Way = Change::Way;

// Each trait joins a reader and a writer of one property. They are references to static storage,
// so they stay valid for as long as a Change uses them.
constexpr auto& position = TraitOf<Object, [](Object& o) { return o.Position().XY(); },
                                   [](Object& o, Vec2 point) { o.SetPosition(point); }>;
constexpr auto& positionX = TraitOf<Object, [](Object& o) { return o.Position().x; },
                                    [](Object& o, float x) {
                                        // The other coordinate is read anew at each write, so
                                        // changes of x and y can run side by side on one object.
                                        o.SetPosition(Vec2{x, o.Position().y});
                                    }>;
constexpr auto& positionY = TraitOf<Object, [](Object& o) { return o.Position().y; },
                                    [](Object& o, float y) {
                                        o.SetPosition(Vec2{o.Position().x, y});
                                    }>;

// Keeps the local depth, so a move in the plane doesn't alter what lies in front.
void SetLocal(Object& object, Vec2 point) { object.SetLocalPosition({point, object.LocalPosition().z}); }
constexpr auto& local = TraitOf<Object, [](Object& o) { return o.LocalPosition().XY(); }, SetLocal>;
constexpr auto& localX = TraitOf<Object, [](Object& o) { return o.LocalPosition().x; },
                                 [](Object& o, float x) {
                                     SetLocal(o, {x, o.LocalPosition().y});
                                 }>;
constexpr auto& localY = TraitOf<Object, [](Object& o) { return o.LocalPosition().y; },
                                 [](Object& o, float y) {
                                     SetLocal(o, {o.LocalPosition().x, y});
                                 }>;

constexpr auto& anchoredX = TraitOf<Object, [](Object& o) { return o.rect().AnchoredPosition().x; },
                                    [](Object& o, float x) {
                                        // Writes back the present y, which another change may be
                                        // moving.
                                        o.rect().SetAnchoredPosition({x, o.rect().AnchoredPosition().y});
                                    }>;
constexpr auto& sizeOffset = TraitOf<Object, [](Object& o) { return o.rect().SizeOffset(); },
                                     [](Object& o, Vec2 size) { o.rect().SetSizeOffset(size); }>;

constexpr auto& scale = TraitOf<Object, [](Object& o) { return o.LocalScale(); },
                                [](Object& o, Vec2 scale) { o.SetLocalScale(scale); }>;
constexpr auto& scaleY = TraitOf<Object, [](Object& o) { return o.LocalScale().y; },
                                 [](Object& o, float y) {
                                     o.SetLocalScale({o.LocalScale().x, y});
                                 }>;
constexpr auto& angle = TraitOf<Object, [](Object& o) { return o.LocalAngle(); },
                                [](Object& o, float degrees) { o.SetLocalAngle(degrees); }>;

constexpr auto& groupAlpha = TraitOf<AlphaGroup, [](AlphaGroup& group) { return group.Alpha; },
                                     [](AlphaGroup& group, float alpha) { group.Alpha = alpha; }>;
constexpr auto& alpha = TraitOf<Drawable, [](Drawable& d) { return d.Alpha(); },
                                [](Drawable& d, float alpha) { d.SetAlpha(alpha); }>;
constexpr auto& color = TraitOf<Drawable, [](Drawable& d) { return d.color(); },
                                [](Drawable& d, Color color) { d.SetColor(color); }>;

// A punch needs two settings more than the other ways. Elasticity is held between 0, where it
// never swings to the far side, and 1, where it swings there in full.
Change Punch(Object& object, const Trait& trait, Numbers strength, float vibrations, float elasticity) {
    Change change(object, trait, Way::Punch, strength);
    change.Vibrations = vibrations;
    change.Elasticity = std::clamp(elasticity, 0.f, 1.f);
    return change;
}

// How far a punch is from its start, as a part of its strength.
float Swing(float share, float seconds, float vibrations, float elasticity) {
    // Exactly zero at both ends, so a finished punch leaves the property at its start without a
    // rest from the sine.
    if (share <= 0 || share >= 1) return 0;
    // A whole number of swings, at least one, so the last wave ends at zero and the division below
    // has something to divide by.
    float swings = std::max(1.f, std::round(vibrations * seconds)), at = share * swings;
    float strength = 1 - std::floor(at) / swings;
    float side = std::sin(at * std::numbers::pi_v<float>);
    return strength * (side < 0 ? side * elasticity : side);
}

}  // namespace

void Change::Begin() {
    // Read here and not when the change is made, so a change that waits behind another starts from
    // where that one left the property. Without a trait there is nothing to read.
    if (trait) start = trait->Read(*target);
}

void Change::Show(float share, float seconds) const {
    Numbers numbers = At(share, seconds);
    if (trait)
        trait->Write(*target, numbers);
    else
        setter(numbers[0]);
}

Numbers Change::At(float share, float seconds) const {
    // From here on a punch is worked out like By, with the swing as its share, which may be
    // negative.
    if (way == Way::Punch) share = Swing(share, seconds, Vibrations, Elasticity);
    // Start plus difference can miss the value by a rounding error; the end has to be exact.
    if (way == Way::To && share == 1) return value;
    Numbers numbers = start;
    // From 30 with value 90 at share 0.5, To gives 60 and By gives 75. A To share above 1 goes
    // past the value.
    for (size_t i = 0; i < numbers.size(); ++i)
        numbers[i] += (way == Way::To ? value[i] - start[i] : value[i]) * share;
    return numbers;
}

// MoveTo and its x and y forms work on the place in the world; LocalXTo and LocalYTo on the place
// within the parent.
Change MoveTo(Object& object, Vec2 point) { return {object, position, Way::To, ToNumbers(point)}; }
Change MoveXTo(Object& object, float x) { return {object, positionX, Way::To, ToNumbers(x)}; }
Change MoveYTo(Object& object, float y) { return {object, positionY, Way::To, ToNumbers(y)}; }
Change LocalXTo(Object& object, float x) { return {object, localX, Way::To, ToNumbers(x)}; }
Change LocalYTo(Object& object, float y) { return {object, localY, Way::To, ToNumbers(y)}; }
Change AnchoredXTo(Object& object, float x) { return {object, anchoredX, Way::To, ToNumbers(x)}; }
Change SizeTo(Object& object, Vec2 size) { return {object, sizeOffset, Way::To, ToNumbers(size)}; }

Change ScaleTo(Object& object, Vec2 to) { return {object, scale, Way::To, ToNumbers(to)}; }
Change ScaleTo(Object& object, float to) { return ScaleTo(object, Vec2{to, to}); }
Change ScaleYTo(Object& object, float y) { return {object, scaleY, Way::To, ToNumbers(y)}; }
// Goes straight through the numbers, not the shorter way round: a start read as 350 turns back by
// 340 degrees to reach 10.
Change TurnTo(Object& object, float degrees) { return {object, angle, Way::To, ToNumbers(degrees)}; }
// Adds to the angle read at Begin, so several full turns are possible.
Change TurnBy(Object& object, float degrees) { return {object, angle, Way::By, ToNumbers(degrees)}; }

Change FadeTo(AlphaGroup& group, float to) { return {group, groupAlpha, Way::To, ToNumbers(to)}; }
Change FadeTo(Drawable& drawable, float to) { return {drawable, alpha, Way::To, ToNumbers(to)}; }
Change ColorTo(Drawable& drawable, Color to) { return {drawable, color, Way::To, ToNumbers(to)}; }

// The start is given here, as a setter alone can't be read back.
Change ValueTo(Object& object, float from, float to, std::function<void(float)> setter) {
    return {object, from, to, std::move(setter)};
}

// Swings the local place, so a parent that moves meanwhile carries the object along. Each Show
// writes start plus swing, so anything else that sets the local place during the punch is
// overwritten.
Change PunchPosition(Object& object, Vec2 strength, float vibrations, float elasticity) {
    return Punch(object, local, ToNumbers(strength), vibrations, elasticity);
}
Change PunchScale(Object& object, Vec2 strength, float vibrations, float elasticity) {
    return Punch(object, scale, ToNumbers(strength), vibrations, elasticity);
}
Change PunchAngle(Object& object, float degrees, float vibrations, float elasticity) {
    return Punch(object, angle, ToNumbers(degrees), vibrations, elasticity);
}
