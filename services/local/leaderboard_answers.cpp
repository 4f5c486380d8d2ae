// The leaderboards of tournaments and events. Each player has a group of his own: his friends, and rivals for
// the other places. His record keeps his score in each contest.
#include <cmath>
#include <span>

#include "engine/data/text.h"
#include "services/local/known_player.h"
#include "services/local/rivals.h"

namespace {

constexpr int podiumPlaces = 3, surroundingPlaces = 5;
constexpr int placesInView = 6;  // above the player and below him
constexpr size_t scoresRemembered = 500;

// Nothing for what is no score.
std::optional<double> ScoreIn(const Question& question, std::string_view field) {
    double score = DynamicValue(question.Field(field)).Real(-1);
    return std::isfinite(score) && score >= 0 ? std::optional(score) : std::nullopt;
}

// Of the one who asks. He may have earned what his game knows of where another backend kept his score.
DynamicValue& OwnEntry(const Question& question, const Contest& contest) {
    DynamicValue& entry = question.Player()["leaderboards"][contest.Key];
    entry["score"] = std::max(entry["score"].Real(), ScoreIn(question, "scoreSoFar").value_or(0));
    return entry;
}

Competitor Asker(const Question& question, const Contest& contest, const KnownPlayer& player) {
    return {player.Id(), player.Name(), player.Avatar(), OwnEntry(question, contest)["score"].Real()};
}

// Also those who haven't joined, unless only the others are wanted.
std::vector<Competitor> FriendsOf(const KnownPlayer& player, const Contest& contest, bool onlyJoined) {
    std::vector<Competitor> friends;
    for (const KnownPlayer& one : player.Friends()) {
        const DynamicValue& entry = one.Record()["leaderboards"][contest.Key];
        if (!entry.IsNull() || !onlyJoined)
            friends.push_back({one.Id(), one.Name(), one.Avatar(), entry["score"].Real()});
    }
    return friends;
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

// Friends who have joined too are there as well. The last rivals make way for them, and nobody bears the name
// of somebody real.
DynamicValue::Object AmongRivals(const Question& question, const Contest& contest,
                                 const KnownPlayer& player) {
    Competitor own = Asker(question, contest, player);
    std::vector<Competitor> people = FriendsOf(player, contest, true),
                            ranking = RivalsIn(contest, question.time);
    ranking.resize(ranking.size() - std::min(ranking.size(), people.size()));
    for (Competitor& rival : ranking) {
        auto isCalledSo = [&](const Competitor& one) { return EqualInAnyCase(one.Name, rival.Name); };
        if (isCalledSo(own) || std::ranges::any_of(people, isCalledSo)) rival.Name += " II";
    }
    std::ranges::move(people, std::back_inserter(ranking));
    return Leaderboard(own, std::move(ranking), question.Field("isFull") == "1");
}

DynamicValue::Object AmongFriends(const Question& question, const Contest& contest,
                                  const KnownPlayer& player) {
    return Leaderboard(Asker(question, contest, player), FriendsOf(player, contest, false), true);
}

// Who joins again keeps his score.
DynamicValue::Object Join(const Question& question, const Contest& contest, const KnownPlayer& player) {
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
DynamicValue::Object Score(const Question& question, const Contest& contest, const KnownPlayer& player) {
    auto points = ScoreIn(question, "points");
    if (!points) return {{"error", "points"}, {"message", "That is no score."}};
    DynamicValue& entry = OwnEntry(question, contest);
    if (question.Field("goalsCleared") == "eventGoals")
        entry["score"] = *points;
    else if (question.time <= contest.End && IsFirstHeard(question.Field("scoreId"), entry))
        entry["score"] = entry["score"].Real() + *points;
    return AmongRivals(question, contest, player);
}

template <DynamicValue::Object (*answer)(const Question&, const Contest&, const KnownPlayer&)>
DynamicValue::Object InContest(const Question& question) {
    auto contest = Contest::Find(question.configuration, question.Field("eventId"));
    if (!contest) return {{"error", "eventId"}, {"message", "There is no such tournament."}};
    return answer(question, *contest, KnownPlayer::Asking(question));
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
