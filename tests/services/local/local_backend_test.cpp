/*
 * Tests the local backend through real HTTP requests on the loopback address, under a stepped
 * clock that starts at 1700000000 so that times in the answers can be compared exactly. A request
 * is signed and posted by Ask; Answer then pumps the services once and reads the reply. Other
 * devices are played by further LocalBackend objects on the same folder, told apart by id and
 * reached by their own URL. Damage is done by writing into that folder through DataFiles, and a
 * bad server is played with Behave. The stored records and the backend's clock are also examined
 * directly, without a request.
 */
#include "services/local/local_backend.h"

#include "engine/data/record.h"
#include "services/hash.h"
#include "services/local/answers.h"
#include "tests/services/test_services.h"

#include <gmock/gmock.h>

#include <arpa/inet.h>
#include <unistd.h>

#include <limits>

using testing::HasSubstr;

namespace {

struct LocalBackendTest : testing::Test {
    // The member own is built before this body runs and torn down after the destructor's body, so
    // the services start and end outside the stepped time.
    LocalBackendTest() { Clock::StartStepped(1.7e9); }
    ~LocalBackendTest() override { Clock::FollowDevice(); }

    HttpCall Ask(const std::string& path, const RequestFields& fields, const std::string& signingText,
                 const std::string& url = services().BackendUrl()) {
        std::string data = ToJson(fields);
        // The signature is the hash of the signing text followed by data. The fields travel as one
        // string, so the characters that were hashed are the very ones sent, whatever their order
        // or spacing.
        RequestFields envelope{{"signature", Sha256(signingText + data)}, {"data", data}};
        return own.http.Send(
            {HttpRequest::Method::Post, url + "/" + path, "application/json", ToJson(envelope), 5});
    }
    HttpCall Ask(const std::string& path, const RequestFields& fields = {}) {
        return Ask(path, fields, own.settings.SigningText());
    }
    // The reply, which must be there one frame later.
    std::string Answer(const std::string& path, const RequestFields& fields = {}) {
        auto call = Ask(path, fields);
        own.Pump();
        // Error and body are joined so that one string tells the whole outcome: a refusal reads
        // "status 404", a success reads as its JSON. A call still open after the single pump gives
        // "no answer" instead of blocking the test.
        return call.Done() ? call.Result().error + call.Result().body : "no answer";
    }
    // The same backend, as another device has it.
    LocalBackend Device(const std::string& id) {
        // Folder, signing text and preferences are shared, so the id is what tells this device
        // from the others. The braces build the object in place for the caller, with no copy or
        // move.
        return {own.BackendFolder(), own.files, id, own.settings.SigningText(), own.preferences};
    }
    // What one of Ann's devices is told that plays this game.
    DynamicValue AnswerToAnn(const LocalBackend& device, const std::string& action, const std::string& game,
                             int played) {
        // "shop" and 50 give {"sid":"shop","gt":50}. The tests recognise a game by the end of this
        // text, ":50}", where the brace keeps 50 from matching 500.
        std::string state = R"({"sid":")" + game + R"(","gt":)" + std::to_string(played) + "}";
        auto call = Ask("players/data/" + action, {{"playerId", "ann"}, {"state", state}},
                        own.settings.SigningText(), device.Url());
        own.Pump();
        DynamicValue reply;
        EXPECT_TRUE(call.Done() && FromJson(call.Result().body, reply));
        return reply["data"];
    }
    // The status that a request gets of which only the head is ever sent.
    std::string StatusOfHead(const std::string& headers) {
        // The head announces a body that never follows. The receive below blocks this thread and
        // nothing pumps own, so the backend has to answer from the head alone and without help
        // from the frame loop.
        std::string url = own.BackendUrl(),
                    head = "POST /players/session/time HTTP/1.1\r\n" + headers + "\r\n";
        // The port is read from behind the last colon of the URL: ":8080" gives 8080. Port and
        // address must be in network byte order.
        sockaddr_in address{.sin_family = AF_INET,
                            .sin_port = htons(uint16_t(std::stoi(url.substr(url.rfind(':') + 1)))),
                            .sin_addr = {htonl(INADDR_LOOPBACK)},
                            .sin_zero = {}};
        // Twelve characters hold just "HTTP/1.1 413", and the status starts at the ninth, counted
        // from zero. If the connection fails, the blanks stay and three of them are returned,
        // which matches no status.
        std::string reply(12, ' ');
        int line = socket(AF_INET, SOCK_STREAM, 0);
        if (connect(line, reinterpret_cast<sockaddr*>(&address), sizeof(address)) == 0) {
            // Without MSG_NOSIGNAL, a connection that the backend has already closed could end the
            // whole test program with SIGPIPE.
            send(line, head.data(), head.size(), MSG_NOSIGNAL);
            recv(line, reply.data(), reply.size(), MSG_WAITALL);
        }
        close(line);
        return reply.substr(9);
    }

