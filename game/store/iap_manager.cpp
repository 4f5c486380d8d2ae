/*
 * Takes a payment from the request to granted goods, a saved game and a confirmation to the store.
 * Outcomes arrive as reports that Update collects, whether or not this session asked for the
 * payment. Processing waits for a moment when the goods can be handed out, then grants and records
 * them, and confirms only after a save has succeeded. The purchase history keeps a transaction
 * from being granted twice, while requestedProductId ties a report to the callbacks of the latest
 * request.
 */
#include "game/store/iap_manager.h"

#include "engine/data/text.h"
#include "engine/log.h"
#include "game/account/popup_cloud_save.h"
#include "game/app/adjust_controller.h"
#include "game/app/analytics_manager.h"
#include "game/core/build_info_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/iap_purchase_info.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/events/event_manager.h"
#include "game/location/scene_art_manager.h"
#include "game/store/popup_purchase_summary.h"
#include "game/store/popup_store.h"
#include "game/store/popup_test_sheet.h"
#include "game/store/purchase_query.h"
#include "game/store/purchased_goods.h"
#include "game/travel/travel_manager.h"
#include "game/ui/overlay_message.h"
#include "game/ui/sound_manager.h"
#include "services/services.h"

namespace {

// The pause after a failed write to disk; the purchase stays unconfirmed meanwhile.
constexpr double secondsBetweenSaves = 10;

PurchaseService& Store() { return *services().purchases; }

// False means that there was no sheet to ask; the answer callback is then left uncalled.
bool AskInPopup(const std::string& productId, std::function<void(SheetAnswer)> answer) {
    auto sheet = PopupTestSheet::Instance();
    if (sheet) sheet->Ask(productId, std::move(answer));
    return bool(sheet);
}

// A sheet need not pause the app, and then nothing else would say that it is gone.
void OnSheetAnswered() {
    // Any other reason for the lost focus is left as it is.
    if (GameStateManager::LostFocusReason == AppBackgroundReason::IAP)
        GameStateManager::LostFocusReason = AppBackgroundReason::Unknown;
}

// Adds the purchase to the history and raises the totals. The event's own sum grows too if the
// current location has an event state.
void Record(const IAPPurchaseInfo& purchase) {
    GameState& game = *GameAccess::gameState();
    PurchaseQuery::PurchaseHistory().push_back(PurchaseState::FromPurchaseInfo(purchase));
    game.TotalMoneySpent += float(purchase.priceUSD());
    ++game.TotalPurchaseCount;
    if (auto event = EventManager::CurrentLocationEventState())
        event->MoneySpentInEvent += float(purchase.priceUSD());
}

}  // namespace

std::vector<ProductDefinition> IAPManager::ProductDefinitionsFromGameConfig() {
    std::vector<ProductDefinition> products;
    // The id is a member pointer, or std::identity where the row is itself the id; std::invoke
    // takes both. Rows with an empty id are left out.
    auto add = [&](const auto& rows, auto id, ProductType type = ProductType::Consumable) {
        for (auto& row : rows)
            if (!std::invoke(id, row).empty()) products.push_back({std::invoke(id, row), type});
    };
    const GameSettings& tables = gameSettingsManager()->Settings();
    add(tables.StoreGemOffers, &StoreGemOfferSetting::Key);
    add(tables.StorePackages, &StorePackageSetting::StoreProductId);
    add(tables.EventOfferIAPSkus, std::identity());
    add(tables.PermanentOffers, &PermanentOfferSetting::IAPProductId, ProductType::NonConsumable);
    add(tables.GearSets, &GearSetSetting::IAPProductId);
    add(tables.VIP, &VIPSetting::IAPId, ProductType::Subscription);
    return products;
}

void IAPManager::InitializePurchasing() {
    Log("IAPManager::InitializePurchasing");
    // Keeps Update from asking again on the next frame. isInitialized follows only with the
    // Started report.
    hasAskedToStart = true;
    Store().Start({ProductDefinitionsFromGameConfig(), AskInPopup});
}

// Fetches just those ids that the store can't find yet. Before the start it does nothing, and
// Handle calls it once the Started report is in.
void IAPManager::CheckForNewProductIds() {
    if (!isInitialized) return;
    auto products = ProductDefinitionsFromGameConfig();
    std::erase_if(products, [](const ProductDefinition& product) { return Store().Find(product.Id); });
    if (!products.empty()) Store().Fetch(products);
}

void IAPManager::Update() {
    // The first Update starts the store if nobody has done so before. The loop then empties the
    // queue, so several reports can be handled in one frame, in the order in which they come.
    if (!hasAskedToStart) InitializePurchasing();
    while (auto report = Store().NextReport()) Handle(*report);
}

