/*
 * Buys from the store by tapping its buttons and checks that gems, money, gear and purchases add
 * up, also when gems are short, a payment is refused or comes late, a deal changes, or the shop is
 * a festival. Helpers find tiles by shelf and position, put a chosen deal into a slot, and answer
 * the payment sheet. PayFor, PayForPackage and Spend keep the fixture's own tally beside the game
 * state and compare the gems after each purchase. That works only if a test sets the tally's
 * starting values first.
 */
#include <gmock/gmock.h>

#include "engine/clock.h"
#include "engine/ui/scroll_view.h"
#include "game/boosts/ad_skip_time.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/state/daily_deal_slot_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/purchase_state.h"
#include "game/location/popup_idle_income.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/daily_deal_manager.h"
#include "game/store/popup_store.h"
#include "game/store/purchase_query.h"
#include "game/store/store_boosts.h"
#include "game/store/store_daily_deal_slot.h"
#include "game/store/store_featured_deals.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/reach.h"
#include "tests/support/test_shop.h"

namespace {

const std::string menu = "Popups/Store Popup/Content/Frame/Body/Menu/";
const std::string page = "Popups/Store Popup/Content/Frame/Body/Page/Rows/";

class StoreTest : public GameTest, protected GameAccess {
protected:
    static const GameSettings& Shipped() { return gameSettingsManager()->Settings(); }
    static PopupStore& Store() { return *PopupStore::Instance(); }
    static void OpenStore() {
        // Tapped only while the store is hidden, so helpers may call this before each access,
        // whether or not a restart or a popup closed it.
        if (!Store().IsVisible()) Tap("HUD/Bottom Bar/Store");
    }
    // A part of a shelf's tile, counted from the left.
    static Object& In(const std::string& shelf, int tile, std::string_view part) {
        // The store is opened first, since the tile is looked up at once. A part of "." gives the
        // tile itself, as the deal and package tests use it.
        OpenStore();
        return *At(page + shelf).Child(tile)->Find(part);
    }
    static std::vector<int> BoostPrices() {
        OpenStore();
        std::vector<int> prices;
        // Kept in the order of the tiles, so that the index of a price is also the index of its
        // tile.
        for (auto* tile : At(page + "Boosts/Tiles").AllBelow<StoreBoostListItem>())
            prices.push_back(tile->Boost->GemCost);
        return prices;
    }
    static int DealPrice(std::string_view key) {
        return int(gameSettingsManager()->FindDailyDeal(key)->CostGemsPerDrop);
    }
    static int Tiles(const std::string& shelf) { return At(page + shelf).ChildCount(); }
    static void SetGems(int gems) {
        gameState()->DeductGems(gameState()->Gems());
        gameState()->AddGems(gems, false);
    }
    // Slots count from 1 and tiles from 0, so slot 2 is tile 1. Starting from a fresh slot state
    // drops whatever an earlier deal left there.
    static void Deal(int slot, const std::string& key, int quantity = 1) {
        *gameState()->FindDailyDealSlot(slot) = DailyDealSlotState(slot);
        gameState()->FindDailyDealSlot(slot)->AssignedOffer = key;
        gameState()->FindDailyDealSlot(slot)->AssignedOfferDropCount = quantity;
    }
    static void AnswerSheet(const std::string& answer) {
        Tap("Popups/Test Sheet/Content/Frame/Body/" + answer);
    }

