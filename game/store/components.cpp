/*
 * Registers the component types of the store, from deal lists and popups to managers and HUD
 * icons, in one function with one call per type. The calls pass nothing to each other and return
 * nothing that is used here. The includes supply the classes that the calls name.
 */
#include "game/components.h"
#include "game/store/daily_deal_manager.h"
#include "game/store/deal_reward_list.h"
#include "game/store/featured_deal_manager.h"
#include "game/store/free_crates.h"
#include "game/store/gear_set_store_item.h"
#include "game/store/hud_offers.h"
#include "game/store/iap_manager.h"
#include "game/store/offer_display_item.h"
#include "game/store/popup_chest_info.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/store/popup_package_deal.h"
#include "game/store/popup_purchase_list_item.h"
#include "game/store/popup_purchase_summary.h"
#include "game/store/popup_rarity_odds.h"
#include "game/store/popup_store.h"
#include "game/store/popup_test_sheet.h"
#include "game/store/store_boosts.h"
#include "game/store/store_button_controller.h"
#include "game/store/store_chests.h"
#include "game/store/store_daily_deal_slot.h"
#include "game/store/store_daily_deals.h"
#include "game/store/store_featured_deals.h"
#include "game/store/store_gems.h"
#include "game/store/store_menu.h"
#include "game/store/store_offerwall.h"
#include "game/store/store_shelf.h"

// The types are template arguments, so a class that was renamed or removed stops the build here.
// One that was left out gives no error in this function, so a new store component needs its header
// above and its line below.
void RegisterStoreComponents() {
    // Not a widget: its Update draws the first daily deals of a place and draws them anew when
    // their timer ends.
    RegisterComponent<DailyDealManager>();
    RegisterComponent<DealRewardListItem>();
    RegisterComponent<DealRewardList>();
    RegisterComponent<FeaturedDealManager>();
    RegisterComponent<GearSetStoreSlotItem>();
    RegisterComponent<GearSetModel>();
    RegisterComponent<GearSetStoreItem>();
    RegisterComponent<OfferDisplayItem>();
    RegisterComponent<PackageDealSummaryUI>();
    RegisterComponent<PopupPackageDeal>();
    RegisterComponent<PopupStore>();
    // A list and the row it shows are types of their own, and each has its own line; the same goes
    // for the chests, the daily deals and the gem offers.
    RegisterComponent<StoreBoostListItem>();
    RegisterComponent<StoreBoostList>();
    RegisterComponent<StoreHeldBoostList>();
    RegisterComponent<StoreBoostController>();
    RegisterComponent<StoreBoostsButtonBadge>();
    RegisterComponent<StoreChestListItem>();
    RegisterComponent<StoreChestList>();
    RegisterComponent<StrainStoreChestInfo>();
    RegisterComponent<StoreChestsButtonBadge>();
    RegisterComponent<StoreCratesController>();
    RegisterComponent<StoreDailyDealSlot>();
    RegisterComponent<StoreDailyDealList>();
    RegisterComponent<StoreDailyDealsController>();
    RegisterComponent<StoreDailyDealButtonBadge>();
    RegisterComponent<StoreFeaturedDealItem>();
    RegisterComponent<StoreFeaturedDealList>();
    RegisterComponent<StorePermanentOfferList>();
    RegisterComponent<StoreGemOfferListItem>();
    RegisterComponent<StoreGemOffersList>();
    RegisterComponent<StoreGemMultiplierSaleOfferListItem>();
    RegisterComponent<StoreGemsButtonController>();
    RegisterComponent<StoreHomeFeaturedOfferArea>();
    RegisterComponent<StoreGemsController>();
    RegisterComponent<StoreMenuButton>();
    RegisterComponent<StoreMenu>();
    RegisterComponent<StoreMenuResizer>();
    RegisterComponent<StoreGemOfferwallListItem>();
    RegisterComponent<StoreOfferwallIcon>();
    RegisterComponent<OfferwallHUD>();
    RegisterComponent<StoreShelf>();
    RegisterComponent<StoreCashController>();

    RegisterComponent<PopupConfirmPurchase>();
    RegisterComponent<PopupNotEnoughCurrency>();
    RegisterComponent<IAPManager>();
    RegisterComponent<PopupPurchaseListItem>();
    RegisterComponent<PopupPurchaseSummary>();
    RegisterComponent<PopupTestSheet>();
    RegisterComponent<FreeCrateUIController>();
    RegisterComponent<FreeEventCrateUIController>();
    RegisterComponent<LazyPurchaseStoreButton>();
    RegisterComponent<PopupChestDropItemUI>();
    RegisterComponent<PopupChestInfo>();
    RegisterComponent<PopupLazyPurchase>();
    RegisterComponent<PopupRarityOdds>();
    RegisterComponent<FeaturedDealHUD>();
    RegisterComponent<FeaturedDealHUDIcon>();
    RegisterComponent<Gem2xSaleHUD>();
    RegisterComponent<StoreButtonController>();
}
