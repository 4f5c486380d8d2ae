#pragma once

#include "game/core/singleton.h"
#include "game/ui/transform_toggle.h"

class TutorialStepController;

// A tutorial of numbered steps. They are the children of its step switch, which shows one at a time.
class BaseTutorialManager : public BaseComponent {
public:
    static void BaseLayout(auto d) { d.Field("StepToggle", &BaseTutorialManager::StepToggle); }

    Ref<TransformToggle> StepToggle;

    bool IsShowing() const;
    int TotalTutorialSteps() const;
    Ref<TutorialStepController> ActiveTutorialStepController() const;
    Ref<TutorialStepController> StepControllerByNumber(int number) const;

    virtual void HideTutorial() { SetChildrenActive(false); }
    virtual void ShowTutorial();
    virtual void FinishTutorial() { object().SetActive(false); }
    // Begins a step, and anew if it is the running one.
    virtual void ShowStep(int stepNum);
    virtual void AdvanceTutorial();

    void Wake() { HideTutorial(); }

protected:
    void SetChildrenActive(bool on);
    // From the step before, or to the tutorial's end when there is no such step.
    void GoOnTo(int number);
};

// Leads a new player from his first station to his second shop. Only the number of the step is saved: after a
// restart that step begins again.
class TutorialManager : public Singleton<TutorialManager, BaseTutorialManager> {
public:
    static void Layout(Describe<TutorialManager> d) {
        d.Field("CameraScrollSpeed", &TutorialManager::CameraScrollSpeed)
            .Action("SkipTutorial", &TutorialManager::SkipTutorial);
    }

    float CameraScrollSpeed = 10;  // of those who move the view for the player

    void FinishTutorial() override;
    void AdvanceTutorial() override;
    void SkipSteps();
    // With all tutorials that come later.
    void SkipTutorial();

    void Start();
};

// Stands above all tutorials of the scene.
class TutorialRoot : public Singleton<TutorialRoot> {
public:
    bool IsAnyTutorialActive() const;

    void Wake();

private:
    std::vector<Ref<BaseTutorialManager>> _allTutorials;
};
