/*
 * Shows what ranks win, in two layers. TournamentPlacement picks two bands from the board, the one
 * that the player holds and the one to aim for, and hands each to a TournamentRewardsGroup, which
 * writes the ranks and fills its slots with rewards. A group draws only on Refresh, so
 * RewardSetting has to be set first. A null band is a normal case and empties the group.
 */
#include "game/goals/tournament_rewards_group.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/tournament_event_state.h"
#include "game/events/event_reward_tile.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

// Who has no score yet is shown the first band that he can reach.
Ptr<const TournamentEventRewardSetting> BandToAimFor(const TournamentEventState& board) {
    // With a score, the next band wins if there is one. Otherwise anyone from rank 2 down gets the
    // last band: score 0 at rank 8 aims there. Rank 1 gets the first band without a score, and
    // nothing with a score and no next band. A rank below 1 gets nothing here either.
    bool hasScored = board.PlayerScore() > 0;
    if (auto next = board.NextRewardSetting(); next && hasScored) return next;
    if (board.PlayerRank() >= 2) return board.LastRewardSetting();
    return board.PlayerRank() == 1 && !hasScored ? board.FirstRewardSetting() : nullptr;
}

}  // namespace

void TournamentRewardsGroup::Layout(Describe<TournamentRewardsGroup> d) {
    using G = TournamentRewardsGroup;
    d.Field("RankLabel", &G::RankLabel)
        .Field("RewardGrounds", &G::RewardGrounds)
        .Field("PlainGround", &G::PlainGround)
        .Field("RewardIcons", &G::RewardIcons)
        .Field("RewardLabels", &G::RewardLabels);
}

void TournamentRewardsGroup::Refresh() {
    if (RankLabel) RankLabel->SetText(Ranks());
    // Without a band the count is 0, so no slot below reaches into RewardSetting.
    size_t rewards = RewardSetting ? RewardSetting->Rewards.size() : 0;
    for (size_t slot = 0; slot < RewardIcons.size(); ++slot) {
        // The icons set the number of slots. With three icons and two rewards the third slot gets
        // null and is cleared; rewards beyond the icons are not shown.
        const EventRewardDrop* drop = slot < rewards ? &RewardSetting->Rewards[slot] : nullptr;
        bool isFilled = drop && !drop->RewardValue().empty();
        // Grounds and labels share the icons' index. at() throws if either list is shorter, so the
        // plain indexing further down stays in range.
        RewardGrounds.at(slot)->object().SetActive(isFilled);
        RewardLabels.at(slot)->SetText(isFilled ? GetRewardLabel(*drop) : "");
        // An empty slot keeps its old icon sprite; its ground is switched off and its label
        // emptied above.
        if (!isFilled) continue;
        RewardGrounds[slot]->SetSprite(EventRewardTile::GroundOf(*drop, PlainGround));
        RewardIcons[slot]->SetSprite(GetRewardIcon(*drop));
        RewardIcons[slot]->SetColor(GetRewardIconColor(*drop));
    }
}

std::string TournamentRewardsGroup::Ranks() const {
    if (!RewardSetting || RewardSetting->Rewards.empty()) return Language::Lookup("unranked", "Unranked");
    // Ranks 4 to 10 read "Rank 4 - 10"; a band of one rank, with both ends 1, reads just "Rank 1".
    std::string best = Language::Lookup("rank", "Rank") + " " + std::to_string(RewardSetting->RankMin);
    if (RewardSetting->RankMin == RewardSetting->RankMax) return best;
    return best + " - " + std::to_string(RewardSetting->RankMax);
}

void TournamentPlacement::Layout(Describe<TournamentPlacement> d) {
    using P = TournamentPlacement;
    d.Field("Current", &P::Current)
        .Field("Next", &P::Next)
        .Field("GoalWarning", &P::GoalWarning)
        .Field("GoalLabel", &P::GoalLabel)
        .Field("NextRewardToggle", &P::NextRewardToggle);
}

void TournamentPlacement::Show(const TournamentEventState& board, const std::string& point) {
    // A rank without a score wins nothing, so the band is withheld and the group reads "Unranked"
    // even if the board has a rank for the player.
    Current->RewardSetting = board.PlayerScore() > 0 ? board.CurrentRewardSetting() : nullptr;
    Current->Refresh();
    // Behind the last band there is nothing to win either, but not for want of a score.
    GoalWarning->SetActive(board.PlayerScore() <= 0);
    // The placeholder is filled after the lookup, so a translation can put the point's name
    // wherever its sentence needs it.
    GoalLabel->SetText(
        Replaced(Language::Lookup("tournament-warning",
                                  "You must earn at least <color=green>1 {0}</color> to earn a reward."),
                 "{0}", point));

    Next->RewardSetting = BandToAimFor(board);
    Next->Refresh();
    // Set after the choice above, and again on each call, since a board may gain or lose a band to
    // aim for between two calls.
    NextRewardToggle->Show(Next->RewardSetting ? "Active" : "Loading");
}
