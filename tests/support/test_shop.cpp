/*
 * Boots a game in a chosen shop and brings that shop quickly to a wanted state, by travelling,
 * buying, hiring and boosting without the usual play. The constructors boot first, because the
 * other steps work on the running game's state and scene. Ordinary locations are entered directly,
 * while a festival is joined first, with the clock moved to its start. Spent goes the other way
 * and works out from the levels reached what they must have cost.
 */
#include "tests/support/test_shop.h"

#include "engine/clock.h"
#include "engine/touch/input.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/core/game_events.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/read_document.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/upgrade_state.h"
#include "game/data/state/weed_plot_state.h"
#include "game/events/event_manager.h"
#include "game/location/location_scene.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/scene_art_manager.h"
#include "game/location/stations/station_controller.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/ui/popups/popup_controller.h"
#include "services/built_in_texts.h"
#include "tests/support/fast_game.h"

std::vector<std::string> TestShop::All() {
    // Read from the built-in config and not from the settings manager of a running game.
    auto shipped = ReadDocument<GameConfigData>(*BuiltInTexts().Load("Config/LocalGameConfig"), "the app");
    std::vector<std::string> names;
    for (const LevelSettings& level : shipped->Settings.LevelSettings) names.push_back(level.LocationId);
    // Events may share a balance, so each id is added only if it isn't listed yet. Those of the
    // events come after the ordinary locations.
    for (const EventSetting& event : shipped->Settings.Events)
        if (std::ranges::find(names, event.BalanceKeyDefault) == names.end())
            names.push_back(event.BalanceKeyDefault);
    return names;
}

std::vector<std::string> TestShop::Later() {
    auto shops = All();
    // Drops the first location of the level settings, so that list mustn't be empty.
    shops.erase(shops.begin());
    return shops;
}

TestShop::TestShop(const std::string& name) {
    FastGame::Boot();
    if (name == gameState()->CurrentLocationId) return;
    gameState()->HasClickedReviewPopup = true;  // else a new station asks for one
    // A name without level settings is taken for the balance id of a festival. The place travelled
    // to is then the key of its event, and not the name itself.
    TravelTo(gameSettingsManager()->FindLevelSettings(name) ? name : JoinFestival(name));
}

// The caller names a field of the default settings instead of a value, because the value is read
// only after the delegated constructor has run.
TestShop::TestShop(int DefaultSettings::*firstShop) : TestShop() {
    gameState()->HasClickedReviewPopup = true;
    TravelTo(std::to_string(gameSettingsManager()->Defaults().*firstShop));
}

// Without the journey, its crate and its welcome.
void TestShop::TravelTo(const std::string& locationId) {
    // Listeners are told once while the old location is current and again when the new one is in
    // place. The welcome is marked as seen in between, so that it is already settled when they
    // react to the change.
    GameEvents::Trigger_BeforeLocationChange();
    gameState()->PreviousLocationId = std::exchange(gameState()->CurrentLocationId, locationId);
    gameState()->CurrentLocationState()->HasSeenOpenPopup = true;
    GameEvents::Trigger_LocationChanged();
    // The scene's art has to be ready before the game plays on. The short play lets the popups of
    // the arrival come up, and HideAll then closes them.
    FastGame::WaitUntil([] { return SceneArtManager::Instance()->HasInitialized(); });
    FastGame::Play(0.04);
    popupController()->HideAll();
}

const EventSetting& TestShop::AwaitFestival(const std::string& balanceId) {
    auto& events = gameSettingsManager()->Settings().Events;
    auto next = std::ranges::find_if(events, [&](const EventSetting& event) {
        // Festivals that have already started are passed over, even one that is still running, so
        // the clock has to move forward to reach the next.
        return event.BalanceKeyDefault == balanceId && !event.HasEventStarted();
    });
    if (next == events.end()) throw std::runtime_error("there is no shop " + balanceId);
    FastGame::BeAway(double(next->StartTimestamp + 1) - Clock::UnixSeconds());
    return *next;
}

// Returns the key of the event, which serves as the location id for TravelTo.
std::string TestShop::JoinFestival(const std::string& balanceId) {
    const std::string& id = AwaitFestival(balanceId).Key;
    EventManager::StartEventGearEvent(id, false);
    return id;
}

LocationScene& TestShop::Scene() { return *LocationScene::Instance(); }

// Buys the first stations in order through their own click, each with exactly its unlock cost in
// hand. The earlier cash is put back at the end, so the player is no poorer. The number mustn't
// exceed the stations in the scene.
void TestShop::Unlock(int stations) {
    double cash = Location().Cash();
    for (int i = 0; i < stations; ++i) {
        StationController& station = *Scene().AllStations()[size_t(i)];
        Location()._SetCash(station.productStationSetting()->UnlockCost);
        station.BuyStationClicked();
    }
    Location()._SetCash(cash);
}

