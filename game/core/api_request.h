#pragma once

#include "engine/data/ordered_map.h"
#include "engine/routine/routine.h"
#include "game/core/api_response.h"
#include "game/core/base_non_component.h"
#include "services/http.h"

using ApiCallback = std::function<void(const ApiResponse&)>;

// One signed question to the game's backend: an endpoint and a few text fields. It is made anew for each
// question, sent once, and answered once, whatever happens:
//
//     auto request = std::make_shared<ApiRequest>("players/nickname/set");
//     request->AddField("nickname", name);
//     request->Callback = [self = Ref(this)](const ApiResponse& response) { if (self) ... };
//     request->Send();
class ApiRequest : public BaseNonComponent, public std::enable_shared_from_this<ApiRequest> {
public:
    explicit ApiRequest(std::string_view endpoint);

    // A field that is already there keeps its place.
    void AddField(std::string_view name, std::string data) { fields[name] = std::move(data); }
    void RemoveField(std::string_view name) { fields.erase(name); }
    bool HasField(std::string_view name) const { return fields.contains(name); }

    ApiCallback Callback;
    int RequestTimeout = 30;  // seconds
    bool Verbose = false;

    // The answer comes on the main thread, also when whoever asked is gone.
    void Send();
    // Waits for the answer on the spot.
    void SendSync();
    // Gives up; the callback hears of a failure if it is still set.
    void Cancel() { call.reset(); }

    // What is sent: the fields as a text, signed.
    std::string ToPostData() const;

    const std::string& RequestUrl() const { return url; }
    double RequestStartTime() const { return startTime; }
    double RequestDuration() const;
    int ResponseCode() const { return responseCode; }
    bool DidFinish() const { return call && call->Done(); }
    std::string Error() const;

private:
    static Routine AwaitReply(std::shared_ptr<ApiRequest> request);
    void Begin();
    void AddCommonFields();
    bool IsOpen() const;
    void Complete();
    ApiResponse ReadReply() const;

    std::string method;
    OrderedMap<std::string, std::string> fields;
    std::string url;
    double startTime = 0;
    int responseCode = 0;
    std::optional<HttpCall> call;
};
