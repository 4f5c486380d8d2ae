#pragma once

#include "engine/object/component.h"
#include "game/core/api_request.h"

class TournamentEventState;

// A component's line to the backend's leaderboards, on which one question is under way at a time. The answer
// isn't heard once the component is gone.
class LeaderboardRequest {
public:
    using Fields = OrderedMap<std::string, std::string>;
    static constexpr double RetrySeconds = 10;  // between questions for an answer that must come

    explicit LeaderboardRequest(Component& owner) : owner(owner) {}

    bool IsPending() const { return isPending; }
    // Nothing is sent while an answer is awaited.
    void Send(std::string_view action, const Fields& fields, ApiCallback callback);
    // About a leaderboard that the player has joined.
    void Send(std::string_view action, const TournamentEventState& board, const Fields& fields,
              ApiCallback callback);
    // Gives the question under way so many seconds to be answered, for when the app ends.
    void Settle(double seconds) const;

private:
    Component& owner;
    bool isPending = false;
    std::weak_ptr<ApiRequest> latest;
};
