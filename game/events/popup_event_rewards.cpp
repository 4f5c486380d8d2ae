/*
 * Shows the reward track of one event with its title, its stars and a countdown. ShowForEvent sets
 * EventSetting, opens the popup, fills it and then scrolls to the goal that comes next. Update
 * keeps the countdown going while the popup is visible.
 */
#include "game/events/popup_event_rewards.h"

#include "engine/motion/tween.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_rewards_cash_goal_list.h"
#include "game/ui/ui_label.h"

void PopupEventRewards::Layout(Describe<PopupEventRewards> d) {
    using P = PopupEventRewards;
    d.Field("TitleLabel", &P::TitleLabel)
        .Field("TimerLabel", &P::TimerLabel)
        .Field("TimerRoot", &P::TimerRoot)
        .Field("StarsLabel", &P::StarsLabel)
        .Field("CashGoalRewardList", &P::CashGoalRewardList);
}

void PopupEventRewards::Start() {
    GameEvents::OnLocationChanged.Add(this, &PopupEventRewards::GameEvents_OnLocationChanged);
}

// The order matters: ScrollToReward gives up on a hidden popup, and it looks for the row among
// those that Refresh has built.
void PopupEventRewards::ShowForEvent(const ::EventSetting& event) {
    EventSetting = &event;
    Show();
    Refresh();
    ScrollToNextEarn();
}

void PopupEventRewards::ShowForCurrentEvent() {
    if (auto event = EventManager::CurrentLocationEventSetting()) Instance()->ShowForEvent(*event);
}

void PopupEventRewards::Refresh() {
    if (!EventSetting) return;
    auto event = gameState()->FindEventState(EventSetting->Key);
    TitleLabel->SetText(Translated(EventSetting->Name));
    // An event without a record in the game state counts as 0 stars.
    StarsLabel->SetText(std::to_string(event ? event->TotalTableMilestonesPurchased : 0));
    CashGoalRewardList->EventSetting = EventSetting;
    CashGoalRewardList->Refresh();
}

void PopupEventRewards::ScrollToNextEarn() {
    auto event = EventManager::CurrentLocationEventState();
    // Leaving here does not use up the one scroll, so it still comes at the first opening after
    // the tutorial.
    if (!event || event->Key != EventSetting->Key || !event->HasSeenTutorial) return;
    // The exchange raises the flag and tells whether it was up before; a location change lowers it
    // again.
    if (std::exchange(HasScrolledToNextEarn, true) || EventSetting->Rewards().empty()) return;
    auto next = event->NextGoalReward();
    // When no next goal is left, the track runs to its last one.
    ScrollToReward(next ? *next : *EventSetting->Rewards().back(), 1.5f);
}

void PopupEventRewards::ScrollToReward(const EventRewardSetting& reward, float seconds) {
    auto& rows = CashGoalRewardList->CurrentDisplayItems();
    auto row = std::ranges::find(rows, reward.Key, [](auto* one) { return one->RewardSetting->Key; });
    Ref<ScrollView> scroll = CashGoalRewardList->GetAbove<ScrollView>();
    if (row == rows.end() || !scroll || !IsVisible()) return;
    auto index = float(row - rows.begin());
    // The first three rows need no scrolling. Of 10 rows, index 3 gives (3 + 2) / 10 = 0.5, while
    // index 9 would give 1.1 and is held at 1.
    float target = index < 3 ? 0 : std::min((index + 2) / float(rows.size()), 1.f);
    // Starts from the left end each time, so the player sees the track pass by.
    scroll->SetNormalizedX(0);
    StartTween(ScrollXTo(*scroll, target), seconds, EaseType::InOutCubic);
}

// To the event's end, or to the start of one that is coming.
int64_t PopupEventRewards::SecondsToCountDown() const {
    if (int64_t remaining = EventSetting->TimeRemaining(); remaining > 0) return remaining;
    // For a start at 1000 and a time of 400 this gives 600. A start already past gives a negative
    // number, at which Update hides the timer.
    return EventManager::NextAvailableEvent() ? EventSetting->StartTimestamp - TimeManager::Time() : 0;
}

void PopupEventRewards::Update() {
    if (!EventSetting || !IsVisible()) return;
    int64_t seconds = SecondsToCountDown();
    TimerRoot->SetActive(seconds > 0);
    TimerLabel->SetText(OrvantisTimespanExtensions::ToReadableString(double(seconds), 3));
}
