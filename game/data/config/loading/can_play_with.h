#pragma once

#include <string_view>

struct BalanceSetSettings;
struct EventBalanceSetting;
struct GameConfigData;
struct LocalizationLabelsSetting;

// Whether a document that has arrived may replace the last good one. A hollow one reads as well as any, so it
// has to hold what the player's main shop needs. Shops that he has left and events may be gone from it.
bool CanPlayWith(const GameConfigData& document, std::string_view id);
bool CanPlayWith(const BalanceSetSettings& set, std::string_view id);
bool CanPlayWith(const EventBalanceSetting& event, std::string_view id);
bool CanPlayWith(const LocalizationLabelsSetting& texts, std::string_view id);
