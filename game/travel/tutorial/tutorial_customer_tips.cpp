/*
 * Leads the player from a tip to the stash in one routine, WaitForItsTime(), which awaits
 * LeadToTip(), LeadToStash() and, if the plant is still locked, LeadToPlant(). Each step waits for
 * the player's own action and narrows what he can touch through Hold(), until ReleaseWidgets()
 * lets go. Every way out, Skip() included, goes through Finish(), which sets the saved flag and
 * destroys the object.
 */
#include "game/travel/tutorial/tutorial_customer_tips.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "game/core/pool_manager.h"
#include "game/data/config/rows/improvement_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/improvement_state.h"
#include "game/location/game_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/touch_controller.h"
#include "game/people/character_skin.h"
#include "game/people/customer_tip.h"
#include "game/people/figure_stand.h"
#include "game/travel/popup_stash.h"
#include "game/travel/popup_stash_list_item.h"
#include "game/travel/strain_upgrade_ui.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/ui_label.h"

namespace {

constexpr int StationLevel = 15;  // from which sales are worth a tip

bool HasLeftItsShop() { return GameStateQuery::MainGameLocationNumber() > 1; }

}  // namespace

void TutorialCustomerTipPopup::Layout(Describe<TutorialCustomerTipPopup> d) {
    using T = TutorialCustomerTipPopup;
    d.Field("ValueLabel", &T::ValueLabel)
        .Field("CharacterRoot", &T::CharacterRoot)
        .Field("CharacterSkin", &T::character)
        .Field("Bubble", &T::bubble);
}

void TutorialCustomerTipPopup::Show() {
    object().SetActive(true);
    CharacterRoot->Show(*character.Find()->GetBelow<CharacterSkin>(true));
    // The popup is activated first, so that the figure and the bubble appear in a live tree.
    PopIn(*bubble);
}

void TutorialCustomerTips::Start() {
    if (gameState()->HasCompletedCustomerTipsTutorial) return object().Destroy();
    StartRoutine(WaitForItsTime());
}

// The flag is static and would outlive this object: a tutorial skipped while it waits for a tip
// would otherwise leave one still forced.
void TutorialCustomerTips::OnDestroy() { CustomerTip::ForceGivingNextTip = false; }

bool TutorialCustomerTips::IsShopReady() const {
    // Both must hold: the id "1" is still current, and the highest level there is at least 15, so
    // 14 isn't enough.
    return gameState()->CurrentLocationId == "1" && HighestLevelHere() >= StationLevel;
}

bool TutorialCustomerTips::IsPlayerAtRest() const {
    return MayLead() && !StationUpgradeTooltip::Instance()->IsShowing() &&
           !TouchController::Instance()->IsScrolling();
}

Routine TutorialCustomerTips::WaitForItsTime() {
    // Ends for either of two reasons, so the next line asks which. A player who is already past
    // the first location gets no guidance and the tutorial counts as done.
    co_await Poll([this] { return HasLeftItsShop() || (IsShopReady() && MayLead()); });
    if (HasLeftItsShop()) co_return Finish();
    co_await NextFrame();
    co_await LeadToTip();
    co_await LeadToStash();

    auto stash = PopupStash::Instance();
    auto row = stash->GetBelow<PopupStashListItem>();
    auto plant = row ? gameState()->FindOrCreateImprovementState(row->Improvement->Key) : nullptr;
    // Without a row, or with a locked plant that the player can't pay for, LeadToPlant() would
    // wait for a purchase that can't come. The null check on plant also covers row, as plant is
    // null whenever row is.
    if (!plant || !(plant->IsUnlocked || row->CanPay())) co_return Finish();
    if (!plant->IsUnlocked) co_await LeadToPlant(row);

    // Must come before Hide(), which does nothing while LeadToPlant() holds interactable at false.
    ReleaseWidgets();
    row->UpgradeFrame->Hide();
    Highlight().Hide(false);
    stash->ScrollTutorial(true);
    // Cleared just before the wait, so that an earlier scroll doesn't count. Closing the stash
    // ends the wait as well.
    stash->isScrolled = false;
    co_await Until([&] { return stash->isScrolled || !stash->IsVisible(); });
    stash->ScrollTutorial(false);
    Report("stash_item_unlocked");
    Finish();
}

Routine TutorialCustomerTips::LeadToTip() {
    Ref<CustomerTip> tip;
    // The forced tip may be gone by the time the player is at rest. The lookup then finds none,
    // and the loop asks for another.
    while (!tip) {
        CustomerTip::ForceGivingNextTip = true;
        co_await Until([] { return !CustomerTip::ForceGivingNextTip; });
        co_await Until([this] { return IsPlayerAtRest(); });
        tip = gameScene()->ObjectPooling.CustomerTips->GetBelow<CustomerTip>();
    }
    StationUnlockTooltip::Instance()->Hide();
    Highlight().Show(*tip->GetBelow<SpriteRenderer>(), {30, 5}, {});
    Report("highlight_tip");
    // Ends when the tip is destroyed or no longer runs, since either leaves the highlight nothing
    // to point at.
    co_await Until([&] { return !tip || !tip->Running(); });

    Highlight().Hide(false);
    co_await Seconds(1);
    co_await Until([this] { return MayLead(); });
    TipPopup->Show();
    Report("popup_tip");
    // Show() has made the popup active, so this can't pass at once; OnSeeGrowRoomClick() hides it
    // and lets the routine go on.
    co_await Until([this] { return !TipPopup->object().Active(); });
    Report("collect_tip");
}

Routine TutorialCustomerTips::LeadToStash() {
    auto bar = BottomHUD::Instance();
    bar->ShowSection("Stash");
    // These three stay held until the stash is visible, which leaves the highlighted stash button
    // as the way on.
    Hold(bar, &BottomHUD::TutorialIgnoreUpgradePress);
    Hold(bar, &BottomHUD::TutorialIgnoreStorePress);
    Hold(bar, &BottomHUD::TutorialIgnoreEquipmentPress);
    Highlight().Show(*bar->_stashButtonIcon, {10, 10});
    Report("highlight_stash");
    auto stash = PopupStash::Instance();
    co_await Until([&] { return stash->IsVisible(); });

    ReleaseWidgets();
    // Held beyond this routine, through LeadToPlant() if it runs, until WaitForItsTime() releases
    // the widgets before the scrolling.
    Hold(stash, &PopupStash::TutorialIgnoreTouchEvents);
    co_await Seconds(0.3);
    co_await Until([&] { return !stash->IsShowAnimationPlaying(); });
}

Routine TutorialCustomerTips::LeadToPlant(Ref<PopupStashListItem> row) {
    Highlight().Show(*row->FrameImage, {10, 10});
    Report("highlight_strain");
    co_await Until([&] { return row->UpgradeFrame->Root()->ActiveInTree(); });

    // Only once the bubble is open: from here a tap on the row can't close it, and the buy button
    // stays in view until the plant is unlocked.
    Hold(row->UpgradeFrame, &StrainUpgradeUI::interactable, false);
    Highlight().Show(*row->BuyButton->GetBelow<Image>(), {0.1f, 0.1f});
    Report("highlight_unlock");
    auto plant = gameState()->FindOrCreateImprovementState(row->Improvement->Key);
    co_await Until([&] { return plant->IsUnlocked; });
}

void TutorialCustomerTips::Finish() {
    // Repeated here because the early exits and Skip() can come before LeadToStash() has shown the
    // section.
    BottomHUD::Instance()->ShowSection("Stash");
    gameState()->HasCompletedCustomerTipsTutorial = true;
    object().Destroy();
}
