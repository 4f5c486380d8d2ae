#pragma once

#include "game/core/base_component.h"
#include "game/ui/game_list.h"

class Image;
class UILabel;
struct OfferHUDMerchandisingSetting;

// An offer at the HUD's edge; it opens the store there.
class FeaturedDealHUDIcon : public BaseComponent {
public:
    static void Layout(Describe<FeaturedDealHUDIcon> d);

    Ref<Image> Icon;
    Ptr<const OfferHUDMerchandisingSetting> Info;

    void Init(const OfferHUDMerchandisingSetting* info);
    void OnClicked();
};

// The first few offers that the player could take, once he knows the game.
class FeaturedDealHUD : public GameList<FeaturedDealHUDIcon, const OfferHUDMerchandisingSetting*> {
public:
    std::vector<const OfferHUDMerchandisingSetting*> GetDataItems() override;
    void Start();
};

// The tag below the gem counter while packs hold more gems.
class Gem2xSaleHUD : public BaseComponent {
public:
    static void Layout(Describe<Gem2xSaleHUD> d);

    Ref<UILabel> TimerLabel, MultiplierLabel;

    void OnClicked();
    void Update();

private:
    void Refresh();

    int64_t shownSecond = 0;
};
