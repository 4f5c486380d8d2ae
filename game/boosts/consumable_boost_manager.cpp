/*
 * Turns a bought or held boost into its effect and keeps the queue of profit boosts moving.
 * BuyBoost and UseHeldBoost take the payment and then call ActivateBoost, which pays an instant
 * income at once or puts a profit boost into the game state's ActiveConsumableBoosts. Update
 * removes a boost that has run out and then starts the next in line. Queue and ActiveProfitBoost
 * read that same list, and ConsumableBoostStateChange tells listeners when to look again.
 */
#include "game/boosts/consumable_boost_manager.h"

#include "game/app/analytics_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/sound_manager.h"

namespace {

// An entry without a setting counts as not for profit, so whoever gets a boost that passed this
// test can read its setting unchecked.
bool IsForProfit(const ConsumableBoostState& boost) {
    auto setting = boost.Setting();
    return setting && setting->BoostType == ConsumableBoostType::ProfitMultiplier;
}

// A screen can still show one that a new configuration has dropped.
bool HasEffect(const ConsumableBoostSetting& boost) {
    return boost.BoostType != ConsumableBoostType::GrowthMultiplier &&
           GameAccess::gameSettingsManager()->FindConsumableBoost(boost.Key);
}

}  // namespace

std::vector<Shared<ConsumableBoostState>> ConsumableBoostManager::Queue() {
    std::vector<Shared<ConsumableBoostState>> queue;
    for (auto& boost : gameState()->ActiveConsumableBoosts)
        if (IsForProfit(*boost)) queue.push_back(boost);
    return queue;
}

Ptr<ConsumableBoostState> ConsumableBoostManager::ActiveProfitBoost() {
    for (auto& boost : gameState()->ActiveConsumableBoosts)
        if (boost->HasStarted && IsForProfit(*boost)) return boost.get();
    return nullptr;
}

float ConsumableBoostManager::ActiveProfitMultiplier() {
    auto boost = ActiveProfitBoost();
    // A multiplier below 1 counts as 1, so a boost can't lower the sales: 0.5 gives 1, and 3 gives
    // 3.
    return boost ? std::max(1.f, boost->Setting()->Multiplier) : 1;
}

bool ConsumableBoostManager::BuyBoost(const ConsumableBoostSetting& boost, int gemOverride, Cash cash) {
    // With a GemCost of 50, an override of 40 charges 40, while 0 charges the 50.
    int price = gemOverride > 0 ? gemOverride : boost.GemCost;
    // The effect is checked before DeductGems runs, so a boost that would do nothing costs
    // nothing.
    if (!HasEffect(boost) || !gameState()->DeductGems(price)) return false;
    // A boost with a price of 0 is activated as well, but isn't reported as gems spent.
    if (price > 0)
        AnalyticsManager::NewStatCall("boost_purchase")
            .AddGemSpend(price)
            .Add("boost_id", boost.Key)
            .Add("boost_type", EnumName(boost.BoostType))
            .Send();
    ActivateBoost(boost, cash);
    return true;
}

bool ConsumableBoostManager::UseHeldBoost(const ConsumableBoostSetting& boost, Cash cash) {
    if (!HasEffect(boost) || !InventoryManager::DeductItem(boost.Key, 1)) return false;
    ActivateBoost(boost, cash);
    return true;
}

void ConsumableBoostManager::ActivateBoost(const ConsumableBoostSetting& boost, Cash cash) {
    // A given sum goes before the present worth: an income shown as 500 pays 500, even if
    // BaseIncome has changed since.
    if (boost.BoostType == ConsumableBoostType::InstantIncome) PayIncome(cash.value_or(boost.BaseIncome()));
    if (boost.BoostType == ConsumableBoostType::ProfitMultiplier) Enqueue(boost);
    GameEvents::Trigger_ConsumableBoostStateChange(boost.Key);
    soundManager()->Play("PowerupActivated");
}

void ConsumableBoostManager::PayIncome(double cash) {
    gameState()->CurrentLocationState()->AddCash(cash);
    FlyCash(15);
    soundManager()->Play("Cash-Collect");
}

void ConsumableBoostManager::Enqueue(const ConsumableBoostSetting& boost) {
    EndExpiredBoost();  // else what it has overrun would be taken from the new time
    for (auto& queued : Queue()) {
        if (queued->BoostKey != boost.Key) continue;
        // A boost that has started gets a longer timer; one that still waits collects the time in
        // AddedDuration. Two more purchases with a Duration of 60 add 120 to a waiting boost.
        if (queued->HasStarted) return queued->ExtendTimer(boost.Duration);
        queued->AddedDuration += boost.Duration;
        return;
    }
    // Only a key that isn't queued yet gets a new entry. It goes to the end, behind those that
    // wait already, and ActivateNextProfitBoost starts it in its turn.
    gameState()->ActiveConsumableBoosts.push_back(std::make_shared<ConsumableBoostState>(boost.Key));
}

void ConsumableBoostManager::ActivateNextProfitBoost() {
    if (ActiveProfitBoost()) return;
    auto queue = Queue();
    if (queue.empty()) return;
    queue.front()->Start();
    GameEvents::Trigger_ConsumableBoostStateChange(queue.front()->BoostKey);
}

void ConsumableBoostManager::EndExpiredBoost() {
    auto& boosts = gameState()->ActiveConsumableBoosts;
    auto found =
        std::ranges::find_if(boosts, [](auto& boost) { return boost->HasStarted && !boost->HasTimeLeft(); });
    if (found == boosts.end()) return;
    // This copy keeps the state alive after the erase, which makes the iterator invalid; the lines
    // below still read its keys.
    Shared<ConsumableBoostState> expired = *found;
    boosts.erase(found);
    TimerManager::RemoveTimer(expired->TimerKey());
    GameEvents::Trigger_ConsumableBoostStateChange(expired->BoostKey);
}

void ConsumableBoostManager::Update() {
    if (!gameState()) return;
    // Has to come first: ActivateNextProfitBoost does nothing while a started profit boost is in
    // the list, so the other order would put off the next start to the following call.
    EndExpiredBoost();
    ActivateNextProfitBoost();
}
