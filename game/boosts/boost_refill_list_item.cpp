/*
 * Runs the tile of one boost, which is used from the inventory or bought for gems. Refresh writes
 * the tile and, through the base class, sets the Cash that a tap later passes on. A tap tries the
 * inventory first; without a held item it opens a question whose answer buys the boost at the
 * price read when the question was opened. Both ways end in OnPurchased, if it is set, and only
 * after ConsumableBoostManager has reported success.
 */
#include "game/boosts/boost_refill_list_item.h"

#include <cstdio>

#include "game/boosts/consumable_boost_manager.h"
#include "game/core/number_format.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void BoostRefillListItem::Layout(Describe<BoostRefillListItem> d) {
    using B = BoostRefillListItem;
    d.Field("DiscountCostLabel", &B::DiscountCostLabel)
        .Field("DiscountBadgeLabel", &B::DiscountBadgeLabel)
        .Field("InventoryCountLabel", &B::InventoryCountLabel)
        .Field("InventoryButtonToggle", &B::InventoryButtonToggle)
        .Field("DiscountedRoot", &B::DiscountedRoot)
        .Field("MultiplierIcon", &B::MultiplierIcon)
        .Action("ConfirmBoostOfferClicked", &B::ConfirmBoostOfferClicked);
}

void BoostRefillListItem::Init(const ConsumableBoostSetting* boost) {
    Boost = boost;
    Refresh();
}

void BoostRefillListItem::Refresh() {
    // Boost has to be set by now, since the price and the count below are read from it.
    ConsumableBoostInfoComponent::Refresh();
    double discount = defaultSettings()->BoostRefillDiscount;
    // The setting is the share of the price that is still paid: 0.75 shows the discount, while 0
    // and 1 hide it.
    DiscountedRoot->SetActive(discount > 0 && discount < 1);
    DiscountCostLabel->SetText(std::to_string(GetGemCost()));
    DiscountBadgeLabel->SetText(GetDiscountBadgeLabel());

    int held = InventoryManager::CountItem(Boost->Key);
    InventoryButtonToggle->Show(held > 0 ? "HasInventory" : "NoInventory");
    InventoryCountLabel->SetText(
        Replaced(Language::Lookup("inventory-left", "{0} left"), "{0}", std::to_string(held)));
}

// With a setting of 0.75 a boost for 40 gems costs 30. One that isn't for sale, or a setting of 0,
// keeps the full 40.
int BoostRefillListItem::GetGemCost() const {
    double discount = defaultSettings()->BoostRefillDiscount;
    return RoundToWhole(float(Boost->GemCost * (Boost->IsForSale() && discount > 0 ? discount : 1)));
}

std::string BoostRefillListItem::GetDiscountBadgeLabel() {
    return DiscountPercent() + Language::Lookup("percent-off", "% Off!");
}

std::string BoostRefillListItem::DiscountPercent() {
    // The setting holds what is still paid, so it is taken from 1 first: 0.75 gives 25.
    return NumberFormat::Plain((1 - defaultSettings()->BoostRefillDiscount) * 100);
}

void BoostRefillListItem::ConfirmBoostOfferClicked() {
    // Using it can make the list give this tile another boost.
    const ConsumableBoostSetting& boost = *Boost;
    // Copied for the same reason: a Refresh for another boost would overwrite Cash before
    // OnPurchased gets it.
    double cash = Cash;
    if (!InventoryManager::HasItem(boost.Key, 1)) return AskToBuy();
    // UseHeldBoost gives false if the boost has no effect or no item could be taken, and then
    // OnPurchased isn't called.
    if (ConsumableBoostManager::UseHeldBoost(boost, cash) && OnPurchased) OnPurchased(boost, cash);
}

// The tile of a boost that runs out goes; its question stays.
void BoostRefillListItem::AskToBuy() {
    // Boost, price, cash and callback are captured by value, so the answer doesn't need this tile,
    // which may be gone or show another boost by then. The cash stays the sum that was current
    // when the question was opened.
    auto buy = [boost = Boost, price = GetGemCost(), cash = Cash, tell = OnPurchased] {
        if (!ConsumableBoostManager::BuyBoost(*boost, price, cash))
            return PopupLazyPurchase::ShowForGems(price);
        if (tell) tell(*boost, cash);
    };
    PopupConfirmPurchase::Instance()->Confirm(
        GetGemCost(), Language::Lookup("confirm-boost", "Confirm Boost"), BoostDescription(),
        Boost->IconSprite(), buy, StateToExtend().get());
}

std::string BoostRefillListItem::BoostDescription() const {
    // An instant income has no timer to extend or start again, so its own description serves.
    if (Boost->BoostType == ConsumableBoostType::InstantIncome) return Boost->Description();
    std::string text =
        ConsumableBoostManager::ActiveProfitBoost()
            ? Language::Lookup(
                  "extend-boost",
                  "Extend your <color=#00ff00ff>{0}x</color> {1} timer by <color=#00ff00ff>{2}</color>")
            : Language::Lookup(
                  "re-activate-boost",
                  "Re-Activate <color=#00ff00ff>{0}x</color> {1} for <color=#00ff00ff>{2}</color>");
    bool isGrowth = Boost->BoostType == ConsumableBoostType::GrowthMultiplier;
    // The places are filled one after another: for a profit boost with a multiplier of 3, {0}
    // becomes 3, {1} the word for profit and {2} the duration as text.
    text = Replaced(text, "{0}", NumberFormat::Plain(Boost->Multiplier));
    text = Replaced(
        text, "{1}",
        isGrowth ? Language::Lookup("growth-boost", "Growth Boost") : Language::Lookup("profit", "Profit"));
    return Replaced(text, "{2}", OrvantisTimespanExtensions::ToReadableString(Boost->Duration, 4));
}

// The question refuses a boost that already reaches beyond the end of the event.
Shared<ConsumableBoostState> BoostRefillListItem::StateToExtend() const {
    // This new state is the result outside an event, or if none of the event's active boosts has
    // the key, so the question gets a state in either case. If several match, the last one wins.
    Shared<ConsumableBoostState> state = std::make_shared<ConsumableBoostState>(Boost->Key);
    if (auto event = EventManager::CurrentLocationEventState())
        for (auto& running : event->ActiveBoosts)
            if (running->BoostKey == Boost->Key) state = running;
    return state;
}
