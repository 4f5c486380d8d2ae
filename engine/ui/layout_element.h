#pragma once

#include "engine/object/object.h"

// What an element asks of the group that it stands in.
class LayoutElement : public Component {
public:
    static void Layout(Describe<LayoutElement> d) {
        d.Field("Ignore", &LayoutElement::ignored).Field("Size", &LayoutElement::size);
    }

    // Left where it is, and not counted.
    bool Ignored() const { return ignored && Running(); }
    void SetIgnored(bool on);
    // Wanted instead of what its content needs.
    const std::optional<Vec2>& Size() const { return size; }

private:
    bool ignored = false;
    std::optional<Vec2> size;
};
