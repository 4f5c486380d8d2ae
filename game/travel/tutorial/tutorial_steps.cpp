/*
 * Holds the seven steps that take a new player from an empty bar to his first income boost in a
 * later shop. The usual course, as in step 3, is a routine that waits until the game is ready and
 * MayLead agrees, points at something, waits for the player's deed, lets go and calls
 * NextTutorialStep. Step 2 notices its goal in Update, step 6 through an event, and step 7 can end
 * either in its routine or in Update. Because a saved step begins anew after a restart, the waits
 * test the state of the game and pass at once if the deed is already done.
 */
#include "game/travel/tutorial/tutorial_steps.h"

#include "engine/ui/button.h"
#include "game/core/game_events.h"
#include "game/core/scroll_rect_extensions.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/upgrade_state.h"
#include "game/location/location_scene.h"
#include "game/location/popup_upgrades.h"
#include "game/location/popup_upgrades_list.h"
#include "game/location/popup_upgrades_list_item.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_button.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/people/worker_controller.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/popup_open_location.h"
#include "game/travel/tutorial/tutorial_arrow_controller.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/hud/bottom_hud.h"

namespace {

// Looks at one worker of the shop only; without a shop or a worker nobody is waiting.
bool IsWorkerWaiting() {
    auto shop = LocationScene::Instance();
    auto worker = shop ? shop->GetBelow<WorkerController>() : nullptr;
    return worker && worker->GetState<WorkerState>() == WorkerState::WaitingOnStation;
}

}  // namespace

Routine TutorialStep1::ClearBar() {
    Report("start");
    EndWithLocation();
    BottomHUD::Instance()->HideAllSections();
    Hold(BottomHUD::Instance(), &BottomHUD::TutorialHideUpgradeBadge);
    co_await NextFrame();
    NextTutorialStep();
}

Routine TutorialStep2::LeadToStation() {
    EndWithLocation();
    co_await Until([] { return bool(FirstStation()); });
    _station1 = FirstStation();
    // The station takes no touches until a worker waits at it. The badge is refreshed after each
    // change of this flag.
    Hold(_station1, &StationController::IgnoreTouches);
    _station1->RefreshBadge();
    co_await Until([this] { return IsWorkerWaiting() && MayLead(); });

    ReleaseWidgets();
    _station1->RefreshBadge();
    auto tooltip = StationUnlockTooltip::Instance();
    tooltip->Hide();  // that of a dearer station would be held for ever
    Highlight().Show(*_station1->Outline, {50, 55}, {0, -30});
    Highlight().PointAt(*_station1->TapSpot);
    Report("highlight_station1_unlock");
    co_await Until([&] { return tooltip->IsShowingFor(*_station1); });

    // The flag belongs to the base class, so the type has to be named: the compiler would deduce
    // two different ones from the arguments.
    Hold<WorldTooltip>(tooltip, &WorldTooltip::TutorialIgnoreHide);
    Highlight().Show(*tooltip->UnlockButton->Graphic(), {10, 35}, {0, 26});
}

void TutorialStep2::Update() {
    TutorialStepController::Update();
    // Tested here and not in the routine, so an unlocking counts wherever the routine happens to
    // be waiting. Before the routine has found the station there is nothing to test.
    if (!_station1 || !_station1->IsUnlocked()) return;
    Report("station1_unlocked");
    LetGo();
    NextTutorialStep();
}

void TutorialStep3::OnStepStart() {
    TutorialStepController::OnStepStart();
    StartRoutine(LeadToLevel());
}

bool TutorialStep3::CanAffordLevel() const {
    auto station = FirstStation();
    return station &&
           LocationState()->Cash() >= station->productStationState()->GetUpgradePriceForNextLevels(1);
}

