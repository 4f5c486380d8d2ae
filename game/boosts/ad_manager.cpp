/*
 * Takes requests for rewarded videos, plays them through the video network and answers the
 * callers. ShowRewardedVideo adds a View that waits until a video is ready; Update drains the
 * network's reports into Handle, which finds the view by its id and moves it on. A view ends in
 * Finish, which counts it, brings back the music and gives the answer. Loading runs beside this,
 * one load at a time, and is tried again after growing pauses when it fails. Start has to come
 * first, since nothing is loaded or shown until Initialize has set HasInitialized.
 */
#include "game/boosts/ad_manager.h"

#include "game/app/adjust_controller.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_fail_reward_manager.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/boosts/popup_fake_ad.h"
#include "game/core/authentication_keys.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/ui/overlay_message.h"
#include "game/ui/paying.h"
#include "game/ui/sound_manager.h"
#include "services/services.h"

namespace {

// The pause before another load is 2 to this power at most, so 64 seconds.
constexpr int LongestRetryExponent = 6;
constexpr int UsualRewardWait = 3;

VideoNetwork& Network() { return *services().videos; }

// Without a popup this returns false, and closed is not called.
bool PlayInPopup(std::function<void()> closed) {
    auto popup = PopupFakeAd::Instance();
    if (popup) popup->ShowWithCallback(std::move(closed));
    return bool(popup);
}

}  // namespace

void AdManager::Start() { StartRoutine(Initialize()); }

Routine AdManager::Initialize() {
    // The network is started with the player's id, so the game state has to be there first.
    co_await Until([] { return gameState() && defaultSettings(); });
    Network().Start({AuthenticationKeys::AdMediationSdkKey(), AuthenticationKeys::RewardedAdUnitIdAndroid(),
                     gameState()->PlayerID(), PlayInPopup});
    HasInitialized = true;
    LoadRewardedAd();
    // This loop doesn't end, so nothing placed after it would run.
    co_await CountViewsByDay();
}

Routine AdManager::CountViewsByDay() {
    // The wait is the loop's step: the first check comes at once, and continue still waits 30
    // seconds before the next.
    for (;; co_await Seconds(30)) {
        if (!TimerManager::HasFinished("adview_24", true)) continue;
        gameState()->TotalAdsViewedLast24 = 0;
        TimerManager::SetTimeLeft("adview_24", 86400);
    }
}

int64_t AdManager::TimeLastRewardedVideoWatched() { return gameState()->LastRewardedVideoWatched; }
void AdManager::SetTimeLastRewardedVideoWatched(int64_t time) {
    gameState()->LastRewardedVideoWatched = time;
}
double AdManager::TimeSinceRewardedVideoWatched() {
    return TimeManager::TimeFractional() - double(TimeLastRewardedVideoWatched());
}

bool AdManager::HasRewardedVideoAd() const { return HasInitialized && Network().IsReady(); }

void AdManager::LoadRewardedAd() {
    if (!HasInitialized || isLoading || Network().IsReady()) return;
    retry.Stop();
    isLoading = true;
    Network().Load();
}

// Failures in a row wait 2, 4, 8, 16, 32 and 64 seconds, then 64 again, until OnLoaded sets the
// count back to 0.
Routine AdManager::LoadAgainLater() {
    adLoadRetryAttempt = std::min(adLoadRetryAttempt + 1, LongestRetryExponent);
    co_await Seconds(1 << adLoadRetryAttempt);
    // LoadRewardedAd stops whatever retry holds, which is this very routine; the handle is let go
    // first so that the routine doesn't stop itself.
    retry = {};
    LoadRewardedAd();
}

void AdManager::ShowRewardedVideo(const std::string& placement, Answer adCallback) {
    auto former = OpenView();
    // The new view is added before the former is answered. If view 0 is open and its callback asks
    // again, view 1 is by then the open one and gets false in its turn, while view 2 goes on. The
    // id is also the index in views, so no view may be removed.
    View& view = views.emplace_back(View{int(views.size()), placement, std::move(adCallback)});
    if (former) Finish(*former, false);
    if (view.Now != View::Stage::Waiting) return;  // the former caller has asked again already
    // A view that can't be shown now stays Waiting: OnLoaded shows it, or OnLoadFailed answers it
    // with false.
    if (HasRewardedVideoAd())
        Show(view);
    else
        LoadRewardedAd();
}

void AdManager::CancelShowRewardedVideo() {
    // Just the answer is dropped. The view stays open, so a reward is still counted and the music
    // still comes back.
    if (auto view = OpenView()) view->Callback = nullptr;
}

void AdManager::ShowVideoError() {
    overlayMessage()->Show(Language::Lookup("ad-error", "There was a problem playing the video"));
}

void AdManager::SendAdSkip(const std::string& source, const std::string& category, int gems) {
    AnalyticsManager::NewStatCall("ad_skip")
        .Add("source", source)
        .Add("ad_skip_category", category)
        .AddGemSpend(gems)
        .Send();
}

bool AdManager::SkipForGems(const std::string& source, const std::string& category, int gems) {
    std::string refusal = Language::Lookup("not-enough", "You don't have enough {0}!");
    if (!ChargeGems(gems, Replaced(refusal, "{0}", Language::Lookup("gems", "Gems")))) return false;
    SendAdSkip(source, category, gems);
    return true;
}

void AdManager::CountVIPSkip() {
    GameState& game = *gameState();
    game.VipAdsSkipped++;
    if (auto event = game.FindEventState(game.CurrentLocationId)) event->EventAdsVIPSkipped++;
}

