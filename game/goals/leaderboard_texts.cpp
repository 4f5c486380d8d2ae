/*
 * Makes the texts that leaderboard screens share and the number format that goes to the backend.
 * Titles are taken apart into season and kind, so that each is translated by itself and then
 * joined by the kind's pattern.
 */
#include "game/goals/leaderboard_texts.h"

#include <charconv>
#include <cmath>

#include "engine/data/text.h"
#include "game/core/number_format.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"

std::string LeaderboardTexts::LocalizeTitle(const std::string& title) {
    static const std::pair<std::string, const char*> kinds[] = {
        {" Tokin Madness", "tokin-madness-tournament"},
        {" Hiring Frenzy", "hiring-frenzy-tournament"},
        {" Strain Collection", "strain-collection-tournament"},
        {" Manager Collection", "manager-collection-tournament"},
        {" Profits", "profits-tournament"},
    };
    // The first kind found in the title wins. "Spring Profits" holds " Profits", which leaves the
    // season "Spring"; the default pattern "{season} Profits" then takes in the translated season.
    // The kinds begin with a space so that none is left at the end of the season, which would
    // spoil its lookup.
    for (auto& [kind, label] : kinds)
        if (title.find(kind) != title.npos)
            return Replaced(Language::Lookup(label, "{season}" + kind), "{season}",
                            LocalizeSeason(Replaced(title, kind, "")));
    return title;
}

std::string LeaderboardTexts::LocalizeSeason(const std::string& season) { return Translated(season); }

std::string LeaderboardTexts::EventDescription() {
    return Replaced(Language::Lookup("leaderboard-desc",
                                     "Earn {icon} during the event, outgrow the competition to earn rewards"),
                    "{icon}", EventCashTag);
}

std::string LeaderboardTexts::UpdateFailed() {
    return Language::Lookup("tournament-leaderboard-error", "Error updating leaderboard, try again later");
}

std::string LeaderboardTexts::Score(double score) { return NumberFormat::LetterSuffix(score, 1, true, -1); }

std::string LeaderboardTexts::InFull(double score) {
    // The largest double has 309 digits before the point, so 320 leaves room for a sign too.
    char digits[320];  // of the largest number that there is
    // Rounding first sends halves away from zero, so 2.5 becomes "3", where to_chars alone would
    // give "2". It writes no terminator, so the end pointer sets the string's length.
    return {digits,
            std::to_chars(digits, std::end(digits), std::round(score), std::chars_format::fixed, 0).ptr};
}