void IAPManager::Handle(const StoreReport& report) {
    switch (report.What) {
        case StoreReport::Started:
            isInitialized = true;
            return CheckForNewProductIds();
        case StoreReport::StartFailed:
            return analyticsManager()->Send("iap_init_error", {{"error", report.Reason}});
        case StoreReport::FetchFailed:
            return analyticsManager()->Send("iap_fetch_additional_error", {{"error", report.Reason}});
        case StoreReport::Paid:
            // A payment for some other product says nothing about the sheet that is open now.
            if (report.Purchase.ProductId == requestedProductId) OnSheetAnswered();
            return ProcessPurchase(IAPPurchaseInfo::FromPurchaseEvent(report.Purchase));
        case StoreReport::Owned:
            // A recorded transaction ends here. One that is reported as Paid goes on to
            // Do_ProcessPurchase, which confirms it again.
            if (PurchaseQuery::IsRecorded(report.Purchase.TransactionId)) return;
            return ProcessPurchase(IAPPurchaseInfo::FromPurchaseEvent(report.Purchase, true));
        case StoreReport::Failed:
            OnSheetAnswered();
            return Trigger_PurchaseFailed(report.Purchase.ProductId);
        case StoreReport::Postponed:
            // Neither callback runs: both stay in place for a later report on the same product.
            return OnSheetAnswered();
        case StoreReport::Restored:
            overlayMessage()->Show(
                Language::Lookup("restored-purchases", "All available purchases have been restored."));
    }
}

void IAPManager::BuyProductID(const std::string& productId, Success successCallBack, Failure failCallBack) {
    // A new request replaces the callbacks of the one before. A late payment for the earlier
    // product is still granted, but its caller hears nothing of it.
    requestedProductId = productId;
    Purchase_Success_Callback = std::move(successCallBack);
    Purchase_Fail_Callback = std::move(failCallBack);
    StartRoutine(BuyProductIDAsync(productId));
}

// The id is taken by value because the routine can outlive the caller's string.
Routine IAPManager::BuyProductIDAsync(std::string productID) {
    if (!isInitialized) {
        // The start gets one frame. If no Started report has been handled by then, FindIAPProduct
        // gives null and the request fails below.
        InitializePurchasing();
        co_await NextFrame();
    }
    if (auto product = FindIAPProduct(productID); !product || !product->IsAvailable) {
        Trigger_PurchaseFailed(productID);
        co_return;
    }
    // Set before Buy, so that the reason is already known if the payment sheet takes the focus.
    GameStateManager::LostFocusReason = AppBackgroundReason::IAP;
    // Another tap while a payment for this product is open makes no new promise.
    if (!Store().IsPaymentOpen(productID)) PurchasedGoods(productID).Promise();
    Store().Buy(productID, IAPPurchaseInfo::FromPurchaseEvent({productID}).priceUSD());
}

void IAPManager::RestorePurchases() {
    if (!isInitialized) return LogWarning("RestorePurchases FAIL. Not initialized.");
    // On Android this asks the store only in development builds.
    if (BuildInfoManager::Platform() != "Android" || BuildInfoManager::DevelopmentMode()) Store().Restore();
}

bool IAPManager::IsPaymentOpen() const { return Store().IsPaymentOpen(requestedProductId); }

void IAPManager::ProcessPurchase(const IAPPurchaseInfo& purchase) {
    if (ReadyToProcessPurchase(purchase)) return Do_ProcessPurchase(purchase);
    const char* reason = PopupPurchaseSummary::Instance() ? "" : "PopupPurchaseSummary null";
    analyticsManager()->Send("iap_process_defer", {{"reason", reason}});
    // The routine receives a copy, since the caller's purchase may be gone before the wait ends.
    StartRoutine(Wait_ProcessPurchase(purchase));
}

bool IAPManager::ReadyToProcessPurchase(const IAPPurchaseInfo& purchase) const {
    auto shop = SceneArtManager::Instance();
    // The popup has to exist, because Do_ProcessPurchase uses it without another test.
    if (!PopupPurchaseSummary::Instance() || !shop || !shop->HasInitialized()) return false;
    if (TravelManager::Instance()->IsTraveling() || PopupCloudSave::IsChoiceOpen()) return false;
    // At an event, only goods that need the main game have to wait; others are granted there.
    return !EventManager::IsCurrentLocationEvent() || !PurchasedGoods(purchase.productID()).NeedMainGame();
}

Routine IAPManager::Wait_ProcessPurchase(IAPPurchaseInfo purchase) {
    co_await Until([&] { return ReadyToProcessPurchase(purchase); });
    Do_ProcessPurchase(purchase);
}

void IAPManager::Do_ProcessPurchase(IAPPurchaseInfo purchase) {
    // Asked again at the last moment, since the same payment may have been granted while this one
    // waited. It then brings no goods and no revenue, only another confirmation.
    if (PurchaseQuery::IsRecorded(purchase.transactionId())) {
        StartRoutine(ConfirmOnceSaved(purchase, {}));
        return;
    }
    try {
        PurchasedGoods goods(purchase.productID());
        // Checked before Deliver, so that nothing is granted for goods with a fault. Refuse sends
        // the store no confirmation.
        if (std::string fault = goods.Fault(); !fault.empty()) return Refuse(purchase, fault);
        Deliver(goods, purchase);
    } catch (const NullReference& error) {
        return Refuse(purchase, "NullRef", error.what());
    } catch (const std::exception& error) {
        return Refuse(purchase, "Exception", error.what());
    }
    PopupPurchaseSummary::Instance()->ShowForPurchase(purchase);
    soundManager()->Play("Purchase-Store-Item");
    Trigger_PurchaseSuccess(purchase);
    // A store that stays open must not go on offering what has reached its limit.
    if (auto store = PopupStore::Instance(); store && store->IsVisible()) store->RefreshOfferLists();
}

