/*
 * Shows a price in gems and runs the caller's callback if the player agrees. Confirm fills the
 * popup and stores the callback, and the button later reaches it through ConfirmPurchase. No gems
 * are checked or deducted here.
 */
#include "game/store/popup_confirm_purchase.h"

#include "engine/draw/image.h"
#include "game/core/time_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/events/event_manager.h"
#include "game/ui/ui_label.h"

namespace {

// The event's setting is read only once it is known that an event is on. At time 1000 with 600
// left, the boost ends at 1600: too late for an event that ends at 1500, but fine for one that
// ends at 1600.
bool OutlastsEvent(const ConsumableBoostState& boost) {
    if (!EventManager::IsCurrentLocationEvent()) return false;
    double end = boost.TimeLeft() + double(TimeManager::Time());
    return end > double(EventManager::CurrentLocationEventSetting()->EndTimestamp());
}

}  // namespace

void PopupConfirmPurchase::Layout(Describe<PopupConfirmPurchase> d) {
    using P = PopupConfirmPurchase;
    d.Field("PurchaseTitle", &P::PurchaseTitle)
        .Field("PurchaseCost", &P::PurchaseCost)
        .Field("ItemDescription", &P::ItemDescription)
        .Field("PurchaseIcon", &P::PurchaseIcon)
        .Field("PurchaseButton", &P::PurchaseButton)
        .Action("ConfirmPurchase", &P::ConfirmPurchase);
}

void PopupConfirmPurchase::Confirm(int gemCost, const std::string& title, const std::string& description,
                                   const Sprite* icon, std::function<void()> confirmCallback,
                                   Ptr<const ConsumableBoostState> boostState) {
    Show();
    // Without a boost state nothing is refused. A refusal still opens the popup, but replaces the
    // description with the reason and takes the button away.
    bool refused = boostState && OutlastsEvent(*boostState);
    PurchaseIcon->SetSprite(icon);
    PurchaseTitle->SetText(title);
    PurchaseCost->SetText(std::to_string(gemCost));
    ItemDescription->SetText(
        refused ? Language::Lookup("boost-max-time", "Max time reached! Please select a different boost.")
                : description);
    PurchaseButton->SetActive(!refused);
    CallbackIfPurchaseConfirmed = std::move(confirmCallback);
}

// The callback stays stored until the next Confirm replaces it. With an empty one the popup
// doesn't even close.
void PopupConfirmPurchase::ConfirmPurchase() {
    if (!CallbackIfPurchaseConfirmed) return;
    CallbackIfPurchaseConfirmed();
    Hide();
}
