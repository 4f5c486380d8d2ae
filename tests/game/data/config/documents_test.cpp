/*
 * Checks how four kinds of documents are fetched from the remote store, judged and kept: the main
 * document, a balance set, an event's balance and the texts. A loopback server plays the store and
 * answers all requests with the same body and status, which the tests change between fetches.
 * FetchAll starts the downloads and plays frames until they are done, then ExpectGoodDocuments
 * looks at what the game holds in memory and what it reads again from the device. Other tests hand
 * texts straight to ReadDocument and CanPlayWith, without a fetch.
 */
#include <atomic>
#include <mutex>

#include "engine/data/text.h"
#include "game/data/config/loading/stored_documents.h"
#include "game/data/config/texts/language.h"
#include "services/local/loopback_server.h"
#include "tests/game/data/config/config_test.h"

// The remote store of documents, as it is on good and on bad days.
class DocumentsTest : public ConfigTest {
protected:
    DocumentsTest() {
        store.Get(".*", [this](const httplib::Request& request, httplib::Response& reply) {
            // Requests may be answered at the same time, and an unguarded push_back from two
            // threads would corrupt the list.
            std::lock_guard lock(answering);
            asked.push_back(request.path);
            reply.status = status;
            reply.set_header("Last-Modified", "today");
            reply.set_content(body, "application/json");
        });
        store.Start();
        // The address is known once the server has started, so the variable is set after that.
        setenv("PLANTARO_REMOTE_CONTENT_URL", store.Url().c_str(), 1);
    }
    ~DocumentsTest() override {
        unsetenv("PLANTARO_REMOTE_CONTENT_URL");
        // The listener set below captures this fixture and must not outlive it.
        SetLogListener(former);
    }

    // Fetches the main document, a balance set, an event's document and the texts.
    void FetchAll() {
        GameConfigLoadManager::Instance()->DownloadConfig();
        LevelBalanceManager::Instance()->CheckForNewConfig();
        LabelDataLoadManager::Instance()->CheckForNewLabels();
        EventBalanceManager::Instance()->StartRoutine(
            EventBalanceManager::Instance()->DownloadConfig("fair"));
        // Plays at least three frames, even if no download reports itself at once, and at most
        // 100, which is two seconds of game time, so that a download that hangs can't hang the
        // test.
        for (int frames = 0; frames < 100 && (frames < 3 || IsFetching()); ++frames) Play(0.02);
    }
    static bool IsFetching() {
        return GameConfigLoadManager::IsDownloadingConfig() ||
               LevelBalanceManager::IsDownloadingConfig("set") ||
               LabelDataLoadManager::IsDownloadingConfig("") ||
               EventBalanceManager::IsDownloadingConfig("fair");
    }

    // What the game knows, now and after a start with what lies on the device.
    void ExpectGoodDocuments() {
        // The first round reads what is in memory. The second drops that, so the same answers have
        // to come from what was stored on the device.
        for (bool restarted : {false, true}) {
            SCOPED_TRACE(restarted ? "after a start" : "at once");
            if (restarted) {
                GameConfigData::Reload();
                LevelBalanceManager::Instance()->ClearBalanceCache("set");
                EventBalanceManager::Instance()->ClearBalanceCache("fair");
                LabelDataLoadManager::Instance()->ClearBalanceCache("");
            }
            // An ASSERT leaves the function here, so the next line doesn't follow a null pointer.
            ASSERT_TRUE(settings.FindLevelSettings("0"));
            EXPECT_EQ(settings.FindLevelSettings("0")->Name, "Good");
            ASSERT_TRUE(LevelBalanceManager::GetBalanceSet("set"));
            EXPECT_EQ(LevelBalanceManager::GetBalanceSet("set")->Levels.at(0).NumWorkers, 7);
            ASSERT_TRUE(EventBalanceManager::GetEventBalance("fair"));
            EXPECT_EQ(EventBalanceManager::GetEventBalance("fair")->NumWorkers, 7);
            EXPECT_EQ(Language::Lookup("hello", ""), "Good");
        }
    }

    // One text that each kind of document reads its part of.
    const std::string good = R"({"Settings":{"levels":[{"id":"0","n":"Good","bid":"set.0","s":"shop"}],
        "defaults":{"baseWalkSpeed":300},"levelProducts":[{"l":"0","s":1}]},
        "levels":[{"id":"0","nwo":7}],"numWorkers":7,"levelStations":[{"l":"0","sid":1,"pid":1}],
        "balance":{"bv":[{"b":[{"u":5,"v":2}]}]},"eventRewards":[{"k":"1"}],
        "labels":[{"k":"hello","en":"Good"}]})";
    std::string body = good;
    int status = 200;
    std::vector<std::string> asked;
    std::mutex answering;  // the store answers on several threads
    // Declared after the members that its handler uses, so that it is destroyed before them.
    LoopbackServer store;

    // Atomic because a message may be logged from another thread than the test's.
    std::atomic<int> warnings = 0;
    // Counts warnings and passes all messages on, so whoever listened before still hears them.
    LogListener former = SetLogListener([this](LogLevel level, const std::string& text) {
        warnings += level == LogLevel::Warning;
        if (former) former(level, text);
    });
};

