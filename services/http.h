#pragma once

#include "services/call.h"

#include <atomic>
#include <map>
#include <mutex>
#include <thread>

struct HttpRequest {
    enum class Method { Get, Head, Post };

    Method method = Method::Get;
    std::string url;
    std::string contentType;  // of the body of a post
    std::string body;
    double timeout = 30;  // seconds from sending to the last byte of the reply
    // Puts together a large body, on the thread of the transfers.
    std::function<std::string()> makeBody;
};

struct HttpReply {
    struct AnyCase {
        bool operator()(const std::string& a, const std::string& b) const;
    };

    // Why the request failed: no answer came, or one with a status of 400 or above.
    std::string error;
    int status = 0;  // 0 when no answer came
    std::string body;
    std::map<std::string, std::string, AnyCase> headers;

    bool Failed() const { return !error.empty(); }
    std::string Header(const std::string& name) const;
};

using HttpCall = Call<HttpReply>;

// The one way to servers. Transfers run on a thread of their own; certificates are checked, redirections
// followed, compressed replies unpacked.
class Http {
public:
    Http();
    ~Http();

    // The callback may be left out by who asks the call itself whether it is `Done`.
    [[nodiscard]] HttpCall Send(HttpRequest request, HttpCall::Callback callback = {});

    void Pump() { calls.Pump(); }

    // Requests under way to servers on this machine.
    int LocalUnderway() const { return localUnderway; }

private:
    struct Transfer;

    void Work();

    CallQueue<HttpReply> calls;
    std::atomic<int> localUnderway = 0;
    void* transfers;  // curl's handle for all of them
    std::mutex mutex;
    std::vector<std::unique_ptr<Transfer>> sent;
    bool ending = false;
    std::thread worker;
};
