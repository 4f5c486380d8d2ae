// The copies of saved games. Each device has one, of what was last played there. Each game has one as well,
// of when it had been played longest, so that none is lost to a game that begins anew or to a wrong choice.
#include <algorithm>

#include "engine/data/record.h"
#include "services/hash.h"
#include "services/local/known_player.h"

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

std::string FileOfGame(const std::string& id) { return "games/" + Sha256(id) + ".json"; }
std::string FileOfDevice(const std::string& id) { return "devices/" + Sha256(id) + ".json"; }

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

using Copies = std::vector<const DynamicValue*>;

double Length(const DynamicValue* copy) { return (*copy)["played"].Real(); }

// What was last played on each of his devices.
Copies OfEachDevice(const Question& question) {
    Copies copies;
    for (const DynamicValue* owner : Owners(question)) {
        for (const DynamicValue& device : (*owner)["devices"].Items()) {
            const DynamicValue& copy = question.records.RecordInPassing(FileOfDevice(device.Text()));
            if (Lists((*owner)["games"], copy["game"].Text())) copies.push_back(&copy);
        }
    }
    return copies;
}

// The number of the copy that the device has taken over, 0 without one: it sends the very state that another
// device has sent.
int64_t CopyTakenOver(const Question& question, const SavedGame& game) {
    const DynamicValue& own = question.records.RecordInPassing(FileOfDevice(question.device));
    int64_t number = 0;
    for (const DynamicValue* copy : OfEachDevice(question))
        if (copy != &own && (*copy)["game"].Text() == game.Id && Length(copy) == game.TimePlayed)
            number = std::max(number, (*copy)["number"].Whole());
    return number;
}

// "since" is the number of the latest copy that the device has taken over. A copy that is damaged keeps no
// other from being made.
void KeepForDevice(const Question& question, const SavedGame& game) {
    DynamicValue& copiesMade = question.records.RecordInPassing("copies.json")["made"];
    copiesMade = copiesMade.Whole() + 1;
    DynamicValue& copy = question.records.RecordInPassing(FileOfDevice(question.device));
    copy = DynamicValue::Object{{"number", copiesMade},
                                {"since", std::max(copy["since"].Whole(), CopyTakenOver(question, game))},
                                {"game", game.Id},
                                {"played", game.TimePlayed},
                                {"state", question.Field("state")}};
}

DynamicValue::Object Save(const Question& question) {
    auto game = GameIn(question);
    if (!game) return {{"error", "no saved game"}};
    KnownPlayer::Asking(question).Code();  // others know him from now on, also by his older links
    KeepForDevice(question, *game);
    DynamicValue& longest = question.records.RecordInPassing(FileOfGame(game->Id));
    if (game->TimePlayed >= std::as_const(longest)["played"].Real())
        longest = DynamicValue::Object{{"played", game->TimePlayed}, {"state", question.Field("state")}};
    for (DynamicValue* owner : Owners(question)) {
        List((*owner)["games"], game->Id);
        List((*owner)["devices"], question.device);
    }
    return {};
}

// What the other devices have played since this one has taken a game over.
Copies NewsFromDevices(const Question& question, const std::string& ownGame, Copies copies) {
    const DynamicValue& own = question.records.RecordInPassing(FileOfDevice(question.device));
    auto isKnown = [&](const DynamicValue* copy) {
        return copy == &own || (*copy)["number"].Whole() <= own["since"].Whole();
    };
    if (own["game"].Text() == ownGame) std::erase_if(copies, isKnown);
    return copies;
}

Copies LongestOfEachGame(const Question& question) {
    Copies copies;
    for (const DynamicValue* owner : Owners(question)) {
        for (const DynamicValue& id : (*owner)["games"].Items()) {
            const DynamicValue& copy = question.records.RecordInPassing(FileOfGame(id.Text()));
            if (copy.IsObject()) copies.push_back(&copy);
        }
    }
    return copies;
}

// The game that he plays, else the one that was played longest, and of that the newest copy: a game that is
// left open grows longer without being played.
const DynamicValue& StateToOffer(Copies copies, std::string game) {
    auto isOther = [&](const DynamicValue* copy) { return (*copy)["game"].Text() != game; };
    auto age = [](const DynamicValue* copy) { return std::pair((*copy)["number"].Whole(), Length(copy)); };
    if (std::ranges::all_of(copies, isOther))
        game = (**std::ranges::max_element(copies, {}, Length))["game"].Text();
    std::erase_if(copies, isOther);
    return (**std::ranges::max_element(copies, {}, age))["state"];
}

// Whatever is longer than the game at hand comes along, the longest first: it may have been left by mistake.
DynamicValue::List LongerGames(Copies copies, const SavedGame& own, const std::string& offered) {
    std::ranges::stable_sort(copies, std::greater(), Length);
    DynamicValue::List longer;
    for (const DynamicValue* copy : copies) {
        const DynamicValue& state = (*copy)["state"];
        auto isSame = [&](const DynamicValue& other) { return other.Text() == state.Text(); };
        if (Length(copy) > own.TimePlayed && state.Text() != offered && std::ranges::none_of(longer, isSame))
            longer.push_back(state);
    }
    return longer;
}

DynamicValue::Object FindSave(const Question& question) {
    SavedGame own = GameIn(question).value_or(SavedGame());
    Copies ofDevices = OfEachDevice(question), all = LongestOfEachGame(question);
    if (all.empty()) all = ofDevices;
    if (all.empty()) {
        auto hasSaved = [](const DynamicValue* owner) { return !(*owner)["games"].Items().empty(); };
        if (std::ranges::any_of(Owners(question), hasSaved)) throw std::runtime_error("no copy can be read");
        return {};
    }

    Copies news = NewsFromDevices(question, own.Id, ofDevices);
    const DynamicValue& offered = StateToOffer(news.empty() ? all : news, own.Id);
    std::ranges::copy(ofDevices, std::back_inserter(all));
    DynamicValue::Object reply{{"saveData", offered}};
    if (news.empty()) reply["hasNews"] = false;  // so what was left on the device itself comes first
    if (auto longer = LongerGames(all, own, offered.Text()); !longer.empty())
        reply["longerGames"] = std::move(longer);
    return reply;
}

}  // namespace

Answers SavedGameAnswers() { return {{"players/data/save", Save}, {"players/data/findSave", FindSave}}; }
