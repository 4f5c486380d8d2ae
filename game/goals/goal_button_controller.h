#pragma once

#include "game/core/singleton.h"

class UILabel;

// The way to the daily goals on the HUD. Its badge counts those that wait to be collected, and the chests
// that keep new goals waiting.
class GoalButtonController : public Singleton<GoalButtonController> {
public:
    static void Layout(Describe<GoalButtonController> d);

    Ref<Object> GoalButtonRoot, BadgeRoot, DooberTarget;
    Ref<UILabel> BadgeLabel;

    static bool ShouldShowGoals();
    static bool ShouldShowBadge();
    void RefreshBadge();
    void OnClicked();

    void Update() { RefreshBadge(); }

private:
    static int CountToCollect();
};
