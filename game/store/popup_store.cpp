/*
 * Keeps the store page current, scrolls it and sells the starter pack. OnShow runs
 * RefreshOfferLists, which refreshes the sections, hides those with nothing to offer and lays the
 * page out again; a reloaded configuration does the same while the store is open. ShowOffer turns
 * a product id into a section and joins ShowSection, which shows the store and scrolls after a
 * short wait. PurchaseStarterPack sells the pack that the last refresh found.
 */
#include "game/store/popup_store.h"

#include "engine/data/enum_names.h"
#include "engine/ui/arranging.h"
#include "game/core/scroll_rect_extensions.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/gear_set_setting.h"
#include "game/data/config/rows/store_package_setting.h"
#include "game/data/config/texts/translated.h"
#include "game/events/event_manager.h"
#include "game/events/event_offer_ui.h"
#include "game/gear/gear_set_manager.h"
#include "game/store/featured_deal_manager.h"
#include "game/store/gear_set_store_item.h"
#include "game/store/offer_display_item.h"
#include "game/store/selling.h"
#include "game/store/store_boosts.h"
#include "game/store/store_chests.h"
#include "game/store/store_featured_deals.h"
#include "game/store/store_gems.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

constexpr float secondsBeforeScrolling = 0.2f, secondsOfScrolling = 0.3f;
constexpr float awningHeight = 46;

// An offer is known by a word in its product id; the first that fits counts.
constexpr std::pair<std::string_view, PopupStoreSections> offerWords[] = {
    {"consultantduration", PopupStoreSections::OfferPermanentConsultant},
    {"permanentprofit", PopupStoreSections::OfferPermanent2x},
    {"adskip", PopupStoreSections::OfferAdFree}};

PopupStoreSections SectionOf(std::string_view productId) {
    for (auto [word, section] : offerWords)
        if (productId.find(word) != productId.npos) return section;
    // An id with none of the words is taken for the starter pack, so ShowOffer has a section to go
    // to for an unknown id too.
    return PopupStoreSections::OfferStarterPack;
}

// A list without rows takes no room.
template <class List>
void RefreshListIn(const Object& block) {
    if (auto list = block.GetBelow<List>(true)) {
        // Must come before the count is read, as it may change the number of rows.
        list->Refresh();
        list->object().SetActive(list->ActiveDisplayItemCount() > 0);
    }
}

}  // namespace

void PopupStore::Layout(Describe<PopupStore> d) {
    using P = PopupStore;
    d.Field("SpecialOffersRoot", &P::SpecialOffersRoot)
        .Field("GearSetsRoot", &P::GearSetsRoot)
        .Field("StarterPackRoot", &P::StarterPackRoot)
        .Field("StarterPackRewardsRoot", &P::StarterPackRewardsRoot)
        .Field("PackRewardItem", &P::PackRewardItem)
        .Field("PackButton", &P::PackButton)
        .Field("PackValueProp", &P::PackValueProp)
        .Field("PackTitle", &P::PackTitle)
        .Field("PackDescription", &P::PackDescription)
        .Field("PackPrice", &P::PackPrice)
        .Action("PurchaseStarterPack", &P::PurchaseStarterPack);
}

// What a new configuration has dropped must not go on being sold.
void PopupStore::Start() {
    GameEvents::OnGameConfigReloaded.Add(this, [this] {
        // A hidden store can wait, since OnShow refreshes anyway.
        if (IsVisible()) RefreshOfferLists();
    });
}

void PopupStore::OnShow() {
    RefreshOfferLists();
    // The exchange sets the flag and returns its old value, so only the first showing scrolls to
    // the top.
    if (!std::exchange(HasSeenThisSession, true)) ScrollToTop();
}

void PopupStore::HideIfVisible() {
    if (auto store = Instance(); store && store->IsVisible()) store->Hide();
}

void PopupStore::RefreshOfferLists() {
    if (auto gems = GetBelow<StoreGemsController>(true)) gems->Refresh();
    if (auto boosts = GetBelow<StoreBoostList>()) boosts->Refresh();
    RefreshListIn<StoreEventOfferList>(*SpecialOffersRoot);
    RefreshListIn<StoreFeaturedDealList>(*SpecialOffersRoot);
    RefreshListIn<StorePermanentOfferList>(*SpecialOffersRoot);

    // At an event its crate would not be found.
    _starterPackSetting =
        EventManager::IsCurrentLocationEvent() ? nullptr : FeaturedDealManager::FindStarterPack();
    StarterPackRoot->SetActive(_starterPackSetting != nullptr);
    if (_starterPackSetting) RefreshStarterPack(*_starterPackSetting);

    // Has to follow the lists and the starter pack, whose visibility was only just decided. With
    // no active child left, the whole block goes.
    SpecialOffersRoot->SetActive(std::ranges::any_of(SpecialOffersRoot->Children(), &Object::Active));
    RefreshGearSet();
    // Comes after all the switching, so that the layout counts only what now shows.
    RebuildNow();
}

