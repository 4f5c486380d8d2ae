#pragma once

#include "engine/draw/sprite.h"
#include "engine/math/color.h"
#include "game/core/base_component.h"
#include "game/data/state/tournament_leaderboard_state.h"

class Image;
class TransformToggle;
class UILabel;
struct TextStyle;

// One player of a leaderboard, in its list or on its podium; a layout gives it the parts that it wants. The
// player's own row stands out, and has his present name and avatar whatever the backend knows of him.
class TournamentLeaderboardRowUI : public BaseComponent {
public:
    using Entries = std::vector<Shared<TournamentLeaderboardRow>>;

    static void Layout(Describe<TournamentLeaderboardRowUI> d);
    // Row by row, as far as both go.
    static void Fill(const std::vector<Ref<TournamentLeaderboardRowUI>>& rows, const Entries& entries);

    Shared<TournamentLeaderboardRow> Row;
    Ref<UILabel> NameLabel, RankLabel, ScoreLabel;
    bool ShortensName = false;
    Ref<Image> ProfileImage, CashImage, Background;
    Ref<TransformToggle> HighlightToggle;
    Color BgColorIfPlayer, BgColorDefault;
    const TextStyle *StyleIfPlayer = nullptr, *StyleDefault = nullptr;  // of the labels; none leaves them be
    std::string AvatarSelection;

    bool IsCurrentPlayer() const;
    void AssignCashSprite(const Sprite* cashSprite);
    void Refresh();
    void ProfileImageClicked() {}  // rivals have no profiles

private:
    void Write(Ref<UILabel> label, const std::string& text) const;
};
