#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "services/built_in_texts.h"
#include "services/preferences.h"

// Where the game's configuration lies: what it has downloaded counts before what is built in.
struct GameDocuments {
    const Preferences& Downloaded;
    BuiltInTexts BuiltIn;
};

// What a leaderboard is about, as the game's configuration tells it: a tournament, in which goals give
// points, or an event, in which the cash earned counts.
struct Contest {
    // Something that gives points in a tournament.
    struct Deed {
        int Points = 0;
        double TimesAnHour = 0;  // of somebody who is playing
    };

    // Nothing for a key that names neither.
    static std::optional<Contest> Find(const GameDocuments& configuration, const std::string& key);

    std::string Key;
    int64_t Start = 0, End = 0;
    bool IsEvent = false;
    std::vector<Deed> Deeds;
    double PriceOfEverything = 0;  // in an event's shop

    int Players() const { return IsEvent ? 200 : 50; }
};
