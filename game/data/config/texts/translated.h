#pragma once

#include <string>

#include "game/data/config/rarity_levels.h"

// A name or a sentence that the configuration gives in English, in the player's language: its label has the
// English text as its key. Only what is shown passes through here; analytics and the saved game keep the
// English.
std::string Translated(const std::string& english);

// "Rare Card". Languages whose adjectives follow gender and number put the rarity in brackets instead.
std::string WithRarity(const std::string& thing, RarityLevels rarity);
