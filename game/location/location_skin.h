#pragma once

#include "engine/draw/sprite.h"
#include "game/core/stored_template.h"

class CustomerController;
class VehicleController;
class WorkerBase;

// Everything that makes a location what it is to look at: its scene, and the templates of all who come there.
class LocationSkin : public Component {
public:
    static void Layout(Describe<LocationSkin> d);

    std::string LocationId;
    StoredTemplate<Object> SceneArt;
    StoredTemplate<CustomerController> Customer;
    StoredTemplate<VehicleController> Vehicle;
    StoredTemplate<WorkerBase> WorkerPrefab, WaiterPrefab, ChefPrefab, GardenerPrefab, CashierPrefab,
        WarehouseWorkerPrefab;

    // What popups and offers show of a festival.
    StoredTemplate<Object> EntryFrame;  // where it begins
    StoredTemplate<Object> UISceneArt;  // where it ends
    const Sprite* OfferArtBG = nullptr;
    const Sprite* TokinSpriteSingle = nullptr;
    const Sprite* TokinSpriteLargePack = nullptr;

    bool DoesSkinHaveUniqueEntryPopup() const { return bool(EntryFrame); }
};