    // Turns all cards of the crates that open, and adds up what they show.
    void TurnCards() {
        auto crate = PopupCrateOpen::Instance();
        // The comma runs Play before each check, so a crate has half a second to open or close.
        // Two hundred taps end the loop if one never closes.
        for (int taps = 0; Play(0.5), crate->IsVisible() && taps < 200; ++taps) {
            auto collect = crate->object().Find("Review/Collect");
            if (!collect->ActiveInTree()) {
                TapOver(*crate->object().Find("Content/Tap Area"));
                continue;
            }
            // Added up before Collect is tapped, while the drops of this crate are still there to
            // read.
            for (auto& card : crate->DroppedItems) {
                int amount = card.Drop->DroppedValueCeil();
                if (card.Drop->LootDropType() == LootDropTypes::Gems) gems += amount;
                if (card.Drop->LootDropType() == LootDropTypes::EquipmentCard) gear += amount;
            }
            Tap(*collect);
        }
    }
    // The cards are turned before the comparison because a crate may hold gems too: with 100 gems,
    // a pack of 50 and 5 from its cards, 155 are expected.
    void PayFor(Object& button, double price, int gemsInIt = 0) {
        Tap(button);
        AnswerSheet("Paid");
        Play(1);
        if (const char* collect = "Popups/Purchase Summary Popup/Content/Frame/Body/Collect";
            IsActive(collect))
            Tap(collect);
        TurnCards();
        dollars += price;
        gems += gemsInIt;
        ++purchases;
        EXPECT_EQ(gameState()->Gems(), gems) << price;
    }
    void PayForPackage(Object& button, std::string_view id) {
        auto package = gameSettingsManager()->FindStorePackage(id);
        int gemsInIt = 0;
        // Counts only the gems named outright; those found in the package's crates are added by
        // TurnCards.
        for (auto& line : package->SpecifiedRewards())
            if (line.RewardType == "Gems") gemsInIt += line.Quantity;
        PayFor(button, package->Price, gemsInIt);
    }
    void Spend(Object& button, int price) {
        Tap(button);
        TurnCards();
        // Gems from the cards are in the tally by now, so a crate for 100 that drops 5 must leave
        // 95 fewer.
        gems -= price;
        EXPECT_EQ(gameState()->Gems(), gems) << price;
    }

    // What the player should have by the tests' own count. They start at 0, so a test that
    // compares gems through them has to set them from the game state first.
    int gems = 0, gear = 0, purchases = 0;
    double dollars = 0;
};

}  // namespace

