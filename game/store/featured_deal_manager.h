#pragma once

#include "game/core/base_game_manager.h"

struct PermanentOfferSetting;
struct StorePackageSetting;

// Knows which packages the player may be offered: those for the shop that he has reached, which he hasn't
// bought as often as he may. The starter pack has a place of its own, and is never featured among the others.
class FeaturedDealManager : public BaseGameManager<FeaturedDealManager> {
public:
    static bool IsEligibleStoreDeal(const StorePackageSetting& package);
    static bool IsEligibleStoreDeal(const PermanentOfferSetting& offer);
    static Ptr<const StorePackageSetting> FindStarterPack();
};
