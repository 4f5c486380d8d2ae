/*
 * Runs the popup that presents an event, from the choice of one to announce up to joining it. A
 * routine waits for a free screen, picks an event that is news and marks it as seen; ShowForEvent
 * then opens the popup with a loading frame. Load fetches the balance, then the skin, and
 * FinishLoading swaps in the content, or an error shows instead. While the popup is visible,
 * Update keeps times and state current, and a press on start passes Obstacle first. EventSetting
 * holds the event on show, and the steps after ShowForEvent depend on it.
 */
#include "game/events/popup_event_begin.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/app/test_group_manager.h"
#include "game/core/build_info_manager.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_end.h"
#include "game/events/popup_event_rewards.h"
#include "game/events/popup_event_rewards_list.h"
#include "game/location/game_scene.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/overlay_message.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

constexpr int64_t tooLateToAnnounce = 3600;  // seconds before the end

std::string Readable(int64_t seconds) {
    return OrvantisTimespanExtensions::ToReadableString(double(seconds), 4);
}

// An event is announced twice: when it is about to start, and when it has.
bool& HasSeenInterstitial(EventState& event) {
    // Returns the flag itself, so that callers can set it. Which flag it is changes when the event
    // goes live: a player who saw the countdown has the started flag still unset, and is told once
    // more.
    return event.eventSetting()->IsEventLive() ? event.HasSeenEventStartedInterstitial
                                               : event.HasSeenEventCountdownInterstitial;
}

bool IsNews(const EventSetting& event) {
    auto state = GameAccess::gameState()->FindEventState(event.Key);
    // No saved state counts as news. The lookup above only finds and doesn't create, so asking
    // leaves the saved events as they are.
    return !state || (!state->HasJoinedEvent() && !HasSeenInterstitial(*state));
}

}  // namespace

void PopupEventBegin::Layout(Describe<PopupEventBegin> d) {
    using P = PopupEventBegin;
    d.Field("TitleLabel", &P::TitleLabel)
        .Field("FrameToggle", &P::_frameToggle)
        .Field("LoadingToggle", &P::LoadingToggle)
        .Field("DownloadingProgressLabel", &P::DownloadingProgressLabel)
        .Field("DownloadProgressBar", &P::_downloadProgressBar)
        .Field("ThemedFrameRoot", &P::_themedFrameRoot)
        .Field("CommonIcon", &P::_commonIcon)
        .Field("RewardDescriptionLabel", &P::_rewardDescriptionLabel)
        .Field("EventRewardsList", &P::_eventRewardsList)
        .Field("UpcomingActiveToggle", &P::_upcomingActiveToggleNewDesign)
        .Field("ActiveTimeLabel", &P::_activeTimeLabel)
        .Field("UpcomingTimeLabel", &P::_upcomingTimeLabel)
        .Field("NotEligibleTimeLabel", &P::_notEligibleTimeLabel)
        .Field("JoinEventRequirementLabel", &P::_joinEventRequirementLabel)
        .Action("StartEventClicked", &P::StartEventClicked)
        .Action("ShowRewards", &P::ShowRewards);
}

// One event at a time: the next is kept back while the player takes part in another or its rewards wait.
Ptr<const EventSetting> PopupEventBegin::EventToShowInterstitialFor() {
    if (!gameState() || !EventManager::IsPlayerEligible() || EventManager::ActivePlayerEvent())
        return nullptr;
    auto open = EventManager::FirstOpenEvent();
    // An open event with 3600 seconds left is no longer announced, one with 3601 is. When it is
    // passed over, the next event gets its turn.
    if (open && open->TimeRemaining() > tooLateToAnnounce && IsNews(*open)) return open;
    auto next = EventManager::NextAvailableEvent();
    return next && IsNews(*next) ? next : nullptr;
}

void PopupEventBegin::OnPause() {
    if (!world().Paused()) CheckToShowInterstitial();
}

void PopupEventBegin::CheckToShowInterstitial() {
    // Stops a wait that is still running, so that two routines can't announce an event one after
    // the other.
    interstitial.Stop();
    interstitial = StartRoutine(ShowInterstitial());
}

Routine PopupEventBegin::ShowInterstitial() {
    co_await NextFrame();
    co_await Until([] { return gameScene() && Announcements::IsScreenFree(); });
    // The event is chosen after the wait, since the player may have joined one in the meantime.
    auto event = Announcements::AreWanted ? EventToShowInterstitialFor() : nullptr;
    if (!event) co_return;
    // Marked before the popup opens, so an event counts as seen even if its download fails.
    HasSeenInterstitial(*gameState()->FindOrCreateEventState(event->Key)) = true;
    ShowForEvent(*event);
}

void PopupEventBegin::ShowForEvent(const ::EventSetting& event, bool isTestingImportedBalance) {
    EventSetting = &event;
    Show();
    TitleLabel->SetText(Translated(event.Name));
    _frameToggle->Show("Loading Frame");
    LoadingToggle->Show("Loading");
    _downloadProgressBar->SetActive(true);
    StartRoutine(Load(isTestingImportedBalance));
}