TEST_F(DocumentsTest, EachKindHasItsPlaceInTheStore) {
    // The player's shop names its balance as set.0 in this document, which is how the check for
    // balances comes to ask for set.json.
    GameConfigData::SaveToCache(ReadDocument<GameConfigData>(good, "the test"), good);
    FetchAll();
    // The four requests arrive in no fixed order. Comparing the whole sorted list also shows that
    // none is made twice.
    std::ranges::sort(asked);
    EXPECT_EQ(asked,
              (std::vector<std::string>{"/Balance-Sets/set.json", "/Config/100.android/Config.json",
                                        "/Event-Balance/fair.json", "/Labels/100.android/Labels.json"}));
    // This is the Last-Modified header that the store sent along.
    EXPECT_EQ(GameConfigData::ModifiedTimeLastParsedConfig(), "today");
    ExpectGoodDocuments();
}

// Whatever the store serves instead of a document, the last good one stays, in this run and in later ones.
TEST_F(DocumentsTest, BrokenDocumentsChangeNothing) {
    GameConfigData::SaveToCache(ReadDocument<GameConfigData>(good, "the test"), good);
    FetchAll();
    ExpectGoodDocuments();

    std::vector<std::string> bodies = {
        "",
        "{}",
        "null",
        "[]",
        "<html>502 Bad Gateway</html>",
        R"({"error":"not found"})",
        R"({"Settings":{"levels":{}},"levels":5,"levelStations":"x","labels":[7]})",
        R"({"Settings":{"levels":[{}]},"levels":[{}],"levelStations":[{}],"labels":[{}]})"};
    // Twelve more bodies are the good text cut off at a random place, like a download that broke
    // off.
    for (int i = 0; i < 12; ++i) bodies.push_back(good.substr(0, GlobalRandom().Whole(1, int(good.size()))));
    for (const std::string& broken : bodies) {
        SCOPED_TRACE(broken);
        body = broken;
        warnings = 0;
        FetchAll();
        // At least four warnings, one for each kind of document, are expected. An empty body may
        // pass without any, and -1 lets a count of 0 through.
        EXPECT_GT(warnings, broken.empty() ? -1 : 3);
        ExpectGoodDocuments();
    }
    // An error reply can have a body that parses, here even with a shop of the same id. Its name
    // must not turn up in the game.
    body = R"({"Settings":{"levels":[{"id":"0","n":"Forbidden"}]}})";
    status = 403;
    FetchAll();
    ExpectGoodDocuments();
}

TEST_F(DocumentsTest, ADocumentHasToHoldWhatTheMainShopNeeds) {
    GameConfigData::SaveToCache(ReadDocument<GameConfigData>(good, "the test"), good);
    // The kinds of document that are refused when they read so.
    auto refused = [](const std::string& text) {
        // A lambda's type parameter can't be named in a plain call, so an empty type_identity
        // object carries the document type.
        auto kind = [&]<class Document>(const char* name, std::type_identity<Document>) {
            auto document = ReadDocument<Document>(text, "the test");
            // A text counts as refused when it can't be read at all as well as when it reads but
            // the game couldn't be played with it.
            return std::string(document && CanPlayWith(*document, "set") ? "" : name);
        };
        // The names are joined in this order, each with a space after it, so the expected texts
        // below have to keep both.
        return kind("main ", std::type_identity<GameConfigData>()) +
               kind("set ", std::type_identity<BalanceSetSettings>()) +
               kind("event ", std::type_identity<EventBalanceSetting>()) +
               kind("texts ", std::type_identity<LocalizationLabelsSetting>());
    };
    // Each case makes one change to the good text and names the kinds that then refuse it. The
    // other kinds must still accept the text, as the change lies outside their part. Renaming a
    // table to "other" leaves valid JSON without that table. The quote that closes "n" matters in
    // the first case: it keeps the change to the main document's row and away from the balance
    // row, which goes on with "nwo".
    const std::string cases[][3] = {
        {R"("id":"0","n")", R"("id":"1","n")", "main "},
        {R"("s":"shop")", R"("s":"")", "main "},
        {R"("bid":"set.0")", R"("bid":"")", "main "},
        {"defaults", "other", "main "},
        {"levelProducts", "other", "main "},
        {R"("id":"0","nwo")", R"("id":"1","nwo")", "set "},
        {R"("nwo":7)", R"("nwo":2147483647)", "set "},
        {R"("nwo":7)", R"("nwo":7,"nch":51)", "set "},
        {R"("nwo":7)", R"("nwo":7,"nc":1001)", "set "},
        {R"("numWorkers":7)", R"("numWorkers":51)", "event "},
        {"levelStations", "other", "set event "},
        {R"("sid":1)", R"("sid":0)", "set event "},
        {R"("pid":1)", R"("pid":2)", "set event "},
        {R"("v":2)", R"("v":0)", "set event "},
        {R"({"k":"1"})", "", "event "},
        {R"({"k":"1"})", "{}", "event "},
        {R"("en":"Good")", R"("de":"Gut")", "texts "},
    };
    for (auto& [sound, wrong, kinds] : cases)
        EXPECT_EQ(refused(Replaced(good, sound, wrong)), kinds) << wrong;
    // No document knows this location, yet none of the four is refused: a player whose event is
    // gone still gets new documents.
    game().CurrentLocationId = "event_gone";
    EXPECT_EQ(refused(good), "");
}