TEST_F(StoreTest, OneOfEverythingIsBoughtAndAddsUp) {
    TestShop shop("2");
    ASSERT_FALSE(PurchaseQuery::ActiveSale());
    gems = gameState()->Gems();
    gear = int(gameState()->EquipmentInventory.size());
    gameState()->CurrentGearSetKey = "cook";

    OpenStore();
    auto& firstPack = Shipped().StoreGemOffers.front();
    // The first purchase is counted with GemsFor, as it may bring more than pack.Gems; the packs
    // below come after it and count as plain.
    PayFor(At(page + "Gems/First Purchase/Pack/Button"), firstPack.Price, PurchaseQuery::GemsFor(firstPack));
    for (int tile = 0; auto& pack : Shipped().StoreGemOffers)
        PayFor(In("Gems/Packs", tile++, "Button"), pack.Price, pack.Gems);
    OpenStore();
    EXPECT_FALSE(IsActive(page + "Gems/First Purchase"));
    PayForPackage(At(page + "Offers/Starter Pack/Button/Buy"), "Starter");
    PayForPackage(In("Offers/Packages", 0, "Button"), "shopkeeper");
    PayForPackage(In("Offers/Packages", 1, "Button"), "no-ads");
    Tap(In("Offers/Packages", 2, "Info"));
    PayForPackage(At("Popups/Package Popup/Content/Frame/Body/Buy"), "collector");
    // Both are taken from tile 0: once the first is bought, the second has moved up to its place.
    for (double price : {14.99, 7.99}) PayFor(In("Offers/For Good", 0, "Button"), price);
    OpenStore();
    Spend(At(page + "Gear Set/Button/Loaded"), gameSettingsManager()->FindGearSetSetting("cook")->GemCost);

    // Starting again shows that what is sold only once is gone from the saved state as well, not
    // just from the open page.
    Restart();
    OpenStore();
    for (const char* gone : {"Offers/Starter Pack", "Offers/For Good", "Gear Set"})
        EXPECT_FALSE(IsActive(page + gone)) << gone;
    Play(0.1);
    EXPECT_TRUE(In("Offers/Packages", 1, "Active").Active());
    // Starts at 1, because the first tile of this shelf is none of the StoreChests.
    for (int tile = 1; auto& chest : Shipped().StoreChests)
        Spend(In("Crates/Tiles", tile++, "Button"), chest.GemCost);
    for (int tile = 0; int price : BoostPrices()) Spend(In("Boosts/Tiles", tile++, "Button"), price);
    // Read before the deals are bought, so the one more expected at the end has to come from what
    // follows.
    int held = InventoryManager::CountItem("profit-2x-4h");
    Deal(2, "crate-3");
    Deal(3, "profit");
    Spend(In("Deals/Tiles", 1, "Button"), DealPrice("crate-3"));
    Spend(In("Deals/Tiles", 2, "Button"), DealPrice("profit"));
    // Needs a shop where the fourth slot is open, as in shop 2; in shop 1 its tile is locked.
    Deal(4, "income");
    Spend(In("Deals/Tiles", 3, "Button"), DealPrice("income"));
    Spend(At(page + "Deals/Header/Refresh"), 20);
    gameState()->CurrentGearSetKey = "royal";
    // The key was changed directly in the state, so the store is told to show the new set. This
    // one is paid in money, unlike the set before.
    Store().RefreshGearSet();
    PayFor(At(page + "Gear Set/Button/Loaded"), gameSettingsManager()->FindGearSetSetting("royal")->IAPPrice);

    Restart();
    EXPECT_EQ(gameState()->Gems(), gems);
    EXPECT_EQ(int(gameState()->EquipmentInventory.size()), gear);
    EXPECT_EQ(int(PurchaseQuery::PurchaseHistory().size()), purchases);
    EXPECT_NEAR(gameState()->TotalMoneySpent, dollars, 0.01);
    EXPECT_EQ(InventoryManager::CountItem("profit-2x-4h"), held + 1);
    for (auto& chest : Shipped().StoreChests)
        EXPECT_EQ(InventoryManager::CountItem(chest.Key), 0) << chest.Key;
    EXPECT_EQ(ConsumableBoostManager::Queue().size(), 3u);
    EXPECT_TRUE(gameState()->HasPurchasedPermanentProfitMult && gameState()->HasPurchasedConsultantDuration);
    EXPECT_TRUE(AdSkipTime::IsRunning());
}

TEST_F(StoreTest, WithOneGemTooFewNothingIsTakenOrGiven) {
    TestShop shop("1");
    gameState()->CurrentGearSetKey = "cook";
    size_t gearAtFirst = gameState()->EquipmentInventory.size();
    auto expectRefusal = [&](Object& button, int price, bool opensHint) {
        // One gem short: for a price of 20 the player holds 19, and 19 must be left.
        SetGems(price - 1);
        Tap(button);
        Play(0.1);
        // A refusal takes two forms: a popup with a way to the store, or a short notice. The
        // caller says which one the button gives.
        if (opensHint)
            Tap("Popups/Lazy Purchase Popup/Content/Frame/Body/Answers/Store");
        else
            EXPECT_EQ(TextAt("Notices/Messages"), "Not enough gems!") << button.Path();
        // Waits so that a charge or a closing store that came late would be seen as well.
        Play(3.5);
        EXPECT_EQ(gameState()->Gems(), price - 1) << button.Path();
        EXPECT_TRUE(Store().IsVisible()) << button.Path();
    };

    for (int tile = 1; auto& chest : Shipped().StoreChests) {
        expectRefusal(In("Crates/Tiles", tile, "Button"), chest.GemCost, false);
        Tap(In("Crates/Tiles", tile++, "Prize/Icon"));
        expectRefusal(At("Popups/Chest Info Popup/Content/Frame/Body/Stage/Buy"), chest.GemCost, true);
    }
    for (int tile = 0; int price : BoostPrices())
        expectRefusal(In("Boosts/Tiles", tile++, "Button"), price, false);
    expectRefusal(At(page + "Gear Set/Button/Loaded"),
                  gameSettingsManager()->FindGearSetSetting("cook")->GemCost, false);
    for (auto& deal : Shipped().DailyDeals) {
        Deal(2, deal.Key);
        if (!deal.IsFree()) expectRefusal(In("Deals/Tiles", 1, "Button"), int(deal.CostGemsPerDrop), true);
    }
    expectRefusal(At(page + "Deals/Header/Refresh"), 20, false);

    EXPECT_EQ(gameState()->EquipmentInventory.size(), gearAtFirst);
    EXPECT_EQ(gameState()->TotalDailyDealsClaimed, 0);
    EXPECT_TRUE(gameState()->PurchasedGearSetKeys.empty());
    EXPECT_TRUE(ConsumableBoostManager::Queue().empty());
    EXPECT_TRUE(InventoryManager::InventoryState().empty());
}

