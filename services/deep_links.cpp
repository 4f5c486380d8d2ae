#include "services/deep_links.h"

#include "engine/clock.h"
#include "engine/log.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/ioctl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cmath>
#include <csignal>
#include <sstream>

namespace {

// In seconds. A look into the pipe takes as long as half a shop needs for a frame.
constexpr double rest = 0.25;

std::filesystem::path PipeIn(const std::filesystem::path& folder) { return folder / "links"; }

bool IsRead(int pipe) {
    int left = 0;
    return ioctl(pipe, FIONREAD, &left) == 0 && left == 0;
}

// False when the game ends before that. One that is busy for long will read it some time.
bool AwaitReading(int pipe) {
    constexpr int step = 20, patience = 10'000;  // milliseconds
    pollfd end{pipe, 0, 0};
    for (int waited = 0; waited < patience && !IsRead(pipe); waited += step)
        if (poll(&end, 1, step) > 0) return IsRead(pipe);
    return true;
}

}  // namespace

// A game that was killed has left its pipe here.
DeepLinks::DeepLinks(const std::filesystem::path& folder) : path(PipeIn(folder)) {
    unlink(path.c_str());
    if (mkfifo(path.c_str(), 0600) == 0) pipe = open(path.c_str(), O_RDWR | O_NONBLOCK | O_CLOEXEC);
    if (pipe < 0)
        LogWarning("DeepLinks: " + path.string() + " can't be made: no link reaches a running game");
}

DeepLinks::~DeepLinks() {
    if (pipe < 0) return;
    unlink(path.c_str());
    close(pipe);
}

void DeepLinks::Pump() {
    if (isClosed || OnLink.Count() == 0) return;
    HearOthers();
    for (const std::string& url : std::exchange(waiting, {})) OnLink(url);
}

void DeepLinks::HearOthers() {
    double now = Clock::RealSeconds();
    if (std::abs(now - lastHeard) < rest) return;
    lastHeard = now;
    std::string text;
    char block[4096];
    for (ssize_t size; (size = read(pipe, block, sizeof block)) > 0;) text.append(block, size_t(size));
    if (text.empty()) return;
    wasCalled = true;
    std::istringstream lines(text);
    for (std::string url; std::getline(lines, url);)
        if (!url.empty()) Receive(url);
}

bool DeepLinks::HandOver(const std::filesystem::path& folder, const std::string& url) {
    int pipe = open(PipeIn(folder).c_str(), O_WRONLY | O_NONBLOCK | O_CLOEXEC);
    if (pipe < 0) return false;
    struct stat file {};
    std::string line = url + '\n';
    std::signal(SIGPIPE, SIG_IGN);  // the game may end just now
    bool isTaken = fstat(pipe, &file) == 0 && S_ISFIFO(file.st_mode) &&
                   write(pipe, line.data(), line.size()) == ssize_t(line.size()) && AwaitReading(pipe);
    close(pipe);
    return isTaken;
}
