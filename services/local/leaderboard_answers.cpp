// The leaderboards of tournaments and events. Each player has a group of his own, filled with rivals; his
// record keeps his name, avatar and score in each contest.
#include <cmath>
#include <span>

#include "services/local/known_player.h"
#include "services/local/rivals.h"

namespace {

constexpr int podiumPlaces = 3, surroundingPlaces = 5;
constexpr size_t scoresRemembered = 500;

DynamicValue& EntryOf(const Question& question, const Contest& contest) {
    return question.Player()["leaderboards"][contest.Key];
}

Competitor Asker(const Question& question, const Contest& contest) {
    const DynamicValue& entry = std::as_const(question.Player())["leaderboards"][contest.Key];
    return {question.Field("playerId"), entry["name"].Text(), entry["avatar"].Text(), entry["score"].Real()};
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

// The player stands behind those who have as much as he has.
DynamicValue::Object Leaderboard(const Competitor& player, std::vector<Competitor> ranking, bool isFull) {
    ranking.push_back(player);
    std::ranges::stable_sort(ranking, std::greater(), &Competitor::Score);
    int places = int(ranking.size());
    int ahead = int(std::ranges::count_if(ranking, [&](auto& one) { return one.Score >= player.Score; })) - 1;
    int firstNear = std::max(0, std::min(ahead - surroundingPlaces / 2, places - surroundingPlaces));

    DynamicValue::Object board{{"top", Rows(ranking, 0, podiumPlaces)},
                               {"surrounding", Rows(ranking, firstNear, surroundingPlaces)},
                               {"playerRank", ahead + 1},
                               {"playerScore", player.Score}};
    if (isFull) board["allPlayers"] = Rows(ranking, 0, places);
    return {{"leaderboard", std::move(board)}};
}

DynamicValue::Object AmongRivals(const Question& question, const Contest& contest) {
    return Leaderboard(Asker(question, contest), RivalsIn(contest, question.time),
                       question.Field("isFull") == "1");
}

DynamicValue::Object AmongFriends(const Question& question, const Contest& contest) {
    std::vector<Competitor> friends;
    for (const KnownPlayer& one : KnownPlayer::Asking(question).Friends()) {
        const DynamicValue& entry =
            std::as_const(question.records.Player(one.Id()))["leaderboards"][contest.Key];
        friends.push_back({one.Id(), one.Name(), entry["avatar"].Text(one.Avatar()), entry["score"].Real()});
    }
    return Leaderboard(Asker(question, contest), friends, true);
}

// Who joins again keeps his score.
DynamicValue::Object Join(const Question& question, const Contest& contest) {
    std::string name = question.Field("nickname");
    if (name.empty()) name = KnownPlayer::Asking(question).Name();
    EntryOf(question, contest)["name"] = name;
    EntryOf(question, contest)["avatar"] = question.Field("avatar");

    DynamicValue::Object reply = AmongRivals(question, contest);
    reply["groupId"] = contest.Key + "-local";
    reply["nickname"] = name;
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
DynamicValue::Object Score(const Question& question, const Contest& contest) {
    double points = DynamicValue(question.Field("points")).Real(-1);
    if (!std::isfinite(points) || points < 0) return {{"error", "points"}, {"message", "That is no score."}};
    DynamicValue& entry = EntryOf(question, contest);
    if (question.Field("goalsCleared") == "eventGoals")
        entry["score"] = points;
    else if (question.time <= contest.End && IsFirstHeard(question.Field("scoreId"), entry))
        entry["score"] = entry["score"].Real() + points;
    entry["avatar"] = question.Field("avatar");
    return AmongRivals(question, contest);
}

template <DynamicValue::Object (*answer)(const Question&, const Contest&)>
DynamicValue::Object InContest(const Question& question) {
    auto contest = Contest::Find(question.configuration, question.Field("eventId"));
    if (!contest) return {{"error", "eventId"}, {"message", "There is no such tournament."}};
    return answer(question, *contest);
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
