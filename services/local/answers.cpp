#include "services/local/answers.h"

namespace {

// The time stands in every reply; so some paths have nothing to add.
DynamicValue::Object Nothing(const RequestFields&, DynamicValue&) { return {}; }

DynamicValue::Object Save(const RequestFields& fields, DynamicValue& player) {
    player["state"] = FieldOf(fields, "state");
    return {};
}

DynamicValue::Object FindSave(const RequestFields&, DynamicValue& player) {
    std::string state = std::as_const(player)["state"].Text();
    return state.empty() ? DynamicValue::Object() : DynamicValue::Object{{"saveData", state}};
}

DynamicValue::Object SignIn(const RequestFields& fields, DynamicValue&) {
    return {{"token", "local:" + FieldOf(fields, "playerId")}};
}

const OrderedMap<std::string, Answer> answers{
    {"players/session/time", Nothing},   {"players/data/save", Save},
    {"players/data/findSave", FindSave}, {"players/data/logException", Nothing},
    {"players/firebase/login", SignIn},
};

}  // namespace

Answer FindAnswer(std::string_view path) {
    auto found = answers.Find(path);
    return found ? *found : nullptr;
}

std::string FieldOf(const RequestFields& fields, std::string_view name) {
    auto found = fields.Find(name);
    return found ? *found : "";
}
