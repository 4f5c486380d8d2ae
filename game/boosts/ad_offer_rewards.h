#pragma once

struct AdOfferSetting;

// Gives the player what the host has brought, shows it to him, and reports the claim.
void GrantAdOfferReward(const AdOfferSetting& offer);
