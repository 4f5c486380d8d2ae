/*
 * Writes a step of game time as one line of text, with its length, income and the name of its
 * reason.
 */
#include "game/data/state/timestep.h"

#include "engine/data/enum_names.h"
#include "game/core/core_extensions.h"
#include "game/core/orvantis_timespan_extensions.h"

std::string Timestep::ToString() const {
    return "[Timestep Seconds=" + OrvantisTimespanExtensions::ToReadableString(Seconds, 4) +
           ", Income=" + CoreExtensions::Readable(Income) + ", Reason=" + EnumName(Reason) + "]";
}
