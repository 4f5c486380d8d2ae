#pragma once

#include "game/travel/tutorial/tutorial_guide.h"

class BaseTutorialManager;

// One step of a tutorial. It goes on to the next by itself, once its goal is met; its routines end when the
// step switch hides it.
class TutorialStepController : public TutorialGuide {
public:
    static void BaseLayout(auto d) { d.Field("StepNumber", &TutorialStepController::StepNumber); }

    int StepNumber = 0;
    float TimeSinceStepStarted = 0;  // seconds

    bool IsScrollingCamera() const { return mIsScrolling; }
    // The nearest above, else the main one.
    Ref<BaseTutorialManager> tutorialManager() const;

    virtual void OnStepStart() { TimeSinceStepStarted = 0; }
    virtual void OnStepExit() {}
    void NextTutorialStep();
    static void TriggerTutorialAnalyticsEvent(const std::string& eventName);

    void Update();

protected:
    // For a step that speaks of the shop in which it began.
    void EndWithLocation();

    bool mIsScrolling = false;
};
