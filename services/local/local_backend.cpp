/*
 * Answers the game's own requests over HTTP. Each POST goes through Handle, which waits out the
 * manner set for tests, then has AnswerTo check the envelope, run the answer for the path and
 * commit the records. Manners and answers have separate locks, so a delayed request blocks neither
 * Behave nor other answers.
 */
#include "services/local/local_backend.h"

#include <chrono>
#include <thread>

#include "engine/clock.h"
#include "engine/data/record.h"
#include "engine/log.h"
#include "services/hash.h"
#include "services/local/answers.h"
#include "services/local/folder_lock.h"
#include "services/local/loopback_server.h"

namespace {

// Data is JSON kept as text, so that the hash is taken over exactly what was sent.
struct SignedRequest {
    std::string Signature, Data;
    static void Fields(auto& f) { f("signature", &SignedRequest::Signature)("data", &SignedRequest::Data); }
};

}  // namespace

LocalBackend::LocalBackend(const std::filesystem::path& folder, const DataFiles& gameFiles,
                           std::string device, std::string signingText, const Preferences& preferences)
    : files(folder),
      clock(gameFiles),
      configuration{preferences, {}},
      device(std::move(device)),
      signingText(std::move(signingText)),
      server(std::make_unique<LoopbackServer>()) {
    server->Post("/(.+)", [this](const httplib::Request& request, httplib::Response& response) {
        Reply reply = Handle(request.matches[1], request.body);
        response.status = reply.status;
        response.set_content(reply.body, "application/json");
    });
    server->Start();
}

// A new manner ends all waits; with an endless delay, the server's thread could otherwise never be
// joined.
LocalBackend::~LocalBackend() { Behave({}); }

std::string LocalBackend::Url() const { return server->Url(); }

void LocalBackend::Behave(Manner next) {
    std::lock_guard lock(mannerMutex);
    manner = std::move(next);
    ++manners;
    // This invalidates the iterators of waiting requests, which see from the raised count that
    // they must not use theirs.
    due.clear();
}

int LocalBackend::Delayed() const {
    std::lock_guard lock(mannerMutex);
    return int(std::distance(due.upper_bound(Clock::RealSeconds()), due.end()));
}

LocalBackend::Reply LocalBackend::Handle(const std::string& path, const std::string& request) {
    Manner present = AwaitTurn();
    Reply reply = AnswerTo(path, request);
    // The answer has already run and been committed: under a manner with status 500, a score is
    // still added.
    if (present.status != 200) reply.status = present.status;
    if (present.body) reply.body = *present.body;
    return reply;
}

// The manner in which to answer, once its delay is over.
LocalBackend::Manner LocalBackend::AwaitTurn() {
    std::unique_lock lock(mannerMutex);
    Manner present = manner;
    if (present.delay <= 0) return present;

    int version = manners;
    double end = Clock::RealSeconds() + present.delay;
    auto entry = due.insert(end);
    // The lock is let go during each sleep, so that Behave can get in and end the wait.
    while (version == manners && Clock::RealSeconds() < end) {
        lock.unlock();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        lock.lock();
    }
    if (version == manners) due.erase(entry);
    return present;
}

LocalBackend::Reply LocalBackend::AnswerTo(const std::string& path, const std::string& request) {
    Answer answer = FindAnswer(path);
    if (!answer) return {404, ""};
    SignedRequest envelope;
    RequestFields fields;
    if (!FromJson(request, envelope)) return {400, ""};
    if (envelope.Signature != Sha256(signingText + envelope.Data)) return {403, ""};
    if (!FromJson(envelope.Data, fields)) return {400, ""};

    // The records are opened only once both locks are held, and committed before either is
    // released.
    std::lock_guard lock(answerMutex);
    FolderLock againstOtherGames(files.Folder());
    BackendRecords records(files);
    const std::string* gameTime = fields.Find("clientTs");
    int64_t time = clock.Tell(gameTime ? DynamicValue(*gameTime).Whole() : 0);
    try {
        Question question{fields, records, configuration, time, device};
        DynamicValue::Object reply{{"time", time}, {"data", answer(question)}};
        // An answer that throws never reaches Commit; it ends in 500, as a failed commit does.
        if (records.Commit()) return {200, ToJson(reply)};
    } catch (const std::exception& error) {
        LogError("LocalBackend: " + path + ": " + error.what());
    }
    return {500, ""};
}
