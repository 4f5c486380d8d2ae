/*
 * Posts one JSON text as a form field and retries until the service replies with status 200. The
 * caller's function gets the reply's body, or an empty text after the last failure, so it runs
 * once either way.
 */
#include "game/app/form_post.h"

#include "engine/log.h"
#include "services/services.h"
#include "services/url.h"

namespace {

constexpr int mostAttempts = 10, secondsPerAttempt = 5;

}  // namespace

// Both parameters are taken by value, since the coroutine still uses them after its first wait,
// when the caller's temporaries may be gone.
Routine FormPost::Send(FormPost post, std::function<void(const std::string&)> answer) {
    // Without the encoding, an & or + inside the JSON would be read as part of the form's own
    // syntax.
    const HttpRequest request{HttpRequest::Method::Post, post.Url, "application/x-www-form-urlencoded",
                              "data=" + UrlEncoded(post.Json)};
    for (int attempt = 1; attempt <= mostAttempts; ++attempt) {
        if (post.Verbose)
            Log(post.Sender + "::Sending request to: " + post.Url + ", attempt #" + std::to_string(attempt) +
                " / " + std::to_string(mostAttempts) + ", data: " + post.Json);
        HttpCall call = services().http.Send(request);
        co_await Until([&] { return call.Done(); });
        const HttpReply& reply = call.Result();
        // No other status counts as success; even a 204 is tried again.
        if (reply.status == 200) co_return answer(reply.body);

        // 5 s after the first failure, 10 s after the second, up to 50 s after the tenth: 275 s of
        // waiting when all fail.
        int wait = secondsPerAttempt * attempt;
        LogError(post.Sender + "::Failed, waiting " + std::to_string(wait) +
                 "s to retry. respCode = " + std::to_string(reply.status));
        if (post.Verbose) Log("ERROR: " + reply.error + (reply.body.empty() ? "" : " TEXT: " + reply.body));
        co_await Seconds(wait);
    }
    answer("");
}