void PopupStore::RefreshStarterPack(const StorePackageSetting& package) {
    // A successful purchase hides the store with the button still at "Loading"; the next refresh
    // of the pack turns it back here.
    PackButton->Show("Buy");
    PackValueProp->SetText(Translated(package.ValueProp));
    PackTitle->SetText(Translated(package.Title));
    PackDescription->SetText(Translated(package.OfferDescription));
    PackPrice->SetText(package.PriceFormatted());
    StarterPackRewardsRoot->DestroyChildren();
    PackRewardItem->MakeTiles(package, *StarterPackRewardsRoot);
}

void PopupStore::PurchaseStarterPack() {
    PackButton->Show("Loading");
    // Needs the pack of the last refresh; without one its block is switched off.
    SellForMoney(*this, _starterPackSetting->StoreProductId);
}

void PopupStore::On_IAP_Purchase_Fail() {
    ShowPurchaseError();
    PackButton->Show("Buy");
}

void PopupStore::RefreshGearSet() {
    // Hidden first, so that each early return below leaves it hidden: at an event, without a
    // current set or its item, or once the set is bought.
    GearSetsRoot->SetActive(false);
    if (EventManager::IsCurrentLocationEvent()) return;
    auto set = gameSettingsManager()->FindGearSetSetting(GearSetManager::CurrentGearSetKey());
    auto item = GearSetsRoot->GetBelow<GearSetStoreItem>(true);
    if (!set || !item || GearSetManager::HasPurchased(set->Key, set->IAPProductId)) return;
    GearSetsRoot->SetActive(true);
    item->GearSetting = set;
    item->Refresh();
}

void PopupStore::ShowOffer(std::string_view sku) { ShowSection(SectionOf(sku)); }

void PopupStore::ShowSection(PopupStoreSections section) {
    Show();
    StartRoutine(ScrollOnceOpen(section));
}

void PopupStore::ShowSection(std::string_view name) {
    auto section = ParseEnum<PopupStoreSections>(name);
    // A name that is no section still shows the store, but without scrolling.
    section ? ShowSection(*section) : Show();
}

Routine PopupStore::ScrollOnceOpen(PopupStoreSections section) {
    // Gives the page time to open before positions are measured.
    co_await Seconds(secondsBeforeScrolling);
    // Checked after the wait, because a refresh may have switched the section off by then.
    if (Ref<Object> target = TargetOf(section); target && target->ActiveInTree()) ScrollTo(*target);
}

Ref<Object> PopupStore::TargetOf(PopupStoreSections section) const {
    if (section == PopupStoreSections::Gems) return &GetBelow<StoreGemsController>(true)->object();
    if (section == PopupStoreSections::Crates) return &GetBelow<StoreCratesController>(true)->object();
    if (section == PopupStoreSections::Cash) return &GetBelow<StoreBoostController>(true)->object();
    // Without a starter pack the special offers as a whole are the nearest target.
    if (section == PopupStoreSections::OfferStarterPack)
        return StarterPackRoot->Active() ? StarterPackRoot : SpecialOffersRoot;
    // The remaining sections are single rows, recognised by the same words in their product id
    // that ShowOffer goes by.
    for (auto* row : SpecialOffersRoot->AllBelow<StoreFeaturedDealItem>())
        if (SectionOf(row->ProductId()) == section) return &row->object();
    return nullptr;
}

Ref<ScrollView> PopupStore::Page() const { return GetBelow<ScrollView>(); }

float PopupStore::PagePositionOf(const Object& part) const {
    Ref<ScrollView> page = Page();
    // Measured in the content's own space, so the result does not depend on how far the page is
    // scrolled at the moment.
    auto topOf = [&](const Object& one) { return page->Content->ToLocal(one.rect().WorldCorners()[2]).y; };
    // The way from the top of the content down to the part, less the awning. A part 500 below the
    // top gives 454.
    float above = topOf(*page->Content) - topOf(part) - awningHeight;
    // The page counts from 1 at the top down to 0, hence the subtraction. The clamp catches parts
    // near the top, where a distance of 20 would become -26, and those too near the end to reach
    // the awning.
    return std::clamp(1 - ScrollRectExtensions::NormalizeScrollDistance(*page, Axis::Y, above), 0.f, 1.f);
}

void PopupStore::ScrollTo(Object& part) {
    ScrolledTo = &part;
    // Ends a scroll still under way, so that two tweens do not pull at the page together.
    scrolling.Stop();
    scrolling =
        StartTween(ScrollYTo(*Page(), PagePositionOf(part)), secondsOfScrolling, EaseType::InOutCubic);
}

void PopupStore::ScrollToTop() {
    if (Ref<ScrollView> page = Page()) page->SetNormalizedY(1);
}
