/*
 * Checks the local backend's leaderboard answers for an event and for a cup. Ask looks up the
 * answer to an action and calls it with request fields, the player records, the configuration and
 * a time; Score uses it to report points and returns the board. RivalsIn gives the competitors of
 * a contest at a given time, from which several tests work out the rank they expect. The records
 * last for a whole test, so points reported earlier still matter in later calls.
 */
#include <gtest/gtest.h>

#include <set>

#include "services/local/answers.h"
#include "services/local/rivals.h"
#include "tests/services/test_services.h"

namespace {

constexpr int64_t hour = 3600;

struct LeaderboardAnswersTest : testing::Test {
    const DynamicValue Ask(const std::string& action, const Contest& contest, int64_t time,
                           RequestFields fields = {}) {
        if (!fields.contains("playerId")) fields["playerId"] = "ann";
        fields["eventId"] = contest.Key;
        return FindAnswer("players/tournament/" + action)({fields, records, configuration, time});
    }
    const DynamicValue Score(const Contest& contest, int64_t time, const std::string& points) {
        RequestFields fields{{"points", points}, {"goalsCleared", contest.IsEvent ? "eventGoals" : "0"}};
        return Ask("score", contest, time, fields)["leaderboard"];
    }

    // The order matters: files, records and configuration are built from members above them, and
    // event and cup are copied out of the configuration.
    TestServices own;
    TemporaryFolder folder;
    DataFiles files{folder.path};
    BackendRecords records{files};
    GameDocuments configuration{own.preferences, {}};
    Contest event = *Contest::Find(configuration, "event_tea_001");
    Contest cup = *Contest::Find(configuration, "cup_upgrades_001");
};

}  // namespace

TEST_F(LeaderboardAnswersTest, FriendsMeetOnBothBoardsWithTheirScoresAlsoThoseOfAnotherBackend) {
    records.Player("ann")["friends"] = DynamicValue::List{"bob", "cleo"};
    // A save made elsewhere carries Bob's cup points inside his game, and the board shows these
    // 50,000 although he has not reported a score here.
    const std::string game = R"({"pname": "Bob", "tevt": {"cup_upgrades_001": {"sts": 1, "p": 50000}}})";
    RequestFields saveOfBob{{"playerId", "bob"}, {"state", game}};
    FindAnswer("players/data/save")({saveOfBob, records, configuration, cup.Start, "device"});
    EXPECT_EQ(Score(cup, cup.Start, "0")["top"].Items()[0]["score"].Whole(), 50000);

    // The score so far is more than the 50,000 known of Bob, so it becomes the base: 90,000 + 30 =
    // 90,030.
    RequestFields ofBob{{"playerId", "bob"}, {"eventId", cup.Key}, {"points", "30"}, {"scoreSoFar", "90000"}};
    FindAnswer("players/tournament/score")({ofBob, records, configuration, cup.Start});
    auto everybody = Score(cup, cup.End, "10");
    EXPECT_EQ(everybody["top"].Items()[0]["name"].Text(), "Bob");
    EXPECT_EQ(everybody["top"].Items()[0]["score"].Whole(), 90030);

    const DynamicValue board = Ask("friendboard", cup, cup.Start)["leaderboard"];
    ASSERT_EQ(board["allPlayers"].Items().size(), 3u);
    EXPECT_EQ(board["allPlayers"].Items()[0]["name"].Text(), "Bob");
    EXPECT_EQ(board["allPlayers"].Items()[0]["score"].Whole(), 90030);
    EXPECT_EQ(board["playerRank"].Whole(), 2);
}

TEST_F(LeaderboardAnswersTest, FriendsStandAmongTheRivalsAndLeaveThePlayerHisRank) {
    auto isFriend = [](auto& row) { return row["playerId"].Text().starts_with("friend"); };
    auto score = [](auto& row) { return row["score"].Real(); };
    for (const Contest& contest : {event, cup}) {
        std::vector<Competitor> rivals = RivalsIn(contest, contest.End);
        std::ranges::sort(rivals, std::greater(), &Competitor::Score);
        for (double own : {rivals[0].Score + 5, rivals[0].Score, rivals[8].Score, rivals.back().Score + 2}) {
            DynamicValue::List friends;
            for (double points : {own, own + 1, own + 1e12, own - 1, own - 1, own / 2}) {
                friends.push_back("friend " + std::to_string(friends.size()));
                records.Player(friends.back().Text())["leaderboards"][contest.Key]["score"] = points;
            }
            records.Player("ann")["friends"] = friends;
            records.Player("ann")["leaderboards"][contest.Key]["score"] = own;

            // A rival with equal points counts as ahead; a friend does not count. A friend ahead
            // of ann takes a rival's place in the list instead of pushing her down, so no more of
            // them appear than there are rivals ahead. With 5 points more than the best rival,
            // ahead is 0, ann is in row 0 and just the three friends behind her show, 0 + 3. Level
            // with the ninth rival, at least nine are ahead and all six friends show, 3 + 3.
            auto ahead = std::ranges::count_if(rivals, [&](auto& rival) { return rival.Score >= own; });
            auto board = Ask("leaderboard", contest, contest.End, {{"isFull", "1"}})["leaderboard"];
            auto& rows = board["allPlayers"].Items();
            EXPECT_EQ(board["playerRank"].Whole(), ahead + 1);
            EXPECT_EQ(rows.at(size_t(ahead))["playerId"].Text(), "ann");
            EXPECT_TRUE(std::ranges::is_sorted(rows, std::greater(), score));
            EXPECT_EQ(std::ranges::count_if(rows, isFriend), std::min<int64_t>(ahead, 3) + 3);
        }
    }
}

