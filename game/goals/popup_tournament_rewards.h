#pragma once

#include "game/ui/popups/base_popup.h"

class TournamentRewardsGroup;

// What every band of ranks wins, in the tournament or on the event's leaderboard.
class PopupTournamentRewards : public BasePopup<PopupTournamentRewards> {
public:
    static void Layout(Describe<PopupTournamentRewards> d);

    Ref<Object> RewardsRoot;
    Ref<TournamentRewardsGroup> RewardPrefab;

    void ShowTournamentRewards(bool isEvent);
};
