/*
 * Keeps the bar's badges, progress slider, boost timer and hidden sections in step with the game
 * state, and opens the popups behind its buttons. Start subscribes to the game's events and puts
 * off the first full refresh by a frame; from then on events drive the badges, while Update reads
 * the boost afresh each frame. Hidden sections are kept by full name in the game state's
 * BottomHudSectionsToHide, which Refresh_All applies again. The Tutorial flags are read when a
 * badge is checked or a button pressed, so setting one takes effect without a refresh.
 */
#include "game/ui/hud/bottom_hud.h"

#include "engine/data/numbers.h"
#include "engine/draw/image.h"
#include "engine/draw/particle_system.h"
#include "engine/routine/routine.h"
#include "engine/text/text_renderer.h"
#include "engine/ui/button.h"
#include "engine/ui/layout_element.h"
#include "engine/ui/slider.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/boosts/popup_ad_boost.h"
#include "game/core/game_events.h"
#include "game/core/number_format.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/events/event_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/popup_equipment.h"
#include "game/location/popup_upgrades.h"
#include "game/store/popup_store.h"
#include "game/travel/popup_content_end.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/popup_stash.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/countdown_label.h"

namespace {

// A hidden section leaves no gap.
void SetContentActive(Object& section, bool on) {
    // The section object itself stays active; only its children and its button are switched. The
    // layout would therefore still reserve its place, unless it is told to ignore it.
    section.GetOrAdd<LayoutElement>().SetIgnored(!on);
    OrvantisTransformExtensions::SetChildrenActive(section, on);
    if (auto button = section.Get<Button>()) button->SetEnabled(on);
}

}  // namespace

void BottomHUD::Layout(Describe<BottomHUD> d) {
    using B = BottomHUD;
    d.Field("UpgradeCallout", &B::_upgradeCallout)
        .Field("NextLvlCallout", &B::_nextLvlCallout)
        .Field("NextLvlCalloutParticle", &B::_nextLvlCalloutParticle)
        .Field("UpgradeEquipmentCallout", &B::_upgradeEquipmentCallout)
        .Field("NextLevelButtonIcon", &B::NextLevelButtonIcon)
        .Field("HideableSections", &B::HideableSections)
        .Field("NextLvlProgressSlider", &B::_nextLvlProgressSlider)
        .Field("BoostCountdownLabel", &B::_boostCountdownLabel)
        .Field("BoostTitle", &B::BoostTitle)
        .Field("SpeedBoostValueLabel", &B::_speedBoostValueLabel)
        .Field("AdBoostBtn", &B::_adBoostBtn)
        .Field("AdBoostBtnIcon", &B::_adBoostBtnIcon)
        .Field("StashButtonIcon", &B::_stashButtonIcon)
        .Field("EventGearTarget", &B::EventGearTarget)
        .Action("UpgradePressed", &B::UpgradePressed)
        .Action("CharacterPressed", &B::CharacterPressed)
        .Action("IncomeBoostPressed", &B::IncomeBoostPressed)
        .Action("RenovatePressed", &B::RenovatePressed)
        .Action("StorePressed", &B::StorePressed)
        .Action("StashPressed", &B::StashPressed);
}

void BottomHUD::Start() {
    // Called once by hand, since the subscription below only answers later changes of location.
    LeaveOutNextShopAtEvents();
    GameEvents::OnLocationChanged.Add(this, &BottomHUD::LeaveOutNextShopAtEvents);
    GameEvents::OnCashChanged.Add(this, &BottomHUD::CheckUpgradeAvailable);
    GameEvents::OnStationUpgraded.Add(this, &BottomHUD::GameEvents_OnStationUpgraded);
    GameEvents::OnLocationChanged.Add(this, &BottomHUD::Refresh_All);
    GameEvents::OnGameConfigReloaded.Add(this, &BottomHUD::Refresh_All);
    GameEvents::OnEquipmentInventoryChange.Add(this, &BottomHUD::CheckEquipmentLevelUpAvailable);
    StartRoutine(RefreshOnceReady());
}

