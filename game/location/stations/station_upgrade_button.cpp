/*
 * Sells levels of one station, by a tap or repeatedly while the button is held. Touches, including
 * those passed on by the hold trigger, go through Interact, which decides when to call Buy.
 * DoUpgrade then takes the cash for the whole batch, adds the levels one at a time so that no
 * table or milestone among them is missed, and refreshes the display once at the end. A change of
 * cash updates only the price and what can be afforded; the level, the progress bar and the
 * milestone slots wait for Refresh.
 */
#include "game/location/stations/station_upgrade_button.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/object/world.h"
#include "engine/sound/sounds.h"
#include "engine/text/text_renderer.h"
#include "game/app/analytics_manager.h"
#include "game/core/core_extensions.h"
#include "game/core/game_events.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/milestone_setting.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/options_state.h"
#include "game/data/state/product_station_state.h"
#include "game/events/event_manager.h"
#include "game/location/effects/bubble_toast.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_table_milestone_reward_controller.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/touch_controller.h"
#include "game/ui/button_press_and_hold.h"
#include "game/ui/progress_bar_animator.h"

void StationUpgradeButton::Layout(Describe<StationUpgradeButton> d) {
    using S = StationUpgradeButton;
    UpgradeButton::Layout(d);
    d.Field("ProgressFill", &S::progressFill)
        .Field("ProgressNextFill", &S::progressNextFill)
        .Field("LevelLabel", &S::levelLabel)
        .Field("UpgradeCountLabel", &S::upgradeCountLabel)
        .Field("MilestoneUpgradeHighlight", &S::milestoneUpgradeHighlight)
        .Field("MilestoneUpgradeImage", &S::milestoneUpgradeImage)
        .Field("ButtonPressAndHold", &S::buttonPressAndHold)
        .Field("MilestoneMarker", &S::milestoneMarker)
        .Field("MilestoneRoot", &S::milestoneRoot)
        .Field("MilestoneEmptySlotSprite", &S::milestoneEmptySlotSprite)
        .Field("MilestoneFullSlotSprite", &S::milestoneFullSlotSprite)
        .Field("BubbleToast", &S::bubbleToast);
}

void StationUpgradeButton::Start() {
    buttonPressAndHold->OnHoldTriggered.Add(this, &StationUpgradeButton::ButtonInteract);
}

void StationUpgradeButton::OnEnable() {
    GameEvents::OnCashChanged.Add(this, &StationUpgradeButton::GameEvents_OnCashChanged);
}

void StationUpgradeButton::OnDisable() { GameEvents::OnCashChanged.RemoveAll(this); }

// A new touch starts over.
void StationUpgradeButton::Update() {
    // Runs each frame, and as long as a finger is down it leaves the hold and its count of
    // purchases alone.
    if (TouchController::GetTouchCount() > 0) return;
    isHeld = false;
    upgradeTimeDifferenceIndex = 0;
    ShowButtonAsPressed(false);
}

void StationUpgradeButton::ButtonInteract() {
    if (TouchController::GetTouchCount() > 0) Interact(TouchController::GetTouches().front());
}

// Skips the rules for touches; DoUpgrade still checks the station, its level and the cash.
void StationUpgradeButton::BotInteract() { Buy(); }

void StationUpgradeButton::Interact(const Touch& touch) {
    if (!object().ActiveInTree() || !Station || !Station->IsUnlocked()) return;
    double now = world().Frame().RealNow;
    if (touch.Phase == TouchPhase::Began) {
        isHeld = true;
        realtimeTouchStarted = now;
        ShowButtonAsPressed(true);
    }
    // The first contact only arms the button. A touch that began elsewhere never set isHeld, and
    // one that scrolled was meant for the view, so neither buys.
    if (touch.Phase == TouchPhase::Began || !isHeld || TouchController::DidScrollLastTouch) return;
    // A tap buys on release. Holding repeats only when single levels are bought, and the wait runs
    // from the later of touch and last purchase: a touch at 10 s after a purchase at 4 s counts
    // from 10, and once it has bought at 10.5 it counts from there.
    if (touch.Phase == TouchPhase::Ended) {
        Buy();
        ShowButtonAsPressed(false);
    } else if (gameState()->Options.GrowRoomUpgradeOption == LevelUpgradeOptions::x1 &&
               now - std::max(lastUpgradeTime, realtimeTouchStarted) >= UpgradeTimeDifference()) {
        Buy();
        ShowButtonAsPressed(true);
    }
}

