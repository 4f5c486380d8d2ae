/*
 * Changes gems, tokins, skill points and goal points, and keeps the running totals that go with
 * them. Tokins are routed by location: a card event has its own balance and totals, and other
 * places fall back to the main game's. Skill points go to the active player event while the
 * current location is an event. Gem and goal point changes are announced through GameEvents after
 * the fields are updated, so listeners find the new balance.
 */
#include "game/app/analytics_manager.h"
#include "game/data/state/balances.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/goals/tournament_event_manager.h"

// The balances of the saved game that belong to no single location.

namespace {

void Report(const char* event, const AnalyticProperties& properties) {
    if (auto analytics = GameAccess::analyticsManager()) analytics->Send(event, properties);
}

}  // namespace

void GameState::AddGems(int gems, bool arePaid) {
    // Trims the amount so that free and paid gems together still fit an int, since Gems() adds
    // them up: with 2147483640 held, adding 100 adds only 7. The totals and the event get the
    // trimmed amount too.
    gems = std::min(gems, std::numeric_limits<int>::max() - std::max(0, Gems()));
    Grow(arePaid ? mPaidGems : mFreeGems, gems);
    if (arePaid) Grow(TotalGemsPurchased, gems);
    GameEvents::Trigger_GemsAdded(gems);
}

bool GameState::DeductGems(int gems) {
    // A price of zero succeeds without touching the totals or triggering the event.
    if (gems == 0) return true;
    if (gems < 0) Report("gem_spend_error", {{"error_message", "Negative gem spend specified"}});
    if (gems < 0 || Gems() < gems) return false;

    // With 30 free and 50 paid gems, a price of 40 takes the 30 free ones and 10 paid.
    int free = std::min(gems, mFreeGems);
    mFreeGems -= free;
    mPaidGems -= gems - free;
    Grow(TotalGemsSpent, gems);
    if (auto event = EventManager::CurrentLocationEventState()) Grow(event->GemsSpentInEvent, gems);
    if (auto tournament = TournamentEventManager::ActiveTournamentState())
        Grow(tournament->GemsSpentInEvent, gems);
    GameEvents::Trigger_OnGemsRemoved(gems);
    return true;
}

int GameState::GetTokinsAtLocation(std::string_view locationId) const {
    auto event = FindEventState(locationId);
    return event && event->IsCardEvent() ? event->EventTokins : mTokins;
}

void GameState::SetTokinsAtLocation(int tokins, std::string_view locationId) {
    auto event = FindEventState(locationId);
    (event && event->IsCardEvent() ? event->EventTokins : mTokins) = tokins;
}

void GameState::AddTokins(int amount, std::string_view source) {
    AddTokinsAtLocation(amount, CurrentLocationId, source);
}

void GameState::AddTokinsAtLocation(int amount, std::string_view locationId, std::string_view) {
    // Works on a copy: the getter returns a value, and the setter looks up the right balance again
    // from the same location.
    int tokins = GetTokinsAtLocation(locationId);
    Grow(tokins, amount);
    SetTokinsAtLocation(tokins, locationId);
    if (auto event = FindEventState(locationId); event && event->IsCardEvent())
        Grow(event->TokinsEarned, amount);
}

bool GameState::DeductTokins(int amount, std::string_view) {
    if (Tokins() < amount) return false;
    SetTokins(Tokins() - amount);
    auto event = EventManager::CurrentLocationEventState();
    Grow(event && event->IsCardEvent() ? event->TotalEventTokinsSpent : mTotalTokinsSpent, amount);
    return true;
}

int GameState::TotalTokinsSpent() const {
    auto event = EventManager::CurrentLocationEventState();
    return event && event->IsCardEvent() ? event->TotalEventTokinsSpent : mTotalTokinsSpent;
}

void GameState::AddSkillPoints(int amount, std::string_view source) {
    if (EventManager::IsCurrentLocationEvent())
        EventManager::ActivePlayerEvent()->AddSkillPoints(amount, source);
    else
        Grow(SkillPoints, amount);
}

bool GameState::DeductSkillPoints(int amount, std::string_view spentOn) {
    if (EventManager::IsCurrentLocationEvent())
        return EventManager::ActivePlayerEvent()->DeductSkillPoints(amount, spentOn);
    if (SkillPoints < amount) return false;
    SkillPoints -= amount;
    Grow(TotalSkillPointsSpent, amount);
    return true;
}

void GameState::AddGoalPoints(int points, const std::string& source) {
    // One award raises three separate counters by the same points, so the report below carries the
    // daily balance with the award already in it.
    for (int* balance : {&DailyGoalPointBalance, &WeeklyGoalPointBalance, &TotalGoalPointsCollected})
        Grow(*balance, points);
    Report(
        "goal_points_earned",
        {{"goal_point_balance", DailyGoalPointBalance}, {"goal_points_added", points}, {"source", source}});
    GameEvents::Trigger_OnGoalPointsEarned(points, source);
}
