/*
 * Checks the shipped tables and shops for anything that would stop a player or leave a screen
 * empty. One shared set of checks runs over the balance of each location and each event, since
 * both end up as the same kind of shop. Texts and icons are read after switching the current
 * location, because the balance is looked up through it. The last test builds the shops themselves
 * to match their decorations with their upgrades.
 */
#include <set>

#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/state/upgrade_state.h"
#include "game/location/location_scene.h"
#include "game/location/upgrade_decoration.h"
#include "tests/game/data/config/content_test.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

TEST_F(ContentTest, EveryNameInShopsIsKnown) {
    // In each pair the left column holds keys that have to be found in the right one.
    ExpectRowsExist({
        {"levels.rwlb", "lootBoxes.i"},
        {"levelProducts.l", "levels.id"},
    });
    ExpectSpritesExist({"levels.ico", "levels.ci", "levelProducts.i", "di"});
}

// What the player would be stuck at.
TEST_F(ContentTest, EveryShopCanBeFinished) {
    // The limits and rates come as arguments because locations and events keep them in different
    // places. An ASSERT in here leaves only this lambda, so the loops below still go on to the
    // next shop.
    auto check = [](const LevelBalanceSettings& shop, int maxUpgrades, float customerRate, int customers) {
        EXPECT_GT(customerRate, 0);
        EXPECT_GT(customers, 0);

        ASSERT_FALSE(shop.ProductStations.empty());
        EXPECT_EQ(shop.ProductStations[0]->StationId, 1);
        // Nothing can be earned before a station is open, so the first one has to be free.
        EXPECT_EQ(shop.ProductStations[0]->UnlockCost, 0);
        for (const ProductStationSetting* station : shop.ProductStations) {
            SCOPED_TRACE("station " + std::to_string(station->StationId));
            EXPECT_GT(station->Duration(), 0);
            // Both ends are included: a missing row at any level from 1 to maxUpgrades would leave
            // a station without a value or a price there.
            for (int level = 1; level <= maxUpgrades; ++level) {
                auto value = shop.BalanceValues->GetFor(station->ProductId, level);
                ASSERT_TRUE(value) << level;
                EXPECT_GE(value->ProductionValue, 1) << level;
                EXPECT_GT(value->UpgradeCost(), 0) << level;
            }
        }

        ASSERT_FALSE(shop.MilestoneSettings.empty());
        // Milestones have to span the whole range, the first at level 1 and the last at the
        // highest level that can be bought.
        EXPECT_EQ(shop.MilestoneSettings[0]->Level, 1);
        EXPECT_EQ(shop.MilestoneSettings.back()->Level, maxUpgrades);
        for (const MilestoneSetting* milestone : shop.MilestoneSettings)
            EXPECT_TRUE(milestone->Boost) << "its toast reads it";

        ASSERT_FALSE(shop.Upgrades.empty());
        // The first upgrade must be the cheapest, though later ones may come in any order of
        // price.
        for (const UpgradesSetting* upgrade : shop.Upgrades)
            EXPECT_GE(upgrade->Cost(), shop.Upgrades[0]->Cost()) << upgrade->Key;
    };
    for (const LevelSettings& location : shipped.LevelSettings) {
        SCOPED_TRACE(location.Name);
        ASSERT_TRUE(location.BalanceSettings());
        check(*location.BalanceSettings(), location.MaxUpgrades(), location.CustomerRate(),
              location.NumCustomers());
    }
    for (const EventSetting& event : shipped.Events) {
        SCOPED_TRACE(event.Key);
        auto balance = event.BalanceSettings();
        ASSERT_TRUE(balance);
        EXPECT_TRUE(event.IsCardEvent()) << "its start button would do nothing";
        // The length of an event is stored in two tables, which have to agree.
        EXPECT_EQ(event.DurationDays, balance->DurationDays);
        const LevelBalanceSettings& shop = balance->GetLevelBalanceSettings();
        check(shop, balance->MaxUpgrades, balance->CustomerRate, balance->NumCustomers);
    }
}

// At each location, what its upgrades say and show.
TEST_F(ContentTest, EveryUpgradeHasItsTextsAndPicture) {
    std::vector<std::string> locations;
    for (const LevelSettings& location : shipped.LevelSettings) locations.push_back(location.LocationId);
    // Events can share a balance and with it the same upgrades. insert reports true only for a new
    // key, so three events on two balances add two locations.
    std::set<std::string> balances;
    for (const EventSetting& event : shipped.Events)
        if (balances.insert(event.BalanceKeyDefault).second) locations.push_back(event.Key);

    for (const std::string& location : locations) {
        // An event's key serves as a location id here as well. The id is set before the event
        // fires, so that listeners already find the new location.
        game().CurrentLocationId = location;
        GameEvents::Trigger_LocationChanged();
        auto balance = settings.CurrentLocationBalanceSetting();
        ASSERT_TRUE(balance) << location;
        for (const UpgradesSetting* upgrade : balance->Upgrades) {
            SCOPED_TRACE(location + " " + upgrade->Key);
            EXPECT_NE(upgrade->Name(), "");
            EXPECT_NE(upgrade->Details(), "");
            // A brace left in the finished text means that a placeholder was not filled in.
            EXPECT_EQ(upgrade->Details().find_first_of("{}"), std::string::npos) << upgrade->Details();
            // Key and name go together: either both are empty or neither is.
            EXPECT_EQ(upgrade->DecorationName().empty(), upgrade->DecorationKey.empty());
            EXPECT_TRUE(upgrade->IconSprite());
        }
    }
}

TEST_F(ContentTest, WhatAShopRunsOnIsSet) {
    ExpectAboveZero({"baseWalkSpeed", "maxTimeDeltaFromUpdate", "idleProfitTimeMax",
                     "idleProfitPopupMinTimeAway", "scrollingMomentumDampner", "scrollingSpringStrength",
                     "customerTipPctOfSale", "perfectProductMult", "perfectProductChance",
                     "preferredStationWeight"});
}

// Has a fixture of its own because it builds whole shops, where the tests above read tables.
class ShopContentTest : public GameTest {};

TEST_F(ShopContentTest, EveryDecorationThatComesWithAnUpgradeIsInTheShop) {
    for (const std::string& name : TestShop::All()) {
        // The shop is built before the settings are asked, because the balance they return is that
        // of the current location.
        TestShop shop(name);
        for (const UpgradesSetting* upgrade :
             TestShop::gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades) {
            // Not every upgrade comes with a decoration; those without a key have nothing to look
            // for.
            if (upgrade->DecorationKey.empty()) continue;
            SCOPED_TRACE(name + " " + upgrade->Key);
            EXPECT_TRUE(shop.Scene().FindUpgradeDecoration(upgrade->DecorationKey));
            // Finding the object in the scene is not enough: the saved state of the upgrade must
            // be able to refer to it too.
            EXPECT_TRUE(
                shop.Location().FindOrCreateUpgradeState(upgrade->Key)->HasValidDecorationAssociation())
                << "decorations are numbered";
        }
    }
}
