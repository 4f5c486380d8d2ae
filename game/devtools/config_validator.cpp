/*
 * Walks through events and checks that each can be played with the balance it names. Both entry
 * points set the shared error count to zero, send their events through CheckEvent and end with the
 * total. CheckEvent looks for the balance first, since the later checks read from it, and then
 * goes on to type, rewards and offers. Every fault passes through ShowError, which counts and logs
 * it, and none stops the run.
 */
#include "game/devtools/config_validator.h"

#include <set>

#include "engine/log.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/events/event_manager.h"

void ConfigValidator::InitiateConfigTests() {
    // The count is static and shared by both kinds of run. CheckEvent called by itself doesn't
    // reset it and adds to the last total.
    totalErrors = 0;
    AllEvents = EventManager::CurrentAndFutureEvents();
    ShowInfo("Found " + std::to_string(AllEvents.size()) + " eligible events...");
    for (const EventSetting* event : AllEvents) CheckEvent(*event);
    ShowTotal();
}

void ConfigValidator::InitiateSingleConfigTest() {
    totalErrors = 0;
    // With no event being tried out nothing is checked, and the count stays at zero just as for an
    // event without faults.
    if (auto event = EventManager::EditorTestEvent()) CheckEvent(*event);
    ShowTotal();
}

void ConfigValidator::CheckEvent(const EventSetting& event) {
    ShowInfo("ConfigImportTester:: Testing: " + event.Key + " | Balance: " + event.BalanceKey());
    CheckEventBalanceKey(event);
    // The checks below use the balance without asking again. An event without one therefore yields
    // a single error, from the check above.
    if (!event.BalanceSettings()) return;
    CheckEventType(event);
    CheckForEventRewards(event);
    CheckForEventOffers(event);
}

void ConfigValidator::CheckEventBalanceKey(const EventSetting& event) {
    if (!event.BalanceSettings())
        ShowError("Could not find balance setting " + event.BalanceKey() + " for event " + event.Key);
}

void ConfigValidator::CheckEventType(const EventSetting& event) {
    if (event.EventType() != EventTypes::EventGear) ShowError("Invalid event type for event: " + event.Key);
}

void ConfigValidator::CheckForEventRewards(const EventSetting& event) {
    constexpr int tiers = 4;
    if (!event.BalanceSettings()->EventRewardSettings.empty()) return;
    for (int tier = 1; tier <= tiers; ++tier)
        ShowError("No REWARDS found for tier " + EventManager::GetPlayerRewardTier(event.Key) +
                  " in event: " + event.Key);
}

void ConfigValidator::CheckForEventOffers(const EventSetting& event) {
    auto& offers = event.BalanceSettings()->EventOffers;
    if (offers.empty()) return ShowError("No IAP offers found for event: " + event.Key);
    std::set<std::string> products;
    for (auto& offer : offers) {
        // The insertion fails when the product is already in the set. Products A, B, A give one
        // error, which names the third offer and not the first. Offers that aren't bought through
        // the store never enter the set.
        if (offer->IsIAPOffer() && !products.insert(offer->IAPProductId).second)
            ShowError("Duplicate IAP product ID for " + offer->Key + " found in event: " + event.Key);
        CheckIcons(*offer, event);
        CheckGoods(*offer, event);
    }
}

void ConfigValidator::CheckIcons(const EventOfferSetting& offer, const EventSetting& event) {
    auto check = [&](const std::string& what, const std::string& name) {
        if (!GameAccess::assetManager()->FindSprite(name))
            ShowError("Invalid " + what + " " + name + " found in event: " + event.Key);
    };
    check("offer icon", offer.IconName);
    check("offer HUD icon", offer.HudIconName);
    // The offer's main icon counts as the first, so the numbers in these messages run one ahead of
    // the field names.
    check("icon 2", offer.SubIcon1Name);
    check("icon 3", offer.SubIcon2Name);
}

void ConfigValidator::CheckGoods(const EventOfferSetting& offer, const EventSetting& event) {
    auto& chests = event.BalanceSettings()->StoreEventChests;
    std::string where = "offer: " + offer.Key + " for event: " + event.Key;
    // Each bad reward is an error of its own, so one offer may add several. Rewards of other types
    // than boost and chest pass unchecked.
    for (const EventOfferRewardSetting& reward : offer.Rewards) {
        if (reward.Type == EventOfferRewardTypes::Boost &&
            !GameAccess::gameSettingsManager()->FindConsumableBoostForEvent(reward.Value, &event))
            ShowError("Invalid boost: " + reward.Value + " in " + where);
        // A chest has to be among those of this same event; one that exists only in another
        // event's balance is reported.
        if (reward.Type == EventOfferRewardTypes::Chest &&
            std::ranges::find(chests, reward.Value, &StoreChestSetting::Key) == chests.end())
            ShowError("Could not find iap reward crate: " + reward.Value + " for " + where);
    }
}

void ConfigValidator::ShowError(const std::string& message) {
    ++totalErrors;
    LogError("ConfigValidator: " + message);
}

void ConfigValidator::ShowTotal() {
    ShowInfo("ConfigImportTester:: All Tests Complete, Errors Found: " + std::to_string(totalErrors));
}
