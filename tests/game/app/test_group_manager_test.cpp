/*
 * Checks who gets into which test group, from rows of configuration to the user property that
 * lists the outcome. Offer configures the rows and the overrides for single players, and the list
 * read back shows B for a member and A for anyone else. The outcome is kept in the game state, so
 * a second Offer meets that of the first.
 */
#include "game/app/test_group_manager.h"

#include "engine/data/record.h"
#include "game/core/crypto_helper.h"
#include "tests/game/data/state/player_test.h"

namespace {

constexpr int64_t day = 86400;

class TestGroupTest : public PlayerTest {
protected:
    TestGroupTest() {
        Begin();
        Make("Test Groups").Add<TestGroupManager>();
        Play(0.1);
    }

    // One that ends tomorrow.
    static std::string Row(const std::string& id, const std::string& members) {
        return R"({"k":")" + id + R"(","ets":)" + std::to_string(StartTime + day) + "," + members + "}";
    }
    void Offer(const std::string& tests, const std::string& overrides = "") {
        Configure(R"(,"testGroups":[)" + tests + R"(],"testGroupAssignments":[)" + overrides + "]",
                  R"(,"daysAfterTestGroupExpires":7)");
    }
    static std::string Groups() { return ToJson(TestGroupManager::GroupAssignmentsUserProperty()); }
};

}  // namespace

TEST_F(TestGroupTest, ALotIsDrawnOnceAVersionAndMembersStay) {
    Offer(Row("a", R"("o":100)") + "," + Row("b", R"("o":0)") + "," +
          Row("later", R"("o":100,"sts":1893500000)"));
    EXPECT_EQ(Groups(), R"(["a || B","b || A"])");
    // The odds are swapped but the version is not, so nobody is drawn again.
    Offer(Row("a", R"("o":0)") + "," + Row("b", R"("o":100)"));
    EXPECT_EQ(Groups(), R"(["a || B","b || A"])");
    // A new version draws b again, now at 100, and puts it in B. a was in B already and stays
    // there in spite of its 0.
    Offer(Row("b", R"("o":100,"v":1)") + "," + Row("a", R"("o":0,"v":1)"));
    EXPECT_EQ(Groups(), R"(["b || B","a || B"])");
}

TEST_F(TestGroupTest, ATestForNewPlayersTakesThemForSixHours) {
    for (auto [age, isTaken] : {std::pair(21600, true), std::pair(21601, false)}) {
        gameState()->TestGroupDatas.clear();
        gameState()->InstallTimestamp = TimeManager::Time() - age;
        Offer(Row("a", R"("o":100,"np":1)"));
        EXPECT_EQ(TestGroupManager::IsInGroup("a"), isTaken) << age;
    }
}

TEST_F(TestGroupTest, TheConfigurationOverrulesTheLotEachTime) {
    std::string him = R"({"k":"a","hp":")" + CryptoHelper::Sha1(gameState()->PlayerID()) + R"(","a":)";
    Offer(Row("a", R"("o":0)"), R"({"k":"a","hp":"another","a":"n"},)" + him + R"("y"})");
    TestGroupManager::SetGroupAssignment("a", false);
    TestGroupManager::SetGroupAssignment("unknown", true);
    EXPECT_EQ(Groups(), R"(["a || A"])");
    TestGroupManager::CheckGroupAssignment();
    EXPECT_EQ(Groups(), R"(["a || B"])");
    // A capital Y is no yes: the player ends in A, against odds of 100 and the B from before.
    Offer(Row("a", R"("o":100)"), him + R"("Y"})");
    EXPECT_EQ(Groups(), R"(["a || A"])");
}

TEST_F(TestGroupTest, TestsAreForgottenWhenGoneOrLongOver) {
    Offer(Row("a", R"("o":100)") + "," + Row("b", R"("o":100)"));
    // a ended three days ago, within the seven it is kept for, while b goes because its row is
    // gone. Five more days make it eight for a.
    gameState()->TrackedTs += 4 * day;
    Offer(Row("a", R"("o":100)"));
    EXPECT_EQ(Groups(), R"(["a || B"])");
    gameState()->TrackedTs += 5 * day;
    BeAway(1);
    EXPECT_EQ(Groups(), "[]");
}
