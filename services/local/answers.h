#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "services/local/backend_records.h"
#include "services/local/contest.h"

using RequestFields = OrderedMap<std::string, std::string>;

// A request to the local backend, with all that its answer may go by. Requests are answered one at a time, on
// a thread of the server.
struct Question {
    const RequestFields& fields;
    BackendRecords& records;  // what the answer changes in them is kept
    const GameDocuments& configuration;
    int64_t time;        // of the reply, in seconds since 1970
    std::string device;  // the id of the one that asks

    // Empty when it is missing.
    std::string Field(std::string_view name) const;
    // The record of the one who asks.
    DynamicValue& Player() const { return records.Player(Field("playerId")); }
};

// How the local backend answers one path: the "data" of the reply.
using Answer = DynamicValue::Object (*)(const Question&);
using Answers = OrderedMap<std::string, Answer>;  // by path

// Each concern has its answers in a file of its own, and is named here and in `FindAnswer`.
Answers CouponAnswers();
Answers FriendAnswers();
Answers LeaderboardAnswers();
Answers NameAnswers();
Answers SavedGameAnswers();
Answers SessionAnswers();

// Null for a path that nobody answers.
Answer FindAnswer(std::string_view path);
