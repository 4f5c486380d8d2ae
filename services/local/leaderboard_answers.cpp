// The leaderboards of tournaments and events. Each player has a group of his own: his friends, and rivals for
// the other places. His record keeps his score in each contest.
#include <algorithm>
#include <cmath>
#include <functional>
#include <ranges>
#include <span>

#include "engine/data/text.h"
#include "services/local/known_player.h"
#include "services/local/rivals.h"

namespace {

constexpr int podiumPlaces = 3, surroundingPlaces = 5;
constexpr int placesInView = 6;  // above the player and below him
constexpr size_t scoresRemembered = 500;

Competitor AsCompetitor(const KnownPlayer& player, const Contest& contest) {
    return {player.Id(), player.Name(), player.Avatar(), player.Entry(contest.Key)["score"].Real()};
}

DynamicValue::List Rows(std::span<const Competitor> ranking, int first, int count) {
    DynamicValue::List rows;
    for (int index = first; index < std::min(first + count, int(ranking.size())); ++index) {
        const Competitor& one = ranking[size_t(index)];
        rows.push_back(DynamicValue::Object{{"playerId", one.Id},
                                            {"avatar", one.Avatar},
                                            {"name", one.Name},
                                            {"score", one.Score},
                                            {"rank", index + 1}});
    }
    return rows;
}

// Twins aren't seen on the podium and around the player.
void TellApart(std::vector<Competitor>& ranking, int own) {
    std::vector<Competitor*> seen;
    for (int index = 0; index < int(ranking.size()); ++index)
        if (index < podiumPlaces || std::abs(index - own) <= placesInView)
            seen.push_back(&ranking[size_t(index)]);
    TellApart(seen);
}

// The player stands behind those who have as much as he has.
DynamicValue::Object Leaderboard(const Competitor& player, std::vector<Competitor> ranking, bool isFull) {
    ranking.push_back(player);
    std::ranges::stable_sort(ranking, std::greater(), &Competitor::Score);
    int places = int(ranking.size());
    int ahead = int(std::ranges::count_if(ranking, [&](auto& one) { return one.Score >= player.Score; })) - 1;
    TellApart(ranking, ahead);
    int firstNear = std::max(0, std::min(ahead - surroundingPlaces / 2, places - surroundingPlaces));

    DynamicValue::Object board{{"top", Rows(ranking, 0, podiumPlaces)},
                               {"surrounding", Rows(ranking, firstNear, surroundingPlaces)},
                               {"playerRank", ahead + 1},
                               {"playerScore", player.Score}};
    if (isFull) board["allPlayers"] = Rows(ranking, 0, places);
    return {{"leaderboard", std::move(board)}};
}

// A friend takes the place of a rival on his side of the player, whose rank is therefore the same as without
// friends: of the next one behind him where he is ahead of the player, else of the one just ahead of him. So
// he has the rank that he reads on his own board. False when none is left ahead of the player, so that no
// friend can be there either.
bool TakesPlace(const Competitor& one, std::vector<Competitor>& rivals, double ownScore) {
    bool isAhead = one.Score >= ownScore;
    auto onHisSide =
        rivals | std::views::filter([&](auto& rival) { return (rival.Score >= ownScore) == isAhead; });
    auto distance = [&](const Competitor& rival) {
        return std::pair((rival.Score >= one.Score) == isAhead, std::abs(rival.Score - one.Score));
    };
    auto rival = std::ranges::min_element(onHisSide, {}, distance);
    if (rival == onHisSide.end()) return !isAhead;
    rivals.erase(rival.base());
    return true;
}

// Friends who have joined too are there as well, the best first. Nobody bears the name of somebody real.
DynamicValue::Object AmongRivals(const Question& question, const Contest& contest, KnownPlayer& player) {
    Competitor own = AsCompetitor(player, contest);
    std::vector<Competitor> people, ranking = RivalsIn(contest, question.time);
    for (const KnownPlayer& one : player.Friends())
        if (!one.Entry(contest.Key).IsNull()) people.push_back(AsCompetitor(one, contest));
    std::ranges::stable_sort(people, std::greater(), &Competitor::Score);
    std::erase_if(people, [&](const Competitor& one) { return !TakesPlace(one, ranking, own.Score); });
    for (Competitor& rival : ranking) {
        auto isCalledSo = [&](const Competitor& one) { return EqualInAnyCase(one.Name, rival.Name); };
        if (isCalledSo(own) || std::ranges::any_of(people, isCalledSo)) rival.Name += " II";
    }
    std::ranges::move(people, std::back_inserter(ranking));
    return Leaderboard(own, std::move(ranking), question.Field("isFull") == "1");
}

DynamicValue::Object AmongFriends(const Question&, const Contest& contest, KnownPlayer& player) {
    std::vector<Competitor> friends;
    for (const KnownPlayer& one : player.Friends()) friends.push_back(AsCompetitor(one, contest));
    return Leaderboard(AsCompetitor(player, contest), std::move(friends), true);
}

// Who joins again keeps his score.
DynamicValue::Object Join(const Question& question, const Contest& contest, KnownPlayer& player) {
    DynamicValue::Object reply = AmongRivals(question, contest, player);
    reply["groupId"] = contest.Key + "-local";
    reply["nickname"] = player.Name();
    return reply;
}

// A game that hears no answer sends its score again, under the same id.
bool IsFirstHeard(const std::string& scoreId, DynamicValue& entry) {
    if (scoreId.empty()) return true;
    DynamicValue::List heard = entry["scoreIds"].Items();
    if (std::ranges::count(heard, scoreId, [](auto& id) { return id.Text(); })) return false;
    if (heard.size() >= scoresRemembered) heard.erase(heard.begin());
    heard.push_back(scoreId);
    entry["scoreIds"] = std::move(heard);
    return true;
}

// An event's cash is told as a whole, a last time when it is over. Points add up until the end.
DynamicValue::Object Score(const Question& question, const Contest& contest, KnownPlayer& player) {
    double points = DynamicValue(question.Field("points")).Real(-1);
    if (!std::isfinite(points) || points < 0) return {{"error", "points"}, {"message", "That is no score."}};
    DynamicValue& entry = player.Entry(contest.Key);
    if (question.Field("goalsCleared") == "eventGoals")
        entry["score"] = points;
    else if (question.time <= contest.End && IsFirstHeard(question.Field("scoreId"), entry))
        entry["score"] = entry["score"].Real() + points;
    return AmongRivals(question, contest, player);
}

template <DynamicValue::Object (*answer)(const Question&, const Contest&, KnownPlayer&)>
DynamicValue::Object InContest(const Question& question) {
    auto contest = Contest::Find(question.configuration, question.Field("eventId"));
    if (!contest) return {{"error", "eventId"}, {"message", "There is no such tournament."}};
    KnownPlayer player = KnownPlayer::Asking(question);
    player.NoteScore(contest->Key, DynamicValue(question.Field("scoreSoFar")).Real());
    return answer(question, *contest, player);
}

}  // namespace

Answers LeaderboardAnswers() {
    return {
        {"players/tournament/autoJoin", InContest<Join>},
        {"players/tournament/score", InContest<Score>},
        {"players/tournament/leaderboard", InContest<AmongRivals>},
        {"players/tournament/friendboard", InContest<AmongFriends>},
    };
}
