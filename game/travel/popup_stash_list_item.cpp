/*
 * Shows one improvement as a plant with its level, effect and price, and sells the next level for
 * gems. Init sets the improvement, and Refresh draws the labels, icon and button from its saved
 * state, both then and after a purchase. A tap on the plant opens UpgradeFrame for this item.
 * Buying goes in a fixed order: check, payment, change of state, report, and only then what the
 * player sees and hears.
 */
#include "game/travel/popup_stash_list_item.h"

#include "engine/data/text.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/data/config/rows/improvement_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/game_state.h"
#include "game/data/state/improvement_state.h"
#include "game/location/plots/strain_grow_control.h"
#include "game/location/stations/tooltip_anchor.h"
#include "game/travel/popup_stash.h"
#include "game/ui/hud/toast.h"
#include "game/ui/overlay_message.h"
#include "game/ui/paying.h"
#include "game/ui/sound_manager.h"
#include "game/ui/ui_label.h"

namespace {

// One with a single level has nothing to sell, and counts as had.
bool IsLocked(const ImprovementState& state) { return !state.IsUnlocked && !state.MaxLevelReached(); }

std::string ValueOf(Ptr<const ImprovementLevelSetting> level) {
    return level ? Trimmed(level->ValueString()) : "";
}

}  // namespace

void PopupStashListItem::Layout(Describe<PopupStashListItem> d) {
    using P = PopupStashListItem;
    d.Field("FrameImage", &P::FrameImage)
        .Field("PlateLabel", &P::PlateLabel)
        .Field("StrainHolder", &P::straingHolder)
        .Field("LockedRoot", &P::LockedRoot)
        .Field("ChosenRoot", &P::ChosenRoot)
        .Field("TooltipAnchor", &P::TooltipAnchor)
        .Field("UpgradeFrame", &P::UpgradeFrame)
        .Field("LevelLabel", &P::LevelLabel)
        .Field("DescriptionLabel", &P::DescriptionLabel)
        .Field("CostLabel", &P::CostLabel)
        .Field("IncreaseLabel", &P::IncreaseLabel)
        .Field("IconImage", &P::IconImage)
        .Field("GemIcon", &P::GemIcon)
        .Field("BuyButton", &P::BuyButton)
        .Action("OnShowUpgrade", &P::OnShowUpgrade);
}

ImprovementState& PopupStashListItem::State() const {
    // An improvement that has no state yet gets one here, so callers needn't check for null.
    return *gameState()->FindOrCreateImprovementState(Improvement->Key);
}

int PopupStashListItem::Cost() const {
    auto level = State().LevelForSale();
    // A negative cost counts as free. A missing level gives 0 as well, so 0 alone doesn't mean
    // that something can be had for nothing.
    return level ? std::max(level->GemCost, 0) : 0;
}

bool PopupStashListItem::CanPay() const { return State().LevelForSale() && Cost() <= gameState()->Gems(); }

void PopupStashListItem::Init(const ImprovementSetting* improvement) {
    // The plant is built anew only when the improvement changes; the state may have changed either
    // way, so the rest is refreshed each time.
    if (std::exchange(Improvement, improvement) != improvement) LoadStrain();
    Refresh();
}

// Without its template the place stays bare, and all else works.
void PopupStashListItem::LoadStrain() {
    straingHolder->DestroyChildren();
    Ref<Object> prefab = assetManager()->FindPrefab(Improvement->Strain);
    if (!prefab) return;
    StrainPrefab = &Copy(*prefab, *straingHolder);
    StrainGrowControl = StrainPrefab->Get<::StrainGrowControl>();
    if (!StrainGrowControl) return;
    StrainGrowControl->icon->SetSprite(assetManager()->FindSprite(Improvement->IconName));
    // A locked improvement is shown at 0, whatever level its state holds.
    StrainGrowControl->SetLevel(IsLocked(State()) ? 0 : State().Level, true);
}

