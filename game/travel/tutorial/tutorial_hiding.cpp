#include "game/travel/tutorial/tutorial_hiding.h"

#include "game/data/state/game_state.h"
#include "game/travel/tutorial/tutorial_manager.h"
#include "game/travel/tutorial/tutorial_step_controller.h"

void TutorialHideElement::Update() {
    if (!ObjectToHide) return;
    bool isReached = ShowOnStepNumber > 0 && gameState()->TutorialStepNumber >= ShowOnStepNumber;
    if (isReached || gameState()->HasCompletedTutorial) {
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
