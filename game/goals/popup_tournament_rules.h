#pragma once

#include "game/data/state/goal_slot_state.h"
#include "game/ui/game_list.h"
#include "game/ui/popups/base_popup.h"

class Image;
class TournamentEventState;
class UILabel;

// Something that gives points in the tournament, and how many.
class TournamentGoalListItem : public BaseComponent {
public:
    static void Layout(Describe<TournamentGoalListItem> d);

    Ref<Image> GoalIcon, TournamentCurrencyIcon;
    Ref<UILabel> GoalTitleLabel, RewardLabel, CurrencyLabel;

    void Init(const Shared<GoalSlotState>& slot);
};

// All of these, from the one that gives least.
class TournamentGoalList : public GameList<TournamentGoalListItem, Shared<GoalSlotState>> {
public:
    std::vector<Shared<GoalSlotState>> GetDataItems() override;
};

// Where the player stands on a leaderboard, and how he climbs it.
class PopupTournamentRules : public BasePopup<PopupTournamentRules> {
public:
    static void Layout(Describe<PopupTournamentRules> d);

    Ref<TournamentGoalList> GoalList;
    Ref<Object> WithoutGoals;
    Ref<Image> ScoreIcon;
    Ref<UILabel> CurrentRank, CurrentScore, RulesDescription;

    void ShowRules(TournamentEventState& tournamentState);
};
