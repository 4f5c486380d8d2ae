#pragma once

#include <string>

#include "services/data_files.h"

// The documents that are built into the app: the configuration, its labels, the balances of events and
// locations.
class BuiltInTexts {
public:
    BuiltInTexts();

    // By path without extension: "Config/Labels". Nothing when there is none.
    std::optional<std::string> Load(const std::string& path) const;

private:
    DataFiles files;
};
