/*
 * Chooses the offers shown on the HUD and runs the tag that counts down a gem sale. GetDataItems
 * filters the merchandising rows by level, purchases and tutorial progress, then sorts them and
 * cuts the list to its maximum. The rows are passed on as pointers into the settings tables, so
 * those must outlive the icons. A tap on an icon or on the tag leads into the store.
 */
#include "game/store/hud_offers.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/core/game_events.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"
#include "game/store/featured_deal_manager.h"
#include "game/store/popup_store.h"
#include "game/store/purchase_query.h"
#include "game/ui/sound_manager.h"
#include "game/ui/ui_label.h"

namespace {

bool IsOnOffer(const OfferHUDMerchandisingSetting& row) {
    int level = GameStateQuery::MainGameLocationNumber();
    // ShowLevel is included and HideLevel is not: 3 and 6 show the row at levels 3, 4 and 5. A
    // HideLevel of 0 sets no upper end.
    if (level < row.ShowLevel || (row.HideLevel != 0 && level >= row.HideLevel)) return false;
    auto isAbout = [&](const char* word) { return row.Sku.find(word) != row.Sku.npos; };
    // An offer with "consultant" in its Sku also waits until the player has hired one.
    if (auto offer = row.PermanentOfferSetting())
        return FeaturedDealManager::IsEligibleStoreDeal(*offer) &&
               (!isAbout("consultant") || GameAccess::gameState()->TotalConsultantsHired >= 1);
    // Starter packs can't go through IsEligibleStoreDeal, which turns down those with "Starter" in
    // their key. For them the purchase limit and the row's own levels decide.
    if (auto package = row.StorePackageSetting())
        return isAbout("starter") ? !package->IsOverPurchaseLimit()
                                  : FeaturedDealManager::IsEligibleStoreDeal(*package);
    // A row that leads to neither an offer nor a package is shown by its levels alone.
    return true;
}

}  // namespace

void FeaturedDealHUDIcon::Layout(Describe<FeaturedDealHUDIcon> d) {
    d.Field("Icon", &FeaturedDealHUDIcon::Icon).Action("OnClicked", &FeaturedDealHUDIcon::OnClicked);
}

void FeaturedDealHUDIcon::Init(const OfferHUDMerchandisingSetting* info) {
    Info = info;
    Icon->SetSprite(info->IconSprite());
}

void FeaturedDealHUDIcon::OnClicked() {
    if (Info->IsStorePackage())
        PopupStore::Instance()->ShowSection(PopupStoreSections::OfferStarterPack);
    else if (Info->IsPermanentOffer())
        PopupStore::Instance()->ShowOffer(Info->Sku);
}

void FeaturedDealHUD::Start() {
    auto refresh = [this] { Refresh(); };
    GameEvents::OnLocationChanged.Add(this, refresh);
    // The popup may have been the store, where a purchase can change what is on offer.
    GameEvents::OnPopupHidden.Add(this, refresh);
}

std::vector<const OfferHUDMerchandisingSetting*> FeaturedDealHUD::GetDataItems() {
    if (EventManager::IsCurrentLocationEvent() || !gameState()->HasCompletedCostumeTutorial) return {};
    const GameSettings& tables = gameSettingsManager()->Settings();
    std::vector<const OfferHUDMerchandisingSetting*> rows;
    // The reference is needed: the address of a copy would dangle once the loop moves on.
    for (const OfferHUDMerchandisingSetting& row : tables.OfferHUDMerchandising)
        if (IsOnOffer(row)) rows.push_back(&row);
    // A stable sort keeps rows of equal SortOrder in the order of the table.
    std::ranges::stable_sort(rows, {}, &OfferHUDMerchandisingSetting::SortOrder);
    // The clamp keeps resize from adding null rows or taking a negative count: a maximum of 5 with
    // 3 rows leaves 3, and -1 leaves none.
    rows.resize(std::clamp(tables.Defaults.HUDOffersMaxCount, 0, int(rows.size())));
    return rows;
}

void Gem2xSaleHUD::Layout(Describe<Gem2xSaleHUD> d) {
    using G = Gem2xSaleHUD;
    d.Field("TimerLabel", &G::TimerLabel)
        .Field("MultiplierLabel", &G::MultiplierLabel)
        .Action("OnClicked", &G::OnClicked);
}

void Gem2xSaleHUD::Update() {
    // The exchange stores the current second and yields the one last drawn, so further frames
    // within that second do nothing.
    if (std::exchange(shownSecond, TimeManager::Time()) != TimeManager::Time()) Refresh();
}

void Gem2xSaleHUD::Refresh() {
    auto sale = gameState()->HasCompletedTutorial ? PurchaseQuery::ActiveSale() : nullptr;
    // The child is switched and not this object, which has to go on updating to notice the next
    // sale.
    Object& tag = *object().Child(0);
    bool wasShowing = tag.Active();
    tag.SetActive(bool(sale));
    if (!sale) return;
    TimerLabel->SetText(OrvantisTimespanExtensions::ToDigitalString(double(sale->TimeRemaining())));
    MultiplierLabel->SetText(std::to_string(sale->Multiplier) + "x");
    // The entrance and its sound belong to the change from hidden to shown, not to each second's
    // refresh.
    if (wasShowing) return;
    PopIn(object(), 0.5f);
    if (defaultSettings()->DealHUDShowDelay > 0) soundManager()->Play("featured-deal-appear");
}

void Gem2xSaleHUD::OnClicked() { PopupStore::Instance()->ShowSection(PopupStoreSections::Gems); }
