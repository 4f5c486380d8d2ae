#pragma once

#include "engine/data/ordered_map.h"
#include "services/data_files.h"

// Small secrets that outlast the run, by name. They lie apart from the preferences, in a file that only its
// owner can read.
class Credentials {
public:
    explicit Credentials(const DataFiles& files);

    // Empty when there is none.
    std::string Get(std::string_view name) const;
    void Set(std::string_view name, const std::string& secret);
    void Clear();

private:
    const DataFiles& files;
    OrderedMap<std::string, std::string> secrets;
};
