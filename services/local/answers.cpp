/*
 * Looks a path up in one table after another, built once on the first call, so that the first
 * table that has it gives the answer.
 */
#include "services/local/answers.h"

std::string Question::Field(std::string_view name) const {
    auto found = fields.Find(name);
    return found ? *found : "";
}

Answer FindAnswer(std::string_view path) {
    static const Answers concerns[] = {
        CouponAnswers(), FriendAnswers(),    LeaderboardAnswers(),
        NameAnswers(),   SavedGameAnswers(), SessionAnswers(),
    };
    for (const Answers& answers : concerns)
        if (auto found = answers.Find(path)) return *found;
    return nullptr;
}
