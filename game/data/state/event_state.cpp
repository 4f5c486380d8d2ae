/*
 * Answers questions about one event of the player by joining his saved record with the event's
 * setting, which is looked up by Key. Goals are created on demand by FindOrCreateRewardGoalState.
 * Those marked as hit then decide the highest trophy and, with the leaderboard rewards, the reward
 * count and the final loot box. Milestone drops take a path of their own, from
 * PendingMilestoneLootTables straight into a loot box.
 */
#include "game/data/state/event_state.h"

#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/event_trophy_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/balances.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_offer_manager.h"

Ptr<GrowLocationState> EventState::LocationState() const {
    return gameState()->FindOrCreateLocationState(Key);
}

Ptr<const EventSetting> EventState::eventSetting() const { return gameSettingsManager()->FindEvent(Key); }

Rows<EventRewardSetting> EventState::Rewards() const {
    auto setting = eventSetting();
    return setting ? setting->Rewards() : Rows<EventRewardSetting>();
}

bool EventState::IsCardEvent() const {
    auto setting = eventSetting();
    return setting && setting->IsCardEvent();
}

bool EventState::IsTournamentEvent() const {
    auto setting = eventSetting();
    return setting && setting->IsTournamentEvent();
}

int64_t EventState::TimeRemaining() const {
    auto setting = eventSetting();
    return setting ? setting->TimeRemaining() : 0;
}

int64_t EventState::EndTimestamp() const {
    auto setting = eventSetting();
    return setting ? setting->EndTimestamp() : TimeManager::MinTimeValue;
}

bool EventState::HasEventEnded() const {
    auto setting = eventSetting();
    return !setting || setting->HasEventEnded();
}

// The session in which the starting count was taken is number 1: with 5 then and 7 now, this is 7
// - 5 + 1 = 3.
int EventState::EventSessionNumber() const { return gameState()->SessionCount - SessionCountAtStart + 1; }

int EventState::TotalTablesPurchased() const { return GameStateQuery::StationUnlockedCount(Key); }

// SkillPoints is the balance to spend, SkillPointsEarned a running total that DeductSkillPoints
// leaves alone.
void EventState::AddSkillPoints(int amount, std::string_view) {
    Grow(SkillPoints, amount);
    Grow(SkillPointsEarned, amount);
}

bool EventState::DeductSkillPoints(int amount, std::string_view) {
    // Too small a balance is left untouched; an amount equal to the balance passes and leaves 0.
    if (SkillPoints < amount) return false;
    SkillPoints -= amount;
    return true;
}

Ptr<EventOfferState> EventState::FindOffer(std::string_view offerId) const {
    for (auto& offer : EventOffers)
        if (offer->OfferId == offerId) return offer;
    return nullptr;
}

std::vector<Shared<EventOfferState>> EventState::ActiveOffers() const {
    auto offers = EventOfferManager::Instance();
    return offers ? offers->GetActiveOffers(*this) : EventOfferManager::Offers();
}

std::vector<std::string> EventState::PurchasedEventOffers() const {
    std::vector<std::string> ids;
    for (auto& offer : EventOffers)
        if (offer->DidPurchase()) ids.push_back(offer->OfferId);
    return ids;
}

float EventState::AdBoostMultiplier() const {
    // The first bought offer with an ad boost decides; boosts are neither added up nor compared.
    // Without one, the event's balance setting is used, and failing that the general default.
    for (const std::string& offerId : PurchasedEventOffers()) {
        auto offer = gameSettingsManager()->FindEventOffer(offerId);
        if (!offer) continue;
        for (auto& reward : offer->Rewards)
            if (reward.Type == EventOfferRewardTypes::AdBoost) return reward.ValueFloat();
    }
    auto setting = eventSetting();
    auto balance = setting ? setting->BalanceSettings() : nullptr;
    return balance ? balance->AdBonusMultiplier : defaultSettings()->AdViewMultiplierBoost();
}

Ptr<EquipmentState> EventState::FindEquipmentState(std::string_view key) const {
    for (auto& item : EquipmentInventory)
        if (item->Key == key) return item;
    return nullptr;
}

Ptr<TournamentEventState> EventState::FindOrCreateTournamentState(std::string_view tournamentId) {
    if (tournamentId.empty()) return nullptr;
    if (!CurrentTournamentState)
        CurrentTournamentState = std::make_shared<TournamentEventState>(tournamentId);
    // The first id asked for claims the place, and the existing record isn't replaced.
    return CurrentTournamentState->Key == tournamentId ? CurrentTournamentState : nullptr;
}

