/*
 * Shows one daily deal slot and carries a claim from the click to the reward. Refresh redraws
 * everything from Slot and also runs from Update, so changes made elsewhere show without an event;
 * Init has to set Slot before that. A click reaches Claim directly or after a rewarded video, and
 * Claim runs checks, payment, purchase mark and reward in that order. isWaitingForAdView stops a
 * second video and gives the buttons their loading look.
 */
#include "game/store/store_daily_deal_slot.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "engine/ui/button.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/consumable_boost_info_component.h"
#include "game/core/core_extensions.h"
#include "game/core/game_events.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/rows/store_daily_deal_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/daily_deal_slot_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/inventory_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/rewards/skinned_crate_icon.h"
#include "game/store/daily_deal_manager.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/store/store_button_controller.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/flying/smooth_move_controller.h"
#include "game/ui/overlay_message.h"
#include "game/ui/sound_manager.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

Ptr<const ConsumableBoostSetting> BoostOf(const StoreDailyDealSetting& deal) {
    return GameAccess::gameSettingsManager()->FindConsumableBoost(deal.RewardValue);
}

Ptr<const StoreChestSetting> ChestOf(const StoreDailyDealSetting& deal) {
    return GameAccess::gameSettingsManager()->FindStoreChest(deal.RewardValue);
}

// Cards get no title here, and a chest or boost whose row is missing falls through the later tests
// to the same empty text.
std::string TitleOf(const StoreDailyDealSetting& deal) {
    if (deal.RewardType == DailyDealRewardType::Gems) return Language::Lookup("gems-title", "Gems");
    if (deal.RewardType == DailyDealRewardType::Chest)
        if (auto chest = ChestOf(deal)) return CrateSettingsQuery::GetName(chest->CrateType);
    if (deal.RewardType == DailyDealRewardType::Boost)
        if (auto boost = BoostOf(deal)) return boost->ShortDescription();
    return "";
}

}  // namespace

void StoreDailyDealSlot::Layout(Describe<StoreDailyDealSlot> d) {
    using S = StoreDailyDealSlot;
    d.Field("LockedRoot", &S::LockedRoot)
        .Field("SoldOutRoot", &S::SoldOutRoot)
        .Field("CollectedRoot", &S::CollectedRoot)
        .Field("WeekendBannerRoot", &S::WeekendBannerRoot)
        .Field("ResourceRoot", &S::ResourceRoot)
        .Field("StrainRoot", &S::StrainRoot)
        .Field("ChestRoot", &S::ChestRoot)
        .Field("ChestIcon", &S::ChestIcon)
        .Field("BoostInfoComponent", &S::BoostInfoComponent)
        .Field("QuantityLabel", &S::QuantityLabel)
        .Field("GemCostRoot", &S::GemCostRoot)
        .Field("AdCostRoot", &S::AdCostRoot)
        .Field("FreeRoot", &S::FreeRoot)
        .Field("ResourceIcon", &S::ResourceIcon)
        .Field("GemCostLabel", &S::GemCostLabel)
        .Field("TitleLabel", &S::TitleLabel)
        .Field("ResourceQuantityLabel", &S::ResourceQuantityLabel)
        .Field("UnlockLabel", &S::UnlockLabel)
        .Field("FreeCollectToggle", &S::FreeCollectToggle)
        .Field("AdCollectToggle", &S::AdCollectToggle)
        .Action("Clicked", &S::Clicked)
        .Action("AdViewClicked", &S::AdViewClicked)
        .Action("VIPClicked", &S::VIPClicked);
}

void StoreDailyDealSlot::Init(Ptr<DailyDealSlotState> slot) {
    Slot = Shared(slot);
    Refresh();
}

// Locked covers a slot not yet unlocked and an unlocked one without a deal, which gets an empty
// UnlockLabel. When locked or sold out, ShowPrice and ShowReward are skipped, so their parts keep
// the state of the last deal drawn.
void StoreDailyDealSlot::Refresh() {
    bool isUnlocked = Slot->IsUnlocked();
    auto deal = isUnlocked ? Slot->AssignedOfferSetting() : nullptr;
    // The slot stays when another deal comes.
    for (Button* button : AllBelow<Button>(true)) button->StandFor(deal);
    bool isSoldOut =
        deal && deal->RewardType == DailyDealRewardType::Card && Slot->AssignedOfferValue.empty();
    LockedRoot->SetActive(!deal);
    SoldOutRoot->SetActive(isSoldOut);
    WeekendBannerRoot->SetActive(deal && !isSoldOut && DailyDealManager::IsTodaysSpecial(*deal));
    UnlockLabel->SetText(isUnlocked ? ""
                                    : Language::Lookup("unlock-at", "Unlock at ") + RequiredLocationName());
    if (!deal || isSoldOut) return;
    ShowPrice(*deal);
    ShowReward(*deal);
}

