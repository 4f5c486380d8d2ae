/*
 * Sends requests with Http to a server on the same machine whose pages redirect, fail, hang, never
 * end or pack their bodies, and checks what comes back. Requests go on while the test's thread
 * does other things, but callbacks run in Pump, so a test has to pump, mostly through Await. An
 * HttpCall has to be kept for as long as its answer is wanted, since dropping it also drops the
 * callback.
 */
#include "services/http.h"

#include "services/local/loopback_server.h"

#include <gmock/gmock.h>
#include <zlib.h>

#include <chrono>
#include <latch>

namespace {

// A server with one page for each thing that a server can do to the game.
class TestServer {
public:
    TestServer() {
        server.Get("/hello", [](auto&, auto& reply) {
            reply.set_header("Last-Modified", "yesterday");
            reply.set_content("hello", "text/plain");
        });
        server.Get("/away", [](auto&, auto& reply) { reply.set_redirect("/hello"); });
        server.Get("/broken", [](auto&, auto& reply) {
            reply.status = 500;
            reply.set_content("oh", "text/plain");
        });
        // Holds a server thread until the destructor counts the latch down, so the client gets no
        // answer for as long as the test lasts.
        server.Get("/hang", [this](auto&, auto&) { free.wait(); });
        // The provider gives one MiB each time it is asked and never says that it is finished, so
        // the client has to break off by itself.
        server.Get("/endless", [](auto&, auto& reply) {
            reply.set_content_provider("text/plain", [](size_t, httplib::DataSink& sink) {
                static const std::string lot(1 << 20, 'x');
                return sink.write(lot.data(), lot.size());
            });
        });
        server.Get("/gzip", [](auto&, auto& reply) { Packed(reply, "GZIP", 15 + 16); });
        server.Get("/zlib", [](auto&, auto& reply) { Packed(reply, "deflate", 15); });
        server.Get("/deflate", [](auto&, auto& reply) { Packed(reply, "deflate", -15); });
        server.Get("/chunked-gzip", [](auto&, auto& reply) { Packed(reply, "aws-chunked, gzip", 15 + 16); });
        for (std::string word : {"utf-8", "aws-chunked"}) {
            server.Get("/" + word, [word](auto&, auto& reply) {
                reply.set_header("Content-Encoding", word);
                reply.set_content(std::string(5000, 'p'), "image/png");
            });
        }
        server.Get("/garbled", [](auto&, auto& reply) {
            reply.set_header("Content-Encoding", "gzip");
            reply.set_content("this was never packed", "image/png");
        });
        server.Post("/echo", [](auto& request, auto& reply) {
            reply.set_content(request.get_header_value("Content-Type") + ":" + request.body, "text/plain");
        });
        server.Start();
    }
    ~TestServer() { free.count_down(); }

    std::string Url(const std::string& path) { return server.Url() + path; }

private:
    // zlib chooses the wrapping by the window bits: 15 gives its own header, 16 more a gzip
    // header, and -15 none at all. "deflate" goes out with both 15 and -15, so the client has to
    // tell these apart by the data. 5000 equal letters shrink far below the 200 bytes of room, so
    // one call to deflate finishes them.
    static void Packed(httplib::Response& reply, const std::string& encoding, int windowBits) {
        std::string text(5000, 'p'), packed(200, 0);
        z_stream stream{};
        deflateInit2(&stream, 9, Z_DEFLATED, windowBits, 9, Z_DEFAULT_STRATEGY);
        stream.next_in = reinterpret_cast<Bytef*>(text.data());
        stream.avail_in = uInt(text.size());
        stream.next_out = reinterpret_cast<Bytef*>(packed.data());
        stream.avail_out = uInt(packed.size());
        deflate(&stream, Z_FINISH);
        packed.resize(stream.total_out);
        deflateEnd(&stream);
        reply.set_header("Content-Encoding", encoding);
        reply.set_content(packed, "image/png");  // a kind that the server does not pack itself
    }

