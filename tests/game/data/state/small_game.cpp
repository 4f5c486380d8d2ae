/*
 * Builds the game that the tests play: managers in a scene and a configuration put together from
 * pieces of JSON. Stations, Values and Growth give the tables that ordinary places and events
 * share; Configure and AddEvent write them into the preferences, and a reload puts them into
 * effect. The destructor clears what would otherwise outlast the object.
 */
#include "engine/engine.h"
#include "game/data/state/game_state_backup.h"
#include "tests/game/data/state/player_test.h"

namespace {

std::string Stations(const std::string& level) {
    std::string start = R"({"l":")" + level + R"(",)";
    return "[" + start + R"("sid":11,"pid":1,"uc":0,"d":4},)" + start +
           R"("sid":12,"pid":2,"uc":500,"d":8}])";
}

std::string Values() {
    std::string rows;
    for (int level = 1; level <= 20; ++level) {
        // Level 3 of product 2 has the base 2 * 3 * 2 = 12, so it costs 60 and brings 12.
        auto value = [&](int product) {
            int base = 2 * level * product;
            return R"({"u":)" + std::to_string(5 * base) + R"(,"v":)" + std::to_string(base) + "}";
        };
        rows += std::string(level > 1 ? "," : "") + R"({"b":[)" + value(1) + "," + value(2) + "]}";
    }
    return R"("balance":{"bv":[)" + rows + "]}";
}

const char* const Growth = R"("levelMilestones":[{"l":1},{"l":5,"b":{"t":15,"e":1},"b2":{"t":1,"e":25}},
    {"l":10,"b":{"t":1,"e":20}},{"l":20},{"l":40}],
    "levelPlots":[{"l":"a","p":1,"lv":1,"b":0,"c":0},{"l":"a","p":1,"lv":2,"b":2,"v":0.5,"c":30},
    {"l":"a","p":1,"lv":4,"b":1,"c":70},{"l":"a","p":2,"lv":1,"b":0,"c":900}])";

}  // namespace

SmallGame::SmallGame() {
    Object& managers = world().Scene().AddChild("Managers");
    managers.Add<CoroutineManager>();
    managers.Add<GameSettingsManager>();
    managers.Add<EventBalanceManager>();
    managers.Add<LevelBalanceManager>();
    managers.Add<LabelDataLoadManager>();
    managers.Add<GameStateManager>();
    Frame(0);
    Configure();
}

SmallGame::~SmallGame() {
    GameStateBackup::Settle();
    world().Clear();
    // The state and the configuration cache are static, so the next game would find them if they
    // stayed.
    GameStateManager::SetState(nullptr);
    GameConfigData::RemoveFromCache();
}

// Writes the whole main document anew: a call without tables drops the events until the next
// AddEvent brings them back.
void SmallGame::Configure(const std::string& tables, const std::string& defaults) {
    services().preferences.SetText("ConfigData", R"({"Settings":{"defaults":{"startingGems":50,
        "idleProfitTimeMax":7200,"consultantHireTime":3600,"useSessionMismatchProtection":true,
        "localSaveInterval":10)" + defaults + R"(},
        "levels":[{"id":"0","bid":"set.a"},{"id":"1","bid":"set.a"},{"id":"2","bid":"set.a"}],
        "freeChestSchedule":[{"i":1,"t":600}])" + tables +
                                                     "}}");
    services().preferences.SetText("balanceSet_set", R"({"bk":"set","v":"1",
        "levels":[{"id":"a","mu":20,"sm":100,"cr":0.5,"nut":4,"nc":6,"nwo":1,"nwa":2}],
        "levelStations":)" + Stations("a") + "," + Values() +
                                                         "," + Growth + "}");
    GameConfigData::Reload();
}

// Events add up over the calls but share one balance text, so the balance of the last call holds
// for all of them. eventTables is read here and must be set beforehand.
void SmallGame::AddEvent(const std::string& id, int64_t start, int days, const std::string& balance) {
    events += (events.empty() ? "" : ",") + (R"({"k":")" + id + R"(","l":"e","sts":)") +
              std::to_string(start) + R"(,"dd":)" + std::to_string(days) + R"(,"sr1":"hats","sr2":"tools"})";
    services().preferences.SetText("evBalance_e", R"({"etp":"EventGear","maxUpgrades":20,"numWorkers":2,
        "levelStations":)" + Stations("1") + "," + Values() +
                                                      "," + Growth + balance + "}");
    Configure(R"(,"events":[)" + events + "]" + eventTables);
}
