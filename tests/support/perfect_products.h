/*
 * Swaps the chance in the shared default settings for 100, and puts the former value back when it
 * is destroyed. The settings must therefore be loaded before it and outlast it.
 */
#pragma once

#include "game/core/game_access.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/product_station_state.h"
#include "game/location/stations/station_controller.h"

// While it stands, all that is made comes out perfect.
class PerfectProducts : GameAccess {
public:
    PerfectProducts() : usual(std::exchange(Chance(), 100.f)) {}
    ~PerfectProducts() { Chance() = usual; }
    // A copy would write the former value back a second time.
    PerfectProducts(const PerfectProducts&) = delete;
    PerfectProducts& operator=(const PerfectProducts&) = delete;

    static double PriceAt(StationController& station) {
        // Halves go to the even neighbour in the default rounding mode: 2.5 becomes 2.
        return std::nearbyint(station.productStationState()->Production() *
                              gameSettingsManager()->Defaults().PerfectProductMultiplier);
    }

private:
    static float& Chance() {
        return const_cast<DefaultSettings&>(gameSettingsManager()->Defaults()).PerfectProductChance;
    }

    float usual;
};
