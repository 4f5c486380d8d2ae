/*
 * Runs tutorials whose steps are children named by their number. GoOnTo is the common way forward:
 * it switches the child, then ends the step before and starts the new one. The base class counts
 * from the step that is active, TutorialManager from the number in the game state, which lets
 * Start resume after a restart. TutorialRoot collects the tutorials below it once, in Wake.
 */
#include "game/travel/tutorial/tutorial_manager.h"

#include "engine/log.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/state/game_state.h"
#include "game/travel/tutorial/tutorial_step_controller.h"
#include "game/ui/hud/bottom_hud.h"

bool BaseTutorialManager::IsShowing() const { return StepToggle->Running(); }

int BaseTutorialManager::TotalTutorialSteps() const {
    // The last child must be the step with the highest number, and must have a controller.
    return StepToggle->object().Children().back()->Get<TutorialStepController>()->StepNumber;
}

Ref<TutorialStepController> BaseTutorialManager::ActiveTutorialStepController() const {
    return GetBelow<TutorialStepController>();
}

Ref<TutorialStepController> BaseTutorialManager::StepControllerByNumber(int number) const {
    for (TutorialStepController* step : StepToggle->AllBelow<TutorialStepController>(true))
        if (step->StepNumber == number) return step;
    return nullptr;
}

void BaseTutorialManager::SetChildrenActive(bool on) {
    OrvantisTransformExtensions::SetChildrenActive(object(), on);
}

void BaseTutorialManager::ShowTutorial() {
    SetChildrenActive(true);
    StepToggle->Show("1");
}

void BaseTutorialManager::ShowStep(int stepNum) {
    if (auto active = ActiveTutorialStepController(); active && active->StepNumber == stepNum) {
        // Without this the routines of the first run would go on beside those of the new one.
        active->OnStepExit();
        active->StopAllRoutines();
    }
    auto step = StepControllerByNumber(stepNum);
    if (!step) return;
    StepToggle->Show(std::to_string(stepNum));
    step->OnStepStart();
}

void BaseTutorialManager::AdvanceTutorial() {
    if (auto active = ActiveTutorialStepController()) return GoOnTo(active->StepNumber + 1);
    LogWarning("Unable to find active tutorial step?  Finishing tutorial");
    FinishTutorial();
}

void BaseTutorialManager::GoOnTo(int number) {
    if (number > TotalTutorialSteps())
        FinishTutorial();
    else
        StepToggle->Show(std::to_string(number));
    // After the last step, say 7, number is 8: the tutorial is finished first, then step 7 gets
    // its OnStepExit, and no step starts.
    if (auto before = StepControllerByNumber(number - 1)) before->OnStepExit();
    if (auto step = StepControllerByNumber(number)) step->OnStepStart();
}

void TutorialManager::Start() {
    int& number = gameState()->TutorialStepNumber;
    int last = TotalTutorialSteps();
    // With 7 steps, a completed tutorial at 8 stays hidden, but one at 7 resumes, since the last
    // step can run with the flag already set. One that isn't completed resumes at 7 or less.
    if (gameState()->HasCompletedTutorial ? number != last : number > last) return HideTutorial();
    SetChildrenActive(true);
    // AdvanceTutorial adds the one again: a saved 4 becomes 3, then 4, and both 0 and 1 lead to
    // step 1. Step 3 then gets an OnStepExit without having started in this session, so OnStepExit
    // must bear that.
    number = std::max(number - 1, 0);
    AdvanceTutorial();
}

void TutorialManager::AdvanceTutorial() { GoOnTo(++gameState()->TutorialStepNumber); }

void TutorialManager::FinishTutorial() {
    gameState()->HasCompletedTutorial = true;
    gameState()->TutorialStepNumber = TotalTutorialSteps() + 1;
    BaseTutorialManager::FinishTutorial();
}

void TutorialManager::SkipSteps() {
    // Hidden steps are included, as a step may still hold widgets after the next has begun.
    for (TutorialStepController* step : AllBelow<TutorialStepController>(true)) step->LetGo();
    FinishTutorial();
    BottomHUD::Instance()->ShowAllSections();
}

void TutorialManager::SkipTutorial() {
    SkipSteps();
    TutorialRoot::Instance()->object().SetActive(false);
}

void TutorialRoot::Wake() {
    auto found = AllBelow<BaseTutorialManager>(true);
    _allTutorials.assign(found.begin(), found.end());
}

bool TutorialRoot::IsAnyTutorialActive() const {
    return std::ranges::any_of(_allTutorials, [](auto& tutorial) {
        return tutorial && tutorial->IsShowing() && tutorial->object().Name() != "HUD Alert Reminder";
    });
}
