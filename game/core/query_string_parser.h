#pragma once

#include "engine/data/ordered_map.h"

// The keys and values of a link, from a server notification or the system.
class QueryStringParser {
public:
    // What stands behind the first "?", or the whole text when there is none. A link that says the same key
    // twice is not to be trusted: a warning, and nothing of it is given.
    static OrderedMap<std::string, std::string> ParseUrlParams(std::string_view url);
};
