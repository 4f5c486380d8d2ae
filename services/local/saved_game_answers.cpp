// The copies of saved games. Each device has one, of what was last played there. Each game has one as well,
// of when it had been played longest, so that none is lost to a game that begins anew or to a wrong choice.
#include "engine/data/record.h"
#include "services/hash.h"
#include "services/local/answers.h"

namespace {

struct SavedGame {
    OrNull<std::string> Id;
    double TimePlayed = 0;

    static void Fields(auto& f) { f("sid", &SavedGame::Id)("gt", &SavedGame::TimePlayed); }
};

// The one that came with a request, if it is one.
std::optional<SavedGame> GameIn(const Question& question) {
    SavedGame game;
    if (!FromJson(question.Field("state"), game)) return {};
    if (game.Id.empty()) game.Id = question.Field("playerId");
    return game;
}

DynamicValue& CopyOfGame(const Question& question, const std::string& id) {
    return question.records.Record("games/" + Sha256(id) + ".json");
}

DynamicValue& CopyOfDevice(const Question& question, const std::string& id) {
    return question.records.Record("devices/" + Sha256(id) + ".json");
}

// The records that list the games and devices of the one who asks.
std::vector<DynamicValue*> Owners(const Question& question) {
    std::vector<DynamicValue*> owners = {&question.Player()};
    if (std::string account = question.Field("playGamesId"); !account.empty())
        owners.push_back(&question.records.Record("accounts/" + Sha256(account) + ".json"));
    return owners;
}

bool Lists(const DynamicValue& ids, const std::string& id) {
    return std::ranges::any_of(ids.Items(), [&](auto& listed) { return listed.Text() == id; });
}

void List(DynamicValue& ids, const std::string& id) {
    if (!Lists(ids, id)) ids.Add(id);
}

// "since" tells when the device left another game for this one, or a later state of the same.
void KeepForDevice(const Question& question, const SavedGame& game) {
    DynamicValue& copiesMade = question.records.Record("copies.json")["made"];
    copiesMade = copiesMade.Whole() + 1;
    DynamicValue& copy = CopyOfDevice(question, question.device);
    bool hasLeftAnother =
        copy.IsObject() && (copy["game"].Text() != game.Id || copy["played"].Real() > game.TimePlayed);
    copy = DynamicValue::Object{{"number", copiesMade},
                                {"since", hasLeftAnother ? copiesMade : copy["since"]},
                                {"game", game.Id},
                                {"played", game.TimePlayed},
                                {"state", question.Field("state")}};
}

DynamicValue::Object Save(const Question& question) {
    auto game = GameIn(question);
    if (!game) return {{"error", "no saved game"}};
    KeepForDevice(question, *game);
    DynamicValue& longest = CopyOfGame(question, game->Id);
    if (game->TimePlayed >= std::as_const(longest)["played"].Real())
        longest = DynamicValue::Object{{"played", game->TimePlayed}, {"state", question.Field("state")}};
    for (DynamicValue* owner : Owners(question)) {
        List((*owner)["games"], game->Id);
        List((*owner)["devices"], question.device);
    }
    return {};
}

// The newest of another device, unless this one has left that behind. An open game grows longer without being
// played, so its length says little.
const DynamicValue* NewestElsewhere(const Question& question) {
    const DynamicValue& own = CopyOfDevice(question, question.device);
    auto game = GameIn(question);
    bool isOwnKept = game && own["game"].Text() == game->Id;
    int64_t latest = isOwnKept ? own["since"].Whole() : 0;
    const DynamicValue* newest = nullptr;
    for (const DynamicValue* owner : Owners(question)) {
        for (const DynamicValue& device : (*owner)["devices"].Items()) {
            const DynamicValue& copy = CopyOfDevice(question, device.Text());
            bool isOwn = isOwnKept && &copy == &own;
            if (isOwn || copy["number"].Whole() <= latest || !Lists((*owner)["games"], copy["game"].Text()))
                continue;
            latest = copy["number"].Whole();
            newest = &copy;
        }
    }
    return newest;
}

const DynamicValue* Longest(const Question& question) {
    const DynamicValue* longest = nullptr;
    for (const DynamicValue* owner : Owners(question)) {
        for (const DynamicValue& id : (*owner)["games"].Items()) {
            const DynamicValue& copy = CopyOfGame(question, id.Text());
            if (copy.IsObject() && (!longest || copy["played"].Real() >= (*longest)["played"].Real()))
                longest = &copy;
        }
    }
    return longest;
}

DynamicValue::Object FindSave(const Question& question) {
    const DynamicValue* copy = NewestElsewhere(question);
    if (!copy) copy = Longest(question);
    return copy ? DynamicValue::Object{{"saveData", (*copy)["state"]}} : DynamicValue::Object();
}

}  // namespace

Answers SavedGameAnswers() { return {{"players/data/save", Save}, {"players/data/findSave", FindSave}}; }