Ptr<AdManager::View> AdManager::OpenView() {
    // Looking at the newest view is enough, because ShowRewardedVideo ends the one before it.
    return views.empty() || views.back().Now == View::Stage::Finished ? nullptr : &views.back();
}

void AdManager::Show(View& view) {
    view.Now = View::Stage::Showing;
    soundManager()->MuteMusic();
    // The reason is set before the video takes the focus from the app; Finish sets it back to
    // Unknown.
    if (Network().PausesApp()) GameStateManager::LostFocusReason = AppBackgroundReason::VideoAd;
    Network().Show({view.Id, view.Placement, std::to_string(TimeManager::Time())});
}

void AdManager::Update() {
    if (!HasInitialized) return;
    while (auto report = Network().NextReport()) Handle(*report);
}

void AdManager::Handle(const VideoReport& report) {
    switch (report.What) {
        case VideoReport::Loaded:
            return OnLoaded();
        case VideoReport::LoadFailed:
            return OnLoadFailed();
        case VideoReport::DisplayFailed:
            return OnDisplayFailed(views.at(report.View));
        case VideoReport::Rewarded:
            OnRewardReported(report.Impression);
            return Finish(views.at(report.View), true);
        case VideoReport::RevenuePaid:
            return SendRevenue(views.at(report.View), report.Impression);
        case VideoReport::Hidden:
            StartRoutine(AwaitReward(report.View));
    }
}

void AdManager::OnLoaded() {
    isLoading = false;
    adLoadRetryAttempt = 0;
    // A video that loads while another is showing is kept for the next request.
    if (auto view = OpenView(); view && view->Now == View::Stage::Waiting) Show(*view);
}

void AdManager::OnLoadFailed() {
    isLoading = false;
    // The retry is set up before the view is answered. A callback that asks again at once reaches
    // LoadRewardedAd, which then stops this retry and loads without the pause.
    retry = StartRoutine(LoadAgainLater());
    if (auto view = OpenView(); view && view->Now == View::Stage::Waiting) Finish(*view, false);
}

// The message comes last, so that it lies over whatever the reward opens.
void AdManager::OnDisplayFailed(View& view) {
    LoadRewardedAd();
    // A view that has already been answered gets no second reward for the failure.
    if (view.Now == View::Stage::Finished) return;
    bool isRewarded = AdFailRewardManager::IsPlayerUnderLimit();
    // A failure that pays is passed on as rewarded, so it also counts as a view.
    Finish(view, isRewarded);
    if (isRewarded) AdFailRewardManager::GrantAdViewReward();
}

// A network may report the reward a moment after the video has closed.
Routine AdManager::AwaitReward(int viewId) {
    // The reference stays good across the wait, even if more views are added, because a deque that
    // grows at its end moves no element.
    View& view = views.at(viewId);
    int wait = defaultSettings()->OnHideAdTriggerTimer;
    Seconds patience(wait < 1 ? UsualRewardWait : wait);
    co_await Until([&] { return view.Now == View::Stage::Finished || patience.Over(); });
    LoadRewardedAd();
    // When the reward came in time the view is already Finished and this does nothing; otherwise
    // the caller hears false.
    Finish(view, false);
}

// A reward that comes after its view has ended is still counted.
void AdManager::Finish(View& view, bool isRewarded) {
    if (isRewarded && !std::exchange(view.IsCounted, true)) CountView();
    // The stage changes before the callback runs, so a callback that asks for another video
    // doesn't find this view still open.
    auto stage = std::exchange(view.Now, View::Stage::Finished);
    if (stage == View::Stage::Finished) return;
    // A view that was still Waiting has muted nothing, so there is no music to bring back.
    if (stage == View::Stage::Showing) {
        soundManager()->PlayMusic();
        GameStateManager::LostFocusReason = AppBackgroundReason::Unknown;
    }
    SetTimeLastRewardedVideoWatched(TimeManager::Time());
    // Taking the callback out of the view first means that it can't be called a second time.
    if (auto answer = std::exchange(view.Callback, nullptr)) answer(isRewarded);
    GameEvents::Trigger_AdViewed(view.Placement);
}

void AdManager::CountView() const {
    GameState& game = *gameState();
    game.TotalAdsViewed++;
    game.TotalAdsViewedLast24++;
    if (auto event = game.FindEventState(game.CurrentLocationId)) event->AdsWatchedInEvent++;
    SetTimeLastRewardedVideoWatched(TimeManager::Time());
    AdjustController::TrackAdView(game.TotalAdsViewed);
}

void AdManager::SendRevenue(const View& view, const VideoImpression& impression) const {
    const GameState& game = *gameState();
    std::string network = Network().Name();
    AnalyticsManager::NewStatCall("ad_view")
        .Add("source", view.Placement)
        .Add("total_ads_viewed", game.TotalAdsViewed)
        .Add("ads_viewed_last24", game.TotalAdsViewedLast24)
        .Add("location_ad_multiplier", GlobalAdBoostManager::ActiveProfitMultiplier(game.CurrentLocationId))
        .Add(network + "_ad_network", impression.Network)
        .Add(network + "_revenue", impression.Revenue)
        .Add(network + "_ad_unit_id", impression.AdUnit)
        .Add(network + "_placement", impression.Placement)
        .Add(network + "_creative", impression.Creative)
        .Add(network + "_custom_data", impression.CustomData)
        .Send();
}
