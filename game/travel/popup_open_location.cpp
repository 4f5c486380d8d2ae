/*
 * Greets the player at a location with one of two popups. Both listen to OnLocationChanged, and
 * IsNewCity picks the one whose routine waits for AfterEndCrate and then shows it. The city popup
 * calls PopupOpenLocation's Show when it hides, so the welcome follows in a new city too.
 * HasSeenOpenPopup, set in that Show, keeps the welcome from coming twice.
 */
#include "game/travel/popup_open_location.h"

#include "engine/draw/image.h"
#include "engine/motion/animator.h"
#include "game/app/adjust_controller.h"
#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/people/character_skin.h"
#include "game/people/figure_stand.h"
#include "game/people/worker_base.h"
#include "game/travel/travel_manager.h"
#include "game/ui/ui_label.h"

namespace {

constexpr float confettiTime = 10;

Ptr<const LevelSettings> Here() { return GameAccess::gameSettingsManager()->CurrentLocationSettings(); }

// The first of these roles that the shop has.
void Wave(FigureStand& stand, std::initializer_list<StoredTemplate<WorkerBase>> roles) {
    auto role = std::ranges::find_if(roles, [](auto& one) { return bool(one); });
    // With none of the roles the stand is emptied, so no figure from an earlier shop stays on it.
    if (role == roles.end()) return stand.Clear();
    CharacterSkin& figure = stand.Show(*role->Find()->GetBelow<CharacterSkin>(true));
    figure.GetBelow<Animator>(true)->SetTrigger("Wave");
}

}  // namespace

void PopupOpenLocation::Layout(Describe<PopupOpenLocation> d) {
    using P = PopupOpenLocation;
    d.Field("TitleLabel", &P::TitleLabel)
        .Field("Icon", &P::Icon)
        .Field("Confetti", &P::Confetti)
        .Field("Maker", &P::Maker)
        .Field("Server", &P::Server);
}

void PopupOpenLocation::Start() {
    GameEvents::OnLocationChanged.Add(this, &PopupOpenLocation::GameEvents_OnLocationChanged);
    // A change that came before this popup listened would be missed, so the handler is run once by
    // hand.
    GameEvents_OnLocationChanged();
}

void PopupOpenLocation::GameEvents_OnLocationChanged() {
    // An earlier arrival may still be waiting for its crate; it must not go on to show the popup
    // for a location already left.
    arriving.Stop();
    if (Here() && !Here()->IsNewCity()) arriving = StartRoutine(ShowOnArrival());
}

Routine PopupOpenLocation::ShowOnArrival() {
    co_await TravelManager::AfterEndCrate();
    Show();
}

void PopupOpenLocation::Show() {
    // The exchange sets the flag and returns its old value, so the first call shows the popup and
    // later ones do nothing. The flag lies in the location's state, not in the popup.
    if (!std::exchange(LocationState()->HasSeenOpenPopup, true)) BasePopup::Show();
}

void PopupOpenLocation::OnShow() {
    analyticsManager()->Send("location_start", {{"location_id", gameState()->CurrentLocationId}});
    // For the location "3" the event is "level_3_reached".
    AdjustController::TrackCustomEvent("level_" + std::string(gameState()->CurrentLocationId) + "_reached");
    TitleLabel->SetText(Translated(Here()->Name));
    Icon->SetSprite(assetManager()->FindLargeSprite(Here()->IconName));
    ShowStaff();
}

void PopupOpenLocation::ShowStaff() {
    Ref<LocationSkin> skin = locationSkinManager()->CurrentLocationSkin();
    if (!skin) return;
    // The order of each list is the order of preference. In a shop that has only WorkerPrefab,
    // both stands show the same template.
    Wave(*Maker, {skin->ChefPrefab, skin->WarehouseWorkerPrefab, skin->WorkerPrefab});
    Wave(*Server, {skin->CashierPrefab, skin->WaiterPrefab, skin->WorkerPrefab, skin->WarehouseWorkerPrefab});
}

void PopupOpenLocation::OnHide() {
    // If the popup closes again within the ten seconds, the older routine would switch the new
    // confetti off too early.
    celebrating.Stop();
    celebrating = StartRoutine(ThrowConfetti());
}

Routine PopupOpenLocation::ThrowConfetti() {
    // Confetti that is still on from the last time has to go off first, or switching it on would
    // change nothing.
    Confetti->SetActive(false);
    Confetti->SetActive(true);
    co_await Seconds(confettiTime);
    Confetti->SetActive(false);
}

void PopupOpenNewCity::Layout(Describe<PopupOpenNewCity> d) {
    d.Field("TitleLabel", &PopupOpenNewCity::TitleLabel).Field("Icon", &PopupOpenNewCity::Icon);
}

// A player who left the game with the crate still open is greeted at his next start.
void PopupOpenNewCity::Start() {
    GameEvents::OnLocationChanged.Add(this, &PopupOpenNewCity::GameEvents_OnLocationChanged);
    // This popup's Show doesn't look at the flag, so the flag is checked here before the greeting
    // is repeated at a start.
    if (Here() && !gameState()->PreviousLocationId.empty() && !LocationState()->HasSeenOpenPopup)
        GameEvents_OnLocationChanged();
}

void PopupOpenNewCity::GameEvents_OnLocationChanged() {
    StopAllRoutines();
    if (Here() && Here()->IsNewCity()) StartRoutine(ShowOnArrival());
}

Routine PopupOpenNewCity::ShowOnArrival() {
    co_await TravelManager::AfterEndCrate();
    Show();
}

// The flag isn't set here but by the welcome that follows, so a player who leaves while this popup
// is up can meet it again.
void PopupOpenNewCity::OnShow() {
    TitleLabel->SetText(Translated(Here()->CityName));
    Icon->SetSprite(assetManager()->FindLargeSprite(Here()->CityIcon));
}
