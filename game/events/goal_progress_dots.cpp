/*
 * Shows the goals of the event at the current location as dots that follow the saved goal states.
 * The list takes its items from the event and refreshes on a change of location, of the number of
 * goals or of the number reached, the last two found by polling in Update. Each dot draws itself
 * from the goal it was given. The countdown is polled as well, and a click opens the rewards
 * popup.
 */
#include "game/events/goal_progress_dots.h"

#include "engine/draw/image.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_rewards.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/ui_label.h"

void GoalProgressDot::Layout(Describe<GoalProgressDot> d) {
    using G = GoalProgressDot;
    d.Field("DotScaleIfCollected", &G::DotScaleIfCollected)
        .Field("DotOffSprite", &G::DotOffSprite)
        .Field("DotOnSprite", &G::DotOnSprite)
        .Field("DotImage", &G::DotImage)
        .Field("TrophyImage", &G::TrophyImage);
}

Ref<GoalProgressDot> GoalProgressDot::Of(const EventRewardSetting& goal) {
    auto hud = HUDController::Instance();
    if (!hud) return nullptr;
    for (GoalProgressDot* dot : hud->AllBelow<GoalProgressDot>(true))
        if (dot->GoalState && dot->GoalState->RewardKey == goal.Key) return dot;
    return nullptr;
}

void GoalProgressDot::Init(Shared<EventRewardGoalState> goal) {
    GoalState = std::move(goal);
    Refresh();
}

void GoalProgressDot::Refresh() {
    auto reward = GoalState ? GoalState->RewardSetting() : nullptr;
    // Without a goal or its setting the dot keeps the look it had.
    if (!reward) return;
    bool isHit = GoalState->HasHitTargetValue;
    // Trophy and dot exclude each other: a goal with a trophy switches the dot off, one without
    // gets no trophy sprite.
    TrophyImage->SetSprite(reward->AwardsTrophy() ? reward->SmallTrophySprite(isHit) : nullptr);
    DotImage->object().SetActive(!reward->AwardsTrophy());
    DotImage->SetSprite(isHit ? DotOnSprite : DotOffSprite);
    DotImage->object().SetLocalScale(isHit ? DotScaleIfCollected : Vec2{1, 1});
}

std::vector<Shared<EventRewardGoalState>> GoalProgressDotList::GetDataItems() {
    auto event = EventManager::CurrentLocationEventState();
    return event ? event->RewardGoalState : std::vector<Shared<EventRewardGoalState>>();
}

void GoalProgressDotList::Start() { GameEvents::OnLocationChanged.Add(this, &GoalProgressDotList::Refresh); }

// The goals themselves may come a moment after the player.
void GoalProgressDotList::Update() {
    auto event = EventManager::CurrentLocationEventState();
    if (!event) return;
    auto& goals = event->RewardGoalState;
    size_t cleared = size_t(std::ranges::count_if(goals, [](auto& goal) { return goal->HasHitTargetValue; }));
    // The exchange stands first so that the stored count is renewed on each call, even when the
    // number of items alone would ask for a refresh.
    if (std::exchange(clearedGoalsLastRefresh, cleared) != cleared ||
        int(goals.size()) != ActiveDisplayItemCount())
        Refresh();
}

void GoalProgressDotHUD::Layout(Describe<GoalProgressDotHUD> d) {
    d.Field("TimerLabel", &GoalProgressDotHUD::TimerLabel).Action("OnClick", &GoalProgressDotHUD::OnClick);
}

void GoalProgressDotHUD::OnClick() { PopupEventRewards::ShowForCurrentEvent(); }

void GoalProgressDotHUD::Update() {
    // The label is optional; without one the event isn't even looked up.
    if (auto event = TimerLabel ? EventManager::CurrentLocationEventState() : nullptr)
        TimerLabel->SetText(OrvantisTimespanExtensions::ToDigitalString(double(event->TimeRemaining())));
}