Routine BottomHUD::RefreshOnceReady() {
    // Until this frame has passed, the badges and sections stand as the scene set them, unless an
    // event refreshes them sooner.
    co_await NextFrame();
    Refresh_All();
}

void BottomHUD::LeaveOutNextShopAtEvents() {
    // Switches the section object as a whole, whereas HideSection switches its content. The two
    // don't undo each other: a section hidden by the tutorial stays empty when the player comes
    // back from an event.
    if (auto section = FindSection("Season Progress"))
        section->SetActive(!EventManager::IsCurrentLocationEvent());
}

Ref<Object> BottomHUD::FindSection(std::string_view name) const {
    // The first match in list order wins, and case counts: "Season" finds "Season Progress",
    // "season" doesn't. Callers should pass a part that only one section has. Empty slots in the
    // list are skipped.
    for (auto& section : HideableSections)
        if (section && section->Name().find(name) != std::string::npos) return section;
    return nullptr;
}

void BottomHUD::HideSection(std::string_view name) {
    Ref<Object> section = FindSection(name);
    // A name that matches no section changes nothing and isn't saved.
    if (!section) return;
    SetContentActive(*section, false);
    auto& hidden = gameState()->BottomHudSectionsToHide;
    // Saves the section's full name, not the part that was asked for, so that ShowSection can
    // erase it whichever part it is given. The search keeps the list free of duplicates, as
    // Refresh_All hides the saved sections again each time it runs.
    if (std::ranges::find(hidden, section->Name()) == hidden.end()) hidden.push_back(section->Name());
}

void BottomHUD::ShowSection(std::string_view name) {
    Ref<Object> section = FindSection(name);
    if (!section) return;
    SetContentActive(*section, true);
    std::erase(gameState()->BottomHudSectionsToHide, section->Name());
}

void BottomHUD::HideAllSections() {
    for (auto& section : HideableSections)
        if (section) HideSection(section->Name());
}

void BottomHUD::ShowAllSections() {
    for (auto& section : HideableSections)
        if (section) ShowSection(section->Name());
    // ShowSection erases only names that it finds on the bar. This also drops saved names that
    // match no section.
    gameState()->BottomHudSectionsToHide = std::vector<std::string>();
}

void BottomHUD::CheckUpgradeAvailable() {
    // While the tutorial holds the badge back, it is left in the state it has.
    if (TutorialHideUpgradeBadge || !_upgradeCallout) return;
    auto location = LocationState();
    auto balance = gameSettingsManager()->CurrentLocationBalanceSetting();
    auto isWithinReach = [&](const UpgradesSetting* row) {
        auto upgrade = location->FindUpgradeState(row->Key);
        // An upgrade without a state counts as not yet unlocked. With 500 in cash, a locked row
        // that costs 500 is within reach and one that costs 501 isn't; an unlocked row never
        // counts.
        return !(upgrade && upgrade->Unlocked) && row->Cost() <= location->Cash();
    };
    // The null checks must stay in front: isWithinReach uses location unchecked and runs only once
    // both have passed. Without a location or its balance the badge goes off.
    _upgradeCallout->SetActive(location && balance && std::ranges::any_of(balance->Upgrades, isWithinReach));
}

void BottomHUD::CheckEquipmentLevelUpAvailable() {
    if (_upgradeEquipmentCallout)
        _upgradeEquipmentCallout->SetActive(EquipmentInventoryManager::HasUnviewedEquipment() ||
                                            EquipmentInventoryManager::HasEquipmentToLevelUp());
}

void BottomHUD::CheckIfNextLevelAvailable() {
    if (!_nextLvlCallout) return;
    // No settings for the next location's id means that the player is at the last one. There the
    // badge shows only until the end of the content is known: with progress 1, isLast and IsKnown
    // both true, it stays off.
    bool isLast = !gameSettingsManager()->FindLevelSettings(GameStateQuery::NextLocationId());
    _nextLvlCallout->SetActive(GameStateQuery::NextLevelProgress() >= 1 &&
                               !(isLast && PopupContentEnd::IsKnown()));
}

void BottomHUD::RefreshNextLevelProgress() {
    if (_nextLvlProgressSlider) _nextLvlProgressSlider->SetValue(GameStateQuery::NextLevelProgress());
}

