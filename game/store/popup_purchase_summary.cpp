/*
 * Presents what a purchase brought and plays out the handing over. ShowForPurchase tries the
 * product id as a gem offer, a package and a permanent offer, in that order; the first two go
 * through Open, which clears the list before rows are added. PurchaseCollected looks the stored
 * Purchase up again, flies its gems, opens its crates and reports it all in one event.
 */
#include "game/store/popup_purchase_summary.h"

#include "engine/data/text.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_skip_time.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/rows/store_gem_offer_setting.h"
#include "game/data/config/rows/store_package_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/inventory_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/popup_purchase_list_item.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/overlay_message.h"
#include "game/ui/ui_label.h"

namespace {

// All that the player still holds of a package's crates open as one.
PopupCrateOpen::Loot OpenCratesOf(const StorePackageSetting& package) {
    auto settings = GameAccess::gameSettingsManager();
    // Collects the entries of all the crates in one box, so that they need only a single opening.
    LootBoxSetting all;
    OrderedMap<std::string, int> opened;
    for (const SpecifiedReward& line : package.SpecifiedRewards()) {
        auto chest = line.RewardType == "Chest" ? settings->FindStoreChest(line.Value) : nullptr;
        if (!chest) continue;
        LootBoxSetting box = settings->FindLootBox(chest->LootBoxId);
        if (all.Id.empty()) all.Id = box.Id;
        // A reference, so that several reward lines with the same chest continue one count.
        int& count = opened[chest->Key];
        // Never goes beyond what the inventory holds. With 3 crates held and two lines of 2, the
        // first line copies the box twice and the second once, since min(2 + 2, 3) is 3.
        for (int end = std::min(count + line.Quantity, InventoryManager::CountItem(chest->Key)); count < end;
             ++count)
            std::ranges::copy(box.BoxEntries, std::back_inserter(all.BoxEntries));
    }
    // The crates leave the inventory only in this callback, and only as many as were counted
    // above; others of the same kind stay.
    return PopupCrateOpen::Instance()->OpenLootBox(all, {}, [&] {
        for (auto& [key, count] : opened) InventoryManager::DeductItem(key, count);
        return true;
    });
}

std::string AdSkipNotice() {
    // Names the whole time left at this moment, not the length of what was just bought.
    return Replaced(Language::Lookup("ad-skip-purchased", "All ads are now free to skip for the next {0}"),
                    "{0}", OrvantisTimespanExtensions::ToReadableMinutesLong(AdSkipTime::SecondsLeft()));
}

}  // namespace

void PopupPurchaseSummary::Layout(Describe<PopupPurchaseSummary> d) {
    using P = PopupPurchaseSummary;
    d.Field("MessageLabel", &P::MessageLabel)
        .Field("AlternateDescription", &P::AlternateDescription)
        .Field("RewardListItemPreset", &P::RewardListItemPreset)
        .Field("RewardListItemRoot", &P::RewardListItemRoot)
        .Action("PurchaseCollected", &P::PurchaseCollected);
}

void PopupPurchaseSummary::ShowForPurchase(const IAPPurchaseInfo& purchase) {
    GameSettingsManager& settings = *gameSettingsManager();
    if (settings.FindGemOffer(purchase.productID())) {
        Open(purchase, std::to_string(purchase.GemsCredited) + " " +
                           Language::Lookup("gems-purchased", "Gems Purchased!"));
        AddGems(purchase.GemsCredited);
    } else if (auto package = settings.FindStorePackage(purchase.productID())) {
        Open(purchase, Language::Lookup("offer-purchased", "Special Offer Purchased!"));
        DisplayPackage(*package);
    } else if (settings.FindPermanentOffer(purchase.productID())) {
        // Nothing is left to collect here, so a message is enough and the popup stays closed.
        overlayMessage()->Show(Language::Lookup("permanent-offer-purchased", "Permanent Offer Purchased!"));
    }
}

void PopupPurchaseSummary::Open(const IAPPurchaseInfo& purchase, const std::string& message) {
    Purchase = purchase;
    // AddGems adds to this sum, so it has to start at zero even if another purchase comes while
    // the popup is still open.
    TotalGemsPending = 0;
    RewardListItemRoot->DestroyChildren();
    Show();
    MessageLabel->SetText(message);
    // Only an "Ad" reward writes this text; without clearing it, the notice would stay for the
    // next purchase.
    AlternateDescription->SetText("");
}

void PopupPurchaseSummary::DisplayPackage(const StorePackageSetting& package) {
    for (const auto& [type, quantity, value] : package.SpecifiedRewards()) {
        // A chest that is not found gets no row, just as OpenCratesOf passes over it.
        if (type == "Chest" && gameSettingsManager()->FindStoreChest(value))
            AddRow(PurchaseRewardType::Crate, value, quantity);
        if (type == "Gems") AddGems(quantity);
        if (type == "Boost") AddRow(PurchaseRewardType::ProfitBoost, value, quantity);
        if (type == "Ad") AlternateDescription->SetText(AdSkipNotice());
    }
}

void PopupPurchaseSummary::AddGems(int gems) {
    TotalGemsPending += gems;
    AddRow(PurchaseRewardType::Gems, "", gems);
}

void PopupPurchaseSummary::AddRow(const std::string& type, const std::string& reward, int quantity) {
    PopupPurchaseListItem& row = Copy(*RewardListItemPreset, *RewardListItemRoot);
    row.RewardType = type;
    row.Reward = reward;
    row.Quantity = quantity;
    // The copy is switched on here, so the preset itself can stay hidden. The fields above must be
    // filled before Refresh reads them.
    row.object().SetActive(true);
    row.Refresh();
}

void PopupPurchaseSummary::PurchaseCollected() {
    auto event = AnalyticsManager::NewStatCall("iap_purchase_collect");
    event.Add("transaction_id", Purchase.transactionId()).Add("source", Purchase.productID());
    if (auto package = gameSettingsManager()->FindStorePackage(Purchase.productID()))
        AwardPackageDrops(*package, event);
    if (auto pack = gameSettingsManager()->FindGemOffer(Purchase.productID())) {
        FlyGems(pack->Gems);
        event.AddGemEarn(pack->Gems);
    }
    // Sent last, so that the event holds the gems and loot added by both branches above.
    event.Send();
    Hide();
}

void PopupPurchaseSummary::AwardPackageDrops(const StorePackageSetting& package, AnalyticEventData& event) {
    for (const SpecifiedReward& line : package.SpecifiedRewards()) {
        if (line.RewardType != "Gems") continue;
        // Each gem line gets a routine of its own, started before the crates open, which holds the
        // gems back until the crate popup is gone.
        StartRoutine(WaitForCrateOpenPopupForDoober(line.Quantity));
        event.AddGemEarn(line.Quantity);
    }
    if (auto loot = OpenCratesOf(package)) event.AddLootDrops(*loot);
}

Routine PopupPurchaseSummary::WaitForCrateOpenPopupForDoober(int quantity) {
    // The crates are opened later in the frame that starts this routine. Without this pause the
    // check below could find the popup not yet visible and let the gems fly too early.
    co_await NextFrame();
    co_await Until([] { return !PopupCrateOpen::Instance()->IsVisible(); });
    FlyGems(quantity);
    overlayMessage()->Show(
        Replaced(Language::Lookup("gems-awarded", "+{0} Gems"), "{0}", std::to_string(quantity)));
}
