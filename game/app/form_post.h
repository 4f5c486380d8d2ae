#pragma once

#include "engine/routine/routine.h"

// A document for one of the services beside the backend, posted as the field "data" of a form. It is tried
// ten times, with a longer wait after each failure.
struct FormPost {
    std::string Sender;  // for the log
    std::string Url;
    std::string Json;
    bool Verbose = true;

    // Hands over the text of the reply; an empty one when all attempts have failed.
    static Routine Send(FormPost post, std::function<void(const std::string&)> answer);
};
