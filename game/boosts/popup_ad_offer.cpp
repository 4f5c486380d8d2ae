/*
 * Presents one ad offer at a time until it is claimed or skipped. ShowForOffer stores the offer,
 * opens the popup, draws buttons and reward, and starts the speech. Each way of taking the offer
 * ends in Claim, which clears Offer before hiding, while OnHide treats an offer still in place as
 * turned down. A video answers later, through OnVideoEnded, and brings its own offer and cash
 * along.
 */
#include "game/boosts/popup_ad_offer.h"

#include "engine/motion/tween.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/ad_offer_manager.h"
#include "game/boosts/ad_offer_rewards.h"
#include "game/boosts/consumable_boost_info_component.h"
#include "game/boosts/investor_lines.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/ad_offer_setting.h"
#include "game/people/figure_stand.h"
#include "game/ui/paying.h"
#include "game/ui/text_writter.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void PopupAdOffer::Layout(Describe<PopupAdOffer> d) {
    using P = PopupAdOffer;
    d.Field("InvestorStand", &P::InvestorStand)
        .Field("SpeechBubble", &P::speechBubble)
        .Field("Lines", &P::lines)
        .Field("LineText", &P::lineText)
        .Field("BubbleTimeToShow", &P::bubbleTimeToShow)
        .Field("TimePerCharacter", &P::timePerCharacter)
        .Field("ButtonsToggle", &P::ButtonsToggle)
        .Field("RewardTypeToggle", &P::RewardTypeToggle)
        .Field("BoostInfoComponent", &P::BoostInfoComponent)
        .Field("DefaultLabel", &P::DefaultLabel)
        .Field("DefaultIcon", &P::DefaultIcon)
        .Field("GemCostLabels", &P::GemCostLabels)
        .Action("WatchAdClicked", &P::WatchAdClicked)
        .Action("PayGemsClicked", &P::PayGemsClicked)
        .Action("FreeCollectionClicked", &P::FreeCollectionClicked)
        .Action("VIPClicked", &P::VIPClicked);
}

void PopupAdOffer::SetInvestor(const CharacterSkin& investor) { InvestorStand->ShowDoubleOf(investor); }

void PopupAdOffer::ShowForOffer(const AdOfferSetting& offer) {
    Offer = &offer;
    isWaitingForVideo = false;
    analyticsManager()->Send("ad_offer", {{"action", "click"}, {"offer", offer.Key}});
    Show();
    Refresh();
    // A speech still running from an earlier offer would write into the same bubble and label as
    // the new one.
    speaking.Stop();
    speaking = StartRoutine(Speak());
}

void PopupAdOffer::Update() {
    if (skipTime.HasJustEnded()) Refresh();
}

void PopupAdOffer::Refresh() {
    if (!Offer) return;
    RefreshButtons();
    RefreshReward();
    for (auto& label : GemCostLabels) label->SetText(std::to_string(Offer->GemPrice));
}

void PopupAdOffer::RefreshButtons() {
    // The first match wins: a pending video hides skip time, and skip time hides the offer's own
    // option. An option other than "ad-gem" or "gem" falls to "Ad-Only".
    if (isWaitingForVideo) return ButtonsToggle->Show("Loading");
    if (AdSkipTime::IsRunning()) return ButtonsToggle->Show("Ad-Skip");
    const std::string& option = Offer->PurchaseOption;
    ButtonsToggle->Show(option == "ad-gem" ? "Ad-Or-Gems" : option == "gem" ? "Gem-Only" : "Ad-Only");
}

void PopupAdOffer::RefreshReward() {
    bool isBoost = Offer->RewardType() == RewardDropTypes::Boost;
    RewardTypeToggle->Show(isBoost ? "Boost" : "Default");
    if (isBoost) {
        BoostInfoComponent->Boost = gameSettingsManager()->FindConsumableBoost(Offer->RewardValue());
        return BoostInfoComponent->Refresh();
    }
    auto icon = Offer->IconSprite();
    DefaultLabel->SetText(Offer->Label());
    DefaultIcon->SetSprite(icon ? assetManager()->FindLargeSprite(icon->Name) : nullptr);
    DefaultIcon->SetColor(Offer->IconColor());
}

Routine PopupAdOffer::Speak() {
    speechBubble->SetActive(false);
    TextWritter::AddWritter(*lineText, "", timePerCharacter, *this, true);  // ends his last line
    lineText->SetText("");
    co_await Seconds(0.5);
    // Scaled to zero before it is switched on, so that the bubble isn't seen at full size before
    // it grows. With the default times his line begins after 0.5 + 0.5 = 1 second.
    speechBubble->SetLocalScale(0);
    speechBubble->SetActive(true);
    StartTween(ScaleTo(*speechBubble, 1), bubbleTimeToShow, EaseType::InOutElastic);
    co_await Seconds(bubbleTimeToShow);
    TextWritter::AddWritter(*lineText, lines.Find()->GetLine(), timePerCharacter, *this, true);
}

void PopupAdOffer::WatchAdClicked() {
    // Offer and cash are taken at the click, since Offer may be null or another one by the time
    // the video ends. The Ref is tested because the popup itself may be gone by then.
    auto answer = [self = Ref(this), offer = Offer, cash = BoostInfoComponent->Cash](bool isRewarded) {
        if (self) self->OnVideoEnded(*offer, cash, isRewarded);
    };
    AdManager::Instance()->ShowRewardedVideo(Offer->Key, answer);
    isWaitingForVideo = true;
    RefreshButtons();
}

// The popup may have been closed since, or show another offer.
void PopupAdOffer::OnVideoEnded(const AdOfferSetting& offer, double cash, bool isRewarded) {
    isWaitingForVideo = false;
    if (isRewarded) return Claim(offer, cash);
    AdManager::ShowVideoError();
    Refresh();
}

void PopupAdOffer::PayGemsClicked() {
    const AdOfferSetting& offer = *Offer;
    // Checked before the charge, so that no gems are taken for a reward that can't be granted.
    // Offer is still set here, so Hide counts as a skip.
    if (!CanGrantAdOfferReward(offer)) return Hide();  // a new configuration has dropped it
    if (!ChargeGems(offer.GemPrice)) return;
    // Claim sets Offer to null; the local reference keeps the offer at hand for SendAdSkip.
    Claim(offer, BoostInfoComponent->Cash);
    AdManager::SendAdSkip(offer.Key, "ad_offer", offer.GemPrice);
}

void PopupAdOffer::FreeCollectionClicked() { Claim(*Offer, BoostInfoComponent->Cash); }

void PopupAdOffer::VIPClicked() {
    Claim(*Offer, BoostInfoComponent->Cash);
    AdManager::CountVIPSkip();
}

void PopupAdOffer::Claim(const AdOfferSetting& offer, double cash) {
    // A late video may claim an offer that is no longer shown, and then the popup stays as it is.
    // Otherwise Offer is cleared before Hide, or OnHide would report the claimed offer as skipped
    // too.
    if (Offer == &offer) {
        Offer = nullptr;
        Hide();
    }
    AdOfferManager::ClaimOffer(offer, cash);
}

void PopupAdOffer::OnHide() {
    if (std::exchange(Offer, nullptr)) AdOfferManager::SkipOffer();
}