    TestServices own;
};

}  // namespace

// The id "../ann" would lead out of the folder if it were used as a file name. Records are filed
// under the hash of the id, as the path built in the test of damaged records shows.
TEST_F(LocalBackendTest, KeepsEachPlayersGame) {
    EXPECT_EQ(Answer("players/session/time"), R"({"time":1700000000,"data":{}})");
    Clock::Advance(60);
    EXPECT_EQ(Answer("players/data/findSave", {{"playerId", "../ann"}}), R"({"time":1700000060,"data":{}})");
    Answer("players/data/save", {{"playerId", "../ann"}, {"state", "{\"a\":1}"}});
    Answer("players/data/save", {{"playerId", "bob"}, {"state", "{}"}});
    // The state comes back as the same text that was sent, escaped as a string within the answer.
    // It is no news, since the device that asks is the one that saved it.
    EXPECT_EQ(Answer("players/data/findSave", {{"playerId", "../ann"}}),
              R"({"time":1700000060,"data":{"saveData":"{\"a\":1}","hasNews":false}})");
    EXPECT_EQ(Answer("players/firebase/login", {{"playerId", "bob"}}),
              R"({"time":1700000060,"data":{"token":"local:bob"}})");
    EXPECT_EQ(Answer("players/nowhere"), "status 404");
}

TEST_F(LocalBackendTest, FindsTheLongestGameOfAPlayerOrHisAccount) {
    auto save = [&](std::string player, std::string account, std::string game, int played) {
        std::string state = R"({"sid":")" + game + R"(","gt":)" + std::to_string(played) + "}";
        Answer("players/data/save", {{"playerId", player}, {"playGamesId", account}, {"state", state}});
    };
    auto finds = [&](std::string player, std::string account, std::string_view text) {
        return Answer("players/data/findSave", {{"playerId", player}, {"playGamesId", account}}).find(text) !=
               std::string::npos;
    };
    // Ann's first game stays at 500 although 400 is saved after it, and her second one with 20 is
    // shorter still. So 500 is found by her id, and also by a new id that brings the account
    // "family".
    save("ann", "family", "first", 500);
    save("ann", "family", "first", 400);  // an older device
    save("ann", "", "second", 20);
    save("bob", "", "third", 900);
    EXPECT_TRUE(finds("ann", "", ":500}"));
    EXPECT_TRUE(finds("new", "family", ":500}"));
    // An empty account links nobody: Bob's game was saved with one too, yet a new player without
    // an account doesn't get it.
    EXPECT_FALSE(finds("new", "", "saveData"));
    // With 600 the second game overtakes the first for Ann's id. It was never saved under
    // "family", so whoever comes by the account still gets the first.
    save("ann", "", "second", 600);
    EXPECT_TRUE(finds("ann", "", "second"));
    EXPECT_TRUE(finds("new", "family", "first"));
}

TEST_F(LocalBackendTest, OffersWhatWasPlayedLastOnAnotherDeviceElseTheLongestGame) {
    LocalBackend other = Device("other");
    DynamicValue::List longer;  // that came along with the last answer
    auto ask = [&](const LocalBackend& device, const std::string& action, const std::string& game,
                   int played) {
        // A device also sends the game that it is playing when it asks for a save, so the answer
        // can depend on what it has already.
        DynamicValue answer = AnswerToAnn(device, action, game, played);
        longer = answer["longerGames"].Items();
        return answer["saveData"].Text();
    };
    const LocalBackend& leftOpen = *own.localBackend;
    ask(leftOpen, "save", "shop", 100);
    ask(other, "save", "shop", 50);
    // The other device's 50 was saved last and is offered, although the device that asks has
    // played 110 of the same game.
    EXPECT_THAT(ask(leftOpen, "findSave", "shop", 110), HasSubstr(":50}"));
    ask(leftOpen, "save", "shop", 120);
    EXPECT_THAT(ask(other, "findSave", "shop", 60), HasSubstr(":120}"));
    EXPECT_TRUE(longer.empty()) << "who plays in turn gets the newest alone";
    // This device goes from 120 back to 50, as if it had taken over the other one's game. Its own
    // 120 is then the longest game left behind and is offered again.
    ask(leftOpen, "save", "shop", 50);
    EXPECT_THAT(ask(leftOpen, "findSave", "shop", 51), HasSubstr(":120}")) << "the game that was left";
    EXPECT_TRUE(longer.empty());

    ask(leftOpen, "save", "shop", 120);
    LocalBackend third = Device("third");
    // A new game with 1 played is now the newest, but the third device saved it itself. The others
    // aren't offered it either: all get the 120 of the longest game.
    ask(third, "save", "begun anew", 1);
    EXPECT_THAT(ask(third, "findSave", "begun anew", 1), HasSubstr(":120}"));
    EXPECT_THAT(ask(other, "findSave", "shop", 60), HasSubstr(":120}"));
    EXPECT_THAT(ask(other, "findSave", "lost", 1), HasSubstr(":120}"));

    ask(other, "save", "begun anew", 2);
    ask(leftOpen, "save", "begun anew", 2);
    ask(other, "save", "begun anew", 3);
    // Now the new game has gone back and forth between two devices, so its newest save with 3 is
    // the offer. The 120 of the old game comes along in longerGames and is not lost to the player.
    EXPECT_THAT(ask(leftOpen, "findSave", "begun anew", 2), HasSubstr(":3}"));
    ASSERT_EQ(longer.size(), 1u);
    EXPECT_THAT(longer[0].Text(), HasSubstr(":120}")) << "still to be had while he plays on elsewhere";
}

