#pragma once

#include "engine/data/dynamic_value.h"

#include <deque>
#include <filesystem>
#include <fstream>

// Stands in for the services that only listen: analytics, attribution, crash reports. It keeps the last few
// hundred of what they would have got, and writes all of it to a file when one is set, a line each.
class Recorder {
public:
    struct Entry {
        double time;  // of the device, in seconds since 1970
        std::string service;
        std::string name;
        DynamicValue details;
    };

    // No file for an empty path.
    explicit Recorder(const std::filesystem::path& file);

    void Add(std::string service, std::string name, DynamicValue details = {});

    const std::deque<Entry>& Entries() const { return entries; }

private:
    std::deque<Entry> entries;
    std::ofstream file;
};
