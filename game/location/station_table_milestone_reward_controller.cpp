/*
 * Pays out a station's milestone and shows it. ShowFor adds the gem to the game state, sends gem
 * icons to the counter, and then asks ReachedGoal whether the current event has a goal at exactly
 * this number of milestones. If that goal carries a reward, GrantCard draws an item from its loot
 * table and puts it in the inventory.
 */
#include "game/location/station_table_milestone_reward_controller.h"

#include "game/core/game_events.h"
#include "game/data/config/event_reward_setting.h"
#include "game/data/config/item_setting.h"
#include "game/data/config/loot_table_entry_setting.h"
#include "game/data/state/event_reward_goal_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/loot_drop_controller.h"
#include "game/events/event_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/ui/flying_rewards.h"
#include "game/ui/smooth_move_controller.h"

namespace {

// The state gains one gem while five icons fly; the second number is for show only.
constexpr int GemsForMilestone = 1, GemsShown = 5;

}  // namespace

void StationTableMilestoneRewardController::Start() {
    GameEvents::OnBeforeLocationChange.Add(
        this, &StationTableMilestoneRewardController::GameEvents_OnBeforeLocationChange);
}

void StationTableMilestoneRewardController::ShowFor(Object& rewardImageSource) {
    // Granted before the counter is looked up, so the gem counts even when there is nowhere to fly
    // to.
    gameState()->AddGems(GemsForMilestone, false);
    auto icons = SmoothMoveController::Instance();
    if (Ref<Object> counter = CounterFor(Counter::Gems); counter && icons)
        icons->DropElement("Simple_Gem", "Glass-Ping", rewardImageSource.Position().XY(), counter, nullptr,
                           GemsShown);
    // The goal is matched against the event's count as it stands, so the new milestone has to be
    // counted before ShowFor is called.
    auto goal = ReachedGoal();
    if (goal && goal->InEventReward && !goal->InEventReward->RewardType().empty())
        GrantCard(*goal->InEventReward);
}

// The last one of those that ask for as many milestones as the event has now.
Ptr<const EventRewardSetting> StationTableMilestoneRewardController::ReachedGoal() {
    if (!EventManager::IsCurrentLocationEvent()) return nullptr;
    auto event = EventManager::CurrentLocationEventState();
    Ptr<const EventRewardSetting> reached;
    for (auto& goal : event->RewardGoalState) {
        auto setting = goal->RewardSetting();
        // The difference is taken with a tolerance: a target of 25 matches a count of 25, but
        // neither 24 nor 26.
        if (setting && std::abs(setting->GoalTarget - event->TotalTableMilestonesPurchased) < 0.01)
            reached = setting;
    }
    return reached;
}

void StationTableMilestoneRewardController::GrantCard(const EventRewardDrop& reward) {
    auto entry = LootDropController::RandomDropFromLootTable(reward.CardLootTable());
    // A draw can come up empty, and then no card is added.
    if (!entry) return;
    const std::string& place = gameState()->CurrentLocationId;
    EquipmentInventoryManager::AddItem(entry->ItemSettingForLocation(place)->Source, reward.CardRarity(),
                                       reward.CardCount());
}