TEST_F(LocalBackendTest, WhatADeviceHasTakenOverIsNoNewsButAllThatCameLaterIs) {
    LocalBackend laptop = Device("laptop"), third = Device("third");
    auto save = [&](const LocalBackend& device, int played) { AnswerToAnn(device, "save", "shop", played); };
    auto newsForLaptop = [&](int played) {
        DynamicValue answer = AnswerToAnn(laptop, "findSave", "shop", played);
        return answer["hasNews"].Flag(true) ? answer["saveData"].Text() : "none";
    };
    const LocalBackend& desk = *own.localBackend;
    save(laptop, 50);
    save(desk, 100);
    EXPECT_THAT(newsForLaptop(50), HasSubstr(":100}"));
    // By saving exactly the desk's 100 the laptop shows that it has taken that game over. From
    // then on its own progress to 110 and 130 brings no news.
    save(laptop, 100);
    EXPECT_EQ(newsForLaptop(110), "none");
    save(laptop, 120);
    EXPECT_EQ(newsForLaptop(130), "none");

    save(desk, 140);
    save(third, 60);
    // The laptop takes over the desk's 140, but the third device's 60 was saved after that and has
    // not been seen here. It stays news even when the laptop saves 150 twice.
    save(laptop, 140);
    EXPECT_THAT(newsForLaptop(140), HasSubstr(":60}"));
    save(laptop, 150);
    save(laptop, 150);  // closed and opened again
    EXPECT_THAT(newsForLaptop(150), HasSubstr(":60}"));
}

TEST_F(LocalBackendTest, TwoThatShareAFolderLoseNothingOfWhatTheyChangeAtOnce) {
    constexpr size_t games = 40;
    LocalBackend second = Device("other");
    std::vector<HttpCall> calls;
    // Even games go to one backend and odd ones to the other, all sent before any reply is
    // awaited, so that their writes to Ann's one record overlap. If one backend wrote back a
    // record it had read before the other's change, a game would be missing from the 40.
    for (size_t game = 0; game < games; ++game)
        calls.push_back(Ask("players/data/save",
                            {{"playerId", "ann"}, {"state", R"({"sid":")" + std::to_string(game) + "\"}"}},
                            own.settings.SigningText(), game % 2 ? second.Url() : own.BackendUrl()));
    while (!std::ranges::all_of(calls, &HttpCall::Done)) own.Pump();

    // The record is read from the folder by a separate object, so what counts is what reached the
    // files and not what a backend remembers.
    DataFiles folder(own.BackendFolder());
    EXPECT_EQ(BackendRecords(folder).Player("ann")["games"].Items().size(), games);
}

