#pragma once

#include "engine/routine/routine.h"
#include "game/core/singleton.h"

class UILabel;

// The face of the HUD's store button, with a count of what waits in the store. It hides behind every popup,
// and shows itself for a moment when something flies to it.
class StoreButtonController : public Singleton<StoreButtonController> {
public:
    static void Layout(Describe<StoreButtonController> d);

    Ref<Object> BadgeRoot, DooberTarget;
    Ref<UILabel> BadgeLabel;
    int BadgeCount = 0;

    bool IsVisible() const;
    void ShowForDoober();

    void Start();

private:
    void refreshInventoryFlags();
    void FollowPopups();
    void StopShowForDoober();
    Routine PopInAndOut();

    RoutineHandle popIn;
};