    // Declared before the server and so destroyed after it: a page may still be waiting here while
    // the server stops.
    std::latch free{1};
    LoopbackServer server;
};

struct HttpTest : testing::Test {
    HttpReply Await(HttpCall& call) {
        // 20,000 sleeps of half a millisecond are at least ten seconds; after that the test fails
        // instead of hanging.
        for (int tries = 0; !call.Done() && tries < 20'000; ++tries) {
            std::this_thread::sleep_for(std::chrono::microseconds(500));
            http.Pump();
        }
        if (!call.Done()) throw std::runtime_error("the test lost patience");
        return call.Result();
    }
    HttpReply Get(const std::string& path) {
        auto call = http.Send({.url = server.Url(path)});
        return Await(call);
    }

    TestServer server;
    Http http;
};

}  // namespace

TEST_F(HttpTest, GetsHeadsAndPosts) {
    HttpReply got = Get("/away");
    EXPECT_EQ(got.status, 200);
    EXPECT_EQ(got.body, "hello");
    EXPECT_EQ(got.Header("LAST-modified"), "yesterday");
    EXPECT_FALSE(got.Failed());

    auto head = http.Send({.method = HttpRequest::Method::Head, .url = server.Url("/hello")});
    EXPECT_EQ(Await(head).status, 200);
    EXPECT_EQ(head.Result().body, "");

    std::string body("{\0}", 3);
    auto post = http.Send({HttpRequest::Method::Post, server.Url("/echo"), "application/json", body});
    EXPECT_EQ(Await(post).body, "application/json:" + body);
}

TEST_F(HttpTest, UnpacksWhatServersPack) {
    for (auto page : {"/gzip", "/zlib", "/deflate", "/chunked-gzip", "/utf-8", "/aws-chunked"})
        EXPECT_EQ(Get(page).body, std::string(5000, 'p')) << page;
}

TEST_F(HttpTest, TellsAFailureFromAStatus) {
    HttpReply broken = Get("/broken");
    EXPECT_EQ(broken.status, 500);
    EXPECT_EQ(broken.body, "oh");
    EXPECT_TRUE(broken.Failed());

    // A body that does not unpack, one without end, a port with no server, a path without a host,
    // another scheme and nothing at all: each is told as status 0 with an empty body, whereas the
    // 500 above kept its own status and text.
    for (auto url :
         {server.Url("/garbled"), server.Url("/endless"), std::string("http://127.0.0.1:1/"),
          std::string("/Config/Config.json"), std::string("file:///etc/hostname"), std::string()}) {
        auto call = http.Send({.url = url});
        HttpReply reply = Await(call);
        EXPECT_EQ(reply.status, 0) << url;
        EXPECT_TRUE(reply.Failed());
        EXPECT_EQ(reply.body, "");
    }
}

TEST_F(HttpTest, TimesOutByTheStepsOfTheClock) {
    Clock::StartStepped(1.6e9);
    int answers = 0;
    auto call = http.Send({.url = server.Url("/hang"), .timeout = 5}, [&](auto& reply) {
        ++answers;
        EXPECT_EQ(reply.error, "timed out");
    });
    // 4.9 seconds are still within the timeout of 5, and 0.1 more reach it. The clock moves by
    // these steps, so the test need not really wait, and the second Pump shows that the answer
    // comes once.
    Clock::Advance(4.9);
    http.Pump();
    EXPECT_EQ(answers, 0);
    Clock::Advance(0.1);
    http.Pump();
    http.Pump();
    EXPECT_EQ(answers, 1);
    Clock::FollowDevice();
}

TEST_F(HttpTest, CallsBackOnlyWhoStillWaitsAndSurvivesItsFailure) {
    std::vector<std::string> told;
    std::optional<HttpCall> second;
    // Running first, this callback drops the second call, whose reply is already in, and then
    // throws. Pump must neither call the dropped one nor let the exception keep the third from its
    // turn.
    auto first = http.Send({.url = server.Url("/hello")}, [&](auto&) {
        told.push_back("first");
        second.reset();
        throw std::runtime_error("a callback may fail");
    });
    second = http.Send({.url = server.Url("/hello")}, [&](auto&) { told.push_back("second"); });
    auto third = http.Send({.url = server.Url("/hello")}, [&](auto&) { told.push_back("third"); });
    while (http.LocalUnderway() > 0) std::this_thread::yield();
    EXPECT_THAT(told, testing::IsEmpty()) << "nothing before the frame begins";
    http.Pump();
    EXPECT_THAT(told, testing::ElementsAre("first", "third"));
}