Ptr<EventRewardGoalState> EventState::FindRewardGoalState(std::string_view rewardKey) const {
    for (auto& goal : RewardGoalState)
        if (goal->RewardKey == rewardKey) return goal;
    return nullptr;
}

Ptr<EventRewardGoalState> EventState::FindOrCreateRewardGoalState(std::string_view rewardKey) {
    if (auto goal = FindRewardGoalState(rewardKey)) return goal;
    auto setting = eventSetting();
    // No goal is created while the event or its balance settings are missing. A reward that isn't
    // found gives a null goal, which is kept out of the list.
    if (!setting || !setting->BalanceSettings()) return nullptr;
    auto goal = EventRewardGoalState::CreateForSetting(*this, setting->FindReward(rewardKey));
    if (goal) RewardGoalState.push_back(goal);
    return goal;
}

std::vector<Shared<EventRewardGoalState>> EventState::AllClearedGoals() const {
    // The list is a copy, so erasing from it leaves RewardGoalState whole, but the goals in it are
    // still shared with the state.
    auto goals = RewardGoalState;
    std::erase_if(goals, [](auto& goal) { return !goal->HasHitTargetValue; });
    return goals;
}

std::vector<EventRewardDrop> EventState::AllEarnedLeaderboardRewards() const {
    return gameSettingsManager()->GetLeaderboardEarnedRewards();
}

int EventState::TotalRewardsEarned() const {
    return int(AllEarnedLeaderboardRewards().size() + AllClearedGoals().size());
}

std::string EventState::HighestTrophyEarned() const {
    std::string highest = EventTrophyType::None;
    for (auto& goal : AllClearedGoals()) {
        if (!goal->HasEarnedTrophy()) continue;
        // HasEarnedTrophy has already found the reward, so its row is used here without another
        // null check.
        const std::string& trophy = goal->RewardSetting()->TrophyName;
        if (EventTrophyType::GetOrder(trophy) > EventTrophyType::GetOrder(highest)) highest = trophy;
    }
    return highest;
}

Ptr<const EventRewardSetting> EventState::NextGoalReward() const {
    // This takes the first match in track order, so it is the nearest goal only while targets rise
    // along the track. With targets 10, 25 and 50 and 25 bought, it gives 50, as an equal target
    // counts as reached.
    for (auto* reward : Rewards())
        if (reward->GoalTarget > TotalTableMilestonesPurchased) return reward;
    return nullptr;
}

LootBoxSetting EventState::GetPendingMilestoneDropLootBox() const {
    LootBoxSetting box;
    box.Id = Key + "_milestones";
    for (const std::string& lootTableId : PendingMilestoneLootTables) {
        auto& entry = box.BoxEntries.emplace_back();
        entry.BoxId = box.Id;
        entry.TableId = lootTableId;
        entry.QuantityMin = entry.QuantityMax = 1;
        entry.UniqueLimit = 1;
        entry.DropChance = 100;
    }
    return box;
}

LootBoxSetting EventState::GetMilestoneDropLootBoxById(std::string_view lootTableId) const {
    // A temporary state with the same key and just this table builds the box, so the box id is the
    // same as that of the full box. Nothing here asks whether the table is pending.
    EventState one(Key);
    one.PendingMilestoneLootTables = {std::string(lootTableId)};
    return one.GetPendingMilestoneDropLootBox();
}

LootBoxSetting EventState::GetEarnedRewardsLootBox() const {
    LootBoxSetting box;
    box.Id = Key + "_rewards";
    // One look, taken from the best trophy, goes to the entries of goals and leaderboard alike.
    CrateSkinType look = EventTrophyType::GetCrateType(HighestTrophyEarned());
    if (EventTrophyType::IsTrophyCrate(look)) box.CratePrefab = "Trophy Crate";

    auto add = [&](const EventRewardDrop& reward, bool isLeaderboardReward) {
        auto entry = LootBoxEntrySetting::CreateFromEventReward(reward, box.Id, look);
        // An entry without a loot table is left out, so the box can hold fewer entries than
        // TotalRewardsEarned counts.
        if (entry.TableId.empty()) return;
        entry.IsLeaderboardReward = isLeaderboardReward;
        box.BoxEntries.push_back(std::move(entry));
    };
    for (auto& goal : AllClearedGoals())
        if (auto reward = goal->RewardSetting(); reward && reward->Reward) add(*reward->Reward, false);
    for (auto& reward : AllEarnedLeaderboardRewards()) add(reward, true);
    return box;
}
