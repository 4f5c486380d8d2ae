/*
 * Runs a bought boost on a countdown timer that goes by its Id. The timer holds the time left; the
 * boost itself keeps whether it has started and what was added while it waited. Start moves the
 * full duration into the timer, and from then on ExtendTimer lengthens the timer directly.
 */
#include "game/data/state/consumable_boost_state.h"

#include "engine/data/record.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"

// The time in the Id sets apart boosts of one kind that are bought at different times.
ConsumableBoostState::ConsumableBoostState(std::string_view boostKey)
    : Id(std::string(boostKey) + "." + std::to_string(TimeManager::Time())), BoostKey(boostKey) {}

double ConsumableBoostState::FullDuration() const {
    return Setting()->Duration + Setting()->QueueDuration + AddedDuration;
}

void ConsumableBoostState::Start() {
    // Has to come before AddedDuration is cleared. With 60 of duration, 30 for the queue and 15
    // added, the timer starts at 105, and the 15 are then used up.
    TimerManager::SetTimeLeft(Id, FullDuration());
    HasStarted = true;
    AddedDuration = 0;
}

double ConsumableBoostState::TimeLeft() const { return TimerManager::GetTimeLeft(Id); }
bool ConsumableBoostState::HasTimeLeft() const { return !TimerManager::HasFinished(Id, true); }
void ConsumableBoostState::ExtendTimer(double seconds) {
    TimerManager::SetTimeLeft(Id, TimeLeft() + seconds);
}

Ptr<const ConsumableBoostSetting> ConsumableBoostState::Setting() const {
    // A lookup that finds nothing isn't remembered, so the next call tries again.
    if (!setting) setting = gameSettingsManager()->FindConsumableBoost(BoostKey);
    return setting;
}

void WriteJson(JsonWriter& writer, const ConsumableBoostState& boost) {
    // A copy of the list, so that leaving out "ad" affects this boost alone.
    auto fields = FieldList<ConsumableBoostState>::Get();
    if (boost.AddedDuration == 0)
        std::erase_if(fields, [](const RecordField& field) { return field.Key == "ad"; });
    WriteFields(writer, fields, &boost);
}