// Exactly one of the four roots is on: CollectedRoot once claimed, else the video if one is
// needed, else free, else the gem cost. A free deal that needs a video counts as a video deal, as
// in Clicked.
void StoreDailyDealSlot::ShowPrice(const StoreDailyDealSetting& deal) {
    bool isOpen = !Slot->HasPurchased;
    CollectedRoot->SetActive(!isOpen);
    GemCostRoot->SetActive(isOpen && !deal.IsFree() && !deal.RequiresAdView());
    AdCostRoot->SetActive(isOpen && deal.RequiresAdView());
    FreeRoot->SetActive(isOpen && deal.IsFree() && !deal.RequiresAdView());
    GemCostLabel->SetText(std::to_string(Slot->AssignedOfferGemCost()));
    const char* freeWay = GameStateQuery::IsPlayerGeneratingRevenue() ? "Collect" : "AdCollect";
    FreeCollectToggle->Show(isWaitingForAdView ? "Loading" : freeWay);
    AdCollectToggle->Show(isWaitingForAdView ? "Loading" : "AdCollect");
}

void StoreDailyDealSlot::ShowReward(const StoreDailyDealSetting& deal) {
    using enum DailyDealRewardType;
    ResourceRoot->SetActive(deal.RewardType == Gems);
    StrainRoot->SetActive(deal.RewardType == Card);
    ChestRoot->SetActive(deal.RewardType == Chest);
    BoostInfoComponent->object().SetActive(deal.RewardType == Boost);
    TitleLabel->SetText(TitleOf(deal));

    std::string count = "x" + CoreExtensions::Readable(Slot->AssignedOfferDropCount);
    if (deal.RewardType == Gems) {
        ResourceIcon->SetSprite(Slot->AssignedOfferIcon());
        ResourceQuantityLabel->SetText(count);
    } else if (deal.RewardType == Card) {
        QuantityLabel->SetText(count);
    } else if (deal.RewardType == Boost) {
        BoostInfoComponent->Boost = BoostOf(deal);
        BoostInfoComponent->Refresh();
    } else if (auto chest = ChestOf(deal)) {
        // std::exchange stores the new skin and returns the old one, so the icon is refreshed just
        // when the crate type changes, although this runs on each Update.
        if (std::exchange(ChestIcon->SkinType, chest->CrateType) != chest->CrateType) ChestIcon->Refresh();
    }
}

std::string StoreDailyDealSlot::RequiredLocationName() const {
    auto setting = Slot->Setting();
    auto location = setting ? gameSettingsManager()->FindLevelSettings(setting->RequiredLocation) : nullptr;
    return location ? Translated(location->Name) : "";
}

void StoreDailyDealSlot::Clicked() {
    auto deal = Slot->AssignedOfferSetting();
    // Without a deal this goes to Claim, so that CanBeClaimed can still tell the player that the
    // slot is locked.
    deal && deal->RequiresAdView() ? AdViewClicked() : Claim();
}

// The lock is tested first, so a locked slot gives its own message whatever else holds. An
// unlocked, unclaimed slot without a deal gives false and no message.
bool StoreDailyDealSlot::CanBeClaimed() const {
    if (!Slot->IsUnlocked())
        overlayMessage()->Show(
            Replaced(Language::Lookup("deal-locked", "Reach {0} to unlock"), "{0}", RequiredLocationName()));
    else if (Slot->HasPurchased)
        overlayMessage()->Show(Language::Lookup("deal-claimed", "Already claimed this offer!"));
    else
        return Slot->AssignedOfferSetting() != nullptr;
    return false;
}

