#pragma once

#include <optional>

struct AdOfferSetting;

// Whether its boost, cards or crate are to be had where the player is.
bool CanGrantAdOfferReward(const AdOfferSetting& offer);
// Gives the player what the host has brought, shows it to him, and reports the claim. Cash comes as it was
// shown.
void GrantAdOfferReward(const AdOfferSetting& offer, std::optional<double> cash);
