#pragma once

struct AdOfferSetting;

// Whether its boost, cards or crate are to be had where the player is.
bool CanGrantAdOfferReward(const AdOfferSetting& offer);
// Gives the player what the host has brought, shows it to him, and reports the claim.
void GrantAdOfferReward(const AdOfferSetting& offer);
