/*
 * Keeps a goal slot in the game state for each advisor goal row in the settings, and answers how
 * far a country's goals have come. At startup, slots whose row is gone are removed before the
 * missing ones are created. The questions about countries all build on the unclaimed slots,
 * narrowed down by the row's country.
 */
#include "game/goals/advisor_goal_manager.h"

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/goal_slot_state.h"
#include "game/goals/main_game_goal_manager.h"

bool AdvisorGoalManager::IsPlayerEligible() const {
    auto daily = MainGameGoalManager::Instance();
    // Eligibility is that of the main goals. Without their manager the answer is no.
    return daily && daily->IsPlayerEligible();
}

Rows<GoalSetting> AdvisorGoalManager::AllGoalSettings() const {
    return RowsOf(gameSettingsManager()->Settings().AdvisorGoalSettings);
}

GoalSlots AdvisorGoalManager::AllGoalSlots() const {
    // The list is returned by value, so callers can erase from it without touching the saved one.
    // The slots in it are still shared. Before a state is loaded it is empty.
    return gameState() ? gameState()->AdvisorGoalSlots : GoalSlots();
}

void AdvisorGoalManager::OnBootupCompleted() {
    RemoveInvalidAdvisorGoals();
    AssignAdvisorGoals();
}

// A goal whose row has gone takes its slot along, before that could be given another row's goal.
void AdvisorGoalManager::OnConfigReloaded() {
    RemoveInvalidAdvisorGoals();
    BaseGoalManager::OnConfigReloaded();
}

void AdvisorGoalManager::ResetAllGoals() {
    gameState()->AdvisorGoalSlots.clear();
    // The completed goals must be cleared before assigning, or the new slots would start out as
    // claimed.
    gameState()->CompletedAdvisorGoals.clear();
    AssignAdvisorGoals();
}

void AdvisorGoalManager::AssignAdvisorGoals() {
    for (auto* row : AllGoalSettings()) FindOrCreateGoalSlot(*row);
}

Ptr<GoalSlotState> AdvisorGoalManager::FindOrCreateGoalSlot(const GoalSetting& goalSetting) {
    auto& slots = gameState()->AdvisorGoalSlots;
    // Finding a slot by goal id lets AssignAdvisorGoals run again without making doubles or losing
    // progress.
    for (auto& slot : slots)
        if (slot && slot->IsAssigned() && slot->GoalState->GoalId == goalSetting.GoalId) return slot;

    auto slot = std::make_shared<GoalSlotState>();
    slot->Index = int(slots.size()) + 1;
    auto goal = slot->AssignGoal(&goalSetting);
    // A slot is stored after its goal was assigned, so a failure leaves no empty slot behind.
    if (!goal) return nullptr;
    // A goal completed earlier comes back as reached and claimed, so its reward isn't offered
    // twice.
    slot->HasClaimed = goal->HasHitTargetValue = HasCompletedAdvisorGoal(goalSetting.GoalId);
    return slots.emplace_back(slot);
}

bool AdvisorGoalManager::HasCompletedAdvisorGoal(std::string_view goalId) {
    return gameState() && std::ranges::count(gameState()->CompletedAdvisorGoals, goalId) > 0;
}

void AdvisorGoalManager::RemoveInvalidAdvisorGoals() {
    if (!gameState()) return;
    std::erase_if(gameState()->AdvisorGoalSlots, [](auto& slot) {
        // A slot without a goal is kept. Only null slots and those whose goal id has no row are
        // dropped.
        return !slot ||
               (slot->IsAssigned() && !gameSettingsManager()->FindAdvisorGoal(slot->GoalState->GoalId));
    });
}

GoalSlots AdvisorGoalManager::AllUnclaimedGoalSlots() const {
    auto slots = AllGoalSlots();
    std::erase_if(slots, [](auto& slot) { return !slot || slot->HasClaimed; });
    return slots;
}

GoalSlots AdvisorGoalManager::UnclaimedGoalSlotsForCountry(std::string_view countryId) const {
    auto slots = AllUnclaimedGoalSlots();
    std::erase_if(slots, [&](auto& slot) {
        // A slot without a goal or a row belongs to no country and is left out.
        auto row = slot->IsAssigned() ? slot->GoalState->goalSetting() : nullptr;
        return !row || row->Country != countryId;
    });
    return slots;
}

int AdvisorGoalManager::MaxGoalCountForCountry(std::string_view countryId) const {
    return int(std::ranges::count(AllGoalSettings(), countryId, &GoalSetting::Country));
}

int AdvisorGoalManager::CompletedGoalCountForCountry(std::string_view countryId) const {
    // With 5 rows and 2 unclaimed slots, 3 are completed. This relies on each row having its slot,
    // so goals must be assigned first. A goal that is reached but not yet claimed isn't counted.
    return MaxGoalCountForCountry(countryId) - int(UnclaimedGoalSlotsForCountry(countryId).size());
}

bool AdvisorGoalManager::CountryPendingGoal(std::string_view countryId) const {
    return std::ranges::any_of(UnclaimedGoalSlotsForCountry(countryId),
                               [](auto& slot) { return slot->IsReadyToClaim(); });
}

bool AdvisorGoalManager::IsCountryMaxed(std::string_view countryId) const {
    // A country without any goals also counts as maxed.
    return UnclaimedGoalSlotsForCountry(countryId).empty();
}