Routine TutorialStep3::LeadToLevel() {
    co_await NextFrame();
    co_await Poll([this] { return CanAffordLevel() && MayLead(); });
    Report("highlight_station1_upgrade");
    auto station = FirstStation();
    StationUnlockTooltip::Instance()->Hide();
    Highlight().Show(*station->Outline, {27, 13}, {0, -10});
    Highlight().PointAt(*station->TapSpot);

    auto tooltip = StationUpgradeTooltip::Instance();
    do {
        co_await Until([&] { return tooltip->IsShowing(); });
        // The tooltip has to last a tenth of a second before it is held open.
        co_await Seconds(0.1);
    } while (!tooltip->IsShowing());  // a double tap has closed it again
    Hold<WorldTooltip>(tooltip, &WorldTooltip::TutorialIgnoreHide);
    // A negative padding narrows the hole: a button 200 wide gets one of 160.
    Highlight().Show(*tooltip->Button()->GetBelow<Button>()->Graphic(), {-20, 0});
    // The wait also ends if the station is gone, as its level could never rise then.
    co_await Until([&] { return !station || station->CurrentLevel() > 1; });

    Report("station1_upgraded");
    LetGo();
    NextTutorialStep();
}

void TutorialStep4::OnStepStart() {
    TutorialStepController::OnStepStart();
    Hold(BottomHUD::Instance(), &BottomHUD::TutorialHideUpgradeBadge);
    StartRoutine(LeadToUpgrades());
}

// Set directly, so the badge comes back even if the step ends before its routine has released the
// flag.
void TutorialStep4::OnStepExit() { BottomHUD::Instance()->TutorialHideUpgradeBadge = false; }

// The index of the first row that can be paid for, or -1. It is used for the data and for the
// displayed rows alike, so both must be in the same order. The list is also looked up while the
// popup is still closed.
int TutorialStep4::FirstAffordableRow() {
    auto rows = PopupUpgrades::Instance()->GetBelow<PopupUpgradesList>(true)->GetDataItems();
    auto first = std::ranges::find_if(rows, &UpgradeState::CanAfford);
    return first == rows.end() ? -1 : int(first - rows.begin());
}

Routine TutorialStep4::LeadToUpgrades() {
    co_await Poll([this] { return FirstAffordableRow() >= 0 && MayLead(); });
    StationUpgradeTooltip::Instance()->Hide();
    co_await NextFrame();

    Report("highlight_upgrades");
    auto bar = BottomHUD::Instance();
    bar->ShowSection("Upgrades");
    // The release comes first so that CheckUpgradeAvailable runs with the badge's flag cleared.
    ReleaseWidgets();
    bar->CheckUpgradeAvailable();
    Highlight().Show(*bar->FindSection("Upgrades")->Get<Button>()->Graphic(), {-15, -10});
    auto popup = PopupUpgrades::Instance();
    Hold(popup, &PopupUpgrades::TutorialIgnoreHide);
    co_await Until([&] { return popup->IsVisible() && !popup->IsShowAnimationPlaying(); });
    co_await NextFrame();

    co_await LeadToRow();
    // Clears TutorialIgnoreHide, which has been set since the popup was awaited, before Hide is
    // called.
    LetGo();
    popup->Hide();
    Report("first_upgrade_purchased");
    NextTutorialStep();
}

Routine TutorialStep4::LeadToRow() {
    Report("highlight_upgrades_item1");
    // The money may have been spent while the popup opened; an index of -1 must not reach the
    // lists below.
    co_await Until([] { return FirstAffordableRow() >= 0; });
    auto list = PopupUpgrades::Instance()->GetBelow<PopupUpgradesList>();
    auto index = size_t(FirstAffordableRow());
    // The upgrade itself is kept, so the wait at the end doesn't depend on which row it stands in.
    Ptr<UpgradeState> upgrade = list->GetDataItems()[index];
    PopupUpgradesListItem& row = *list->CurrentDisplayItems()[index];
    ScrollRectExtensions::ScrollToCeneter(*row.GetAbove<ScrollView>(), row.object());
    Highlight().Show(row.object(), {-8, 0});
    Highlight().PointAt(row.GetBelow<Button>()->object());
    co_await Until([&] { return upgrade->Unlocked; });
}

void TutorialStep5::OnStepStart() {
    TutorialStepController::OnStepStart();
    StartRoutine(ShowProgress());
}