TEST_F(StoreTest, EveryButtonIsBackAfterARefusalOrWhenItsScreenOpensAgain) {
    TestShop shop("1");
    gameState()->CurrentGearSetKey = "royal";
    OpenStore();
    for (Object* button : {&At(page + "Offers/Starter Pack/Button/Buy"), &In("Offers/Packages", 0, "Button"),
                           &In("Gems/Packs", 2, "Button"), &At(page + "Gear Set/Button/Loaded")}) {
        Tap(*button);
        // The button is away while its payment is open, which keeps a second tap from starting
        // another.
        EXPECT_FALSE(button->Active()) << button->Path();
        AnswerSheet("Refused");
        WaitUntil([&] { return button->Active(); }, 2);
    }
    Tap(In("Gems/Packs", 2, "Button"));
    // The store is closed with the payment still open. The button is back when it opens again, but
    // a tap then only brings the notice.
    AnswerSheet("Paid Later");
    Store().Hide();
    Play(3);
    Tap(In("Gems/Packs", 2, "Button"));
    Play(0.1);
    EXPECT_EQ(TextAt("Notices/Messages"), "This payment is still on its way.");

    const std::string buy = "Popups/Package Popup/Content/Frame/Body/Buy";
    Tap(In("Offers/Packages", 0, "Info"));
    Tap(buy);
    AnswerSheet("Paid Later");
    EXPECT_FALSE(IsActive(buy));
    Tap("Popups/Package Popup/Content/Frame/Close");
    Tap(In("Offers/Packages", 0, "."));
    EXPECT_TRUE(IsActive(buy));
}

TEST_F(StoreTest, WhatArrivesLateIsNoLongerOnOffer) {
    TestShop shop("2");
    OpenStore();
    for (const char* button : {"Offers/Starter Pack/Button/Buy", "Gems/First Purchase/Pack/Button"}) {
        Tap(page + button);
        AnswerSheet("Paid Later");
    }
    Restart();
    OpenStore();
    // Without this the last two checks would prove nothing: the offers must still be there until
    // the payments arrive.
    ASSERT_TRUE(IsActive(page + "Offers/Starter Pack") && IsActive(page + "Gems/First Purchase"));
    WaitUntil([] { return gameState()->TotalPurchaseCount == 2; }, 40);
    // The store has stayed open meanwhile, so it has to take the offers away by itself.
    ASSERT_TRUE(Store().IsVisible());
    EXPECT_FALSE(IsActive(page + "Offers/Starter Pack"));
    EXPECT_FALSE(IsActive(page + "Gems/First Purchase"));
}

