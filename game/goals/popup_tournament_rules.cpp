/*
 * Shows the player's rank and score and explains how to earn more. For a tournament, ShowRules has
 * the goal list fetch its slots from TournamentGoalManager, drop those it can't display and sort
 * the rest; for an event it hides the list and tells the event's rule. The current skin supplies
 * the name and icon of the points.
 */
#include "game/goals/popup_tournament_rules.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/data/config/rows/goal_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/tournament_event_state.h"
#include "game/goals/base_goal_processor.h"
#include "game/goals/leaderboard_texts.h"
#include "game/goals/tournament_goal_manager.h"
#include "game/goals/tournament_skin.h"
#include "game/ui/ui_label.h"

void TournamentGoalListItem::Layout(Describe<TournamentGoalListItem> d) {
    using I = TournamentGoalListItem;
    d.Field("GoalIcon", &I::GoalIcon)
        .Field("TournamentCurrencyIcon", &I::TournamentCurrencyIcon)
        .Field("GoalTitleLabel", &I::GoalTitleLabel)
        .Field("RewardLabel", &I::RewardLabel)
        .Field("CurrencyLabel", &I::CurrencyLabel);
}

void TournamentGoalListItem::Init(const Shared<GoalSlotState>& slot) {
    // Goal and processor are used unchecked. AllGoalSlots leaves out unassigned slots and
    // GetDataItems those without a processor, so a slot from elsewhere must meet both conditions.
    GoalState& goal = *slot->GoalState;
    GoalIcon->SetSprite(goal.IconSprite());
    GoalIcon->SetColor(goal.GoalProcessor()->CustomIconColor());
    GoalTitleLabel->SetText(goal.Description());
    RewardLabel->SetText(std::to_string(goal.GoalPointDrop));
    if (auto skin = TournamentSkinManager::CurrentSkin()) {
        CurrencyLabel->SetText(skin->PointsName());
        TournamentCurrencyIcon->SetSprite(skin->PointIconSprite);
    }
}

std::vector<Shared<GoalSlotState>> TournamentGoalList::GetDataItems() {
    // This is a copy of the list, so erasing and sorting here leave the saved slots and their
    // order alone.
    auto slots = TournamentGoalManager::Instance()->AllGoalSlots();
    std::erase_if(slots, [](auto& slot) { return !slot->GoalState->GoalProcessor(); });
    // Being stable, the sort keeps equal goals in slot order: maxima of 30, 10 and 30 come out as
    // 10, the first 30, the second 30.
    std::ranges::stable_sort(slots, {},
                             [](auto& slot) { return slot->GoalState->goalSetting()->GoalPointMax; });
    return slots;
}

void PopupTournamentRules::Layout(Describe<PopupTournamentRules> d) {
    using P = PopupTournamentRules;
    d.Field("GoalList", &P::GoalList)
        .Field("WithoutGoals", &P::WithoutGoals)
        .Field("ScoreIcon", &P::ScoreIcon)
        .Field("CurrentRank", &P::CurrentRank)
        .Field("CurrentScore", &P::CurrentScore)
        .Field("RulesDescription", &P::RulesDescription);
}

// The goals are a tournament's. An event tells its own rule.
void PopupTournamentRules::ShowRules(TournamentEventState& tournamentState) {
    Show();
    // Goes into the claim report as tournament_how_to_earn_count.
    ++tournamentState.HowToEarnCount;
    CurrentRank->SetText(std::to_string(tournamentState.PlayerRank()));
    CurrentScore->SetText(LeaderboardTexts::Score(tournamentState.PlayerScore()));
    bool isEvent = tournamentState.IsLeaderboardEvent();
    GoalList->object().SetActive(!isEvent);
    GoalList->Refresh();
    // Has to follow Refresh, which settles how many items the list displays. An event shows this
    // part whatever the hidden list holds.
    WithoutGoals->SetActive(isEvent || GoalList->ActiveDisplayItemCount() == 0);

    // Stays null for an event even if a tournament with a skin is running. Null then selects the
    // cash icon and the event's text below, as it also does for a tournament without a current
    // skin.
    Ref<TournamentSkin> skin;
    if (!isEvent) skin = TournamentSkinManager::CurrentSkin();
    ScoreIcon->SetSprite(skin ? skin->PointIconSprite : assetManager()->FindSprite("Event-Cash-Icon").Get());
    if (skin)
        RulesDescription->SetText(
            Replaced(Language::Lookup("popup-tournament-rules",
                                      "Complete these actions to earn {0} and climb the leaderboard!"),
                     "{0}", skin->PointsName()));
    else
        RulesDescription->SetText(LeaderboardTexts::EventDescription());
}
