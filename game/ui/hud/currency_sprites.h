#pragma once

#include "game/core/base_component.h"

struct Sprite;

// The icons of money, in the look that it has where the player is. They dress the image and the sprite of
// their own object, whichever is there.
class CurrencyIcon : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        d.Field("RefreshOnLocationChange", &CurrencyIcon::RefreshOnLocationChange);
    }

    bool RefreshOnLocationChange = true;

    void Refresh();
    void Start();

protected:
    // Nothing leaves the icon as it is.
    virtual Ptr<const Sprite> CurrentSprite() const = 0;
};

// Cash, of the current location or of the one named: its icon, or what it has for a picture of the main game.
class CurrencySprite : public CurrencyIcon {
public:
    static void Layout(Describe<CurrencySprite> d) {
        d.Field("LocationId", &CurrencySprite::LocationId).Field("Picture", &CurrencySprite::Picture);
    }
    std::string LocationId, Picture;

protected:
    Ptr<const Sprite> CurrentSprite() const override;
};

class TokinSprite : public CurrencyIcon {
protected:
    Ptr<const Sprite> CurrentSprite() const override;
};

class SkillPointIconSprite : public CurrencyIcon {
protected:
    Ptr<const Sprite> CurrentSprite() const override;
};