void TestShop::Buy(double part) {
    // Rounds up, so that even a small part buys something: 0.1 of 25 levels is 2.5, which gives 3.
    // A part of 0 still unlocks one station, because of the max below.
    auto partOf = [part](auto count) { return int(std::ceil(part * double(count))); };
    Unlock(std::max(1, partOf(Scene().AllStations().size())));
    for (auto& station : Scene().AllStations()) {
        if (!station->IsUnlocked()) continue;
        auto state = station->productStationState();
        state->AddLevels(partOf(state->MaxLevel()));
        // The level was raised in the state alone, so the station in the scene has to be told; the
        // plots are initialized again below in the same way.
        station->RefreshTables(true, false);
    }
    for (auto& plot : Scene().Plots().All()) {
        WeedPlotState& state = plot->weedPlotState();
        state.AddLevels(partOf(state.MaxLevel()));
        plot->Initialize(plot->PlotId);
    }
    auto& upgrades = gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades;
    for (int i = 0; i < partOf(upgrades.size()); ++i) {
        auto upgrade = Location().FindOrCreateUpgradeState(upgrades[size_t(i)]->Key);
        upgrade->Unlocked = true;
        upgrade->ApplyUpgrade();
    }
    Scene().ShowUnlockedDecorations();
    // Comes last, so that crates brought by the purchases above are opened too.
    OpenCrates();
}

int TestShop::OpenCrates() {
    // The crates are gathered before the first tap, so the count leaves out those that a tap might
    // bring.
    auto crates = Scene().AllBelow<UpgradeDeliveryCrate>();
    for (UpgradeDeliveryCrate* crate : crates) crate->Tapped({});
    return int(crates.size());
}

// Brings the staff and customers to so many times their present number: with 2 cashiers and times
// at 3, 2 * (3 - 1) = 4 more come, which makes 6. At 1 nobody is added.
void TestShop::Crowd(int times) {
    Scene().AddCustomer(Location().NumCustomers * (times - 1));
    auto add = [&](int present, auto spawn) {
        for (int more = present * (times - 1); more > 0; --more) (Scene().*spawn)({});
    };
    add(Location().NumWorkers, &LocationScene::SpawnWorker);
    add(Location().NumCashiers, &LocationScene::SpawnCashier);
    add(Location().NumWaiters, &LocationScene::SpawnWaitor);
    add(Location().NumGardeners, &LocationScene::SpawnGardener);
    add(Location().NumChefs, &LocationScene::SpawnChef);
}

void TestShop::SpeedUp() {
    // Sets the location's boost timer directly to four hours in seconds, without an ad being
    // watched.
    TimerManager::SetTimeLeft(GlobalAdBoostManager::LocationBoostTimerId(Location().LocationId), 4 * 3600);
}

// Each upgrade and each station level is rounded down by itself, because rounding the sum would
// give another result: two prices of 10.6 make 20 this way, and not 21. The costs of unlocking and
// of plot levels are added as they are.
double TestShop::Spent() {
    GrowLocationState& shop = *gameState()->CurrentLocationState();
    auto balance = gameSettingsManager()->CurrentLocationBalanceSetting();
    double spent = 0;
    for (auto& upgrade : balance->Upgrades)
        if (shop.FindOrCreateUpgradeState(upgrade->Key)->Unlocked) spent += std::floor(upgrade->Cost());
    for (auto& row : balance->ProductStations) {
        // A separate state is stepped through the levels to ask for each price, so the real
        // station stays as it is. At level 4 this adds the unlock cost and three steps, from 1 to
        // 2, 2 to 3 and 3 to 4.
        ProductStationState bought(row->StationId);
        int level = shop.FindOrCreateProductStationState(*row).Level;
        if (level > 0) spent += row->UnlockCost;
        for (bought.Level = 1; bought.Level < level; ++bought.Level)
            spent += std::floor(bought.GetUpgradePriceForNextLevels(1));
    }
    // The plots come from the scene and not from the settings, so the scene must be that of the
    // current location.
    for (auto& plot : LocationScene::Instance()->Plots().All()) {
        WeedPlotState bought(plot->PlotId);
        if (plot->CurrentLevel() > 0) spent += bought.UnlockCost();
        for (bought.Level = 1; bought.Level < plot->CurrentLevel(); ++bought.Level)
            spent += bought.GetUpgradePriceForNextLevels(1);
    }
    return spent;
}
