#pragma once

#include "game/travel/tutorial/tutorial_guide.h"

class PopupBase;

// Marks what the gear tutorial points at: the frame of each piece in the inventory, and the button that puts
// one on.
class GearTutorialTarget : public Component {
public:
    static void Layout(Describe<GearTutorialTarget> d) { d.Field("Padding", &GearTutorialTarget::Padding); }

    Vec2 Padding{20, 20};  // of the hole
};

// Shows the player, once, how to put on his first piece of gear.
class TutorialEquipGear : public TutorialGuide {
public:
    void Start();

private:
    void Skip() override;
    Routine LeadToGear();
    // Points at the first target in the popup, once that has opened, and at another when the player has
    // filtered it away. He is free while there is none.
    Routine LeadThrough(Ref<PopupBase> popup, bool (*isDone)());
};