TEST_F(LocalBackendTest, BesideADamagedCopyAGameIsStillKept) {
    int played = 0;
    auto save = [&] {
        std::string state = R"({"sid":"shop","gt":)" + std::to_string(++played) + "}";
        return Answer("players/data/save", {{"playerId", "ann"}, {"state", state}});
    };
    save();
    DataFiles folder(own.BackendFolder());
    // One save leaves copies.json and one file each in games and devices. The list of three makes
    // sure that the loop below damages every kind.
    std::vector<std::string> copies = {"copies.json"};
    for (std::string kind : {"games/", "devices/"})
        for (auto& file : std::filesystem::directory_iterator(own.BackendFolder() / kind))
            copies.push_back(kind + file.path().filename().string());
    ASSERT_EQ(copies.size(), 3u);
    for (const std::string& copy : copies) {
        std::string sound = *folder.Read(copy);
        folder.Write(copy, "{");
        // The empty data of a success has to come despite the damage. The number grows with each
        // save: the first damaged copy meets 2, so ":2}" must be found and an older game can't
        // pass for the new one.
        EXPECT_THAT(save(), HasSubstr("{}")) << copy;
        EXPECT_THAT(Answer("players/data/findSave", {{"playerId", "ann"}}),
                    HasSubstr(":" + std::to_string(played) + "}"))
            << copy;
        // The copy is mended before the next one is damaged, so each round has a single fault.
        folder.Write(copy, sound);
    }
}

TEST_F(LocalBackendTest, ADamagedRecordFailsNobodyButItsOwnPlayerAndIsNeverReplaced) {
    const RequestFields ann{{"playerId", "ann"}}, bob{{"playerId", "bob"}};
    // The fields are taken by value, so ann and bob stay as they are for the next request.
    auto with = [](RequestFields fields, const char* name, const std::string& value) {
        fields[name] = value;
        return fields;
    };
    DynamicValue invitation;
    ASSERT_TRUE(FromJson(Answer("players/invite/url", bob), invitation));
    std::string code = invitation["data"]["code"].Text();
    EXPECT_THAT(Answer("players/invite/claim", with(ann, "refBy", code)), HasSubstr("friend"));

    DataFiles folder(own.BackendFolder());
    const std::string file = "players/" + Sha256("bob") + ".json";
    // JSON that is cut off, an empty file, and sound JSON of the wrong kind: an array where a
    // record belongs.
    for (const char* damaged : {"{\"id\":", "", "[]"}) {
        folder.Write(file, damaged);
        EXPECT_THAT(Answer("players/nickname/set", with(ann, "name", "Ann")), HasSubstr("success"));
        EXPECT_THAT(Answer("players/invite/claim", with(ann, "refBy", "ABCDEF")), HasSubstr("not found"));
        // The damaged text is made part of the id, so each round brings a player who has no record
        // yet.
        EXPECT_THAT(
            Answer("players/data/save", {{"playerId", std::string("new ") + damaged}, {"state", "{}"}}),
            HasSubstr("{}"));
        EXPECT_THAT(Answer("players/friends/list", ann), HasSubstr("\"bob\"")) << "stays a friend";
        // Reading and writing both fail for Bob. A save that began a fresh record instead would
        // wipe out what might still be rescued from the file, which is why its text is compared
        // afterwards.
        for (const char* path : {"nickname/set", "data/save", "profile/get"})
            EXPECT_EQ(Answer(std::string("players/") + path, with(with(bob, "name", "Bob"), "state", "{}")),
                      "status 500");
        EXPECT_EQ(folder.Read(file), damaged);
    }
}

TEST_F(LocalBackendTest, RefusesWhatIsNotSigned) {
    auto call = Ask("players/session/time", {}, "another signing text");
    own.Pump();
    EXPECT_EQ(call.Result().status, 403);
}

TEST_F(LocalBackendTest, RefusesBodiesOfUnknownOrGreatSizeWithoutWaitingForThem) {
    // One byte more than 1048576, which is 1024 times 1024. A negative length is refused in the
    // same way, not taken for a huge or an empty body.
    EXPECT_EQ(StatusOfHead("Content-Length: 1048577\r\n"), "413");
    EXPECT_EQ(StatusOfHead("Content-Length: -1\r\n"), "413");
    EXPECT_EQ(StatusOfHead("Content-Length: 100\r\ncontent-encoding: gzip\r\n"), "415");
    EXPECT_EQ(StatusOfHead("Content-Length: 100\r\nTransfer-Encoding: chunked\r\n"), "411");
    EXPECT_EQ(StatusOfHead(""), "411");
    // A state of 1000002 characters still fits below the limit together with its envelope.
    EXPECT_EQ(Answer("players/data/save", {{"state", "{}" + std::string(1'000'000, ' ')}}),
              R"({"time":1700000000,"data":{}})");
}

TEST_F(LocalBackendTest, DoesNotClaimToHaveKeptWhatItCouldNotWrite) {
    // A plain file takes the place of the players folder, so no record can be written beneath it.
    own.files.Write("backend/players", "a file where the folder should be");
    EXPECT_EQ(Answer("players/data/save", {{"playerId", "ann"}, {"state", "{}"}}), "status 500");
}

