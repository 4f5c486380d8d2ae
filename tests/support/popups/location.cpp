/*
 * Sets up the popups for the preferred product and for idle income, the first either with product
 * 1 chosen or opened as far as its grid.
 */
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/product_station_state.h"
#include "game/location/popup_idle_income.h"
#include "game/location/popup_preferred_product.h"
#include "tests/support/popup_samples.h"

namespace {

void ShowPopularProduct() {
    PreferredProduct::Choose(1);
    PopupPreferredProduct::Instance()->Show();
}

void ShowProductGrid() {
    // The level is written before the popup opens, so that the grid already finds it.
    GameAccess::gameState()->CurrentLocationState()->FindProductStationStateByProductId(1)->Level = 1;
    PopupPreferredProduct::Instance()->Show();
    PopupPreferredProduct::Instance()->ShowProductGrid();
}

// The 5025 seconds of idle income are 1 hour, 23 minutes and 45 seconds.
const PopupSamples samples = {
    {"PopupPreferredProduct.chosen", ShowPopularProduct},
    {"PopupPreferredProduct.grid", ShowProductGrid},
    {"PopupIdleIncome",
     [] { PopupIdleIncome::Instance()->ShowForTimestep({.Seconds = 5025, .Income = 123456}); }},
};

}  // namespace
