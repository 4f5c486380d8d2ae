#pragma once

#include "engine/object/object.h"

class AlphaGroup;
class Drawable;

// What tweens count in: a place, a size or a colour as its numbers.
using Numbers = std::array<float, 4>;

constexpr Numbers ToNumbers(float value) { return {value}; }
constexpr Numbers ToNumbers(Vec2 value) { return {value.x, value.y}; }
constexpr Numbers ToNumbers(Color value) { return {value.r, value.g, value.b, value.a}; }
constexpr void FromNumbers(const Numbers& n, float& value) { value = n[0]; }
constexpr void FromNumbers(const Numbers& n, Vec2& value) { value = {n[0], n[1]}; }
constexpr void FromNumbers(const Numbers& n, Color& value) { value = {n[0], n[1], n[2], n[3]}; }

// Something about an object or a component that can move from value to value.
struct Trait {
    Numbers (*Read)(Mortal& owner);
    void (*Write)(Mortal& owner, const Numbers& value);
};

// The trait of a class that a getter and a setter stand for.
template <class T, auto Get, auto Set>
constexpr Trait TraitOf{
    [](Mortal& owner) { return ToNumbers(Get(static_cast<T&>(owner))); },
    [](Mortal& owner, const Numbers& numbers) {
        decltype(Get(static_cast<T&>(owner))) value;
        FromNumbers(numbers, value);
        Set(static_cast<T&>(owner), value);
    },
};

// What one step of a tween does. The functions below name the usual ones; for anything else there is ValueTo,
// or a trait of one's own.
class Change {
public:
    enum class Way : uint8_t {
        To,    // ends on the value
        By,    // ends that much further than it began
        Punch  // swings round the start with falling strength and ends on it
    };

    Change(Object& object, const Trait& trait, Way way, Numbers value)
        : object(&object), target(&object), trait(&trait), way(way), value(value) {}
    Change(Component& component, const Trait& trait, Way way, Numbers value)
        : object(&component.object()), target(&component), trait(&trait), way(way), value(value) {}
    Change(Object& object, float from, float to, std::function<void(float)> setter)
        : object(&object), target(&object), way(Way::To), start{from}, value{to}, setter(std::move(setter)) {}

    const Ref<Object>& On() const { return object; }
    bool HasTarget() const { return target; }
    // Remembers where it starts.
    void Begin();
    // Shows it as it is when that share of its time is over.
    void Show(float share, float seconds) const;

    float Vibrations = 0, Elasticity = 0;

private:
    Numbers At(float share, float seconds) const;

    Ref<Object> object;
    Ref<Mortal> target;
    const Trait* trait = nullptr;
    Way way;
    Numbers start{}, value;
    std::function<void(float)> setter;
};

// In the world.
Change MoveTo(Object& object, Vec2 point);
Change MoveXTo(Object& object, float x);
Change MoveYTo(Object& object, float y);
// In the parent's space.
Change LocalXTo(Object& object, float x);
Change LocalYTo(Object& object, float y);
// From the anchors of an interface element.
Change AnchoredXTo(Object& object, float x);
Change SizeTo(Object& object, Vec2 sizeOffset);

Change ScaleTo(Object& object, Vec2 scale);
Change ScaleTo(Object& object, float scale);
Change ScaleYTo(Object& object, float scale);
Change TurnTo(Object& object, float degrees);
Change TurnBy(Object& object, float degrees);

Change FadeTo(AlphaGroup& group, float alpha);
Change FadeTo(Drawable& drawable, float alpha);
Change ColorTo(Drawable& drawable, Color color);

// Any other number, through its setter; it ends when the object does.
Change ValueTo(Object& object, float from, float to, std::function<void(float)> setter);

// Vibrations are swings a second; elasticity says how far it swings back, from 0 (not at all) to 1.
Change PunchPosition(Object& object, Vec2 strength, float vibrations = 10, float elasticity = 1);
Change PunchScale(Object& object, Vec2 strength, float vibrations = 10, float elasticity = 1);
Change PunchAngle(Object& object, float degrees, float vibrations = 10, float elasticity = 1);
