#pragma once

#include "game/core/base_component.h"

// Something that turns up outside: a cloud, a passer-by, a car.
class OutdoorSceneElement : public BaseComponent {
public:
    bool IsOutOfBounds() const;

    virtual void OnEmitted() {}
};

// One that moves along the street.
class MovingOutdoorElement : public OutdoorSceneElement {
public:
    static void Layout(Describe<MovingOutdoorElement> d) {
        d.Field("Speed", &MovingOutdoorElement::Speed)
            .Field("SpeedVariance", &MovingOutdoorElement::SpeedVariance)
            .Field("DestroyWhenOutOfBounds", &MovingOutdoorElement::DestroyWhenOutOfBounds);
    }

    float Speed = 0, SpeedVariance = 0;  // units a second; each one differs by up to the variance
    bool DestroyWhenOutOfBounds = true;

    void MoveByTime(float t);
    void OnEmitted() override;

    void Update();
};

// One whose look is a stored template, which may come with the location.
class DynamicOutdoorElement : public MovingOutdoorElement {
public:
    static void Layout(Describe<DynamicOutdoorElement> d) {
        MovingOutdoorElement::Layout(d);
        d.Field("PrefabName", &DynamicOutdoorElement::PrefabName);
    }

    std::string PrefabName;

    void OnEmitted() override;
};
