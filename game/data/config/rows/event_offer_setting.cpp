/*
 * Works out what an event offer shows and costs where that depends on other systems: sprites from
 * the asset manager, localized prices from the store, chests and boosts from the game settings.
 * Tokin pictures ask the skin of the current location first. A segmented offer is converted to an
 * ordinary one, so the same code can handle both.
 */
#include "game/data/config/rows/event_offer_setting.h"

#include "engine/data/numbers.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/store/iap_manager.h"

namespace {

// The place where the player is may have an event's tokins in a look of its own.
Ptr<const Sprite> FindOfferSprite(const std::string& name, const Sprite* LocationSkin::*ownTokins) {
    // The skin is asked for this one name only, and the manager may be absent; in both cases the
    // lookup by name below takes over.
    auto skins = GameAccess::locationSkinManager();
    auto skin = skins && name == "Event-Tokin" ? skins->CurrentLocationSkin() : nullptr;
    if (skin && (*skin).*ownTokins) return (*skin).*ownTokins;
    return GameAccess::assetManager()->FindSprite(name);
}

}  // namespace

// Value is text since it can also hold a key; text that is no number gives 0.
float EventOfferRewardSetting::ValueFloat() const { return ParseNumber<float>(Value).value_or(0); }

std::string EventOfferSetting::IAPPriceFormatted() const {
    return IAPManager::LocalizedPriceFor(IAPProductId, IAPPrice);
}

bool EventOfferSetting::IsSingleItemOffer() const {
    // The size test must come first, as front() needs a filled vector. A lone chest doesn't count
    // as a single item.
    return Rewards.size() == 1 && Rewards.front().Type != EventOfferRewardTypes::Chest;
}

Ptr<const Sprite> EventOfferSetting::SubIcon1Sprite() const {
    return assetManager()->FindSprite(SubIcon1Name);
}

Ptr<const Sprite> EventOfferSetting::IconSprite() const { return assetManager()->FindSprite(IconName); }

Ptr<const Sprite> EventOfferSetting::SubIcon2Sprite() const {
    return FindOfferSprite(SubIcon2Name, &LocationSkin::TokinSpriteLargePack);
}

Ptr<const Sprite> EventOfferSetting::HudIconSprite() const {
    return FindOfferSprite(HudIconName, &LocationSkin::TokinSpriteSingle);
}

Ptr<const Sprite> EventOfferRewardSetting::IconSprite() const {
    if (Type == EventOfferRewardTypes::AdBoost) return assetManager()->FindSprite("Computer-Monitor");
    if (Type == EventOfferRewardTypes::Gems) return assetManager()->FindSprite("Gem-Offer");
    if (Type == EventOfferRewardTypes::Chest) {
        auto chest = gameSettingsManager()->FindEventStoreChest(Value);
        return chest ? chest->IconSprite() : nullptr;
    }
    auto boost =
        Type == EventOfferRewardTypes::Boost ? gameSettingsManager()->FindConsumableBoost(Value) : nullptr;
    // Equipment ends here as well as an unknown boost key, so callers must expect no picture.
    if (!boost) return nullptr;
    if (boost->BoostType != ConsumableBoostType::InstantIncome) return boost->IconSprite();
    // Instant income has two cash pictures: Rare and below get the first, anything above Rare the
    // second.
    return assetManager()->FindSprite(boost->Rarity > RarityLevels::Rare ? "Event-Cash-Offer-2"
                                                                         : "Event-Cash-Offer-1");
}

EventOfferSetting EventSegmentedOfferSetting::OfferSetting() const {
    EventOfferSetting offer;
    offer.Key = Key;
    offer.Title = Title;
    offer.CalloutText = CalloutText;
    offer.IAPProductId = IAPProductId;
    offer.IAPPrice = IAPPrice;
    offer.Duration = Duration;
    offer.IconName = IconName;
    offer.SubIcon1Name = SubIcon1Name;
    offer.SubIcon2Name = SubIcon2Name;
    offer.HudIconName = HudIconName;
    offer.Rewards = Rewards;
    // One purchase is enough for IsSoldOutAfter to return true.
    offer.PurchaseLimit = 1;
    // Makes OverrideOffer() true. Members that aren't copied, such as OfferSlot and GemCost, keep
    // their default of 0.
    offer.OverrideOfferText = "true";
    return offer;
}
