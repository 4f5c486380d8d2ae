/*
 * Links a step to the tutorial that runs it, so that the step can ask for the next one, and counts
 * the time since it began.
 */
#include "game/travel/tutorial/tutorial_step_controller.h"

#include "game/app/analytics_manager.h"
#include "game/core/game_events.h"
#include "game/data/state/game_state.h"
#include "game/travel/tutorial/tutorial_manager.h"

Ref<BaseTutorialManager> TutorialStepController::tutorialManager() const {
    if (auto above = GetAbove<BaseTutorialManager>()) return above;
    return TutorialManager::Instance();
}

void TutorialStepController::NextTutorialStep() {
    if (auto manager = tutorialManager()) manager->AdvanceTutorial();
}

void TutorialStepController::TriggerTutorialAnalyticsEvent(const std::string& eventName) {
    analyticsManager()->Send("tutorial_" + eventName,
                             {{"time_in_game", double(gameState()->TimeSpentInGame)}});
}

// A step with an Update of its own calls this one too, or its time would stand still.
void TutorialStepController::Update() { TimeSinceStepStarted += world().Frame().Delta; }

void TutorialStepController::EndWithLocation() {
    // Destroying the step also makes it let go of its widgets and of the lead.
    GameEvents::OnLocationChanged.Add(this, [this] { object().Destroy(); });
}