TEST_F(StoreTest, ASaleShowsAboveTheGemsAndInTheMenuUntilItEnds) {
    const std::string row = page + "Gems/Header/Sale", mark = menu + "Gems/Sale/2xSaleActive";
    TestShop shop("1");
    OpenStore();
    EXPECT_FALSE(IsActive(row) || IsActive(mark));

    // Starts half a minute before the last sale ends. Two seconds and more have passed when the
    // time is read, so it must lie between 20 and 29 seconds.
    Restart(double(Shipped().Sales.back().EndTimestamp) - 30 - Clock::UnixSeconds());
    const std::string times = std::to_string(Shipped().Sales.back().Multiplier) + "x";
    Play(2);
    popupController()->HideAll();
    OpenStore();
    EXPECT_EQ(TextAt(row + "/Title"), times + " Gems On Your Next Purchase!");
    EXPECT_FALSE(IsActive(page + "Gems/First Purchase")) << "it would hold no more than any other time";
    EXPECT_THAT(TextAt(row + "/Time"), testing::MatchesRegex("2.s"));
    EXPECT_EQ(TextAt(mark), times);
    Play(30);
    EXPECT_FALSE(IsActive(row) || IsActive(mark));
}

TEST_F(StoreTest, ADealIsBoughtByNobodyWhoMeantTheOneBeforeIt) {
    TestShop shop("2");
    SetGems(1000);
    Deal(2, "crate-3");
    Object& button = In("Deals/Tiles", 1, "Button");
    ScrollIntoView(button);
    Play(1);
    // Changes the deal under a finger already on its way. A tap a tenth of a second later must buy
    // nothing; the one after it buys the new deal.
    Deal(2, "profit");
    Play(0.1);
    TapOver(button);
    EXPECT_EQ(gameState()->Gems(), 1000);
    Tap(button);
    EXPECT_LT(gameState()->Gems(), 1000);
}

TEST_F(StoreTest, ADealWhoseGoodsAreMissingCostsNothing) {
    auto config = std::make_shared<GameConfigData>(*GameConfigData::ConfigDataFromBuild());
    for (auto& deal : config->Settings.DailyDeals) deal.RewardValue = "gone";
    // Has to be in the cache before the shop starts, so that the game comes up with these
    // settings. It is removed at the end so that later tests get the usual ones.
    GameConfigData::SaveToCache(config, "");
    TestShop shop("1");
    SetGems(500);
    for (const char* deal : {"crate-3", "profit"}) {
        Deal(2, deal);
        Tap(In("Deals/Tiles", 1, "Button"));
        EXPECT_EQ(gameState()->Gems(), 500) << deal;
    }
    GameConfigData::RemoveFromCache();
}

TEST_F(StoreTest, TheStarterPackShowsGearOnlyWhereItsCrateIsSureToHoldIt) {
    for (bool isCertain : {false, true}) {
        auto config = std::make_shared<GameConfigData>(*GameConfigData::ConfigDataFromBuild());
        std::erase_if(config->Settings.LootTables, [&](auto& row) {
            // In the second round this leaves only rows of one item in the crate's table, so the
            // tile can name its rarity; in the first round nothing is erased.
            return isCertain && row.TableId == "crate-cards-2" && row.ItemValue != "cap_Common";
        });
        GameConfigData::SaveToCache(config, "");
        TestShop shop("1");
        Object& tile = In("Offers/Starter Pack/Rewards", 1, "Text");
        EXPECT_EQ(tile.Get<UILabel>()->text(), isCertain ? "Common" : "Studded Crate");
        Tap(*tile.Parent()->Find("Info"));
        EXPECT_EQ(IsActive("Popups/Rarity Odds Popup/Content"), !isCertain);
        GameConfigData::RemoveFromCache();
    }
}

