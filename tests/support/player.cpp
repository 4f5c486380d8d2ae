/*
 * Plays the game in rounds: some frames pass, then one decision is made from what the scene shows
 * at that moment. The tutorial and open popups come before anything in the shop, since they lie
 * over it. The steps in the shop bring a place into reach, tap it, wait until the view rests, and
 * only then look up where the button of the tooltip is. Nothing is remembered between rounds but
 * the number of improvements left.
 */
#include "tests/support/player.h"

#include "engine/draw/screen.h"
#include "engine/object/world.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"
#include "engine/ui/scroll_view.h"
#include "game/game.h"
#include "game/location/location_scene.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/plots/weed_plot_upgrade_tooltip.h"
#include "game/location/plots/weed_station_upgrade_button.h"
#include "game/location/popup_upgrades.h"
#include "game/location/popup_upgrades_list_item.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_button.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/people/customer_tip.h"
#include "game/travel/tutorial/tutorial_customer_tips.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_companions.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/reach.h"

namespace {

Vec2 Above(const BaseComponent& thing, float y) { return thing.object().Position().XY() + Vec2{0, y}; }
Vec2 MiddleOf(const Object& element) { return element.rect().WorldBox().Centre(); }
Object& UpgradesButton() { return *BottomHUD::Instance()->FindSection("Upgrades"); }

// The first button of that name which is interactable and can be touched right now; null if there
// is none, which callers take as "try something else".
Ref<Object> ButtonInReach(const Object& screen, std::string_view name) {
    for (Button* button : screen.AllBelow<Button>())
        if (button->object().Name() == name && button->Interactable() &&
            WhyOutOfReach(button->object()).empty())
            return &button->object();
    return nullptr;
}

// Only the first hit counts: a part of the HUD further down the list doesn't make the place
// unreachable.
bool IsUnderTheHUD(Vec2 place) {
    auto hits = HitAll(MainCamera()->WorldToScreen(place));
    return !hits.empty() && hits[0]->GetAbove<HUDController>();
}

// It glides when a tooltip opens under the HUD.
void AwaitStillView() {
    float before;
    // Plays at least one frame, and ends with the first in which the camera moves by no more than
    // one unit.
    do {
        before = MainCamera()->object().Position().y;
        FastGame::Play(0.02);
    } while (std::abs(MainCamera()->object().Position().y - before) > 1);
}

}  // namespace

void Player::PlayFor(double seconds) {
    // Measured in the world's time, which also runs on while Act plays. Each round lets ten frames
    // of 0.05 seconds pass, half a second, so the end may be overrun by a part of a round.
    for (double end = world().Frame().Now + seconds; world().Frame().Now < end;) {
        for (int i = 0; i < 10; ++i) PlayFrame(0.05);
        Act();
    }
}

bool Player::FollowTutorial() {
    if (auto speech = world().Find<TutorialCustomerTipPopup>()) {
        FastGame::Tap(speech->GetBelow<Button>()->object());
        return true;
    }
    if (!TutorialHighlightController::IsShowing()) return false;
    if (auto goal = TutorialHighlightController::Instance()->Goal()) finger.Tap(*goal);
    // Also true when there is no goal to tap yet, so that Act waits instead of going on with the
    // shop behind the highlight.
    return true;
}

bool Player::AnswerPopup() {
    auto popups = PopupController::Instance();
    if (!popups->IsPopupVisible()) return false;
    // The order is the preference: "Collect" is taken before "Close" where a popup offers both.
    for (std::string_view wayOn : {"Collect", "Ok", "Expand", "Tap Area", "Close"})
        if (auto button = ButtonInReach(popups->object(), wayOn)) {
            FastGame::TapOver(*button);
            return true;
        }
    // No button is in reach, so the list moves by 100 pixels. Further rounds move it on until one
    // comes into view.
    if (auto list = popups->GetBelow<ScrollView>())
        finger.Drag(list->object().rect().WorldBox().Min + Vec2{40, 80}, {0, 100});
    return true;
}

