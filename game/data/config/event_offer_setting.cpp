/*
 * Reads a reward's value as a number, with 0 for text that isn't one, formats the price and
 * recognizes offers of a single item.
 */
#include "game/data/config/event_offer_setting.h"

#include "engine/data/numbers.h"
#include "game/meta/iap_manager.h"

float EventOfferRewardSetting::ValueFloat() const { return ParseNumber<float>(Value).value_or(0); }

std::string EventOfferSetting::IAPPriceFormatted() const {
    return IAPManager::LocalizedPriceFor(IAPProductId, IAPPrice);
}

bool EventOfferSetting::IsSingleItemOffer() const {
    return Rewards.size() == 1 && Rewards.front().Type != EventOfferRewardTypes::Chest;
}
