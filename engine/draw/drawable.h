#pragma once

#include "engine/math/box.h"
#include "engine/math/color.h"
#include "engine/object/object.h"

class Painter;
class Sorted;

// Anything that shows: sprites, images, texts, particles.
class Drawable : public Component {
public:
    Color color() const { return ownColor ? *ownColor : DefaultColor(); }
    void SetColor(Color color) { ownColor = color; }
    float Alpha() const { return color().a; }
    void SetAlpha(float alpha) { ownColor = color().WithAlpha(alpha); }

    // The size that its content asks for, given a width for lines to break in; 0 for no limit.
    virtual Vec2 PreferredSize(float) const { return {}; }
    // The upright box around what is drawn, in the world.
    virtual Box WorldBox() const = 0;
    // Whether there is anything to draw.
    virtual bool Shows() const = 0;
    // Its own place in the order of drawing; null for interface elements, which follow their canvas.
    virtual const Sorted* OwnPlace() const { return nullptr; }
    virtual bool TakesHits() const { return false; }
    virtual void Draw(Painter& painter) const = 0;

    static void BaseLayout(auto d) { d.Field("Color", &Drawable::ownColor); }

protected:
    virtual Color DefaultColor() const { return {}; }

private:
    std::optional<Color> ownColor;
};
