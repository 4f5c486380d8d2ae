/*
 * Holds the report of the attribution service as values that may be absent, with one field list
 * that names them. FromAdjustAttribution reads the service's record through that list.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/data/or_null.h"

class DynamicValue;

// Which advertisement brought the player here, as the attribution service reports it.
struct AttributionInfoState {
    OrNull<std::string> adid;
    OrNull<std::string> network;
    OrNull<std::string> adgroup;
    OrNull<std::string> campaign;
    OrNull<std::string> creative;
    OrNull<std::string> clickLabel;
    OrNull<std::string> trackerName;
    OrNull<std::string> trackerToken;
    OrNull<std::string> costType;
    // Without a value it means that no cost is known, which differs from a cost of 0.
    std::optional<double> costAmount;
    OrNull<std::string> costCurrency;

    // The service's record has the same names.
    static AttributionInfoState FromAdjustAttribution(const DynamicValue& attribution);

    static void Fields(auto& f) {
        using S = AttributionInfoState;
        // These keys have to match the names in the service's record; a changed one would no
        // longer be found there.
        f("adid", &S::adid)("network", &S::network)("adgroup", &S::adgroup)("campaign", &S::campaign);
        f("creative", &S::creative)("clickLabel", &S::clickLabel)("trackerName", &S::trackerName);
        f("trackerToken", &S::trackerToken)("costType", &S::costType)("costAmount", &S::costAmount);
        f("costCurrency", &S::costCurrency);
    }
};
