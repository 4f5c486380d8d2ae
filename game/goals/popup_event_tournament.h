#pragma once

#include "game/goals/leaderboard_refresh.h"
#include "game/ui/popups/base_popup.h"

class LeaderboardList;
class TournamentPlacement;
class TransformToggle;
class UILabel;

// Who has earned the most at the event: on one tab among all in the player's group, on the other among his
// friends.
class PopupEventTournament : public BasePopup<PopupEventTournament> {
public:
    static void Layout(Describe<PopupEventTournament> d);
    static Ptr<TournamentEventState> TournamentState();

    Ref<LeaderboardList> Everybody, Friends;
    Ref<TournamentPlacement> CurrentPlacementContainer;
    Ref<UILabel> TournamentTitle, Description, TimeRemainingLabel, NextScoreSubmitLabel;
    Ref<TransformToggle> TabToggle, LeaderboardLoadingToggle, FriendLoadingToggle;
    Ref<Object> LeaderboardTabMark, FriendsTabMark;

    void ShowLeaderboard();
    void ShowFriends();
    void RefreshLeaderboard();
    void RefreshFriendLeaderboard();
    void RefreshRewards();
    // The saved board has just been renewed.
    void OnScoreAccepted();

    void ShowRulesPopup();
    void ShowRewardsClicked();
    void InviteFriendsClicked();
    void AddFriendsClicked();

    void OnShow() override;
    void Update();

private:
    void OpenTab(std::string_view name);
    void FillLeaderboard();
    void FillFriendLeaderboard();

    LeaderboardRefresh leaderboard{*this, LeaderboardRefresh::Kind::Event};
    LeaderboardRefresh friendboard{*this, LeaderboardRefresh::Kind::Friends};
};
