/*
 * Describes a HUD offer that stores only a Sku and never its kind.
 */
#pragma once

#include <string>

#include "game/core/base_non_component.h"

struct PermanentOfferSetting;
struct Sprite;
struct StorePackageSetting;

// An offer shown as an icon on the HUD.
struct OfferHUDMerchandisingSetting : BaseNonComponent {
    std::string Sku;
    std::string IconName;
    int ShowLevel = 0;
    int HideLevel = 0;
    int SortOrder = 0;

    // Each call repeats the lookup and only tests for null, so code that needs the package should
    // fetch it once and check that.
    bool IsStorePackage() const { return StorePackageSetting(); }
    bool IsPermanentOffer() const { return PermanentOfferSetting(); }
    Ptr<const ::StorePackageSetting> StorePackageSetting() const;
    // The colons reach the type hidden by the method's name.
    Ptr<const ::PermanentOfferSetting> PermanentOfferSetting() const;
    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = OfferHUDMerchandisingSetting;
        f("k", &S::Sku)("i", &S::IconName)("sl", &S::ShowLevel)("hl", &S::HideLevel)("so", &S::SortOrder);
    }
};
