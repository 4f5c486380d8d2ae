#pragma once

#include "services/call.h"

// Stands in for the store's own prompt for a review, which shows over the game: it takes every review. Both
// steps answer with the name of their error; an empty one is success.
class ReviewPrompt {
public:
    using Step = Call<std::string>;

    [[nodiscard]] Step Request() { return calls.AnswerAtOnce({}, RequestError); }
    // Whether the player saw it, the store doesn't tell.
    [[nodiscard]] Step Launch() { return calls.AnswerAtOnce({}, LaunchError); }

    void Pump() { calls.Pump(); }

    // For tests.
    std::string RequestError, LaunchError;

private:
    CallQueue<std::string> calls{"TimedOut"};
};
