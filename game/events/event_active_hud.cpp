/*
 * Chooses what the event button says and whether it shows at all. Each fixed update calls Refresh,
 * which works at most once per ThrottleLength and picks one case: the event the player is at,
 * rewards to collect, a running event, a coming one, or nothing. The cases meet in ShowEvent,
 * which sets icon and caption and then makes the children visible.
 */
#include "game/events/event_active_hud.h"

#include "engine/draw/image.h"
#include "game/core/capitals.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/ui/indicator_light.h"
#include "game/ui/ui_label.h"

void EventActiveHUD::Layout(Describe<EventActiveHUD> d) {
    using H = EventActiveHUD;
    d.Field("TimerLabel", &H::TimerLabel)
        .Field("TitleLabel", &H::TitleLabel)
        .Field("Icon", &H::Icon)
        .Field("IndicatorLight", &H::IndicatorLight)
        .Field("ThrottleLength", &H::ThrottleLength)
        .Action("OnClicked", &H::OnClicked);
}

void EventActiveHUD::Refresh() {
    // Stands before the throttle, so a player who is not eligible has the button hidden at once.
    if (!EventManager::IsPlayerEligible()) return SetVisible(false);
    if (float(TimeManager::TimeSince(_lastRefreshTs)) < ThrottleLength) return;
    _lastRefreshTs = TimeManager::Time();
    // The usual title is set before the cases, since only a coming event replaces it.
    TitleLabel->SetText(Language::Lookup("event", "Event"));
    if (auto event = EventManager::CurrentLocationEventSetting()) {
        ShowCountdown(*event, event->TimeRemaining());
        // The light is set after ShowCountdown, because that may switch on all the children, the
        // light among them.
        IndicatorLight->SetVisible(false);
    } else if (gameState()->HasCompletedTutorial) {
        ShowForMainGame();
    } else {
        SetVisible(false);
    }
}

void EventActiveHUD::ShowForMainGame() {
    // Uncollected rewards come before any running event, so a new event can't hide an old claim.
    if (auto ended = EventManager::EventWithUncollectedRewards()) return ShowUncollected(*ended);
    auto joined = EventManager::ActivePlayerEvent();
    if (auto running = joined ? joined->eventSetting() : EventManager::FirstOpenEvent()) {
        ShowCountdown(*running, running->TimeRemaining());
        IndicatorLight->SetIndicator(true, "");
    } else if (auto next = EventManager::NextAvailableEvent()) {
        // Counts to the start and not to the end: with a start at 1000 and the clock at 940, it
        // shows 60 seconds.
        ShowCountdown(*next, next->StartTimestamp - TimeManager::Time());
        TitleLabel->SetText(Language::Lookup("event-in", "Event-In"));
        IndicatorLight->SetVisible(false);
    } else {
        SetVisible(false);
    }
}

void EventActiveHUD::ShowCountdown(const EventSetting& event, int64_t seconds) {
    ShowEvent(event, OrvantisTimespanExtensions::ToDigitalString(double(seconds)));
}

void EventActiveHUD::ShowUncollected(const EventState& event) {
    // Asked again at each refresh for as long as the rewards wait.
    EventLeaderboardManager::Instance()->RequestFinalRank();
    ShowEvent(*event.eventSetting(), InCapitals(Language::Lookup("hud-collect", "Collect")));
    IndicatorLight->SetIndicator(false, std::to_string(event.TotalRewardsEarned()));
}

void EventActiveHUD::ShowEvent(const EventSetting& event, const std::string& caption) {
    Icon->SetSprite(event.EventIcon());
    TimerLabel->SetText(caption);
    // An event whose icon has no sprite keeps the button hidden.
    SetVisible(Icon->sprite());
}

void EventActiveHUD::SetVisible(bool isVisible) {
    // The first child speaks for all of them, so the object needs at least one. The check spares
    // switching the children when nothing changes.
    if (object().Child(0)->Active() != isVisible)
        OrvantisTransformExtensions::SetChildrenActive(object(), isVisible);
}

void EventActiveHUD::OnClicked() { EventManager::InitiateEventJoinFlow(); }
