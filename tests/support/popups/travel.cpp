#include "game/data/state/product_station_state.h"
#include "game/location/location_scene.h"
#include "game/location/station_controller.h"
#include "game/travel/popup_location_loading.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/popup_strain_refund.h"
#include "game/travel/popup_travel_loading.h"
#include "tests/support/popup_samples.h"

namespace {

void ShowNextShop(float share) {
    for (auto& station : LocationScene::Instance()->AllStations()) {
        auto state = station->productStationState();
        state->Level = int(share * float(state->MaxLevel()));
    }
    PopupNextLevel::Instance()->Show();
}

void ShowJourney(bool isWayBack) {
    auto screen = PopupTravelLoading::Instance();
    if (isWayBack) screen->FlipDirection();
    screen->Show();
    screen->SetTravelCityInfo("1");
}

const PopupSamples samples = {
    {"PopupNextLevel", [] { ShowNextShop(0.62f); }},
    {"PopupNextLevel.ready", [] { ShowNextShop(1); }},
    {"PopupTravelLoading", [] { ShowJourney(false); }},
    {"PopupTravelLoading.back", [] { ShowJourney(true); }},
    {"PopupLocationLoading",
     [] {
         auto screen = PopupLocationLoading::Instance();
         screen->Show();
         screen->SetTravelLocation("Palm Bay");
         screen->SetProgressBarProgress(0.6f);
     }},
    {"PopupStrainRefund", [] { PopupStrainRefund::Instance()->ShowStrainRefund(120); }},
};

}  // namespace
