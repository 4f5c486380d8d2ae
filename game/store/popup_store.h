#pragma once

#include "game/ui/base_popup.h"

enum class PopupStoreSections {
    Crates,
    Gems,
    Cash,
    OfferPermanent2x,
    OfferPermanentConsultant,
    OfferStarterPack,
    OfferAdFree
};

// Where gems, crates and boosts are bought.
class PopupStore : public BasePopup<PopupStore> {
public:
    virtual void ShowSection(PopupStoreSections section) = 0;
    // Another gear set is on offer.
    virtual void RefreshGearSet() {}
};