TEST_F(StoreTest, TheOfferWallShowsOnlyWithAnAddressAndNamesThePlayer) {
    std::string opened;
    outside.device.OpenUrlsWith([&](const std::string& url) { return !(opened = url).empty(); });
    TestShop shop("1");
    OpenStore();
    EXPECT_FALSE(IsActive(page + "Gems/Offer Wall"));

    setenv("PLANTARO_OFFER_WALL_URL", "https://wall.example", 1);
    // The variable is set while the store is open, so the lists have to be refreshed to see it. It
    // belongs to the whole process and is removed before the checks.
    Store().RefreshOfferLists();
    Tap(page + "Gems/Offer Wall/Button");
    unsetenv("PLANTARO_OFFER_WALL_URL");
    EXPECT_THAT(opened, testing::StartsWith("https://wall.example/mobile/"));
    EXPECT_THAT(opened, testing::EndsWith("/offers?uid=" + gameState()->PlayerID()));
}

TEST_F(StoreTest, TheMenuAndOffersLeadToTheirPlaces) {
    TestShop shop("2");
    OpenStore();
    for (auto [button, section] : {std::pair{"Deals", "Deals/Tiles"},
                                   {"Gear", "Gear Set"},
                                   {"Boosts", "Boosts/Tiles"},
                                   {"Crates", "Crates"},
                                   {"Gems", "Gems"},
                                   {"Offers", "Offers/Starter Pack"}}) {
        Tap(menu + button);
        Play(0.4);
        EXPECT_TRUE(Store().Page()->object().rect().WorldBox().Contains(
            At(page + section).rect().WorldBox().Centre()))
            << section;
        EXPECT_TRUE(IsActive(menu + button + "/Chosen")) << button;
    }
    for (auto* offer : Store().AllBelow<StoreFeaturedDealItem>()) {
        if (offer->ProductId().find(".pack.") != std::string::npos) continue;
        // Moves the page away first, so that ShowOffer has to scroll to the offer on its own.
        Store().Page()->SetNormalizedY(0);
        Store().Hide();
        Store().ShowOffer(offer->ProductId());
        Play(0.6);
        EXPECT_NEAR(Store().Page()->NormalizedY(), Store().PagePositionOf(offer->object()), 0.001);
    }

    Store().Hide();
    PopupIdleIncome::Instance()->ShowForTimestep({3600, 100});
    Tap("Popups/Idle Income Popup/Content/Frame/Body/Store");
    EXPECT_TRUE(Store().IsVisible());
}

TEST_F(StoreTest, TheMenuMarksTheOffersAtTheTopOfAShortPageToo) {
    TestShop shop("0");
    OpenStore();
    Play(0.4);
    EXPECT_TRUE(IsActive(menu + "Offers/Chosen"));
}

TEST_F(StoreTest, DealsAreClaimedOnceAVideosOnlyByItAndRotateOvernight) {
    TestShop shop("1");
    SetGems(0);
    Deal(1, "free-gems", 7);
    Deal(2, "video-gems", 10);
    const std::string watch = "Popups/Fake Ad Popup/Content/Frame/Body/Buttons/Ok";
    // Calls the slot directly, so the second try doesn't depend on a button that may be gone. Only
    // the first gives gems: 7, not 14.
    for (int tries = 0; tries < 2; ++tries) In("Deals/Tiles", 0, ".").Get<StoreDailyDealSlot>()->Clicked();
    Tap(In("Deals/Tiles", 3, "Locked"));
    EXPECT_EQ(gameState()->Gems(), 7);
    EXPECT_FALSE(IsActive(menu + "Deals/Badge"));

    In("Deals/Tiles", 1, ".").Get<StoreDailyDealSlot>()->Clicked();
    EXPECT_EQ(gameState()->Gems(), 7);
    // The slot gets another deal while the video is waiting. Watching it to the end must pay
    // neither the 10 nor the 99.
    Deal(2, "free-gems", 99);
    Tap(watch);
    Play(5);
    EXPECT_EQ(gameState()->Gems(), 7);
    Deal(2, "video-gems", 10);
    Tap(In("Deals/Tiles", 1, "Video/AdCollect/Ads"));
    Tap(watch);
    Play(0.5);
    EXPECT_EQ(gameState()->Gems(), 17);

    Store().Hide();
    TestShop::TravelTo("2");
    // In shop 2 the fourth slot is open too, so after a refresh interval no slot may be locked,
    // empty or already bought.
    Restart(Shipped().Defaults.DailyDealRefreshInterval);
    Play(1);
    EXPECT_TRUE(DailyDealManager::HasFreeDailyDeal());
    for (auto slot : DailyDealManager::GetSlotStateList())
        EXPECT_TRUE(slot->IsUnlocked() && slot->IsAssigned() && !slot->HasPurchased) << slot->Index;
}

