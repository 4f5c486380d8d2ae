/*
 * Forks the running test, joins both processes by a socket pair and makes the second one's failure
 * a failure of the first.
 */
#include "tests/game/account/two_processes.h"

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

TwoProcesses::TwoProcesses() {
    int ends[2];
    // Text still in the buffers would be copied by the fork and printed twice.
    std::fflush(nullptr);
    if (socketpair(AF_UNIX, SOCK_SEQPACKET, 0, ends) != 0 || (other = fork()) < 0)
        throw std::runtime_error("can't start a second process");
    // Works only after fork has set other, which IsFirst reads.
    wire = ends[IsFirst()];
    close(ends[!IsFirst()]);
    setenv("PLANTARO_BACKEND_FOLDER", backend.path.c_str(), 1);
}

TwoProcesses::~TwoProcesses() {
    std::fflush(nullptr);
    // Leaves without running further destructors, so the shared folder is removed by the first
    // process alone.
    if (!IsFirst()) _exit(testing::Test::HasFailure());
    unsetenv("PLANTARO_BACKEND_FOLDER");
    close(wire);
    int outcome = -1;
    waitpid(other, &outcome, 0);
    EXPECT_EQ(outcome, 0) << "the second process has failed";
}

// SOCK_SEQPACKET keeps each line whole. MSG_NOSIGNAL turns a vanished partner into an ignored
// error instead of a deadly signal.
void TwoProcesses::Say(const std::string& line) const { send(wire, line.data(), line.size(), MSG_NOSIGNAL); }

std::string TwoProcesses::Hear() const {
    char line[1024];
    ssize_t length = recv(wire, line, sizeof(line), 0);
    if (length <= 0) throw std::runtime_error("the other process has ended");
    return {line, size_t(length)};
}
