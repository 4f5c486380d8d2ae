/*
 * Stages the stash, the next shop, the loading screens and the strain refund. The next shop needs
 * its station levels written before it is shown, while the loading screens are filled in after
 * Show. The stash is shown first as well, because its rows tell which states to change, and is
 * then refreshed.
 */
#include "game/data/config/rows/improvement_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/improvement_state.h"
#include "game/data/state/product_station_state.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/travel/popup_location_loading.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/popup_stash.h"
#include "game/travel/popup_strain_refund.h"
#include "game/travel/popup_travel_loading.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"

namespace {

void ShowNextShop(float share) {
    for (auto& station : LocationScene::Instance()->AllStations()) {
        auto state = station->productStationState();
        // The share is taken of each station's own top level and the fraction is cut off: 0.62 of
        // 25 levels is 15.5, which gives 15.
        state->Level = int(share * float(state->MaxLevel()));
    }
    PopupNextLevel::Instance()->Show();
}

void ShowJourney(bool isWayBack) {
    auto screen = PopupTravelLoading::Instance();
    // Turned before Show, so that the screen comes up facing the right way.
    if (isWayBack) screen->FlipDirection();
    screen->Show();
    screen->SetTravelCityInfo("1");
}

// With plants of every height, and the details of one of them.
void OpenGrownStash(size_t chosen) {
    auto stash = PopupStash::Instance();
    stash->Show();
    auto rows = stash->StashListController->CurrentDisplayItems();
    // The levels go to the first nine rows in the order shown, and at() throws if there are fewer.
    // A 0 stands for a locked plant, whose stored level is still 1. The samples count on these
    // places: row 7 is the locked one and row 8 has level 5.
    for (size_t row = 0; int level : {3, 2, 1, 5, 2, 4, 1, 0, 5}) {
        auto state = GameAccess::gameState()->FindOrCreateImprovementState(rows.at(row++)->Improvement->Key);
        state->IsUnlocked = level > 0;
        state->Level = std::max(level, 1);
    }
    // The list was shown before the levels changed, so it is refreshed before the details open.
    stash->StashListController->Refresh();
    FastGame::Play(1);
    rows.at(chosen)->OnShowUpgrade();
}

const PopupSamples samples = {
    {"PopupStash", [] { OpenGrownStash(0); }},
    {"PopupStash.locked", [] { OpenGrownStash(7); }},
    {"PopupStash.maxed", [] { OpenGrownStash(8); }},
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
