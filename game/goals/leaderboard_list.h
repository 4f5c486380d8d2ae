#pragma once

#include "engine/draw/sprite.h"
#include "game/goals/tournament_leaderboard_row_ui.h"

class ScrollView;

// A long leaderboard: the best three on a podium, and the others in a list that opens at the player's own
// place. Its rows are made once and filled anew. Places that nobody has taken read "-".
class LeaderboardList : public BaseComponent {
public:
    static void Layout(Describe<LeaderboardList> d);

    std::vector<Ref<TournamentLeaderboardRowUI>> Top3;
    Ref<TournamentLeaderboardRowUI> ScrollablePreset;  // switched off, the first child of the list's content
    Ref<ScrollView> Scroll;
    float RowSpacing = 0;

    // So many places of a board that names all its players; of another, those around the player.
    void Fill(const TournamentLeaderboardState& board, int places, const Sprite* cashSprite);
    // Its row comes to the top, as far as the list goes. For a rank on the podium the list shows its
    // beginning.
    void ForceScrollToRank(int rank);

private:
    TournamentLeaderboardRowUI::Entries BelowPodium(const TournamentLeaderboardState& board,
                                                    int places) const;
    void MakeRoomFor(size_t entries);
    float Pitch() const;

    std::vector<Ref<TournamentLeaderboardRowUI>> rows;
};
