#pragma once

#include "game/goals/leaderboard_refresh.h"
#include "game/ui/popups/base_popup.h"

class Image;
class TournamentLeaderboardRowUI;
class TournamentPlacement;
class TransformToggle;
class UILabel;

// A tournament's best three and the player among his neighbours. When it is over he collects his reward here,
// but only once the last ranks have come. Who has never chosen a name is asked for one, once a tournament.
class PopupGoalTournament : public BasePopup<PopupGoalTournament> {
public:
    static void Layout(Describe<PopupGoalTournament> d);
    static Ptr<TournamentEventState> TournamentState();

    std::vector<Ref<TournamentLeaderboardRowUI>> Top3, Surrounding;
    Ref<TournamentPlacement> CurrentPlacementContainer;
    Ref<UILabel> TournamentTitle, TournamentTimerLabel;
    std::vector<Ref<Image>> TournamentCurrencyIcons;
    Ref<TransformToggle> LeaderboardLoadingToggle, ActiveEndedToggle;
    Ref<Object> CollectButton;
    Ref<Object> NamePromptRoot;
    Ref<UILabel> NamePromptDescription;

    void ShowLeaderboard();
    void RefreshLeaderboard();
    // All but the players.
    void Refresh();

    void ShowRulesPopup();
    void ShowRewardsClicked();
    void ClaimRewards();
    void NameChooseYes();
    void NameChooseNo() { NamePromptRoot->SetActive(false); }

    void OnShow() override;
    void Update();

private:
    void AskForNameOnce(TournamentEventState& tournament);
    void Fill();

    LeaderboardRefresh leaderboard{*this, LeaderboardRefresh::Kind::Tournament};
    double nextFinalRankRequest = 0;  // real time since the start
};
