#pragma once

#include "game/core/singleton.h"

class Image;
class UILabel;

// The way to the tournament that the player is in. It counts down to the end, and then asks him to collect.
class GoalTournamentActiveHUD : public Singleton<GoalTournamentActiveHUD> {
public:
    static void Layout(Describe<GoalTournamentActiveHUD> d);

    Ref<UILabel> TimerLabel;
    std::vector<Ref<Image>> PointIcons;
    Ref<Object> BadgeRoot;

    bool IsVisible() const { return object().Child(0)->ActiveInTree(); }
    bool ShouldShowTimer() const { return IsVisible(); }
    static bool ShouldShowBadge();
    void BounceScaleIn();
    void Refresh();
    void OnClicked();

    void Update() { Refresh(); }
};
