#pragma once

#include <optional>
#include <vector>

#include "services/local/answers.h"

// A player as the local backend knows him to others: name, portrait, friend code, friends and scores. It
// reads and changes his record in place.
class KnownPlayer {
public:
    KnownPlayer(BackendRecords& records, DynamicValue& record) : records(records), record(record) {}
    // The one who asks. What his request tells of his name, his looks and his scores is noted.
    static KnownPlayer Asking(const Question& question);
    // By the text of a member of his record, whatever the case of its letters.
    static std::optional<KnownPlayer> With(BackendRecords& records, std::string_view member,
                                           std::string_view text);

    std::string Id() const { return Text("id"); }
    // Until he has one, a name is made up for him.
    std::string Name() const;
    std::string Avatar() const { return Text("avatar"); }
    // Made when it is first asked for.
    std::string Code();
    // As a game keeps a friend.
    DynamicValue AsFriend() const;

    std::vector<KnownPlayer> Friends() const;
    bool IsFriendOf(const KnownPlayer& other) const;
    void AddFriend(const KnownPlayer& other) { record["friends"].Add(other.Id()); }

    // His "score" on a leaderboard; null before he has joined it.
    const DynamicValue& Entry(std::string_view contest) const {
        return std::as_const(record)["leaderboards"][contest];
    }
    DynamicValue& Entry(std::string_view contest) { return record["leaderboards"][contest]; }
    // His game may know of more than he has earned here: it had another backend.
    void NoteScore(std::string_view contest, double score);

    // Leaves his game a link with this query. Its number tells it from others in the same words.
    void Notify(const std::string& query);
    void NotifyOfFriends() { Notify("refreshFriends=1"); }

private:
    std::string Text(std::string_view member) const { return std::as_const(record)[member].Text(); }

    BackendRecords& records;
    DynamicValue& record;
};

// The saved game that came with a request; null without one.
DynamicValue SavedGameIn(const Question& question);
