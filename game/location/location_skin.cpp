/*
 * Describes by name the fields of a location's look, from the scene art and the templates of
 * customers, vehicles and six kinds of workers to the pictures for popups and offers.
 */
#include "game/location/location_skin.h"

#include "game/people/customer_controller.h"
#include "game/people/vehicle_controller.h"
#include "game/people/worker_base.h"

void LocationSkin::Layout(Describe<LocationSkin> d) {
    using L = LocationSkin;
    // DoesSkinHaveUniqueEntryPopup needs no entry of its own, as it is derived from EntryFrame.
    d.Field("LocationId", &L::LocationId)
        .Field("SceneArt", &L::SceneArt)
        .Field("Customer", &L::Customer)
        .Field("Vehicle", &L::Vehicle)
        .Field("WorkerPrefab", &L::WorkerPrefab)
        .Field("WaiterPrefab", &L::WaiterPrefab)
        .Field("ChefPrefab", &L::ChefPrefab)
        .Field("GardenerPrefab", &L::GardenerPrefab)
        .Field("CashierPrefab", &L::CashierPrefab)
        .Field("WarehouseWorkerPrefab", &L::WarehouseWorkerPrefab)
        .Field("EntryFrame", &L::EntryFrame)
        .Field("UISceneArt", &L::UISceneArt)
        .Field("OfferArtBG", &L::OfferArtBG)
        .Field("TokinSpriteSingle", &L::TokinSpriteSingle)
        .Field("TokinSpriteLargePack", &L::TokinSpriteLargePack);
}