void StationUpgradeButton::Buy() {
    // The index and the time move on even if DoUpgrade refuses, so a held button without enough
    // cash waits for its next step instead of trying each frame.
    ++upgradeTimeDifferenceIndex;
    DoUpgrade();
    lastUpgradeTime = world().Frame().RealNow;
}

float StationUpgradeButton::UpgradeTimeDifference() const {
    return ButtonPressAndHold::TimeStep(upgradeTimeDifferenceIndex);
}

int StationUpgradeButton::NumberOfUpgradeLevels() const {
    return Station ? Station->NumberOfUpgradeLevels() : 0;
}

Ptr<ProductStationState> StationUpgradeButton::State() const {
    return Station ? Station->productStationState() : nullptr;
}

bool StationUpgradeButton::HasLevelsLeft() const { return State() && !State()->MaxLevelReached(); }

void StationUpgradeButton::DoUpgrade() {
    auto state = State();
    if (!state || !Station->IsUnlocked() || state->MaxLevelReached()) return;
    // Fixed before paying, so that the price and the number of levels added agree even though the
    // cash changes in between.
    int levels = NumberOfUpgradeLevels();
    // If the cash can't be deducted, nothing has been changed yet and the purchase simply ends.
    if (!LocationState()->DeductCash(state->GetUpgradePriceForNextLevels(levels))) return;
    for (int i = 0; i < levels; ++i) AddLevel();
    sounds().Play("UpgradeItem");
    // Comes after the whole batch, so the price and the slots are worked out once from the final
    // level.
    Refresh();
    DOPlay_Animation(buttonPressAndHold->object(), Station->StationItemRenderer->object().Position());
    if (auto tooltip = GetAbove<StationUpgradeTooltip>()) tooltip->Refresh("Production");
    GameEvents::Trigger_OnStationUpgraded();
}

void StationUpgradeButton::AddLevel() {
    // Read before the level is added, as that can open a table. The refresh then passes
    // fromUpgrade, which makes a new table arrive in a crate.
    int tables = State()->TablesUnlocked;
    bool isMilestone = State()->AddLevel();
    if (State()->TablesUnlocked > tables) Station->RefreshTables(true, false);
    if (isMilestone) CelebrateMilestone();
    ReportLevel(isMilestone);
    ++gameState()->TotalTablesUpgraded;
}

void StationUpgradeButton::CelebrateMilestone() {
    auto milestone = State()->CurrentLevelMilestone();
    if (gameState()->CurrentLocationId != "0" && milestone && milestone->Boost)
        ShowToastFor(*milestone->Boost);
    // The event's count has to rise before ShowFor, which looks for a goal equal to it: going from
    // 9 to 10 is what reaches a goal of 10. The global count rises in either case, and just one of
    // the other two with it.
    ++gameState()->GlobalTableMilestonesPurchased;
    if (EventManager::IsCurrentLocationEvent())
        ++EventManager::CurrentLocationEventState()->TotalTableMilestonesPurchased;
    else
        ++gameState()->TotalTableMilestonesPurchased;
    StationTableMilestoneRewardController::ShowFor(*Station, milestoneUpgradeImage->object(), *milestoneRoot);
    sounds().Play("Milestone-Reached");
    GameEvents::Trigger_StationMilestoneReached(State());
}

void StationUpgradeButton::ShowToastFor(const Booster& booster) {
    std::string message = booster.ToReadable();
    if (booster.BoosterType == BoosterTypes::None) return;
    if (booster.BoosterType == BoosterTypes::AddTable)
        message = Language::Lookup("new-workstation", "New WorkStation!");
    // The effect is a fraction: 0.25 becomes 25 and reads "+25% Profit". Rounding, rather than
    // cutting off, keeps a value such as 0.29 from showing as 28.
    if (booster.BoosterType == BoosterTypes::Profit)
        message = Replaced(Language::Lookup("more-profit", "+{0}% Profit"), "{0}",
                           std::to_string(std::lround(booster.BoosterEffect * 100)));
    bubbleToast->Show(Station->productStationSetting()->GetIconSprite(), message);
}

