#pragma once

#include "engine/object/object.h"

class Image;
struct Sprite;

// The look of a kind of tournament: a stored template that bears its id as its name.
class TournamentSkin : public Component {
public:
    static void Layout(Describe<TournamentSkin> d);

    std::string SkinId;
    const Sprite *BannerSprite = nullptr, *HUDIcon = nullptr, *PointIconSprite = nullptr;
    std::string PointLabelSingular, PointLabelPlural;  // in English, which is also the key of their labels

    // In the player's language.
    std::string PointName() const;
    std::string PointsName() const;
    void ShowPointIcon(const std::vector<Ref<Image>>& images) const;
};

// Finds the looks of tournaments. They are all built in, so there is nothing to wait for.
class TournamentSkinManager {
public:
    // Of the tournament that waits to be collected, else of the one that is live.
    static Ref<TournamentSkin> CurrentSkin();
    static Ref<TournamentSkin> GetSkin(std::string_view skinId);
    // The current skin's point icon, else the sprite of that name.
    static Ptr<const Sprite> PointIconOr(std::string_view spriteName);
};
