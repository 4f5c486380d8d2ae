#pragma once

#include "tests/services/temporary_folder.h"

// Splits a test into two processes whose games share a backend; each goes through the test's body in a part
// of its own. They tell each other in lines of text when it is the other's turn. The test fails when either
// does. It must be a fixture's first base: no thread of a game would live on in the second process.
class TwoProcesses {
public:
    TwoProcesses();
    // The second process ends here.
    ~TwoProcesses();

    bool IsFirst() const { return other != 0; }
    void Say(const std::string& line) const;
    // Waits for it. Throws when the other has ended instead.
    std::string Hear() const;

private:
    TemporaryFolder backend;
    pid_t other;
    int wire;
};
