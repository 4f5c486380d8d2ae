/*
 * Opens the store page at a chosen section, for a player with a second location and some items in
 * his inventory; the package deal opens without this setup.
 */
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/store/popup_package_deal.h"
#include "game/store/popup_store.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"

namespace {

// For a player in his second shop, who holds a few things.
void ShowStoreAt(const std::string& section) {
    GameAccess::gameState()->FindOrCreateLocationState("1");
    for (const char* item : {"crate-2", "profit-2x-4h", "income-2h"}) InventoryManager::AddItem(item, 2);
    auto store = PopupStore::Instance();
    store->Show();
    // The section is the last part of a path below the frame, so its name must be that of a row:
    // "Gems" leads to Body/Page/Rows/Gems.
    store->ScrollTo(*store->Frame()->Find("Body/Page/Rows/" + section));
    FastGame::Play(0.4);
}

const PopupSamples samples = {
    {"PopupStore", [] { ShowStoreAt("Offers"); }},
    {"PopupStore.gems", [] { ShowStoreAt("Gems"); }},
    {"PopupStore.boosts", [] { ShowStoreAt("Boosts"); }},
    {"PopupStore.deals", [] { ShowStoreAt("Deals"); }},
    {"PopupPackageDeal", [] { PopupPackageDeal::Instance()->ShowForDeal("collector", "storeDeal"); }},
};

}  // namespace
