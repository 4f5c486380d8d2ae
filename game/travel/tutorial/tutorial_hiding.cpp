/*
 * Switches objects off and on in step with the tutorial, by asking the game state anew in each
 * Update. TutorialHideElement ends itself once its object is due, while HideWhenCameraScrolling
 * goes on switching its target until the tutorial is completed.
 */
#include "game/travel/tutorial/tutorial_hiding.h"

#include "game/data/state/game_state.h"
#include "game/travel/tutorial/tutorial_manager.h"
#include "game/travel/tutorial/tutorial_step_controller.h"

// What comes with a station does so also while the last step still suggests something.
bool TutorialHideElement::IsDue() const {
    // A goal of 0 is unset and never reached; with a goal of 3, 2 fails and 3 passes.
    auto isReached = [](int goal, int now) { return goal > 0 && now >= goal; };
    const GameState& game = *gameState();
    auto tutorial = TutorialManager::Instance();
    bool comesWithStation = ShowWithStations > 0 && tutorial && tutorial->IsShowing();
    return isReached(ShowOnStepNumber, game.TutorialStepNumber) ||
           isReached(ShowWithStations, game.TotalTablesPurchased) ||
           (game.HasCompletedTutorial && !comesWithStation);
}

void TutorialHideElement::Update() {
    if (!ObjectToHide) return;
    if (IsDue()) {
        // Only what was hidden here is switched on; an object that was off all along stays off.
        if (didHide) ObjectToHide->SetActive(true);
        Destroy();
    } else if (ObjectToHide->ActiveInTree()) {
        ObjectToHide->SetActive(false);
        didHide = true;
    }
}

void HideWhenCameraScrolling::Wake() {
    if (Target) Target->SetActive(false);
}

void HideWhenCameraScrolling::Update() {
    auto tutorial = TutorialManager::Instance();
    if (gameState()->HasCompletedTutorial || !Target || !tutorial) return;
    if (auto step = tutorial->ActiveTutorialStepController()) Target->SetActive(!step->IsScrollingCamera());
}
