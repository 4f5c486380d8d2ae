#pragma once

#include "services/local/backend_clock.h"
#include "services/local/contest.h"

#include <filesystem>
#include <memory>
#include <mutex>
#include <set>
#include <string>

class LoopbackServer;

// The backend of a game that has no other: the game serves it to itself over HTTP. All that it knows lies in
// one folder. `answers.h` tells how it comes to answer a path.
class LocalBackend {
public:
    // Of the game it takes the files, for its clock, the device's id, and the preferences, which tell which
    // configuration was downloaded.
    LocalBackend(const std::filesystem::path& folder, const DataFiles& gameFiles, std::string device,
                 std::string signingText, const Preferences& preferences);
    ~LocalBackend();

    std::string Url() const;

    // How requests are treated, for tests: late, with another status, with nonsense instead of an answer.
    struct Manner {
        double delay = 0;  // seconds; infinity never answers
        int status = 200;
        std::optional<std::string> body;
    };
    // From now on; ends the wait of those that are delayed.
    void Behave(Manner manner);

    // Requests whose answer is not due yet.
    int Delayed() const;

private:
    struct Reply {
        int status;
        std::string body;
    };

    Reply Handle(const std::string& path, const std::string& request);
    Reply AnswerTo(const std::string& path, const std::string& request);
    Manner AwaitTurn();

    DataFiles files;
    BackendClock clock;
    GameDocuments configuration;
    std::string device, signingText;
    std::mutex answerMutex;
    mutable std::mutex mannerMutex;
    Manner manner;
    int manners = 0;  // how often it changed
    std::multiset<double> due;
    std::unique_ptr<LoopbackServer> server;
};
