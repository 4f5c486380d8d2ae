/*
 * Runs one journey at a time as a routine. TravelTo() drops the one under way and starts Travel(),
 * which prepares the pictures, shows the travel screen for far targets, fetches the balance and
 * ends in FinishTravelTo() or GiveUp(). Both release pictures, fade the screens out and clear the
 * flags through EndTravel(). Update() runs beside the routine and only watches the time. Here()
 * reads the current id anew at each call, so its answer changes in the middle of FinishTravelTo().
 */
#include "game/travel/travel_manager.h"

#include "engine/data/enum_names.h"
#include "engine/data/text.h"
#include "game/app/analytics_manager.h"
#include "game/core/device_state_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/addressable_load_progress_report.h"
#include "game/location/popup_idle_income.h"
#include "game/location/stations/tooltips.h"
#include "game/rewards/popup_crate_open.h"
#include "game/travel/destination.h"
#include "game/travel/popup_location_loading.h"
#include "game/travel/popup_travel_loading.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/sound_manager.h"

namespace {

constexpr int cashIcons = 20;

Destination Here() { return Destination(GameAccess::gameState()->CurrentLocationId); }

// Two shops under the same city icon are near, and the travel screen is left out between them. An
// event at either end makes the way far.
bool IsFarAway(const Destination& target) {
    return Here().IsEvent() || target.IsEvent() || Here().CityIcon() != target.CityIcon();
}

Routine ShowTheWayTo(std::string locationId) {
    Ref<PopupTravelLoading> screen = PopupTravelLoading::Instance();
    if (!screen) co_return;
    // FlipDirection() toggles, so it is called only if the picture disagrees with the way:
    // mirrored when the journey starts at an event, plain otherwise.
    if (screen->IsFlipped() != Here().IsEvent()) screen->FlipDirection();
    screen->Show();
    screen->SetTravelCityInfo(locationId);
    // A screen that is destroyed meanwhile ends the wait too, or the journey would never go on.
    co_await Until([&screen] { return !screen || screen->AnimFinished(); });
}

// The travel screen lets go of its own when it has closed.
void ReleasePictures() {
    auto screen = PopupTravelLoading::Instance();
    // Here() is the new location when FinishTravelTo() calls this and still the old one when
    // GiveUp() does, so the pictures of the place where the player ends up are the ones spared.
    Here().ReleaseOtherPictures(screen ? screen->ArtFolders : std::vector<std::string>());
}

void FadeOutScreens() {
    if (auto screen = PopupTravelLoading::Instance()) screen->FadeOut();
    if (auto screen = PopupLocationLoading::Instance()) screen->FadeOut();
}

void PayWhatWasEarnedMeanwhile(GrowLocationState& location) {
    // Needs the LastVisitTs of the previous visit, so it must run before FinishTravelTo() stamps
    // the new one.
    Timestep away{double(TimeManager::TimeSince(location.LastVisitTs)), location.CollectUncollectedCash(),
                  TimestepReason::Sync};
    auto popup = PopupIdleIncome::Instance();
    if (away.Income <= 0 || !popup) return;
    // A LastVisitTs of 0 gives no time away worth telling, so the cash just flies. With a minimum
    // of 600 seconds, 600 brings up the popup and 599 only the icons.
    if (location.LastVisitTs > 0 &&
        away.Seconds >= BaseComponent::defaultSettings()->IdleProfitPopupMinTimeAway)
        popup->ShowForTimestep(away);
    else
        FlyCash(cashIcons);
}

void OpenEndCrate(const std::string& boxId) {
    auto popup = PopupCrateOpen::Instance();
    if (!popup || boxId.empty()) return;
    if (auto loot = popup->OpenLootBox(boxId))
        AnalyticsManager::NewStatCall("location_end_reward").Add("source", boxId).AddLootDrops(*loot).Send();
}

void Tell(const std::string& message) {
    if (auto overlay = GameAccess::overlayMessage()) overlay->Show(message);
}

}  // namespace

void TravelManager::TravelTo(const std::string& locationId, bool checkIfTimeout) {
    _watchingTimeout = checkIfTimeout;
    secondsWatched = 0;
    _travelBeginTimeStamp = TimeManager::Time();
    isTraveling = true;
    // Stops the earlier journey before it can reach FinishTravelTo() and change the location after
    // this one has begun.
    StopAllRoutines();
    StartRoutine(Travel(locationId));
}

