#pragma once

#include "engine/object/object.h"

// The copying of an object tree in steps, for those who have something to add before the copy wakes.
class Copying {
public:
    // The copy stands below its parent, but nothing in it is awake yet.
    Copying(const Object& original, Object& parent);

    Object& Result() const { return copy; }
    // The counterpart of a component inside the original; null for any other.
    Component* Of(const Component& original) const { return static_cast<Component*>(twins.Of(original)); }
    void Wake();

private:
    Object& CopyTree(const Object& original);
    void CopyFields(const Object& original);

    Twins twins;
    Object& copy;
};

// A copy that already bears its own name when it wakes.
Object& CopyAs(std::string name, const Object& original, Object& parent);
