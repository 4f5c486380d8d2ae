#pragma once

#include "engine/nav/nav_ground.h"
#include "engine/object/object.h"

// A box on the floor that says where people can walk. It moves, turns and grows with its object.
class NavMarker : public Component {
public:
    static void Layout(Describe<NavMarker> d) {
        d.Field("Size", &NavMarker::Size).Field("Centre", &NavMarker::Centre);
    }

    Vec2 Size;
    Vec2 Centre;  // from the object's place

    NavShape Shape() const;
};

// Floor to walk on.
class NavArea : public NavMarker {};

// Furniture to walk round, with the room that people keep from it.
class NavObstacle : public NavMarker {};
