/*
 * Fills a leaderboard popup from a saved board: the podium from its top rows, the list below from
 * all players or from those around the player. Fill pads what is short with placeholder rows,
 * makes as many row objects as the longest board so far has needed, and then scrolls to the
 * player's rank. The row objects are kept between calls, so a later, shorter board reuses them.
 */
#include "game/goals/leaderboard_list.h"

#include "engine/ui/scroll_view.h"
#include "game/people/avatars.h"

namespace {

Shared<TournamentLeaderboardRow> EmptyPlace(int rank) {
    auto row = std::make_shared<TournamentLeaderboardRow>();
    row->Rank = rank;
    row->Nickname = "-";
    row->Avatar = Avatars::AnySelection();
    return row;
}

}  // namespace

void LeaderboardList::Layout(Describe<LeaderboardList> d) {
    using L = LeaderboardList;
    d.Field("Top3", &L::Top3)
        .Field("ScrollablePreset", &L::ScrollablePreset)
        .Field("Scroll", &L::Scroll)
        .Field("RowSpacing", &L::RowSpacing);
}

// The order matters: the rows must exist before they are filled, and must be filled before the
// scrolling, which finds the player by the rank that a row holds. Rows left over from a longer
// board get placeholders, so they can't go on showing old players.
void LeaderboardList::Fill(const TournamentLeaderboardState& board, int places, const Sprite* cashSprite) {
    TournamentLeaderboardRowUI::Entries best = board.TopRows;
    while (best.size() < Top3.size()) best.push_back(EmptyPlace(int(best.size()) + 1));
    TournamentLeaderboardRowUI::Fill(Top3, best);

    auto entries = BelowPodium(board, places);
    MakeRoomFor(entries.size());
    while (entries.size() < rows.size()) entries.push_back(EmptyPlace(int(entries.size()) + 1));
    TournamentLeaderboardRowUI::Fill(rows, entries);
    for (auto& row : rows) row->AssignCashSprite(cashSprite);
    ForceScrollToRank(board.PlayerRank);
}

// A board without AllPlayers gives its surrounding rows, cut to `places` and not padded. Otherwise
// the list goes on where the podium stops: with 3 podium places and `places` 50 it has 47 entries,
// ranks 4 to 50, and indexes past the known players become placeholders.
TournamentLeaderboardRowUI::Entries LeaderboardList::BelowPodium(const TournamentLeaderboardState& board,
                                                                 int places) const {
    TournamentLeaderboardRowUI::Entries entries;
    if (board.AllPlayers.IsNull()) {
        entries = board.SurroundingRows;
        entries.resize(std::min(entries.size(), size_t(places)));
        return entries;
    }
    for (size_t index = Top3.size(); int(index) < places; ++index)
        entries.push_back(index < board.AllPlayers.size() ? board.AllPlayers[index]
                                                          : EmptyPlace(int(index) + 1));
    return entries;
}

float LeaderboardList::Pitch() const { return ScrollablePreset->object().rect().Size().y + RowSpacing; }

// Rows are only added, never removed. Each goes one pitch below the one before: with a height of
// 80 and a spacing of 10, the third lies at -180. The preset is switched off, so its copy has to
// be switched on.
void LeaderboardList::MakeRoomFor(size_t entries) {
    while (rows.size() < entries) {
        TournamentLeaderboardRowUI& row = Copy(*ScrollablePreset, *Scroll->Content);
        row.object().rect().SetAnchoredPosition({0, -Pitch() * float(rows.size())});
        row.object().SetActive(true);
        rows.push_back(&row);
    }
    Scroll->Content->rect().SetSizeAlong(Axis::Y, Pitch() * float(rows.size()));
}

// The scroll position runs from 1 at the top to 0 at the bottom. With a pitch of 90, content of
// 4230 and a view of 630, 3600 can be scrolled; the row at index 10 lies 900 down, which gives
// 0.75. Rows near the end are capped at 0, and a list that fits its view stays at 1.
void LeaderboardList::ForceScrollToRank(int rank) {
    auto found = std::ranges::find_if(rows, [&](auto& row) { return row->Row && row->Row->Rank == rank; });
    float way = found == rows.end() ? 0 : Pitch() * float(found - rows.begin());
    float length = Scroll->Content->rect().Size().y - Scroll->object().rect().Size().y;
    Scroll->SetNormalizedY(length > 0 ? 1 - std::min(way / length, 1.f) : 1);
}