void BottomHUD::Refresh_All() {
    RefreshNextLevelProgress();
    CheckIfNextLevelAvailable();
    CheckUpgradeAvailable();
    CheckEquipmentLevelUpAvailable();
    // Walks over a copy, because HideSection can append to the very list, which would invalidate
    // the loop's iterators.
    for (const std::string& name : std::vector<std::string>(gameState()->BottomHudSectionsToHide))
        HideSection(name);
}

void BottomHUD::GameEvents_OnStationUpgraded() {
    // Must be read before the check below, which may switch the callout on. The particles play
    // only when it goes from off to on: an upgrade that lifts progress from 0.9 to 1 sets them
    // off, the next one finds wasAvailable true and returns. Refresh_All can switch the badge on
    // too, but without particles.
    bool wasAvailable = _nextLvlCallout && _nextLvlCallout->Active();
    CheckIfNextLevelAvailable();
    RefreshNextLevelProgress();
    if (!_nextLvlCalloutParticle || wasAvailable || !_nextLvlCallout || !_nextLvlCallout->Active()) return;
    _nextLvlCalloutParticle->object().SetActive(true);
    // Stopped and cleared first, so that the burst starts from nothing even if an earlier one is
    // still in the air.
    _nextLvlCalloutParticle->Stop();
    _nextLvlCalloutParticle->Clear();
    _nextLvlCalloutParticle->Play();
}

void BottomHUD::Update() {
    // The button stands for the whole boost section: without it, the label, title and value below
    // are left alone.
    if (!_adBoostBtn) return;
    double left = GlobalAdBoostManager::LocationBoostTimeRemaining(gameState()->CurrentLocationId);
    _adBoostBtn->SetInteractable(left <= 0);
    // Label and title take turns. With 30 left the countdown shows and the title is off; with 0
    // left the title shows, except that before the ad tutorial is completed the countdown stays on
    // even at 0.
    _boostCountdownLabel->object().SetActive(left > 0 || !gameState()->HasCompleted2xAdTutorial);
    BoostTitle->SetActive(!_boostCountdownLabel->object().Active());
    // Set each frame, so the label follows the player to another location's timer.
    _boostCountdownLabel->Timer = GlobalAdBoostManager::LocationBoostTimerId(gameState()->CurrentLocationId);
    float speed = GlobalAdBoostManager::AdViewMultiplier();
    // The exchange stores the new speed and hands back the old one, so the text is built only when
    // the speed changes. As speedShown begins at 0, the first multiplier other than 0 gets
    // written.
    if (std::exchange(speedShown, speed) != speed)
        _speedBoostValueLabel->SetText(NumberFormat::Plain(speed) + "x");
}

// The tutorial can point at this button and still let it open its screen.
void BottomHUD::UpgradePressed() {
    // Both must hold: the flag alone, with no highlight on screen, doesn't stop the press.
    if (TutorialHighlightController::IsShowing() && TutorialIgnoreUpgradePress) return;
    PopupUpgrades::Instance()->Show();
}

void BottomHUD::CharacterPressed() {
    if (!TutorialIgnoreEquipmentPress) PopupEquipment::Instance()->Show();
}

void BottomHUD::IncomeBoostPressed() {
    float longer = gameState()->improvementModifiersState().AdBonusDurationIncrease;
    // The improvement works as a factor that can't shorten the boost: 0 or 0.5 gives the default
    // duration, 1.5 gives one and a half times as much.
    PopupAdBoost::Instance()->ShowAdBoost(std::max(1.f, longer) *
                                          float(defaultSettings()->AdSpeedBoostDuration));
}

void BottomHUD::RenovatePressed() { PopupNextLevel::Instance()->Show(); }

void BottomHUD::StorePressed() {
    // Stricter than UpgradePressed: either one is enough, so the store stays shut during any
    // highlight, whatever the flag says.
    if (TutorialHighlightController::IsShowing() || TutorialIgnoreStorePress) return;
    PopupStore::Instance()->Show();
}

void BottomHUD::StashPressed() {
    if (!TutorialIgnoreStashPress) PopupStash::Instance()->Show();
}
