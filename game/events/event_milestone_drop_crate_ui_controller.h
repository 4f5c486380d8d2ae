#pragma once

#include "game/core/base_component.h"

class UILabel;

// The crate of the cards that an event's milestones have earned and that still wait. It is opened in the
// store, and leads there from anywhere else.
class EventMilestoneDropCrateUIController : public BaseComponent {
public:
    static void Layout(Describe<EventMilestoneDropCrateUIController> d);

    Ref<Object> BadgeRoot;
    Ref<UILabel> PendingCardCountLabel;

    static int GetEventMilestoneDropCountPending();
    void Refresh();
    void Clicked();
};