void PopupStashListItem::Refresh() {
    bool isLocked = IsLocked(State());
    std::string level = isLocked ? Language::Lookup("locked", "Locked")
                                 : Replaced(Language::Lookup("station-level", "Level {0}"), "{0}",
                                            std::to_string(State().Level));
    for (Ref<UILabel> label : {PlateLabel, LevelLabel}) label->SetText(level);
    LockedRoot->SetActive(isLocked);
    if (StrainGrowControl) StrainGrowControl->SetCurrentLevel(isLocked ? 0 : State().Level);
    RefreshDetails();
    RefreshPrice();
}

void PopupStashListItem::RefreshDetails() {
    ImprovementState& state = State();
    std::string value = ValueOf(state.CurrentLevel());
    DescriptionLabel->SetText(Replaced(Translated(Improvement->Descriptor), "{0}", value));
    bool canRise = state.IsUnlocked && !state.MaxLevelReached();
    // With "10%" now and "15%" next this reads "10% > 15%". A locked or fully grown plant shows no
    // rise.
    IncreaseLabel->SetText(canRise ? value + " > " + ValueOf(state.NextLevel()) : "");
    IconImage->SetSprite(assetManager()->FindSprite(Improvement->IconName));
    // Null takes the grey away again from an icon that was locked before.
    IconImage->SetMaterial(IsLocked(state) ? assetManager()->FindMaterial("Greyscale") : nullptr);
}

void PopupStashListItem::RefreshPrice() {
    bool isMaxed = !State().LevelForSale();
    // The level is tested before the price, because Cost() is 0 for a maxed improvement too, which
    // would then read as free.
    CostLabel->SetText(isMaxed       ? Language::Lookup("maxed-capital", "MAXED")
                       : Cost() == 0 ? Language::Lookup("free", "Free")
                                     : std::to_string(Cost()));
    GemIcon->SetActive(!isMaxed && Cost() > 0);
    // The button stays on when gems are short: the purchase then ends at ChargeGems, which is
    // given the message for it.
    BuyButton->SetInteractable(!isMaxed);
    // Refresh runs many times. Without the clearing each run would add another handler, and one
    // tap would buy more than once.
    BuyButton->OnClick.Clear();
    BuyButton->OnClick.Add(this, &PopupStashListItem::OnBuyButtonClicked);
}

void PopupStashListItem::OnShowUpgrade() {
    // The end of the key decides: "a-1" answers during the tutorial, "a-2" and "a-11" don't.
    if (PopupStash::Instance()->TutorialIgnoreTouchEvents && !Improvement->Key.ends_with("-1")) return;
    Refresh();
    UpgradeFrame->ShowFor(*this);
}

void PopupStashListItem::OnBuyButtonClicked() {
    ImprovementState& state = State();
    if (!state.LevelForSale())
        return overlayMessage()->Show(Language::Lookup("stash-max-level", "Max level reached"));
    // Kept from before the purchase, since Cost() speaks of the following level afterwards, while
    // the report and the last line need what was paid.
    int cost = Cost();
    // The state is changed only after this succeeds, so a failed payment leaves the improvement as
    // it was.
    if (!ChargeGems(cost, Language::Lookup("stash-no-gems", "Not enough gems"))) return;
    if (state.IsUnlocked)
        state.AddLevel();
    else
        state.Unlock();

    auto call = AnalyticsManager::NewStatCall("stash");
    if (cost > 0) call.AddGemSpend(cost);
    // Sent after the change, so the level reported is the one he now has.
    call.Add("improvement_id", Improvement->Key).Add("improvement_level", state.Level).Send();

    Refresh();
    Pulse(*straingHolder);
    // The toast borrows the icon and text that Refresh has just set, so it tells the new value.
    ToastManager::Instance()->CreateToast(IconImage->sprite(), DescriptionLabel->text());
    soundManager()->Play("Milestone-Reached");
    if (cost == 0) UpgradeFrame->Hide();  // who taps on would pay for the next level
}