TEST_F(LeaderboardAnswersTest, TwoFriendsReadTheSameRanksOnBothTheirBoards) {
    std::vector<Competitor> rivals = RivalsIn(cup, cup.End);
    std::ranges::sort(rivals, std::greater(), &Competitor::Score);
    records.Player("ann")["friends"] = DynamicValue::List{"bob"};
    records.Player("bob")["friends"] = DynamicValue::List{"ann"};
    // Ann stands just above the eleventh rival. Bob, just above the first or the sixth, is no
    // lower than she is, and above the thirty-first no higher. The maps also differ if one board
    // leaves out either of them.
    for (size_t ofBob : {0u, 5u, 30u}) {
        records.Player("ann")["leaderboards"][cup.Key]["score"] = rivals[10].Score + 1;
        records.Player("bob")["leaderboards"][cup.Key]["score"] = rivals[ofBob].Score + 1;
        auto ranksFor = [&](const char* player) {
            RequestFields fields{{"playerId", player}, {"isFull", "1"}};
            const DynamicValue board = Ask("leaderboard", cup, cup.End, fields)["leaderboard"];
            std::map<std::string, int64_t> ranks;
            for (auto& row : board["allPlayers"].Items())
                if (std::string id = row["playerId"].Text(); id == "ann" || id == "bob")
                    ranks[id] = row["rank"].Whole();
            return ranks;
        };
        EXPECT_EQ(ranksFor("ann"), ranksFor("bob")) << ofBob;
    }
}

TEST_F(LeaderboardAnswersTest, APlayerJoinsAGroupOfRivalsAndGetsANameIfHeHasNone) {
    auto joined = Ask("autoJoin", event, event.Start + hour, {{"isFull", "1"}});
    EXPECT_NE(joined["groupId"].Text(), "");
    EXPECT_TRUE(joined["nickname"].Text().starts_with("Grower "));
    std::set<std::string> names;
    for (auto& row : joined["leaderboard"]["allPlayers"].Items()) names.insert(row["name"].Text());
    // A set drops repeated names, so a clash between rivals would leave fewer than 200.
    EXPECT_EQ(names.size(), 200u);

    joined = Ask("autoJoin", cup, cup.Start, {{"nickname", "Ann"}});
    EXPECT_EQ(joined["nickname"].Text(), "Ann");
    EXPECT_EQ(joined["leaderboard"]["playerRank"].Whole(), 50);
    EXPECT_TRUE(joined["leaderboard"]["allPlayers"].IsNull());
    EXPECT_EQ(Ask("friendboard", cup, cup.Start)["leaderboard"]["allPlayers"].Items().size(), 1u);

    cup.Key = "nothing";
    EXPECT_FALSE(Ask("autoJoin", cup, cup.Start)["error"].IsNull());
}

TEST_F(LeaderboardAnswersTest, NobodyInSightLooksOrIsCalledLikeAnother) {
    // Ann gets the first rival's name on purpose, so that the board has to keep the two apart.
    records.Player("ann")["name"] = RivalsIn(cup, cup.Start)[0].Name;
    for (const Contest& contest : {event, cup})
        for (int64_t time = contest.Start; time < contest.End; time += hour) {
            const DynamicValue board =
                Ask("leaderboard", contest, time, {{"scoreSoFar", "900"}})["leaderboard"];
            // A player near the top can be in both parts of the board but has one rank, so the set
            // of ranks counts the people shown. Fewer names or faces than ranks mean that two of
            // them share one.
            std::set<int64_t> ranks;
            std::set<std::string> names, faces;
            for (const char* part : {"top", "surrounding"})
                for (const DynamicValue& row : board[part].Items()) {
                    ranks.insert(row["rank"].Whole());
                    names.insert(row["name"].Text());
                    faces.insert(row["avatar"].Text());
                }
            ASSERT_EQ(names.size(), ranks.size()) << contest.Key << " " << time;
            ASSERT_EQ(faces.size(), ranks.size()) << contest.Key << " " << time;
        }
}

