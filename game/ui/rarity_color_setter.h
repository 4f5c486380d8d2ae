/*
 * Holds a rarity and the things to be coloured by it, and colours them whenever the component is
 * enabled.
 */
#pragma once

#include "game/core/base_component.h"
#include "game/data/config/rarity_levels.h"

class Image;
class SpriteRenderer;
class UILabel;

// Gives things the colour of a rarity.
class RarityColorSetter : public BaseComponent {
public:
    static void Layout(Describe<RarityColorSetter> d);

    RarityLevels Rarity = RarityLevels::Common;
    // The member hides the class of the same name, hence the leading colons.
    Ref<::Image> Image;
    Ref<SpriteRenderer> SpriteView;
    Ref<UILabel> Label;
    float ColorAlpha = 1;

    void Refresh();
    void OnEnable() { Refresh(); }
};
