/*
 * Sends requests to the local backend and checks what is signed, how replies are read and that a
 * request is answered just once. Ask sends one with a timeout of 5 seconds and collects the
 * response its callback gets, while the test plays on. Replies are also judged without a network,
 * by building an ApiResponse from a text.
 */
#include "game/core/api_request.h"

#include "engine/data/record.h"
#include "game/core/coroutine_manager.h"
#include "services/hash.h"
#include "tests/support/game_test.h"

namespace {

class ApiRequestTest : public GameTest {
protected:
    ApiRequestTest() { Make("routines").Add<CoroutineManager>(); }

    std::shared_ptr<ApiRequest> Ask(std::string_view endpoint = "players/session/time") {
        auto request = std::make_shared<ApiRequest>(endpoint);
        request->RequestTimeout = 5;
        request->Callback = [this](const ApiResponse& response) { answers.push_back(response); };
        request->Send();
        return request;
    }

    std::vector<ApiResponse> answers;
};

}  // namespace

TEST_F(ApiRequestTest, TheBackendAcceptsTheSignatureAndTellsItsTime) {
    auto request = Ask("/players/session/time");
    EXPECT_EQ(request->RequestUrl(), outside.BackendUrl() + "/players/session/time");
    Play(0.5);
    ASSERT_EQ(answers.size(), 1u);
    EXPECT_TRUE(answers[0].Success()) << answers[0].ToString();
    EXPECT_NEAR(answers[0].ResponseServerTime(), StartTime, 2);
    EXPECT_EQ(request->ResponseCode(), 200);
}

TEST_F(ApiRequestTest, FieldsKeepTheirPlaceAndTheSendersOwnCount) {
    auto request = std::make_shared<ApiRequest>("x");
    request->AddField("appVersion", "0");
    request->AddField("playerId", "me");
    request->Send();
    DynamicValue sent;
    ASSERT_TRUE(FromJson(request->ToPostData(), sent));
    std::string data = sent["data"].Text();
    // appVersion keeps the first place it was given but not the 0, because the request puts in its
    // own value. clientTs and platform, which the test did not add, follow at the end.
    EXPECT_EQ(data, R"({"appVersion":"1.0.0","playerId":"me","clientTs":"1492646400","platform":"Android"})");
    // The signature covers the data as the very text that is sent, so another order of fields
    // would change it too.
    EXPECT_EQ(sent["signature"].Text(), Sha256(outside.settings.SigningText() + data));
}

TEST_F(ApiRequestTest, EveryRepliesMeaning) {
    // Success only asks whether there is a data field, so null or a list there is a success with
    // the error InvalidResponse. The time is read from a number or a text such as 7.5, is 0 when
    // null or absent, and is kept even where data is missing.
    struct {
        const char* body;
        bool success;
        ApiError error;
        double time;
    } cases[] = {
        {R"({"data":{"a":"1"},"time":5})", true, ApiError::None, 5},
        {R"({"data":{},"time":"7.5"})", true, ApiError::None, 7.5},
        {R"({"data":[1],"time":null})", true, ApiError::InvalidResponse, 0},
        {R"({"data":null})", true, ApiError::InvalidResponse, 0},
        {R"({"time":9})", false, ApiError::InvalidResponse, 9},
        {"{}", false, ApiError::InvalidResponse, 0},
        {"{nonsense", false, ApiError::InvalidResponse, 0},
        {"<html>", false, ApiError::InvalidResponse, 0},
        {"", false, ApiError::InvalidResponse, 0},
    };
    for (auto& c : cases) {
        ApiResponse response(c.body, 0, false);
        EXPECT_EQ(response.Success(), c.success) << c.body;
        EXPECT_EQ(response.Error(), c.error) << c.body;
        EXPECT_EQ(response.ResponseServerTime(), c.time) << c.body;
    }
    ApiResponse response(cases[0].body, 0, false);
    EXPECT_EQ(response.Get("a").Text(), "1");
    EXPECT_FALSE(response.ContainsKey("b"));
    EXPECT_EQ(response.ToString(), R"([ApiResponse success=True error=None body='{"a":"1"}'])");
    // The last argument keeps the body, here with a token, out of the text.
    EXPECT_EQ(ApiResponse(R"({"data":{"token":"secret"}})", 0, true).ToString(),
              "[ApiResponse success=True error=None body='(hidden)']");
}

TEST_F(ApiRequestTest, FailuresAreAnsweredOnceToo) {
    outside.localBackend->Behave({.status = 500});
    Ask();
    Play(1);
    ASSERT_EQ(answers.size(), 1u);
    EXPECT_EQ(answers[0].Error(), ApiError::WwwError);

    // The backend never answers, so the request's own timeout of 5 seconds has to end it. The 10
    // seconds played afterwards show that no second answer follows.
    outside.localBackend->Behave({.delay = std::numeric_limits<double>::infinity()});
    double before = Clock::RealSeconds();
    Ask();
    while (answers.size() < 2 && Clock::RealSeconds() < before + 20) Play(0.1);
    EXPECT_NEAR(Clock::RealSeconds() - before, 5, 0.3);
    Play(10);
    EXPECT_EQ(answers.size(), 2u);
    EXPECT_FALSE(answers[1].Success());
}

TEST_F(ApiRequestTest, ACancelledRequestHearsOfItUnlessItWantsNothing) {
    Ask()->Cancel();
    auto silent = Ask();
    // With the callback gone before Cancel there is nobody to tell, so the one answer is that of
    // the first request.
    silent->Callback = nullptr;
    silent->Cancel();
    Play(1);
    ASSERT_EQ(answers.size(), 1u);
    EXPECT_EQ(answers[0].Error(), ApiError::WwwError);
}
