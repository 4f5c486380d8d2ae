// The copies of saved games. Each game has one, and is listed with the players and the game accounts that
// have sent it; so a game that begins anew never takes the place of a lost one.
#include "engine/data/record.h"
#include "services/hash.h"
#include "services/local/answers.h"

namespace {

struct SavedGameHead {
    OrNull<std::string> SaveId;
    double TimePlayed = 0;

    static void Fields(auto& f) { f("sid", &SavedGameHead::SaveId)("gt", &SavedGameHead::TimePlayed); }
};

DynamicValue& CopyOf(const Question& question, const std::string& saveId) {
    return question.records.Record("games/" + Sha256(saveId) + ".json");
}

// The records that list the games of the one who asks.
std::vector<DynamicValue*> Owners(const Question& question) {
    std::vector<DynamicValue*> owners = {&question.Player()};
    if (std::string account = question.Field("playGamesId"); !account.empty())
        owners.push_back(&question.records.Record("accounts/" + Sha256(account) + ".json"));
    return owners;
}

// A device that is behind must not erase what was played on another.
DynamicValue::Object Save(const Question& question) {
    std::string state = question.Field("state");
    SavedGameHead game;
    if (!FromJson(state, game)) return {{"error", "no saved game"}};
    if (game.SaveId.empty()) game.SaveId = question.Field("playerId");

    DynamicValue& copy = CopyOf(question, game.SaveId);
    if (game.TimePlayed >= std::as_const(copy)["played"].Real())
        copy = DynamicValue::Object{{"played", game.TimePlayed}, {"state", state}};
    for (DynamicValue* owner : Owners(question)) {
        DynamicValue& games = (*owner)["games"];
        if (std::ranges::none_of(games.Items(), [&](auto& id) { return game.SaveId == id.Text(); }))
            games.Add(std::string(game.SaveId));
    }
    return {};
}

DynamicValue::Object FindSave(const Question& question) {
    const DynamicValue* longest = nullptr;
    for (const DynamicValue* owner : Owners(question)) {
        for (const DynamicValue& id : (*owner)["games"].Items()) {
            const DynamicValue& copy = CopyOf(question, id.Text());
            if (copy.IsObject() && (!longest || copy["played"].Real() >= (*longest)["played"].Real()))
                longest = &copy;
        }
    }
    return longest ? DynamicValue::Object{{"saveData", (*longest)["state"]}} : DynamicValue::Object();
}

}  // namespace

Answers SavedGameAnswers() { return {{"players/data/save", Save}, {"players/data/findSave", FindSave}}; }