void StationUpgradeButton::ReportLevel(bool isMilestone) const {
    // Milestones are reported everywhere, other levels only outside events and up to a set
    // location: with a limit of 3, location 3 still reports each level and location 4 doesn't.
    bool isEarly =
        !EventManager::IsCurrentLocationEvent() &&
        defaultSettings()->AllStationLevelUpTrackingMaxLevel >= GameStateQuery::MainGameLocationNumber();
    if (!isMilestone && !isEarly) return;
    AnalyticProperties properties{{"station_id", State()->StationId},
                                  {"is_milestone", isMilestone ? "true" : "false"},
                                  {"station_level_max", State()->MaxLevel()},
                                  {"station_level", State()->Level}};
    if (isMilestone) properties["in_gem"] = 1;
    analyticsManager()->Send("station_levelup", std::move(properties));
}

void StationUpgradeButton::Refresh(Ref<StationController> station) {
    // Without a station the present one is kept, which is how DoUpgrade refreshes after a
    // purchase.
    if (station) Station = station;
    auto state = State();
    if (!state) return ShowFace();
    RefreshPrice();
    if (levelLabel) levelLabel->SetText(std::to_string(state->Level));
    ShowProgress();
    UpdateMilestoneSlots();
}

void StationUpgradeButton::ShowProgress() {
    float progress = State()->GetNextLevelUpgradeProgress();
    // The bar glides only for the same station. For another one, or when progress falls back to 0,
    // it jumps, as gliding from 0.8 to 0 would look like a loss. The exchange stands first in the
    // test so that the station is remembered every time.
    if (std::exchange(lastStation, Station) != Station || progress == 0)
        progressFill->SetFillValue(progress);
    else
        progressFill->LerpFillValue(progress);
}

void StationUpgradeButton::RefreshPrice() {
    if (auto state = State()) {
        bool isMaxed = state->MaxLevelReached();
        upgradeCost = state->GetUpgradePriceForNextLevels(NumberOfUpgradeLevels());
        // Stored before RefreshCanAfford runs below, which compares the cash with it for the
        // milestone highlight.
        upgradeCostToNextMilestone = state->GetNextMilestoneUpgradePrice();
        costLabel->SetText(isMaxed ? Language::Lookup("maxed", "Maxed")
                                   : CoreExtensions::Readable(upgradeCost));
        buttonPressAndHold->SetInteractable(!isMaxed && upgradeCost <= LocationState()->Cash());
    }
    RefreshCanAfford();
}

void StationUpgradeButton::RefreshCanAfford() {
    auto state = State();
    if (!state) return;
    ShowFace();
    bool isMaxed = state->MaxLevelReached();
    milestoneUpgradeHighlight->SetActive(!isMaxed && LocationState()->Cash() >= upgradeCostToNextMilestone);
    int levels = NumberOfUpgradeLevels();
    bool buysMany = gameState()->Options.GrowRoomUpgradeOption == LevelUpgradeOptions::Max;
    upgradeCountLabel->SetText(buysMany && levels > 0 ? std::to_string(levels) : "");
    // The second bar previews the purchase: at level 12 with 3 levels to buy it shows the progress
    // of level 15, capped at a full bar. At the maximum there is nothing to preview, so it is set
    // to empty or full by the buying option.
    if (isMaxed)
        progressNextFill->SetFill(buysMany ? 0 : 1);
    else
        progressNextFill->SetFill(std::min(1.f, state->GetNextLevelUpgradeProgress(state->Level + levels)));
}

void StationUpgradeButton::GameEvents_OnCashChanged() { RefreshPrice(); }

// The first child of the root is the marker that the slots are copies of.
void StationUpgradeButton::UpdateMilestoneSlots() {
    milestoneMarker->SetActive(false);
    size_t total = size_t(State()->TotalMilestones());
    // Slots are reused from station to station and only the difference is made or destroyed: going
    // from three milestones to five adds two.
    while (milestoneObjs.size() > total) {
        milestoneObjs.back()->Destroy();
        milestoneObjs.pop_back();
    }
    while (milestoneObjs.size() < total) {
        milestoneObjs.push_back(&Copy(*milestoneMarker, *milestoneRoot));
        // The marker was switched off above and its copy starts out the same way, so each copy has
        // to be switched on.
        milestoneObjs.back()->SetActive(true);
    }
    // Slots fill from the front: with 2 of 5 completed, indices 0 and 1 get the full sprite. The
    // reward controller counts on this order when it picks the slot that the star flies from.
    size_t completed = size_t(State()->NumMilestonesCompleted());
    for (size_t i = 0; i < total; ++i)
        milestoneObjs[i]->Get<Image>()->SetSprite(i < completed ? milestoneFullSlotSprite
                                                                : milestoneEmptySlotSprite);
}
