#pragma once

#include "engine/math/color.h"
#include "engine/motion/curve.h"
#include "engine/object/object.h"

class SpriteRenderer;
class TextRenderer;
struct Sprite;

// What a text above the shop tells of. All but the regular ones are lucky moments, in colours of their own.
enum class boostType { regular, perfectTrim, instantTrim, doubleBud, perfectProduct, instantProduct };

// A short text that rises from something in the shop and fades: what was paid, a lucky moment.
class FloatingText : public Component {
public:
    static void Layout(Describe<FloatingText> d);

    // Nothing when the pool has none left.
    static Ref<FloatingText> Show(const std::string& message, Vec3 position, Color color, float size,
                                  float delay, const Sprite* icon, std::string_view sortGroup,
                                  boostType type);
};
