/*
 * Sends events through AnalyticsManager and compares what each service was handed, as the test's
 * recorder noted it. Got finds an event by service and name and gives its properties as JSON, so
 * the checks cover their order as well as their values.
 */
#include "game/app/analytics_manager.h"

#include "engine/data/record.h"
#include "game/account/firebase_manager.h"
#include "tests/support/game_test.h"

namespace {

class AnalyticsManagerTest : public GameTest {
protected:
    AnalyticsManagerTest() { analytics = &Make("analytics").Add<AnalyticsManager>(); }
    // Ready is static and would otherwise stay true for the tests that follow.
    ~AnalyticsManagerTest() override { FirebaseManager::Ready = false; }

    // The properties that a service got with an event, as text; "none" when it got no such event.
    std::string Got(const std::string& service, const std::string& name) {
        // The first match counts, so an event's name should be sent once per test.
        for (auto& entry : outside.recorder.Entries())
            if (entry.service == service && entry.name == name) return ToJson(entry.details);
        return "none";
    }

    Ref<AnalyticsManager> analytics;
};

}  // namespace

TEST_F(AnalyticsManagerTest, EachServiceGetsWhatItCanTake) {
    AnalyticProperties properties;
    properties["flag"] = true;
    properties["nothing"] = DynamicValue();
    for (int i = 0; i < 30; ++i) properties["p" + std::to_string(i)] = i + 0.5f;
    analytics->Send("early bird", properties);
    // Until Firebase is ready, mobile analytics gets nothing.
    EXPECT_EQ(Got("mobile-analytics", "early_bird"), "none");
    FirebaseManager::Ready = true;
    analytics->Send("two words here", properties);
    EXPECT_EQ(Got("engine-analytics", "two_words_here"), ToJson(properties));
    // Mobile analytics gets 25 properties at most: the flag, as the text "True", and p0 to p23.
    // The empty one is dropped and takes no place; p24 to p29 are cut off.
    std::string taken = Got("mobile-analytics", "two_words_here");
    EXPECT_TRUE(taken.starts_with(R"({"flag":"True","p0":0.5,)")) << taken;
    EXPECT_TRUE(taken.ends_with(R"("p23":23.5})")) << taken;
}

TEST_F(AnalyticsManagerTest, AnEventAddsUpWhatThePlayerGets) {
    // Gems add up to 5 + 7 = 12 and zeros leave no trace. A resource named again adds to its first
    // place, so A has 1 + 3 = 4.
    AnalyticsManager::NewStatCall("crate")
        .Add("source", "test")
        .AddGemEarn(5)
        .AddGemEarn(7)
        .AddGemEarn(0)
        .AddGemSpend(0)
        .AddResource("A", 1)
        .AddResource("B", 2)
        .AddResource("A", 3)
        .Send();
    EXPECT_EQ(Got("engine-analytics", "crate"),
              R"({"source":"test","in_gem":12,"in0_resource_id":"A","in0_quantity":4,)"
              R"("in1_resource_id":"B","in1_quantity":2})");
}

TEST_F(AnalyticsManagerTest, ANameGivenTwiceKeepsTheFirstValue) {
    auto event = AnalyticsManager::NewStatCall("e").Add("a", 1).Add("a", 2);
    // The second value is not taken over but reported as an error.
    EXPECT_EQ(event.ParameterDictionary["a"].Whole(), 1);
    EXPECT_EQ(TakeErrors().size(), 1u);
}
