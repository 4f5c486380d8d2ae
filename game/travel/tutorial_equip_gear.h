#pragma once

#include "game/travel/tutorial_guide.h"

class PopupBase;

// Marks what the gear tutorial points at: the frame of each piece in the inventory, and the button that puts
// one on.
class GearTutorialTarget : public Component {};

// Shows the player, once, how to put on his first piece of gear.
class TutorialEquipGear : public TutorialGuide {
public:
    void Start();

private:
    Routine LeadToGear();
    // To the first target in the popup, once that has opened.
    Routine LeadInto(Ref<PopupBase> popup);
};