void StoreDailyDealSlot::Claim() {
    if (!CanBeClaimed()) return;
    const StoreDailyDealSetting& deal = *Slot->AssignedOfferSetting();
    // Stops before Pay when the boost has no row, so no gems are taken for it. GrantBoost relies
    // on this and uses the row unchecked.
    if (deal.RewardType == DailyDealRewardType::Boost && !BoostOf(deal)) return;
    // A chest is paid for inside OpenCrate, through a callback; the other types pay here. False
    // from either leaves the deal unclaimed.
    if (!(deal.RewardType == DailyDealRewardType::Chest ? OpenCrate(deal) : Pay(deal))) return;
    // Marked before the rewards and the event, so code that they call already finds the deal
    // claimed, and a further Claim stops in CanBeClaimed.
    Slot->HasPurchased = true;
    ++gameState()->TotalDailyDealsClaimed;
    soundManager()->Play("Purchase-Store-Item");
    if (deal.RewardType == DailyDealRewardType::Gems) GrantGems(deal);
    if (deal.RewardType == DailyDealRewardType::Boost) GrantBoost(deal);
    GameEvents::Trigger_DailyDealClaimed(&deal);
    Refresh();
}

// True means that the claim may go on, not that gems were spent: free and video deals pass without
// a charge. When DeductGems refuses, the player gets the purchase popup and no stat is sent.
bool StoreDailyDealSlot::Pay(const StoreDailyDealSetting& deal) {
    if (deal.IsFree() || deal.RequiresAdView()) return true;
    int cost = Slot->AssignedOfferGemCost();
    if (!gameState()->DeductGems(cost)) {
        PopupLazyPurchase::ShowForGems(cost);
        return false;
    }
    AnalyticsManager::NewStatCall("daily_deal_purchase").Add("source", deal.Key).AddGemSpend(cost).Send();
    return true;
}

bool StoreDailyDealSlot::OpenCrate(const StoreDailyDealSetting& deal) {
    auto chest = ChestOf(deal);
    // The callback captures by reference, so OpenLootBox has to call it before returning. A
    // missing chest row gives false without reaching Pay.
    return chest && PopupCrateOpen::Instance()->OpenLootBox(chest->LootBoxId, {}, [&] { return Pay(deal); });
}

void StoreDailyDealSlot::GrantGems(const StoreDailyDealSetting& deal) {
    int gems = Slot->AssignedOfferDropInt();
    overlayMessage()->Show("+" + std::to_string(gems) + " " + Language::Lookup("gems", "Gems") + "!");
    FlyGems(gems);
    gameState()->AddGems(gems, false);
    AnalyticsManager::NewStatCall("daily_deal_collect").Add("source", deal.Key).AddGemEarn(gems).Send();
}

void StoreDailyDealSlot::GrantBoost(const StoreDailyDealSetting& deal) {
    auto boost = BoostOf(deal);
    int count = Slot->AssignedOfferDropInt();
    // The boost is in the inventory before any animation, so having no store button costs only the
    // flying icons.
    InventoryManager::AddItem(boost->Key, count);

    auto icons = SmoothMoveController::Instance();
    Object& icon = BoostInfoComponent->IconImage->object();
    if (boost->BoostType == ConsumableBoostType::ProfitMultiplier) {
        icons->DropElement("Boost-Radial", "Glass-Ping", {}, &icon, boost->IconSprite(), count);
    } else if (auto button = StoreButtonController::Instance()) {
        button->ShowForDoober();
        icons->DropElement("Boost-Single", "Glass-Ping", icon.rect().WorldBox().Centre(),
                           button->DooberTarget, boost->IconSprite(), 5);
    }
}

// The waiting test comes first, so a second click during a video is dropped without a message.
// CanBeClaimed runs before the video, so nobody watches one for a locked or claimed slot.
void StoreDailyDealSlot::AdViewClicked() {
    if (isWaitingForAdView || !CanBeClaimed()) return;
    // Set before the video is asked for: if the answer came at once, setting it afterwards would
    // leave the button loading.
    isWaitingForAdView = true;
    Refresh();
    // The video can outlast this component or its deal. The Ref tests false once the component is
    // gone, and slot and offer hold what was on show at the start. If offer A is replaced by offer
    // B meanwhile, the comparison fails and the answer only clears the flag, so a video watched
    // for A doesn't claim B.
    auto answer = [self = Ref(this), slot = Slot, offer = Slot->AssignedOffer](bool isRewarded) {
        if (!self) return;
        self->isWaitingForAdView = false;
        if (!isRewarded)
            AdManager::ShowVideoError();
        else if (self->Slot == slot && slot->AssignedOffer == offer)
            self->Claim();
    };
    AdManager::Instance()->ShowRewardedVideo("daily_deal_slot", answer);
}

// Pay lets a video deal through, so claiming directly skips the video. A gem cost is still
// charged.
void StoreDailyDealSlot::VIPClicked() {
    Claim();
    AdManager::CountVIPSkip();
}
