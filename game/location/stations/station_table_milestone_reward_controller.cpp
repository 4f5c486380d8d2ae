/*
 * Pays out a station's milestone, then runs a timed show for it at events. ShowFor adds the gem,
 * finds the goal that the event's count has just met and draws its card before any routine starts,
 * so stopping the show takes nothing back. The show then runs in one sequence under the progress
 * overlay: star, goal message, card. The event's milestone count has to be raised before ShowFor
 * is called, since the goal is found by comparing with it.
 */
#include "game/location/stations/station_table_milestone_reward_controller.h"

#include "engine/draw/camera.h"
#include "game/core/asset_manager.h"
#include "game/core/game_events.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/data/config/rows/item_setting.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/state/event_reward_goal_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/loot_drop_controller.h"
#include "game/data/state/product_station_state.h"
#include "game/events/event_goal_reached_overlay_message.h"
#include "game/events/event_manager.h"
#include "game/events/event_progress_hud.h"
#include "game/events/goal_progress_dots.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/location/stations/station_controller.h"
#include "game/ui/flying/doober_controller.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/flying/smooth_move_controller.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/sound_manager.h"

namespace {

constexpr int GemsForMilestone = 1, IconsShown = 5;
constexpr float TimeForBurst = 1.5f, TimeToLook = 2.5f, Pause = 0.5f;

// The number of icons is for show and has nothing to do with the amount: a single gem still asks
// for five. Without a controller or a target nothing flies.
void Burst(std::string_view way, const Object& source, Ref<Object> target) {
    if (auto icons = SmoothMoveController::Instance(); icons && target)
        icons->DropElement(way, "Glass-Ping", source.Position().XY(), target, nullptr, IconsShown);
}

}  // namespace

void StationTableMilestoneRewardController::Start() {
    GameEvents::OnBeforeLocationChange.Add(
        this, &StationTableMilestoneRewardController::GameEvents_OnBeforeLocationChange);
}

void StationTableMilestoneRewardController::ShowFor(StationController& station, Object& rewardImageSource,
                                                    Object& milestoneSlots) {
    gameState()->AddGems(GemsForMilestone, false);
    Burst("Simple_Gem", rewardImageSource, CounterFor(Counter::Gems));
    if (!EventManager::IsCurrentLocationEvent()) return;
    auto goal = ReachedGoal();
    auto card = goal ? GrantCard(*goal) : nullptr;
    // The first child is the slots' template.
    Ref<Object> slot = milestoneSlots.Child(station.productStationState()->NumMilestonesCompleted());
    // The template holds index 0, so after three completed milestones child 3 is the third slot;
    // if there is no such child, the star starts from the whole row. Without an instance to run
    // the routine only the show is lost, as the card is already granted.
    if (auto controller = Instance())
        controller->StartRoutine(ShowAtEvent(slot ? slot : Ref(&milestoneSlots), goal, card));
}

// The last one of those that ask for as many milestones as the event has now.
Ptr<const EventRewardSetting> StationTableMilestoneRewardController::ReachedGoal() {
    // Used without a check, so this may only be asked at an event.
    auto event = EventManager::CurrentLocationEventState();
    Ptr<const EventRewardSetting> reached;
    for (auto& goal : event->RewardGoalState) {
        auto setting = goal->RewardSetting();
        // Asks for a match, not for at least: at a count of 10 a goal of 10 is reached, while one
        // of 5 was passed earlier and isn't found again. The tolerance is far below one milestone,
        // so neighbouring targets can't be confused.
        if (setting && std::abs(setting->GoalTarget - event->TotalTableMilestonesPurchased) < 0.01)
            reached = setting;
    }
    return reached;
}

// The result also tells the show whether there is a card to present: it is null if the goal has
// none or the draw yields nothing.
Ptr<const LootTableEntrySetting> StationTableMilestoneRewardController::GrantCard(
    const EventRewardSetting& goal) {
    auto& reward = goal.InEventReward;
    if (!reward || reward->RewardType().empty()) return nullptr;
    auto entry = LootDropController::RandomDropFromLootTable(reward->CardLootTable());
    if (!entry) return nullptr;
    const std::string& place = gameState()->CurrentLocationId;
    // The draw decides which item it is, by way of the current location; rarity and count come
    // from the goal's reward.
    EquipmentInventoryManager::AddItem(entry->ItemSettingForLocation(place)->Source, reward->CardRarity(),
                                       reward->CardCount());
    return entry;
}

Routine StationTableMilestoneRewardController::ShowAtEvent(Ref<Object> slot,
                                                           Ptr<const EventRewardSetting> goal,
                                                           Ptr<const LootTableEntrySetting> card) {
    // The star leaves after 1.5 seconds and the overlay opens after 3. The slot is tested again
    // after the wait because it may have been destroyed meanwhile.
    co_await Seconds(TimeForBurst);
    if (slot) Burst("Star", *slot, HUDController::Instance()->StarsDooberTarget);
    co_await Seconds(TimeForBurst);
    if (!goal) co_return;
    Ref<EventProgressHUD> progress = HUDController::Instance()->GetBelow<EventProgressHUD>();
    progress->ShowOverlay();
    // Gives the overlay a frame before anything is shown on it or a goal's dot is looked up.
    co_await NextFrame();
    if (IsPresent(goal->Reward)) co_await ShowGoalReached(goal);
    if (card) co_await ShowCard(card, goal->InEventReward->CardCount());
    progress->HideOverlay();
}

// After the message, the reward or the trophy flies to its goal's dot.
Routine StationTableMilestoneRewardController::ShowGoalReached(Ptr<const EventRewardSetting> goal) {
    // Reads the goal's reward without a check; ShowAtEvent makes sure that it is present.
    soundManager()->Play("Goal-Completed");
    auto message = assetManager()->FindPrefab<EventGoalReachedOverlayMessage>("[Event] Goal Reached Message");
    overlayMessage()
        ->Show(*message, "", false)
        .Get<EventGoalReachedOverlayMessage>()
        ->SetupFor(*goal->Reward);
    co_await Seconds(TimeToLook);
    Ref<GoalProgressDot> dot = GoalProgressDot::Of(*goal);
    // Leaves only this part: the flight is dropped, but ShowAtEvent goes on to the card and hides
    // the overlay.
    if (!dot) co_return;
    Ref<Object> target(&dot->object());
    if (goal->AwardsTrophy())
        dooberController()->DropTrophy(*goal, {});
    else
        dooberController()->DOAnimate(goal->Reward->IconSprite(), {}, 40, target, 0, 0, target, 0, 0);
    co_await Seconds(Pause);
}

Routine StationTableMilestoneRewardController::ShowCard(Ptr<const LootTableEntrySetting> card, int count) {
    co_await Seconds(Pause);
    dooberController()->DropMilestoneLootCard(*card, count, MainView().World.Centre());
    // ShowAtEvent hides the overlay as soon as this returns, so the wait keeps it up while the
    // card is seen.
    co_await Seconds(TimeToLook);
}
