// What every run of the game asks: the time, a token to sign in with, an ear for its errors.
#include "services/local/answers.h"

namespace {

// The time stands in every reply; so some paths have nothing to add.
DynamicValue::Object Nothing(const Question&) { return {}; }

DynamicValue::Object SignIn(const Question& question) {
    return {{"token", "local:" + question.Field("playerId")}};
}

}  // namespace

Answers SessionAnswers() {
    return {
        {"players/session/time", Nothing},
        {"players/data/logException", Nothing},
        {"players/firebase/login", SignIn},
    };
}
