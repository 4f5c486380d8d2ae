#pragma once

#include "game/core/base_component.h"

class UILabel;

// The crate of the cards that an event's milestones have earned. It shows while some wait; it is opened in
// the store, and leads there from anywhere else.
class EventMilestoneDropCrateUIController : public BaseComponent {
public:
    static void Layout(Describe<EventMilestoneDropCrateUIController> d);

    Ref<Object> BadgeRoot;
    Ref<UILabel> PendingCardCountLabel;

    static int GetEventMilestoneDropCountPending();
    void Refresh();
    void Clicked();

    void OnEnable() { Refresh(); }
};
