#pragma once

#include "engine/math/box.h"
#include "engine/math/color.h"
#include "engine/motion/curve.h"
#include "engine/object/object.h"

class SpriteRenderer;
class TextRenderer;
struct Sprite;

// What a text above the shop tells of. All but the regular ones are lucky moments, in colours of their own.
enum class boostType { regular, perfectTrim, instantTrim, doubleBud, perfectProduct, instantProduct };

// A short text that rises from something in the shop and fades: what was paid, a lucky moment. One that
// begins in view stays within the part of it that the HUD leaves free. Those that follow each other quickly
// stand in a column.
class FloatingText : public Component {
public:
    static void Layout(Describe<FloatingText> d);

    // Nothing when the pool has none left.
    static Ref<FloatingText> Show(const std::string& message, Vec3 position, Color color, float size,
                                  float delay, const Sprite* icon, std::string_view sortGroup,
                                  boostType type);

    // Cash that has just come in.
    static void ShowCash(double amount, Vec3 position, float size = 600);

    static void ShowLuck(const std::string& message, Vec3 position, boostType type);

    // Of the text with its icon.
    Box WorldBox() const;

    void Update();

private:
    void ShowIcon(const Sprite* sprite);
    void DressUp(boostType type);
    void DressDown();
    void Fade(float progress);
    void KeepInSight();
    Ref<FloatingText> NextAbove() const;
    // Pushes the one above out of its way.
    void MakeRoom(float seconds);

    Vec3 direction{0, 1};
    float duration = 1;  // seconds
    Color textColor;     // of regular texts
    Curve moveCurve;     // units a second
    Curve colorCurve;    // how much of it has faded
    Ref<TextRenderer> textMesh;
    Ref<SpriteRenderer> icon;
    Color color;
    float elapsed = 0;  // below 0 while it waits
    bool beganInView = false;
    Ref<FloatingText> above;
};