TEST_F(LocalBackendTest, ItsTimeRunsOnWhenTheDateIsSetBack) {
    Answer("players/session/time");
    // The date drops by 700 million seconds and 30 seconds pass. The answer goes on from the time
    // told before, to 1700000030, which is also later than the 1700000010 that the client claims.
    Clock::StartStepped(1e9);
    Clock::Advance(30);
    EXPECT_EQ(Answer("players/session/time", {{"clientTs", "1700000010"}}),
              R"({"time":1700000030,"data":{}})");
}

TEST_F(LocalBackendTest, AWrongDateBringsOrCostsOneAbsenceAtMost) {
    struct {
        const char* what;
        std::vector<std::vector<double>> runs;  // the dates that each of them meets, in days
        std::vector<double> told;               // at the end of each
        // Day 0 is 1700000000. In "ahead once" the clock tells 2.5, then holds at 2.5 when the
        // date falls to 1, and goes on by a day to 3.5 at date 2. At date 5 it tells 5, not 6.5,
        // so the lead has been used up. A jump of 800 days is accepted as an absence, one of 2500
        // is not. The -2314.8148 under "absurd" is 1500000000 in seconds.
        double game = -1e5;                     // its own time before; that of a new one is 1970
    } cases[] = {{"years ahead once", {{0}, {2500}, {1}, {2}}, {0, 0, 1, 2}},
                 {"away for two years", {{0}, {800}, {801}}, {0, 800, 801}},
                 {"ahead once", {{0}, {2.5}, {1}, {2}, {3}, {5}}, {0, 2.5, 2.5, 3.5, 4.5, 5}},
                 {"changed during a run", {{0, 900, 0.5}, {1}}, {0.5, 1}},
                 {"old until the net sets it", {{0}, {-2000, 1}, {-2000}, {-2000, 3}}, {0, 1, 1, 3}},
                 {"old, but running on", {{0}, {-1999, 1.0001}, {-1998, 2}, {-1997}}, {0, 1, 2, 3}},
                 {"and ahead before", {{0}, {2.5}, {-2000, 1}, {-2000, 2}}, {0, 2.5, 2.5, 3.5}},
                 {"a game that is decades ahead", {{0}, {1}, {2}}, {9000, 9001, 9002}, 9000},
                 {"absurd", {{1e6}, {0}, {1e6}, {1e6}, {1}}, {-2314.8148, 0, 0, 0, 1}}};
    for (auto& [what, runs, told, game] : cases) {
        SCOPED_TRACE(what);
        TemporaryFolder folder;
        DataFiles files(folder.path);
        auto date = [](double day) { return 1.7e9 + day * 86400; };
        // The default of -1e5 days would lie far before 1970, so it is raised to 0.
        int64_t time = int64_t(std::max(0.0, date(game)));
        for (size_t run = 0; run < runs.size(); ++run) {
            // Each run gets a new clock on the same files, so what it knows of earlier runs must
            // come from there.
            BackendClock clock(files);
            for (double day : runs[run]) {
                Clock::StartStepped(date(day));
                // The time told is handed back as the game's own time at the next call, as a game
                // would that keeps it in its save.
                time = clock.Tell(time);
            }
            EXPECT_NEAR(double(time), date(told[run]), 10) << run;
        }
    }
}

TEST_F(LocalBackendTest, CanBehaveLikeAnyBadServer) {
    own.localBackend->Behave({.status = 500});
    EXPECT_TRUE(Answer("players/session/time").starts_with("status 500"));
    own.localBackend->Behave({.body = "<html>"});
    EXPECT_EQ(Answer("players/session/time"), "<html>");

    own.localBackend->Behave({.delay = 2});
    auto slow = Ask("players/session/time");
    own.Pump();
    // The delay of 2 seconds is measured on the stepped clock: still open at 1.9, answered at 2.1.
    Clock::Advance(1.9);
    own.Pump();
    EXPECT_FALSE(slow.Done());
    Clock::Advance(0.2);
    own.Pump();
    ASSERT_TRUE(slow.Done());
    EXPECT_FALSE(slow.Result().Failed());

    // This answer never comes, so the call ends by the 5 seconds that Ask allows it.
    own.localBackend->Behave({.delay = std::numeric_limits<double>::infinity()});
    auto hung = Ask("players/session/time");
    own.Pump();
    Clock::Advance(5);
    own.Pump();
    EXPECT_EQ(hung.Result().error, "timed out");
    own.localBackend->Behave({});
    // 1.9, 0.2 and 5 seconds have passed, 7.1 in all, told as whole seconds.
    EXPECT_EQ(Answer("players/session/time"), R"({"time":1700000007,"data":{}})");
}