Routine TutorialStep5::ShowProgress() {
    co_await NextFrame();
    // One unlocked upgrade of this location is enough, whichever it is. Rows that have no state
    // yet get one by being asked.
    co_await Poll([this] {
        return std::ranges::any_of(
            gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades,
            [this](auto* row) { return LocationState()->FindOrCreateUpgradeState(row->Key)->Unlocked; });
    });
    BottomHUD::Instance()->ShowSection("Season Progress");
    Report("show_season_progress");
    NextTutorialStep();
}

void TutorialStep6::OnStepStart() {
    TutorialStepController::OnStepStart();
    GameEvents::OnLocationChanged.Add(this, &TutorialStep6::GameEvents_OnLocationChanged);
    StartRoutine(LeadToNextShop());
}

void TutorialStep6::OnStepExit() {
    // Also called when the step begins anew, so OnStepStart doesn't add its handler twice.
    GameEvents::OnLocationChanged.RemoveAll(this);
    LetGo();
}

Routine TutorialStep6::LeadToNextShop() {
    auto isOnHisWay = [] { return IsOpen<PopupNextLevel>() || IsOpen<PopupOpenLocation>(); };
    co_await Poll([] { return GameStateQuery::NextLevelProgress() >= 1; });
    co_await Seconds(1);
    // MayLead is false while a popup is open. Without the second test, a player who has already
    // opened one of the right popups would keep this waiting.
    co_await Until([&] { return MayLead() || isOnHisWay(); });

    auto bar = BottomHUD::Instance();
    Hold(bar, &BottomHUD::TutorialIgnoreUpgradePress);
    if (!isOnHisWay()) Highlight().Show(*bar->NextLevelButtonIcon, {10, 10});
    Report("highlight_next_level");
    // The lead ends here, but the step goes on until the location changes.
    co_await Until(isOnHisWay);
    LetGo();
}

void TutorialStep6::GameEvents_OnLocationChanged() {
    Report("next_level_pressed");
    BottomHUD::Instance()->ShowSection("Store");
    NextTutorialStep();
}

void TutorialStep7::OnStepStart() {
    TutorialStepController::OnStepStart();
    // Set at the start of the step, so what waits for the end of the tutorial may appear while
    // this suggestion is still open. The saved step number stays, which lets the manager resume
    // here after a restart if this is the last step.
    gameState()->HasCompletedTutorial = true;
    StartRoutine(SuggestBoost());
}

void TutorialStep7::OnStepExit() {
    // Shown here too, since Update can end the step before the routine has come to it.
    BottomHUD::Instance()->ShowSection("Income Boost");
    TutorialArrowController::Instance()->Hide();
}

// What else is new in the second shop comes first.
Routine TutorialStep7::SuggestBoost() {
    co_await NextFrame();  // the shop that was left is gone by then
    // Asks for three seconds without a break: a popup after 2.9 sets the count back to 0.
    for (float quiet = 0; quiet < 3; quiet = MayLead() ? quiet + world().Frame().Delta : 0)
        co_await NextFrame();
    auto bar = BottomHUD::Instance();
    bar->ShowSection("Income Boost");
    co_await Poll([this] { return HighestLevelHere() > 1 && MayLead(); });
    Report("highlight_speed_boost");
    Object& icon = bar->_adBoostBtnIcon->object();
    // The arrow doesn't go through Highlight, so this step never becomes the leader and the player
    // can do other things meanwhile.
    TutorialArrowController::Instance()->ShowUnderUI(icon.rect().WorldBox().Centre() + Vec2{0, 50}, icon);
    co_await Until([] { return GameStateQuery::ActiveSpeedMultiplier() > 1; });
    Report("speed_boost_activated");
    NextTutorialStep();
}

void TutorialStep7::Update() {
    TutorialStepController::Update();
    // A player who gets further without the boost isn't kept here; OnStepExit then hides the
    // arrow.
    if (GameStateQuery::HighestUnlockedLocationNumber() > 1) NextTutorialStep();
}
