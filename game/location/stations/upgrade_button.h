#pragma once

#include "engine/math/color.h"
#include "game/core/touchable_object.h"

class Image;
class TextRenderer;

// The face of a button that buys levels, for a station or a plot: dull while the cash doesn't reach, larger
// under a finger, and with a beat at each purchase.
class UpgradeButton : public TouchableObject {
public:
    static void Layout(Describe<UpgradeButton> d);

    void ShowButtonAsPressed(bool isPressed);
    Color ButtonSpriteDisplayColor() const { return CanBuy() ? Color{} : disabledColor; }

protected:
    virtual bool HasLevelsLeft() const = 0;
    bool CanBuy() const { return HasLevelsLeft() && CanAfford(); }
    void ShowFace();
    void DOPlay_Animation(Object& button, Vec3 sparksAt);

    Ref<TextRenderer> costLabel;
    double upgradeCost = -1;  // as it was last shown

private:
    bool CanAfford() const;

    Ref<Image> buttonSprite;
    Color disabledColor, pressedColor;
    Vec2 pressedScale{1.1f, 1.1f};
    float minTimeBetweenUpgradeParticles = 0;  // seconds
    double lastParticleTime = 0;
    bool isDisplayedAsPressed = false;
};