TEST_F(LeaderboardAnswersTest, ContestsThatTheGameHasDownloadedHaveRivalsToo) {
    // The downloaded configuration adds two contests and describes cup_upgrades_001 anew. Its
    // start then replaces the one known before, while event_tea_001, which is not mentioned, keeps
    // its own.
    own.preferences.SetText("ConfigData", R"({"Settings":{
        "events":[{"k":"event_moon","sts":1800000000,"dd":2,"l":"moon"}],
        "tournaments":[{"k":"cup_moon","sts":1800000000,"ets":1800086400,"tgg":"moon"},
                       {"k":"cup_upgrades_001","sts":1900000000,"ets":1900086400}],
        "tournamentGoals":[{"tgg":"moon","gtp":"WatchAd","gpmn":9}]}})");
    own.preferences.SetText("evBalance_moon", R"({"levelStations":[{"uc":5000}]})");
    for (const char* key : {"event_moon", "cup_moon"}) {
        Contest contest = *Contest::Find(configuration, key);
        EXPECT_EQ(Score(contest, contest.Start, "1")["playerRank"].Whole(), 1);
        EXPECT_GT(Score(contest, contest.End, "1")["playerRank"].Whole(), 10);
    }
    EXPECT_EQ(Contest::Find(configuration, cup.Key)->Start, 1900000000);
    EXPECT_EQ(Contest::Find(configuration, event.Key)->Start, event.Start);
}

TEST_F(LeaderboardAnswersTest, PointsAddUpUntilTheEndAndCashIsToldAsAWhole) {
    Score(cup, cup.Start, "5");
    // Each of these is refused without a board and adds nothing: the next score is 5 + 7 = 12.
    // 1e999 is too large for a double.
    for (const char* nonsense : {"-3", "nan", "1e999", "many", ""})
        EXPECT_TRUE(Score(cup, cup.Start, nonsense).IsNull());
    EXPECT_EQ(Score(cup, cup.End, "7")["playerScore"].Real(), 12);
    // Points that come at the very end still count, but not a second later.
    EXPECT_EQ(Score(cup, cup.End + 1, "7")["playerScore"].Real(), 12);

    Score(event, event.Start, "500");
    // For an event the number is the whole sum, so 800 takes the place of 500 instead of making
    // 1300, and it is accepted even an hour after the end.
    EXPECT_EQ(Score(event, event.End + hour, "800")["playerScore"].Real(), 800);
}

TEST_F(LeaderboardAnswersTest, TheFirstAndTheLastHaveAsManyNeighboursAsAnybody) {
    for (const char* points : {"0", "1500", "1000000"}) {
        auto board = Score(cup, cup.End, points);
        auto& near = board["surrounding"].Items();
        ASSERT_EQ(near.size(), 5u);
        // Turns a rank into a row: in a window that begins at rank 46, rank 50 is row 4. A window
        // without ann would give another player's row or make at() throw.
        auto own = near.at(size_t(board["playerRank"].Whole() - near[0]["rank"].Whole()));
        EXPECT_EQ(own["playerId"].Text(), "ann");
    }
}

TEST_F(LeaderboardAnswersTest, RivalsOnlyGainAndStandStillFromTheEndOn) {
    for (const Contest& contest : {event, cup}) {
        auto before = RivalsIn(contest, contest.Start);
        for (int64_t time = contest.Start + hour; time <= contest.End + 2 * hour; time += hour) {
            auto now = RivalsIn(contest, time);
            int gainers = 0;
            for (size_t i = 0; i < now.size(); ++i) {
                // Rivals are compared by position, so RivalsIn has to keep its order at every time
                // and not sort by score; tests that need them ranked sort for themselves.
                ASSERT_EQ(now[i].Name, before[i].Name);
                ASSERT_GE(now[i].Score, before[i].Score);
                gainers += now[i].Score > before[i].Score;
            }
            // In each hour up to the end somebody must gain, and in the two hours after it nobody.
            // This needs contests that last whole hours: a step across the end could otherwise
            // find gains from before it.
            EXPECT_EQ(gainers > 0, time <= contest.End)
                << contest.Key << " " << (time - contest.Start) / hour;
            before = now;
        }
    }
}

// By what somebody earns who takes nothing that is free, in one sitting, five and fifteen.
TEST_F(LeaderboardAnswersTest, WhoPlaysAnEventDailyEndsNearTheTop) {
    EXPECT_GT(Score(event, event.End, "20000")["playerRank"].Whole(), 150);
    EXPECT_LE(Score(event, event.End, "40000000")["playerRank"].Whole(), 70);
    int64_t rank = Score(event, event.End, "1100000000")["playerRank"].Whole();
    EXPECT_GT(rank, 5);
    EXPECT_LE(rank, 25);
}

// By what the bench's player earns in one hour, and in an hour on each of three days.
TEST_F(LeaderboardAnswersTest, AnHourADayEndsATournamentInTheTopTenAndASingleHourInTheLowerHalf) {
    for (auto [key, anHour, daily] :
         {std::tuple("cup_upgrades_001", 1910, 2520), {"cup_crates_001", 1009, 2331}}) {
        Contest contest = *Contest::Find(configuration, key);
        EXPECT_GT(Score(contest, contest.End, std::to_string(anHour))["playerRank"].Whole(), 25) << key;
        // Cup points add up, so only the difference is sent: 1910 + 610 = 2520 for the first cup
        // and 1009 + 1322 = 2331 for the second.
        EXPECT_LE(Score(contest, contest.End, std::to_string(daily - anHour))["playerRank"].Whole(), 10)
            << key;
    }
}