TEST_F(DocumentsTest, TheBuiltInDocumentsWouldBeTakenFromTheStore) {
    const GameConfigData& main = GameConfigData::Reload();
    for (const LevelSettings& shop : main.Settings.LevelSettings) {
        // CanPlayWith judges a document by the player's current location, so the player has to be
        // moved before each check.
        game().CurrentLocationId = shop.LocationId;
        auto setId = shop.BalanceKey().SetId();
        EXPECT_TRUE(CanPlayWith(main, "")) << shop.Name;
        EXPECT_TRUE(CanPlayWith(*LevelBalanceManager::GetBalanceSet(setId), setId)) << shop.Name;
    }
    for (const EventSetting& event : main.Settings.Events)
        EXPECT_TRUE(CanPlayWith(*event.BalanceSettings(), ""));
}

TEST_F(DocumentsTest, ADocumentWithoutWhatPrizesAreMadeOfIsRefused) {
    GameConfigData::Reload();
    auto isTaken = [&]<class Document>(std::type_identity<Document>, const char* path, std::string table) {
        // The quotes and the colon are part of what is replaced, so a value that happens to have
        // the table's name stays.
        std::string text = Replaced(*outside.texts.Load(path), "\"" + table + "\":", "\"other\":");
        // The changed text still has to read as a document, which the dereference relies on. The
        // refusal comes from CanPlayWith.
        return CanPlayWith(*ReadDocument<Document>(text, "the test"), "");
    };
    for (auto table :
         {"lootTables", "lootBoxes", "items", "equipment", "consumableBoosts", "goals2", "tournamentRewards"})
        EXPECT_FALSE(isTaken(std::type_identity<GameConfigData>(), "Config/LocalGameConfig", table)) << table;
    for (auto table : {"lootTables", "lootBoxes"})
        EXPECT_FALSE(isTaken(std::type_identity<EventBalanceSetting>(), "Event-Balance/harvest", table))
            << table;
}

// A document with any one character changed is either still one or is passed over; nothing that reads it
// fails.
TEST_F(DocumentsTest, DamagedDocumentsAreReadOrPassedOver) {
    auto builtIn = *outside.texts.Load("Config/LocalGameConfig");
    for (int i = 0; i < 40; ++i) {
        // Even rounds lose the middle of the text and keep 60,000 characters from its start and
        // 30,000 from its end. Odd rounds take the whole text.
        std::string damaged = builtIn.substr(0, 60'000) + builtIn.substr(builtIn.size() - 30'000);
        if (i % 2) damaged = builtIn;
        // The ten characters are those that JSON's structure, strings and numbers depend on. Over
        // 40 rounds each is used four times, at a random place.
        damaged[GlobalRandom().Whole(0, int(damaged.size()))] = "{}[]\",:0x\\"[i % 10];
        if (auto document = ReadDocument<GameConfigData>(damaged, "the test")) {
            // A null result is fine, as the text was passed over then. A document that is handed
            // out must have shops.
            EXPECT_FALSE(document->Settings.LevelSettings.empty());
        }
    }
}

TEST_F(DocumentsTest, ACopyFromAnOlderAppGivesWayToTheBuiltInOne) {
    StoredTexts texts("Labels", "Config/Labels");
    outside.preferences.SetText("Labels", good);
    EXPECT_EQ(texts.Downloaded(""), good);
    // The mark of another build alone doesn't drop the stored copy. That takes the lack of a store
    // to ask as well, as the last line shows.
    outside.preferences.SetText("Labels_built_in", "another build");
    EXPECT_EQ(texts.Downloaded(""), good) << "the store will say what is newer";
    unsetenv("PLANTARO_REMOTE_CONTENT_URL");
    EXPECT_EQ(texts.Downloaded(""), std::nullopt);
}