TEST_F(StoreTest, AHeldBoostIsUsedFromItsTile) {
    TestShop shop("1");
    InventoryManager::AddItem("profit-2x-4h", 1);
    Tap(In("Boosts/Held", 0, "State/HasInventory/Use"));
    Play(0.5);
    SavePicture("store-boost-started");
    Tap("Popups/Store Popup/Content/Boost Started/Ok");
    EXPECT_EQ(ConsumableBoostManager::Queue().size(), 1u);
    EXPECT_TRUE(In("Boosts/Held", 0, "State/NoInventory/Buy").ActiveInTree());
}

TEST_F(StoreTest, TheFirstHeldBoostLeavesTheDealThatBroughtItInPlace) {
    TestShop shop("2");
    SetGems(DealPrice("profit"));
    Deal(2, "profit");
    Object& button = In("Deals/Tiles", 1, "Button");
    Tap(menu + "Deals");
    Play(0.5);
    // Measured once the page has come to rest. Buying adds the shelf of held boosts, and the page
    // must make up for its height, to within 1 unit.
    float height = button.Position().y;
    Tap(button);
    Play(0.5);
    EXPECT_TRUE(IsActive(page + "Boosts/Held"));
    EXPECT_NEAR(button.Position().y, height, 1);
}

TEST_F(StoreTest, AHeldCrateIsOfferedInPlaceOfItsPrice) {
    TestShop shop("1");
    SetGems(0);
    InventoryManager::AddItem(Shipped().StoreChests.front().Key, 1);
    EXPECT_FALSE(In("Crates/Tiles", 1, "Button").Active());
    Tap(In("Crates/Tiles", 1, "Held"));
    Tap("Popups/Chest Info Popup/Content/Frame/Body/Stage/Open");
    TurnCards();
    // Nothing set gear before, so any count above 0 comes from the cards just turned.
    EXPECT_GT(gear, 0);
    EXPECT_TRUE(In("Crates/Tiles", 1, "Button").Active());
}

TEST_F(StoreTest, AFestivalSellsItsOwnCratesAndDealsAndNoneOfTheMainGames) {
    TestShop shop("harvest");
    // Crates of the main game, which the count in the menu must leave out: only the event crate
    // and the free ones add up there.
    InventoryManager::AddItem("crate-2", 9);
    InventoryManager::AddItem("event-crate-3", 1);
    OpenStore();
    Tap(menu + "Crates");
    Play(0.5);
    SavePicture("store-at-a-festival");
    EXPECT_EQ(TextAt(menu + "Crates/Count"), std::to_string(1 + Shipped().Defaults.MaxFreeEventCrates));
    for (const char* hidden : {"Offers/Starter Pack", "Offers/Packages", "Gear Set"})
        EXPECT_FALSE(IsActive(page + hidden)) << hidden;
    EXPECT_FALSE(IsActive(menu + "Gear"));
    ASSERT_EQ(Tiles("Deals/Tiles"), 3);
    for (auto slot : DailyDealManager::GetSlotStateList())
        EXPECT_TRUE(slot->AssignedOffer.starts_with("event-"));
    SetGems(30);
    Tap(In("Crates/Tiles", 1, "Button"));
    EXPECT_TRUE(PopupCrateOpen::Instance()->IsVisible());
}