// Takes the id by value: the routine outlives the call to TravelTo(), and a reference could dangle
// after the first wait.
Routine TravelManager::Travel(std::string locationId) {
    co_await NextFrame();
    Destination target(locationId);
    target.PreparePictures();
    if (IsFarAway(target)) co_await ShowTheWayTo(locationId);
    co_await target.FetchBalance();
    co_await NextFrame();
    auto report = AddressableLoadProgressReport::Local(target.IsReady());
    // Sent before the outcome is acted on, so a download that failed is reported as well, with
    // load_success false.
    SendLoadLocationAnalytics(locationId, report);
    if (report.LoadSuccess())
        FinishTravelTo(locationId);
    else
        GiveUp(locationId);
}

// Between the removal of the old record and the new id nobody may ask for the current location's record: it
// would be made again.
void TravelManager::FinishTravelTo(const std::string& locationId) {
    GameEvents::Trigger_BeforeLocationChange();
    if (auto popups = popupController()) popups->HideAll();

    GameState& game = *gameState();
    Destination origin = Here(), target(locationId);
    // Shared ownership keeps the old record alive after RemoveLocationState(), as its LastVisitTs
    // is still written further down.
    Shared<GrowLocationState> left(game.CurrentLocationState());
    GrowLocationState& reached = *game.FindOrCreateLocationState(locationId);
    bool moves = origin.Id() != locationId;
    // Only the way from shop to shop gives up the old record. A visit to an event keeps the
    // shop's, so the player can come back to it, and a journey to the current location removes
    // nothing.
    bool closesShop = moves && !origin.IsEvent() && !target.IsEvent();
    if (moves) game.PreviousLocationId = origin.Id();
    if (closesShop) game.RemoveLocationState(origin.Id());
    game.CurrentLocationId = locationId;

    PayWhatWasEarnedMeanwhile(reached);
    soundManager()->PlayMusic();
    // If the target is the current location, both names mean one record and it is stamped once
    // more with the same time.
    left->LastVisitTs = reached.LastVisitTs = TimeManager::Time();
    EndTravel();
    HideTooltips();
    GameEvents::Trigger_LocationChanged();
    if (closesShop) OpenEndCrate(origin.EndCrateId());
    // Comes after the new id, the stamps and the removal of the old record, so that the file never
    // holds half of the change.
    if (auto saves = GameStateSaveManager::Instance()) saves->Save();
    ReleasePictures();
    FadeOutScreens();
}

void TravelManager::GiveUp(const std::string& locationId) {
    ReleasePictures();
    FadeOutScreens();
    Tell(Replaced(Language::Lookup("travel-error", "There was a problem traveling to {0}.  Try again later."),
                  "{0}", Destination(locationId).Name()));
    EndTravel();
}

// Also ends the watch, so Update() can't report a timeout for a journey that is over.
void TravelManager::EndTravel() { _watchingTimeout = isTraveling = false; }

Routine TravelManager::AfterEndCrate() {
    // The frame's delay lets FinishTravelTo() go on past its LocationChanged event to the crate;
    // asked at once, the popup would not be visible yet and the wait would end too early.
    co_await NextFrame();
    co_await Until([] { return !PopupCrateOpen::Instance() || !PopupCrateOpen::Instance()->IsVisible(); });
}

void TravelManager::SendLoadLocationAnalytics(const std::string& locationId,
                                              const AddressableLoadProgressReport& report) const {
    if (report.DownloadSizeBytes <= 0 || !analyticsManager()) return;
    // Whole seconds are sent in decimal form: 12 becomes "12.0".
    std::string seconds = std::to_string(TimeManager::TimeSince(_travelBeginTimeStamp)) + ".0";
    analyticsManager()->Send("location_download",
                             {{"download_size_bytes", report.DownloadSizeBytes},
                              {"target_location_id", locationId},
                              {"connection_type", EnumName(DeviceStateManager::InternetReachability())},
                              {"time_to_load_secs", seconds},
                              {"load_success", report.LoadSuccess()}});
}

void TravelManager::Update() {
    if (!_watchingTimeout) return;
    secondsWatched += world().Frame().Delta;
    float longest = defaultSettings()->MaxWaitTravelLocationsSecs;
    // A limit of 0 or less turns the watch off. With a limit of 30 the message comes on the first
    // frame past 30 seconds.
    if (longest <= 0 || secondsWatched <= longest) return;
    // Cleared so that the message comes once per journey. isTraveling stays true, since Travel()
    // is still running and may yet arrive.
    _watchingTimeout = false;
    if (auto screen = PopupLocationLoading::Instance()) screen->FadeOut();
    Tell(Language::Lookup("travel-timeout",
                          "There was a problem downloading location data.  Please try again later."));
}
