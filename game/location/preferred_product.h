#pragma once

#include <string>

#include "game/core/game_access.h"

struct ProductStationSetting;

// The product that the player has made popular for a while: customers order it more often. Each shop has its
// own choice, but one timer serves all. It also runs on when he stops a choice, and the next must wait for
// it.
class PreferredProduct : public GameAccess {
public:
    enum class State { Select, Stop, Cooldown };  // named after what the player can do

    static State Now();
    static double ProductTimeLeft();
    // The station of the current shop's choice; nothing without one.
    static Ptr<const ProductStationSetting> ProductSetting();
    // Its picture, or the sign of popularity.
    static std::string IconName();

    static void Choose(int productId);
    static void Clear();
};
