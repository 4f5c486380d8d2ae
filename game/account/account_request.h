#pragma once

#include "game/core/api_request.h"

// Asks the backend for something that it judges by the player's game: saves that, and sends it behind the
// given fields.
void SendWithSavedGame(std::string_view endpoint, const OrderedMap<std::string, std::string>& fields,
                       ApiCallback callback);
