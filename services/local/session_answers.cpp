// What every run of the game asks: the time, a token to sign in with, an ear for its errors.
#include "services/local/answers.h"
#include "services/local/sign_in.h"

namespace {

// The time stands in every reply; so some paths have nothing to add.
DynamicValue::Object Nothing(const Question&) { return {}; }

DynamicValue::Object Login(const Question& question) {
    return {{"token", std::string(SignIn::TokenPrefix) + question.Field("playerId")}};
}

}  // namespace

Answers SessionAnswers() {
    return {
        {"players/session/time", Nothing},
        {"players/data/logException", Nothing},
        {"players/firebase/login", Login},
    };
}