void Player::Act() {
    // One deed per call. Each branch returns, because a tap may change what the later ones would
    // look at.
    if (FollowTutorial() || AnswerPopup()) return;
    if (auto crate = world().Find<UpgradeDeliveryCrate>()) return Reach(Above(*crate, 50));
    if (auto tip = world().Find<CustomerTip>()) return Reach(Above(*tip, 20));
    auto stations = LocationScene::Instance()->AllStations();
    // Only the first locked station matters. If its badge doesn't show, the loop ends and the cash
    // may go to improvements, plots and levels.
    for (auto& station : stations)
        if (!station->IsUnlocked()) {
            // Saves up for the next one while those that are open do well.
            if (station->BadgeRoot->ActiveInTree()) return Open(*station);
            break;
        }
    if (UpgradesButton().Find("Face/Badge")->ActiveInTree() && ImprovementsLeft > 0) return Improve();
    for (auto& plot : LocationScene::Instance()->Plots().All())
        if (plot->BadgeRoot->ActiveInTree()) return Tend(*plot);
    // Of equals the first wins: with badges at levels 4, 2 and 2 it is the second station. One at
    // HighestLevel is passed over.
    StationController* lowest = nullptr;
    for (auto& station : stations)
        if (station->IsUnlocked() && station->BadgeRoot->ActiveInTree() &&
            station->CurrentLevel() < HighestLevel &&
            (!lowest || station->CurrentLevel() < lowest->CurrentLevel()))
            lowest = station;
    if (lowest) Upgrade(*lowest);
}

void Player::Reach(Vec2 place) {
    float height = screen().Size().y;
    float y = MainCamera()->WorldToScreen(place).y;
    // On a screen 1000 high, a place at 300 lies outside 420 to 850, so the drag is 200 long and
    // brings it to 500.
    if (y < height * 0.42f || y > height * 0.85f || IsUnderTheHUD(place)) {
        finger.Drag(MainCamera()->object().Position().XY(), {0, height / 2 - y});
        FastGame::Play(0.5);
    }
    finger.Tap(place);
    // Callers take the position of a tooltip's button right after this, which would be out of date
    // while the camera still glides.
    AwaitStillView();
}

void Player::Open(StationController& station) {
    Reach(Above(station, 40));
    finger.Tap(MiddleOf(StationUnlockTooltip::Instance()->UnlockButton->object()));
}

void Player::Upgrade(StationController& station) {
    Reach(Above(station, 40));
    // Held for 40 frames, where a tap lasts 3.
    finger.Hold(MiddleOf(StationUpgradeTooltip::Instance()->Button()->object()), 0.8);
    TapTheGround();
}

void Player::Tend(WeedPlot& plot) {
    Reach(Above(plot, 40));
    // A locked plot uses the same unlock tooltip as the stations; an open one has its own for
    // upgrades.
    if (!plot.IsUnlocked()) return FastGame::Tap(StationUnlockTooltip::Instance()->UnlockButton->object());
    FastGame::Tap(WeedPlotUpgradeTooltip::Instance()->Button()->object());
    TapTheGround();
}

// At the very edge: the buttons of the bar may fill all the width above it.
void Player::TapTheGround() { finger.Tap({MainView().World.Centre().x, MainView().World.Min.y + 8}); }

void Player::Improve() {
    finger.Tap(MiddleOf(UpgradesButton()));
    FastGame::Play(0.5);
    auto popup = PopupUpgrades::Instance();
    if (!popup->IsVisible()) return;  // the tutorial has come between
    // Counted only once the popup is open, so an interruption by the tutorial uses up none.
    --ImprovementsLeft;
    FastGame::Tap(popup->GetBelow<PopupUpgradesListItem>()->GetBelow<Button>()->object());
    FastGame::Tap(popup->AllBelow<HidePopupButton>().back()->object());
}
