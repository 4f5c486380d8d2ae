#pragma once

#include "services/call.h"

// Asks a server one question in one packet, as time servers are asked.
class Udp {
public:
    Udp() : calls("") {}

    // The reply is the answer, at most as long as the question; empty when none came.
    [[nodiscard]] Call<std::string> Ask(const std::string& host, int port, const std::string& question,
                                        Call<std::string>::Callback callback = {});

    void Pump() { calls.Pump(); }

private:
    CallQueue<std::string> calls;
};
