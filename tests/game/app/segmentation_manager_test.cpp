/*
 * Lets LiveOpsClientController ask a local server for a player's segment, and checks the data it
 * posts, the pauses between its tries and how it reads the answer.
 */
#include "game/app/segmentation_manager.h"

#include "engine/clock.h"
#include "services/local/loopback_server.h"
#include "tests/game/data/state/player_test.h"

#include <gmock/gmock.h>

using SegmentationTest = PlayerTest;

TEST_F(SegmentationTest, TheServiceIsAskedEverMoreSlowlyUntilItAnswers) {
    int asked = 0;
    std::string data, segment;
    LoopbackServer service;
    service.Post("/rfm_score", [&](const httplib::Request& request, httplib::Response& reply) {
        data = request.get_param_value("data");
        // Fails three times and answers the fourth request.
        reply.status = ++asked < 4 ? 500 : 200;
        reply.set_content("3,2,1,9", "text/plain");
    });
    service.Start();
    // The ampersand would cut the posted form short if it were not encoded.
    Begin().Purchases.push_back({7, "gems & more", 1.5});

    setenv("PLANTARO_LIVE_OPS_URL", service.Url().c_str(), 1);
    double start = Clock::RealSeconds();
    Make("Client").Add<LiveOpsClientController>().QueryForSegmentationValue(
        [&](auto& value) { segment = value.GetRFMString(); });
    // The later tries still reach the server, so the address is read once, when the query begins.
    unsetenv("PLANTARO_LIVE_OPS_URL");
    WaitUntil([&] { return !segment.empty(); }, 60);

    EXPECT_EQ(segment, "321");
    // The pauses grow by five seconds: 5 + 10 + 15 = 30 before the fourth try.
    EXPECT_NEAR(Clock::RealSeconds() - start, 5 + 10 + 15, 1);
    EXPECT_THAT(data, testing::EndsWith(
                          R"("PurchaseTiming":[{"Timestamp":7,"ProductId":"gems & more","PriceUSD":1.5}]})"));
    // An answer that can't be read as a score counts as the lowest, 111.
    EXPECT_EQ(LiveOpsClientController::CreateSegmentationValue("4 7").GetRFMString(), "111");
    TakeErrors();
}
