#pragma once

#include "engine/object/world.h"

// Small movements that go on by themselves.

// Turns so many degrees a second.
class ConstantRotator : public Component {
public:
    static void Layout(Describe<ConstantRotator> d) { d.Field("Speed", &ConstantRotator::Speed); }
    Vec3 Speed;
    void Update() { object().SetLocalAngle(object().LocalAngle() + Speed.z * world().Frame().Delta); }
};
