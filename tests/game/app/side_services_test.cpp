// The small services beside the backend, each played by a server of the test's own.

#include "game/app/conversion_value_controller.h"
#include "game/app/news_manager.h"
#include "services/local/loopback_server.h"
#include "tests/game/data/state/player_test.h"

using SideServicesTest = PlayerTest;

// The server answers 7, 3, "many" and 12 in turn. A lower number and an unreadable one leave the 7
// in place, and only 12 replaces it.
TEST_F(SideServicesTest, TheConversionValueOnlyEverRises) {
    std::string answer;
    LoopbackServer service;
    service.Post("/conversionValue", [&](auto&, auto& reply) { reply.set_content(answer, "text/plain"); });
    service.Start();
    GameState& game = Begin();
    auto& controller = Make("Attribution").Add<ConversionValueController>();

    setenv("PLANTARO_CONVERSION_VALUE_URL", service.Url().c_str(), 1);
    for (auto [reply, value] : {std::pair("7", 7), {"3", 7}, {"many", 7}, {"12", 12}}) {
        answer = reply;
        // Runs the manager's own routine directly, so each answer is asked for at once.
        controller.StartRoutine(controller.processConversionValueData({}));
        Play(0.2);
        EXPECT_EQ(game.ConversionValueData->CurrentConversionValue, value) << reply;
    }
    unsetenv("PLANTARO_CONVERSION_VALUE_URL");
}

TEST_F(SideServicesTest, TheNewsAreDatedByOneProbeAtATime) {
    // Atomic because the server counts on its own thread while the test reads.
    std::atomic<int> probes = 0;
    LoopbackServer site;
    site.Get("/news.updated", [&](auto&, auto& reply) {
        reply.set_header("Last-Modified", "Monday");
        // The first probe finds a date and later ones find no page, which must empty the version
        // instead of keeping "Monday".
        reply.status = ++probes == 1 ? 200 : 404;
    });
    site.Start();
    Configure("", R"(,"newsUrl":")" + site.Url() + "/news\"");
    Begin();
    auto& news = Make("News").Add<NewsManager>();

    for (const char* version : {"Monday", ""}) {
        // The second call comes while the first probe is still out and must not start another: two
        // rounds make two probes, not four.
        news.CheckForNews();
        news.CheckForNews();
        Play(0.2);
        EXPECT_EQ(news.LatestNewsVersion, version);
    }
    EXPECT_EQ(probes, 2);
}
