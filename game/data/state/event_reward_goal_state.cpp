/*
 * Follows one goal of an event from its start to its reward. CreateForSetting fills a new goal
 * with the figures that its processor gives, and CurrentValue asks that processor until the goal
 * is marked as hit. Progress and Description measure from ValueAtStart, not from 0. RewardSetting
 * prefers the event's current track to the row kept in Data.
 */
#include "game/data/state/event_reward_goal_state.h"

#include "engine/data/text.h"
#include "engine/log.h"
#include "game/core/core_extensions.h"
#include "game/core/json_helper.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_reward_goal_manager.h"
#include "game/events/event_reward_goal_processor.h"

Shared<EventRewardGoalState> EventRewardGoalState::CreateForSetting(const ::EventState& event,
                                                                    Ptr<const EventRewardSetting> reward) {
    if (!reward) {
        LogError("EventRewardGoalState.CreateForSetting: called with null setting");
        return nullptr;
    }
    auto goal = std::make_shared<EventRewardGoalState>();
    goal->RewardKey = reward->Key;
    goal->LocationId = event.Key;
    // The processor is chosen for this goal and then reads it, so the key and location must be set
    // first. The later calls also get the goal with the earlier results in it.
    if (auto processor = goal->Processor()) {
        goal->Data = processor->CustomDataForState(*goal);
        goal->TargetValue = processor->GetTargetValue(*goal);
        goal->Counter = processor->StartingCounterForState(*goal);
        goal->ValueAtStart = processor->ValueAtStartForState(*goal);
    }
    goal->GameTimeWhenStarted = gameState()->TimeSpentInGame;
    return goal;
}

Ptr<GrowLocationState> EventRewardGoalState::LocationState() const {
    return gameState()->FindOrCreateLocationState(LocationId);
}

Ptr<const EventRewardSetting> EventRewardGoalState::RewardSetting() const {
    auto event = gameSettingsManager()->FindEvent(LocationId);
    if (auto reward = event ? event->FindReward(RewardKey) : nullptr) return reward;
    // Data is read as a reward row only once the goal is hit, since before that it can hold the
    // processor's custom data. The parsed row is kept for later calls.
    if (!rewardReached && HasHitTargetValue && !Data.empty())
        rewardReached = JsonHelper::Deserialize<EventRewardSetting>(Data);
    return rewardReached.get();
}

void EventRewardGoalState::RememberReward() {
    // Data that is already filled is left alone.
    auto reward = Data.empty() ? RewardSetting() : nullptr;
    if (reward) Data = JsonHelper::Serialize(*reward);
}

double EventRewardGoalState::GoalTarget() const {
    auto reward = RewardSetting();
    return reward ? reward->GoalTarget : 0;
}

Ptr<BaseEventRewardGoalProcessor> EventRewardGoalState::Processor() const {
    if (!processor) processor = EventRewardGoalManager::GetProcessor(EventRewardSetting::GoalType(), *this);
    return processor.get();
}

double EventRewardGoalState::CurrentValue() const {
    // A goal that was hit stays at its target, whatever the processor would count now.
    if (HasHitTargetValue) return TargetValue;
    return Processor() ? Processor()->CurrentValue() : 0;
}

float EventRewardGoalState::Progress() const {
    // Returning here also avoids a division by zero. From 20 to 120, with 70 now, the result below
    // is 50 / 100 = 0.5.
    if (TargetValueDeltaFromStart() <= 0 || HasHitTargetValue) return 1;
    return static_cast<float>(ProgressDeltaFromStart() / TargetValueDeltaFromStart());
}

std::string EventRewardGoalState::Description() const {
    if (auto source = Processor(); source && source->HasCustomTitle()) return source->CustomTitle();
    auto reward = RewardSetting();
    if (!reward) return {};
    // The text names the distance to cover, not the target: 20 to 120 gives 100.
    std::string count = Replaced(CoreExtensions::Readable(TargetValueDeltaFromStart()), " ", "");
    return Replaced(reward->Title(), "{count}", count);
}

bool EventRewardGoalState::HasEarnedTrophy() const {
    auto reward = RewardSetting();
    return HasHitTargetValue && reward && reward->AwardsTrophy();
}
