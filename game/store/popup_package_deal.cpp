/*
 * Fills the popup that offers one store package and starts its purchase. Both ShowForDeal
 * overloads end in storing the package and its source, which Show then reads to fill the summary,
 * rewards, price and icon. BuyClicked enters the paying state and asks for payment, and either
 * purchase callback leaves that state again. OnHide forgets the package, so every later showing
 * has to name one.
 */
#include "game/store/popup_package_deal.h"

#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/rows/store_package_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/rewards/crate_moment.h"
#include "game/store/deal_reward_list.h"
#include "game/store/selling.h"
#include "game/store/store_chests.h"
#include "game/ui/sound_manager.h"
#include "game/ui/ui_label.h"

void PackageDealSummaryUI::Layout(Describe<PackageDealSummaryUI> d) {
    d.Field("TitleLabel", &PackageDealSummaryUI::TitleLabel)
        .Field("ValueLabel", &PackageDealSummaryUI::ValueLabel)
        .Field("DescriptionLabel", &PackageDealSummaryUI::DescriptionLabel);
}

void PackageDealSummaryUI::Refresh() {
    // OnEnable also comes through here and may do so before a package is set; the labels then keep
    // their text.
    if (!Package) return;
    TitleLabel->SetText(Translated(Package->Title));
    ValueLabel->SetText(Translated(Package->ValueProp));
    DescriptionLabel->SetText(Translated(Package->OfferDescription));
}

void PopupPackageDeal::Layout(Describe<PopupPackageDeal> d) {
    using P = PopupPackageDeal;
    d.Field("SummaryUI", &P::SummaryUI)
        .Field("ButtonRoot", &P::ButtonRoot)
        .Field("PriceLabel", &P::PriceLabel)
        .Field("LoadingSpinner", &P::LoadingSpinner)
        .Field("RewardList", &P::RewardList)
        .Field("PackageIcon", &P::PackageIcon)
        .Action("BuyClicked", &P::BuyClicked);
}

void PopupPackageDeal::ShowForDeal(Ptr<const StorePackageSetting> deal, std::string source) {
    // Both fields must be set before Show, which takes no arguments and reads them.
    Package = deal;
    Source = std::move(source);
    Show();
}

void PopupPackageDeal::ShowForDeal(std::string_view dealId, std::string source) {
    ShowForDeal(gameSettingsManager()->FindStorePackage(dealId), std::move(source));
}

void PopupPackageDeal::Show() {
    // Reset ahead of the check below, so that no paying state is carried over from an earlier
    // showing.
    ShowPaying(false, *ButtonRoot, *LoadingSpinner);
    // Leaving here skips the statistic and CrateMoment::Begin, so a missing package counts as no
    // impression.
    if (!Package) return Hide();
    SummaryUI->Package = Package;
    // Called directly because OnEnable may have run already, with the previous package.
    SummaryUI->Refresh();
    AddRewardsToList();
    RewardList->Refresh();
    PriceLabel->SetText(Package->PriceFormatted());
    PackageIcon->SetSprite(assetManager()->FindSprite(Package->FrameImage));
    AnalyticsManager::NewStatCall("special_offer")
        .Add("action", "impression")
        .Add("offer_id", Package->Key)
        .Add("source", Source)
        .Send();
    CrateMoment::Begin();
    BasePopup::Show();
}

void PopupPackageDeal::AddRewardsToList() {
    // The reference binds to the list in RewardList itself, just emptied, so the rows below go
    // straight into it and none remain from the last package.
    auto& rows = RewardList->Rewards = {};
    for (auto& [type, quantity, value] : Package->SpecifiedRewards()) {
        if (type == "Gems") {
            rows.push_back(
                {assetManager()->FindSprite("Icon-Gem"), Language::Lookup("gems-title", "Gems"), quantity});
        } else if (type == "Chest") {
            // A key that is not found gives no row, and neither does a reward type not named here.
            if (auto chest = gameSettingsManager()->FindStoreChest(value))
                rows.push_back({chest->IconSprite(), StoreChestListItem::ContentsOf(*chest), quantity,
                                DealRewardInfo::DealRewardType::Crate, chest->LootBoxId});
        } else if (type == "Boost") {
            if (auto boost = gameSettingsManager()->FindConsumableBoost(value))
                rows.push_back({boost->IconSprite(), boost->Description(), quantity});
        }
    }
}

void PopupPackageDeal::OnHide() {
    Package = nullptr;
    CrateMoment::ResumeMusic();
}

void PopupPackageDeal::BuyClicked() {
    ShowPaying(true, *ButtonRoot, *LoadingSpinner);
    SellForMoney(*this, Package->StoreProductId);
}

void PopupPackageDeal::On_IAP_Purchase_Success(const IAPPurchaseInfo&) {
    soundManager()->Play("Plant-Card-Upgrade");
    ShowPaying(false, *ButtonRoot, *LoadingSpinner);
    Hide();
}

void PopupPackageDeal::On_IAP_Purchase_Fail() {
    ShowPurchaseError();
    // The popup stays open with its package, so the player can try again.
    ShowPaying(false, *ButtonRoot, *LoadingSpinner);
}
