#pragma once

#include "game/core/singleton.h"

class TournamentLeaderboardState;
class UILabel;

// The way to an event's leaderboard, there once the player is on it. It tells his rank from his first score
// on.
class EventTournamentActiveHUD : public Singleton<EventTournamentActiveHUD> {
public:
    static void Layout(Describe<EventTournamentActiveHUD> d);

    void OnClicked();

    void Wake();
    void OnEnable() { ShowRank(); }
    void Update();

private:
    void ShowRank();

    Ref<UILabel> _rankLabel;
    Ref<Object> _rankRoot;
};