// The gems and the kind of revenue depend on how things stood before this purchase. What is recorded is never
// granted again, so that comes last.
void IAPManager::Deliver(const PurchasedGoods& goods, IAPPurchaseInfo& purchase) {
    purchase.GemsCredited = goods.PackGems();
    std::optional<AnalyticProperties> revenue;
    // An owned purchase carries no revenue, so ConfirmOnceSaved stops after the confirmation.
    if (!purchase.IsOwned) revenue = analyticsManager()->RevenueOf(purchase);
    goods.Grant(purchase);
    Record(purchase);
    StartRoutine(ConfirmOnceSaved(purchase, std::move(revenue)));
}

// Until then a kill undoes the grant, and the store tells of the payment again at the next start.
Routine IAPManager::ConfirmOnceSaved(IAPPurchaseInfo purchase, std::optional<AnalyticProperties> revenue) {
    while (!GameStateSaveManager::Instance()->SaveToDisk()) co_await Seconds(secondsBetweenSaves);
    Store().Confirm(purchase.transactionId());
    // Without revenue there is nothing to track: the purchase was already owned or had been
    // recorded before.
    if (!revenue) co_return;
    analyticsManager()->OnPurchase(*revenue);
    AdjustController::TrackRevenue(purchase);
    GameStateSaveManager::Instance()->Save();  // with the money that now counts as verified
    GameStateSaveManager::Instance()->CloudSaveNow = true;
}

void IAPManager::Refuse(const IAPPurchaseInfo& purchase, const std::string& reason,
                        const std::string& message) {
    AnalyticProperties properties = {
        {"product_id", purchase.productID()}, {"receipt", purchase.product.Receipt}, {"reason", reason}};
    // Only the exceptions caught in Do_ProcessPurchase bring a message; a fault has just its
    // reason.
    if (!message.empty()) {
        properties["message"] = message;
        properties["source"] = "IAPManager";
    }
    analyticsManager()->Send("iap_process_error", properties);
    Trigger_PurchaseFailed(purchase.productID());
}

void IAPManager::Trigger_PurchaseSuccess(const IAPPurchaseInfo& purchase) {
    if (purchase.productID() != requestedProductId) return;
    // The callback is emptied before it runs, so it is called once at most and may itself start a
    // new purchase without losing the new callback.
    if (auto callback = std::exchange(Purchase_Success_Callback, nullptr)) callback(purchase);
}

void IAPManager::Trigger_PurchaseFailed(const std::string& productId) {
    if (productId != requestedProductId) return;
    if (auto callback = std::exchange(Purchase_Fail_Callback, nullptr)) callback();
}

// Null stands both for an unknown id and for a store that hasn't started.
Ptr<const StoreProduct> IAPManager::FindIAPProduct(std::string_view productID) const {
    return isInitialized ? Store().Find(productID) : nullptr;
}

// The store's own text comes first, then the given price. A default of one cent or less counts as
// not given and is replaced from the settings, if they know the product. Being static, it also
// works before there is an instance.
std::string IAPManager::LocalizedPriceFor(std::string_view productId, double defaultPriceUSD) {
    auto listed = Instance() ? Instance()->FindIAPProduct(productId) : nullptr;
    if (listed && !listed->PriceText.empty()) return listed->PriceText;
    if (defaultPriceUSD <= 0.01) {
        if (auto product = gameSettingsManager()->FindIAPSetting(productId))
            defaultPriceUSD = product->PriceUSD();
    }
    return PriceInDollars(defaultPriceUSD);
}

std::string IAPManager::PriceInDollars(double price) {
    // Rounds once to whole cents, so that the digits on both sides of the point agree: 1234567.891
    // becomes 123456789 cents and, with the default texts, "$1,234,567.89".
    int64_t cents = std::llround(price * 100);
    std::string text = std::to_string(cents / 100);
    std::string point = Language::Lookup("decimal-point", ".");
    // Works from the right, so an insertion doesn't shift the places still to come: in "1234567"
    // they are 4 and 1. Stopping above 0 keeps "999" free of a leading separator. Where the
    // decimal point is a comma, the groups are parted by dots.
    for (int at = int(text.size()) - 3; at > 0; at -= 3) text.insert(at, point == "," ? "." : ",");
    // Writing the two digits singly keeps the zero in front: 5 cents end in "05".
    text += point + std::to_string(cents / 10 % 10) + std::to_string(cents % 10);
    return Replaced(Language::Lookup("price", "${0}"), "{0}", text);
}
