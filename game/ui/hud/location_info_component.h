#pragma once

#include "game/core/base_component.h"

class Image;
class SpriteRenderer;
class UILabel;
struct LevelSettings;

// A card with the name, picture and prestige level of a location. A layout gives it the pieces that it wants.
class LocationInfoComponent : public BaseComponent {
public:
    static void Layout(Describe<LocationInfoComponent> d);
    std::string LocationId;  // empty for wherever the player is
    Ref<UILabel> NameLabel, PrestigeLevelLabel;
    Ref<Image> IconImage;
    Ref<SpriteRenderer> IconSpriteRenderer;
    Ref<Object> PrestigeAvailableBadge;

    Ptr<const LevelSettings> LocationSettings() const;
    void Refresh();

    void Update() { Refresh(); }
};
