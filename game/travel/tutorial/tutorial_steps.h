#pragma once

#include "game/travel/tutorial/tutorial_step_controller.h"

// Clears the bottom bar, whose sections the later steps bring back one by one.
class TutorialStep1 : public TutorialStepController {
public:
    void Start() { StartRoutine(ClearBar()); }

private:
    Routine ClearBar();
};

// The worker waits at a station that is still closed: the player opens it.
class TutorialStep2 : public TutorialStepController {
public:
    void Start() { StartRoutine(LeadToStation()); }
    void Update();

private:
    Routine LeadToStation();

    Ref<StationController> _station1;
};

// The first cash buys the station's second level.
class TutorialStep3 : public TutorialStepController {
public:
    void OnStepStart() override;

private:
    Routine LeadToLevel();
    bool CanAffordLevel() const;
};

// An upgrade of the shop: the first in the list that he can pay.
class TutorialStep4 : public TutorialStepController {
public:
    void OnStepStart() override;
    void OnStepExit() override;
    void Start() { EndWithLocation(); }

private:
    Routine LeadToUpgrades();
    Routine LeadToRow();
    // -1 while there is none.
    static int FirstAffordableRow();
};

// Shows how far it is to the next shop.
class TutorialStep5 : public TutorialStepController {
public:
    void OnStepStart() override;
    void Start() { EndWithLocation(); }

private:
    Routine ShowProgress();
};

// The shop is complete: on to the next.
class TutorialStep6 : public TutorialStepController {
public:
    void OnStepStart() override;
    void OnStepExit() override;

private:
    Routine LeadToNextShop();
    void GameEvents_OnLocationChanged();
};

// Suggests the video that speeds the shop up. Nothing else waits for that: the tutorial counts as completed
// from here on. The step ends with the video, or when the player has moved on without.
class TutorialStep7 : public TutorialStepController {
public:
    void OnStepStart() override;
    void OnStepExit() override;
    void Update();

private:
    Routine SuggestBoost();
};