Routine PopupEventBegin::Load(bool isTestingImportedBalance) {
    // The group assignment is checked first, as the flag set below records whether the player is
    // in the event's test group.
    TestGroupManager::CheckGroupAssignment();
    EventSetting->ClearCache();
    gameState()->FindOrCreateEventState(EventSetting->Key)->WasAssignedAltBalanceKeyAtStart =
        TestGroupManager::IsInGroup(EventSetting->BalanceTestGroupKey());
    DownloadingProgressLabel->SetText(Language::Lookup("downloading", "Downloading..."));
    if (!isTestingImportedBalance)
        co_await EventBalanceManager::Instance()->DownloadConfig(EventSetting->BalanceKey());
    // The download is judged by whether a balance can be found afterwards, not by a return value;
    // without one, the skin isn't fetched.
    if (!EventSetting->BalanceSettings()) co_return LoadingToggle->Show("Error");
    DownloadSkinAndFinishLoading();
}

void PopupEventBegin::DownloadSkinAndFinishLoading() {
    locationSkinManager()->GetBySkinIdAsync(EventSetting->LocationSkinId(),
                                            [this](Ref<LocationSkin> skin) { FinishLoading(skin); });
}

void PopupEventBegin::FinishLoading(Ref<LocationSkin> skin) {
    _downloadProgressBar->SetActive(false);
    if (!skin) return LoadingToggle->Show("Error");
    _frameToggle->Show("Content Frame");
    _rewardDescriptionLabel->SetText(Language::Lookup(
        "event-intro-desc", "Complete goals and earn rewards. Collect them when the event ends."));
    ShowPicture(*skin);
    ShowRewardList();
    // The popup may have been closed while it loaded, and its state needs no refresh then.
    if (IsVisible()) Refresh();
}

void PopupEventBegin::ShowPicture(const LocationSkin& skin) {
    // Clears the copy made for an earlier showing, so that frames don't pile up.
    _themedFrameRoot->DestroyChildren();
    _commonIcon->SetSprite(EventSetting->EventIcon());
    // The icon's parent is switched, so what it holds beside the icon goes too. Either this shows
    // or the skin's own frame.
    _commonIcon->object().Parent()->SetActive(!skin.DoesSkinHaveUniqueEntryPopup());
    if (skin.DoesSkinHaveUniqueEntryPopup()) Copy(*skin.EntryFrame.Find(), *_themedFrameRoot).SetActive(true);
}

// A list that is longer than its window rolls on to its best rewards.
void PopupEventBegin::ShowRewardList() {
    _eventRewardsList->EventSetting = EventSetting;
    _eventRewardsList->ShowOnlyEndRewards = true;
    _eventRewardsList->Refresh();
    if (Ref<ScrollView> scroll = GetBelow<ScrollView>()) {
        // Starts at 0 and reaches 1 after 1.6 seconds: 0.1 of delay and 1.5 of motion.
        scroll->SetNormalizedX(0);
        StartTween(ScrollXTo(*scroll, 1), 1.5f, EaseType::InOutCubic).Delay(0.1f);
    }
}

void PopupEventBegin::Update() {
    if (EventSetting && IsVisible()) Refresh();
}

void PopupEventBegin::Refresh() {
    // With no time remaining the popup shows the wait for the start, or closes when no event is to
    // come; with time remaining, eligibility chooses between the other two states.
    int64_t remaining = EventSetting->TimeRemaining();
    if (remaining <= 0) {
        if (!EventManager::NextAvailableEvent()) return Hide();
        _upcomingActiveToggleNewDesign->Show("Upcoming");
        _upcomingTimeLabel->SetText(TimeUntilStart());
    } else if (EventManager::IsPlayerEligible()) {
        _upcomingActiveToggleNewDesign->Show("Active");
        _activeTimeLabel->SetText(Readable(remaining));
    } else {
        _upcomingActiveToggleNewDesign->Show("Ineligible");
        _notEligibleTimeLabel->SetText(Readable(remaining));
        _joinEventRequirementLabel->SetText(::EventSetting::RequiredLocationMessage());
    }
}

std::string PopupEventBegin::TimeUntilStart() const {
    // A start at 10000 with the clock at 6400 gives 3600 seconds, which Readable turns into text.
    return Readable(EventSetting->StartTimestamp - TimeManager::Time());
}

std::string PopupEventBegin::Obstacle() const {
    // The first obstacle found is the one told: eligibility, then the start, then the game
    // version.
    if (!EventManager::IsPlayerEligible()) return EventSetting->EventUnlockRequirementMessage();
    if (!EventSetting->IsEventLive()) {
        std::string text = Language::Lookup("event-starts-in", "The {0} starts in {1}");
        return Replaced(Replaced(text, "{0}", Translated(EventSetting->Name)), "{1}", TimeUntilStart());
    }
    if (auto balance = EventSetting->BalanceSettings();
        balance && balance->RequiredVersion() > BuildInfoManager::Version())
        return Language::Lookup("please-update",
                                "Please update to the latest version of the Game to play this event!");
    return {};
}

// A link can open this door while the last event's rewards wait: they are claimed first.
void PopupEventBegin::StartEventClicked() {
    if (std::string obstacle = Obstacle(); !obstacle.empty()) return overlayMessage()->Show(obstacle);
    if (EventSetting->EventType() != EventTypes::EventGear) return;
    // With rewards waiting, this press joins nothing: the end popup takes over and this one
    // closes.
    if (auto ended = EventManager::EventWithUncollectedRewards())
        PopupEventEnd::Instance()->ShowForEvent(Shared(ended));
    else
        EventManager::StartEventGearEvent(EventSetting->Key, true);
    Hide();
}

void PopupEventBegin::ShowRewards() { PopupEventRewards::Instance()->ShowForEvent(*EventSetting); }
