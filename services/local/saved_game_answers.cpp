// The copy of a player's game that the backend keeps for him.
#include "services/local/answers.h"

namespace {

DynamicValue::Object Save(const Question& question) {
    question.Player()["state"] = question.Field("state");
    return {};
}

DynamicValue::Object FindSave(const Question& question) {
    std::string state = std::as_const(question.Player())["state"].Text();
    return state.empty() ? DynamicValue::Object() : DynamicValue::Object{{"saveData", state}};
}

}  // namespace

Answers SavedGameAnswers() { return {{"players/data/save", Save}, {"players/data/findSave", FindSave}}; }
