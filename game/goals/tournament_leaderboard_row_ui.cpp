/*
 * Puts one leaderboard entry into whatever labels and images a row has been given. Fill pairs rows
 * with entries and refreshes each pair; Refresh first settles whether the entry is the player's
 * own, and name, avatar, colours and text style follow from that. Most parts may be left out, so
 * they are checked before use, the labels in Write.
 */
#include "game/goals/tournament_leaderboard_row_ui.h"

#include "engine/draw/image.h"
#include "engine/text/name_text.h"
#include "game/data/state/game_state.h"
#include "game/data/state/profile_state.h"
#include "game/goals/leaderboard_texts.h"
#include "game/people/avatars.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

// A name that is too long for its place even in the smallest letters loses its end.
void Shorten(UILabel& label) {
    // Counted in bytes, not letters; it also makes sure that the loop ends, however narrow the
    // label is.
    constexpr size_t alwaysFitting = 6;
    auto text = label.Get<TextRenderer>();
    std::string name = label.text();
    while (name.size() > alwaysFitting && text->RenderedSize().x > label.object().rect().Size().x) {
        // Steps back over UTF-8 continuation bytes, so that a letter is dropped whole. "abcdefé"
        // has 8 bytes: `last` goes from 7 to 6, where the "é" begins, and "abcdef" remains.
        size_t last = name.size() - 1;
        while (last > 0 && (name[last] & 0xC0) == 0x80) --last;  // a letter may take several bytes
        name.resize(last);
        // The ellipsis goes to the label only. `name` stays without it, so the next round cuts a
        // letter and not the ellipsis, and the new text is measured again.
        label.SetText(name + "…");
    }
}

}  // namespace

void TournamentLeaderboardRowUI::Layout(Describe<TournamentLeaderboardRowUI> d) {
    using R = TournamentLeaderboardRowUI;
    d.Field("NameLabel", &R::NameLabel)
        .Field("ShortensName", &R::ShortensName)
        .Field("RankLabel", &R::RankLabel)
        .Field("ScoreLabel", &R::ScoreLabel)
        .Field("ProfileImage", &R::ProfileImage)
        .Field("CashImage", &R::CashImage)
        .Field("Background", &R::Background)
        .Field("HighlightToggle", &R::HighlightToggle)
        .Field("BgColorIfPlayer", &R::BgColorIfPlayer)
        .Field("BgColorDefault", &R::BgColorDefault)
        .Field("StyleIfPlayer", &R::StyleIfPlayer)
        .Field("StyleDefault", &R::StyleDefault)
        .Action("ProfileImageClicked", &R::ProfileImageClicked);
}

void TournamentLeaderboardRowUI::Fill(const std::vector<Ref<TournamentLeaderboardRowUI>>& rows,
                                      const Entries& entries) {
    // Rows beyond the last entry are not touched: they keep the entry and the look that they had.
    for (size_t i = 0; i < std::min(rows.size(), entries.size()); ++i) {
        rows[i]->Row = entries[i];
        rows[i]->Refresh();
    }
}

bool TournamentLeaderboardRowUI::IsCurrentPlayer() const {
    // A row without an entry is nobody's, so this is false before Refresh has anything to show.
    return Row && Row->PlayerId == gameState()->PlayerID();
}

void TournamentLeaderboardRowUI::AssignCashSprite(const Sprite* cashSprite) {
    CashImage->SetSprite(cashSprite);
}

void TournamentLeaderboardRowUI::Refresh() {
    if (!Row) return;
    bool isOwn = IsCurrentPlayer();
    Write(RankLabel, std::to_string(Row->Rank));
    Write(NameLabel, Shortened(isOwn ? gameState()->PlayerName : Row->Nickname));
    // Must follow Write, which sets the text and its style, as both bear on the width that is
    // measured.
    if (NameLabel && ShortensName) Shorten(*NameLabel);
    Write(ScoreLabel, LeaderboardTexts::Score(Row->Score));
    AvatarSelection = Row->Avatar;
    // Overrides the backend's avatar, which may be older than the player's present choice.
    if (isOwn) AvatarSelection = ProfileState::GetAvatarSelectionFromGameState();
    if (ProfileImage) ProfileImage->SetSprite(Avatars::Portrait(AvatarSelection));
    if (Background) Background->SetColor(isOwn ? BgColorIfPlayer : BgColorDefault);
    if (HighlightToggle) HighlightToggle->Show(isOwn ? "Highlight" : "Normal");
}

void TournamentLeaderboardRowUI::Write(Ref<UILabel> label, const std::string& text) const {
    if (!label) return;
    label->SetText(text);
    // The choice is made on each call, so a row that passes from the player to a rival gets the
    // other style. If that one is null, the label keeps the style it has.
    const TextStyle* style = IsCurrentPlayer() ? StyleIfPlayer : StyleDefault;
    if (!style) return;
    label->Get<TextRenderer>()->SetStyle(*style);
    // The tint is set apart from the style, on the label itself.
    label->SetColor(style->Tint);
}
