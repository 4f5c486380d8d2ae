/*
 * Sends one signed JSON question to the backend and turns the outcome into an ApiResponse for the
 * callback. Send and SendSync take the same path: Begin adds the common fields and starts the HTTP
 * call, IsOpen is polled until a reply, the timeout or Cancel ends the wait, and Complete reads
 * the result. The optional call links these steps: it is empty before Begin, after Cancel and
 * after Complete.
 */
#include "game/core/api_request.h"

#include <thread>

#include "engine/data/record.h"
#include "engine/log.h"
#include "game/account/firebase_manager.h"
#include "game/account/platform_service_account.h"
#include "game/core/build_info_manager.h"
#include "game/core/coroutine_manager.h"
#include "game/core/time_manager.h"
#include "game/data/state/game_state.h"
#include "services/hash.h"
#include "services/services.h"

namespace {

// These replies hold a token, or a saved game with an e-mail address.
bool HasSecretReply(std::string_view endpoint) {
    // Written without a leading slash, because the constructor takes one off; otherwise they
    // wouldn't match and a verbose request would log the reply.
    return endpoint == "players/firebase/login" || endpoint == "players/data/findSave";
}

// The signature covers exactly the text that is sent, which therefore travels as a text itself.
std::string SignedText(const OrderedMap<std::string, std::string>& fields, const std::string& signingText) {
    std::string data = ToJson(fields);
    OrderedMap<std::string, std::string> envelope;
    // The hash has to be taken before the move below, after which the text is no longer in data.
    envelope["signature"] = Sha256(signingText + data);
    envelope["data"] = std::move(data);
    return ToJson(envelope);
}

}  // namespace

ApiRequest::ApiRequest(std::string_view endpoint)
    : method(endpoint.substr(endpoint.starts_with('/') ? 1 : 0)) {}

void ApiRequest::Send() { CoroutineManager::Spawn(AwaitReply(shared_from_this())); }

void ApiRequest::SendSync() {
    Begin();
    while (IsOpen()) {
        // The loop holds the thread, so it pumps the services itself to let the reply come in.
        services().Pump();
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    Complete();
}

// The pointer is passed by value so that the routine's frame keeps the request alive until
// Complete, even if the sender has let go of it.
Routine ApiRequest::AwaitReply(std::shared_ptr<ApiRequest> request) {
    request->Begin();
    while (request->IsOpen()) co_await Seconds(0.1);
    request->Complete();
}

void ApiRequest::Begin() {
    // Comes first, since the closure below copies the fields as they are at that moment.
    AddCommonFields();
    url = services().BackendUrl() + "/" + method;
    startTime = Clock::RealSeconds();
    if (Verbose) Log("ApiRequest.Send: " + url);
    HttpRequest post{HttpRequest::Method::Post, url, "application/json"};
    post.makeBody = [fields = fields, key = services().settings.SigningText()] {
        return SignedText(fields, key);
    };
    post.timeout = RequestTimeout;
    call = services().http.Send(std::move(post));
}

std::string ApiRequest::ToPostData() const { return SignedText(fields, services().settings.SigningText()); }

// What every request tells of the player and the app, behind the sender's own fields.
void ApiRequest::AddCommonFields() {
    auto game = gameState();
    // A player id set by the sender wins; without a game state the stored one serves. The time,
    // platform and version below replace fields of the same name.
    if (!HasField("playerId"))
        AddField("playerId", game ? game->PlayerID() : services().preferences.GetText("PlayerId"));
    AddField("clientTs", std::to_string(TimeManager::Time()));
    AddField("platform", BuildInfoManager::Platform());
    if (std::string field = PlatformServiceAccount::ServiceApiIDFieldName();
        !field.empty() && !HasField(field))
        AddField(field, PlatformServiceAccount::UserId());
    if (std::string token = FirebaseManager::AuthToken(); !token.empty()) AddField("fireAuth", token);
    AddField("appVersion", BuildInfoManager::VersionString());
}

double ApiRequest::RequestDuration() const { return Clock::RealSeconds() - startTime; }

// Also false once Cancel has emptied the call. With a timeout of 30, a call still unanswered after
// 30.1 seconds is closed.
bool ApiRequest::IsOpen() const { return call && !call->Done() && RequestDuration() <= RequestTimeout; }

void ApiRequest::Complete() {
    ApiResponse response = ReadReply();
    // Not the server's own status: a finished call that didn't fail gives 200, while failure,
    // timeout and cancelling give 500.
    responseCode = DidFinish() && !call->Result().Failed() ? 200 : 500;
    if (Verbose) Log("ApiRequest.Complete: " + url + " " + response.ToString());
    // The call is still there while the callback runs, so Error() can quote the reply; after the
    // reset it says "aborted".
    if (Callback) Callback(response);
    call.reset();
}

ApiResponse ApiRequest::ReadReply() const {
    if (!call) return {ApiError::WwwError, RequestDuration()};
    if (!call->Done()) return {ApiError::Timeout, RequestDuration()};
    const HttpReply& reply = call->Result();
    if (reply.Failed()) return {ApiError::WwwError, RequestDuration()};
    return {reply.body, RequestDuration(), HasSecretReply(method)};
}

std::string ApiRequest::Error() const {
    if (!call) return "aborted";
    return DidFinish() ? call->Result().error + ", body: " + call->Result().body : "";
}
