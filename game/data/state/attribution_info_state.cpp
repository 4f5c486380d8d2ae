/*
 * Turns the service's record into JSON and reads that into the state by field name.
 */
#include "game/data/state/attribution_info_state.h"

#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"

AttributionInfoState AttributionInfoState::FromAdjustAttribution(const DynamicValue& attribution) {
    AttributionInfoState info;
    // Whatever a failed read left in info is dropped for an empty state.
    return FromJson(ToJson(attribution), info) ? info : AttributionInfoState();
}
