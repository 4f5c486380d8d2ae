/*
 * Plays purchases from the tap on the test sheet through to the goods, the saved game, the store's
 * confirmation and the revenue report. A payment stays in the store's file until it is confirmed,
 * and the tests end the game, put back older files or fill the disk in between to see that goods
 * arrive once and are reported once. The store's file, the preferences and the recorded analytics
 * hang on "outside", which outlives each restart, while the game state is loaded anew. Buy starts
 * a purchase and answers the sheet, BootAgain restarts, and the expected amounts are read from the
 * configuration.
 */
#include <sys/resource.h>

#include <csignal>

#include "engine/clock.h"
#include "engine/data/record.h"
#include "engine/text/text_renderer.h"
#include "game/boosts/ad_skip_time.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/vip_state.h"
#include "game/events/event_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/iap_manager.h"
#include "game/store/popup_purchase_summary.h"
#include "game/store/popup_test_sheet.h"
#include "game/store/purchase_query.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"
#include "services/local/local_purchases.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

// Ends in a slash because Buy appends the name of the answer's button. An answer may also climb
// out of the body, as "../Close" does.
const std::string Sheet = "Popups/Test Sheet/Content/Frame/Body/";
const std::string Summary = "Popups/Purchase Summary Popup/Content/Frame/Body/";

class PayingTest : public GameTest, protected GameAccess {
protected:
    static GameState& Game() { return *gameState(); }
    static bool SummaryShows() { return PopupPurchaseSummary::Instance()->IsVisible(); }

    // Starts a purchase and answers the sheet at once. Both callbacks append to what was heard
    // instead of replacing it, so a second or a wrong call shows up in the text. Clearing it first
    // means that each Buy is judged by itself, but a callback of an earlier purchase could still
    // add to it later.
    void Buy(const std::string& product, const std::string& answer = "Paid") {
        heard.clear();
        IAPManager::Instance()->BuyProductID(
            product, [this](auto&) { heard += "success"; }, [this] { heard += "failure"; });
        Tap(Sheet + answer);
    }

    // There is room again once the goods have arrived.
    void BuyWithAFullDisk(const std::string& product) {
        // With this answer the buyer hears a failure and the goods come only when the store
        // reconnects, so the limit can be set in between, before anything is granted.
        Buy(product, "Lost After");
        rlimit roomy;
        getrlimit(RLIMIT_FSIZE, &roomy);
        // Only the soft limit is lowered. The hard limit stays, since a process without privileges
        // could not raise it again afterwards.
        rlimit full{1000, roomy.rlim_max};  // enough for the store's file
        // Writing past the limit raises SIGXFSZ, which by default ends the process. Ignored, it
        // lets the write fail with an error instead. It must be ignored before the limit drops and
        // restored only after the limit is lifted.
        auto before = signal(SIGXFSZ, SIG_IGN);
        setrlimit(RLIMIT_FSIZE, &full);
        Play(LocalPurchases::ReconnectsAfter + 1);
        setrlimit(RLIMIT_FSIZE, &roomy);
        signal(SIGXFSZ, before);
        TakeErrors();
    }

    // Moves the clock while no game is running, so the seconds given count as time away and not as
    // time played. The short play at the end lets the new game work through what awaits it at the
    // start. Some callers have already ended the game, so EndGame has to bear being called twice
    // in a row.
    void BootAgain(double later = 0) {
        EndGame();
        Clock::Advance(later);
        Boot();
        Play(0.2);
    }

    // A store file that doesn't exist reads like one with no open payment, so IsAllConfirmed also
    // holds before the first purchase.
    std::string Payments() { return outside.files.Read(LocalPurchases::File).value_or("[]"); }
    static int GemsInPack(std::string_view product) {
        return gameSettingsManager()->FindGemOffer(product)->Gems;
    }
    // The bonus factor is rounded up before it multiplies: with 100 gems and a factor of 1.5, the
    // result is 200 and not 150.
    static int GemsInFirstPack() {
        const DefaultSettings& settings = gameSettingsManager()->Defaults();
        return int(GemsInPack(settings.FirstPurchaseIAPId) * std::ceil(settings.FirstPurchaseBonusGems));
    }
    // Takes the upper bound of the box's first gems entry, so an exact comparison needs a crate
    // whose amount of gems is fixed. A box without such an entry counts as 0.
    static int GemsInCrate(std::string_view boxId) {
        for (auto& entry : gameSettingsManager()->Settings().LootBoxes)
            if (entry.BoxId == boxId && entry.IsGemsEntry()) return entry.QuantityMax;
        return 0;
    }
    // Reads only the first reward, so the package has to list its gems first.
    static int GemsIn(std::string_view package) {
        return gameSettingsManager()->FindStorePackage(package)->SpecifiedRewards().front().Quantity;
    }
    bool IsAllConfirmed() { return Payments() == "[]"; }

    // Counts one service only, so an event sent to several is not counted several times. The list
    // covers the whole test, restarts included.
    std::vector<DynamicValue> Reported(std::string_view name) {
        std::vector<DynamicValue> found;
        for (auto& entry : outside.recorder.Entries())
            if (entry.name == name && entry.service == "product-analytics") found.push_back(entry.details);
        return found;
    }

    std::string heard;  // by the callbacks
};

// The moments at which the process may die, in the order a payment passes them: the game hears of
// it, grants and saves the goods, then confirms.
enum class Kill { BeforeTold, BeforeSaved, BeforeConfirmed, AfterConfirmed };

// Imitates a kill by letting the game go on and then writing back the files as they stood. With
// BeforeTold nothing has been granted yet, with BeforeSaved the grant is lost as well, with
// BeforeConfirmed the goods are saved but the payment is still open, and with AfterConfirmed
// nothing is put back.
class KilledPayingTest : public PayingTest, public testing::WithParamInterface<Kill> {
protected:
    // What the process would not have written yet is put back.
    void BuyAndBeKilled(const std::string& product) {
        Buy(product, "Lost After");
        // Saved after the payment but before its goods arrive, so both copies below show a paid
        // purchase without a grant.
        GameStateSaveManager::Instance()->SaveToDisk();
        std::string payments = Payments();
        std::string saved = outside.preferences.GetText(GameStateSaveManager::GameDataPrefsKey);
        if (GetParam() != Kill::BeforeTold) WaitUntil([&] { return IsAllConfirmed(); });
        EndGame();
        // Written only after EndGame, so that nothing the ending game still writes can replace it.
        if (GetParam() != Kill::AfterConfirmed) outside.files.Write(LocalPurchases::File, payments);
        if (GetParam() == Kill::BeforeSaved)
            outside.preferences.SetText(GameStateSaveManager::GameDataPrefsKey, saved);
        BootAgain(10);
    }
};

}  // namespace

TEST_P(KilledPayingTest, EverythingIsThereExactlyOnce) {
    Boot();
    int gems = Game().Gems();
    size_t gear = Game().EquipmentInventory.size();
    double prices = 0;
    for (auto product : {"plantaro.gems.1", "plantaro.starter", "plantaro.gear.royal"}) {
        prices += gameSettingsManager()->FindIAPSetting(product)->PriceUSD();
        BuyAndBeKilled(product);
        EXPECT_TRUE(IsAllConfirmed()) << product;
        // The popup belongs to the grant. It shows after the restart only if the goods are granted
        // there; when the save already held them, the repeated payment must pass silently.
        bool isNews = GetParam() == Kill::BeforeTold || GetParam() == Kill::BeforeSaved;
        EXPECT_EQ(SummaryShows() || PopupCrateOpen::Instance()->IsVisible(), isNews) << product;
        popupController()->HideAll();
    }
    // One more restart, so that the sums below come from the saved game and not from memory.
    BootAgain();
    EXPECT_EQ(Game().Gems(), gems + GemsInFirstPack() + GemsIn("plantaro.starter"));
    EXPECT_EQ(InventoryManager::CountItem("crate-2"), 1);
    EXPECT_EQ(Game().ActiveConsumableBoosts.size(), 1);
    EXPECT_EQ(Game().EquipmentInventory.size(), gear + 3);
    EXPECT_EQ(Game().TotalPurchaseCount, 3);
    EXPECT_NEAR(Game().TotalMoneySpent, prices, 0.001);
    // That kill takes back a save which had worked, as no real one can.
    if (GetParam() != Kill::BeforeSaved) EXPECT_EQ(Reported("revenue").size(), 3);
}

INSTANTIATE_TEST_SUITE_P(AtEachStep, KilledPayingTest,
                         testing::Values(Kill::BeforeTold, Kill::BeforeSaved, Kill::BeforeConfirmed,
                                         Kill::AfterConfirmed));

TEST_F(PayingTest, TheSheetNamesTheGoods) {
    Boot();
    const std::string pack = std::to_string(GemsInPack("plantaro.gems.2")) + " Gems";
    // The first pair fixes the type of the others as two plain pointers, so the text behind the
    // pack's name has to live as long as the loop.
    for (auto [product, name] : {std::pair{"plantaro.gems.2", pack.c_str()},
                                 {"plantaro.starter", "Starter Pack"},
                                 {"plantaro.consultantduration", "Loyal Consultants"},
                                 {"plantaro.gear.royal", "Royal Gear Set"}}) {
        IAPManager::Instance()->BuyProductID(
            product, [](auto&) {}, [] {});
        Play(0.2);
        EXPECT_EQ(TextAt(Sheet + "Product"), name);
        PopupTestSheet::Instance()->Hide();
        Play(0.2);
    }
}

TEST_F(PayingTest, APaymentStaysOpenAndUnreportedUntilTheGameIsSaved) {
    Boot();
    // The goods are granted in memory while the save fails, so the player sees the summary, yet
    // the payment must be neither confirmed nor reported.
    BuyWithAFullDisk("plantaro.gems.2");
    EXPECT_TRUE(SummaryShows());
    EXPECT_FALSE(IsAllConfirmed());
    EXPECT_TRUE(Reported("revenue").empty());

    WaitUntil([&] { return IsAllConfirmed(); });
    BootAgain();
    EXPECT_EQ(Game().TotalGemsPurchased, GemsInPack("plantaro.gems.2"));
    ASSERT_EQ(Reported("revenue").size(), 1);
    // Counts the purchases before this one, hence 0 for the first.
    EXPECT_EQ(Reported("revenue")[0]["properties"]["purchase_count"].Real(), 0);
}

TEST_F(PayingTest, AGrantThatAKillUndoesIsNotReportedTwice) {
    Boot();
    GameStateSaveManager::Instance()->SaveToDisk();
    std::string saved = outside.preferences.GetText(GameStateSaveManager::GameDataPrefsKey);
    BuyWithAFullDisk("plantaro.gems.2");
    EndGame();
    // Puts back the save from before the purchase, so the grant is gone while the payment is still
    // open. The next game grants it again, and the report must still be the only one.
    outside.preferences.SetText(GameStateSaveManager::GameDataPrefsKey, saved);
    BootAgain();
    EXPECT_TRUE(IsAllConfirmed());
    EXPECT_EQ(Game().TotalGemsPurchased, GemsInPack("plantaro.gems.2"));
    EXPECT_EQ(Reported("revenue").size(), 1);
}

TEST_F(PayingTest, AStoreThatCouldNotStartIsStartedByTheNextPurchase) {
    Device line = outside.device;  // the store alone is out of reach
    line.PretendReachability(Reachability::NotReachable);
    // Replaced before Boot, so the game already meets the unreachable store when it starts. The
    // store has to follow later changes of "line", as the second half of the test brings the
    // connection back through it.
    outside.purchases = std::make_unique<LocalPurchases>(outside.files, line);
    Boot();
    IAPManager::Instance()->BuyProductID("plantaro.gems.2", {}, [this] { heard = "failure"; });
    Play(0.1);
    EXPECT_EQ(heard, "failure");
    // One error from the start of the game and one from the purchase, which tries to start the
    // store again.
    EXPECT_EQ(Reported("iap_init_error").size(), 2);

    line.PretendReachability(Reachability::ReachableViaLocalAreaNetwork);
    IAPManager::Instance()->BuyProductID("plantaro.gems.2", {}, {});
    Play(0.1);
    Tap(Sheet + "Paid");
    EXPECT_EQ(Game().TotalGemsPurchased, GemsInPack("plantaro.gems.2"));
}

TEST_F(PayingTest, ANewGameIsToldOfWhatWasBoughtForGoodAndRestoringBringsNothingTwice) {
    Boot();
    GameStateSaveManager::Instance()->SaveToDisk();
    std::string newGame = outside.preferences.GetText(GameStateSaveManager::GameDataPrefsKey);
    Buy("plantaro.permanentprofit");
    Buy("plantaro.gems.2");
    EndGame();
    outside.preferences.SetText(GameStateSaveManager::GameDataPrefsKey, newGame);
    // The first round starts from the save without purchases and must regain the permanent one.
    // The second starts from what the first saved and must add nothing, so the count stays at 1
    // both times. The gem pack was used up in the old game and never returns.
    for (int time = 0; time < 2; ++time) {
        BootAgain();
        Play(4);
        outside.purchases->Restore();
        Play(0.1);
        EXPECT_EQ(world().Scene().AllBelow<OverlayMessage>().back()->Message->text(),
                  "All available purchases have been restored.");
        EXPECT_TRUE(Game().HasPurchasedPermanentProfitMult);
        EXPECT_EQ(Game().TotalPurchaseCount, 1);
        EXPECT_EQ(Game().TotalGemsPurchased, 0);
        EXPECT_EQ(Reported("revenue").size(), 2) << "from the game before";
    }
}

TEST_F(PayingTest, ASubscriptionRunsForItsDaysAndARenewalAddsToThem) {
    auto config = std::make_shared<GameConfigData>(*GameConfigData::ConfigDataFromBuild());
    // Changes a copy of the built-in configuration and puts it in the cache before Boot, so that
    // the game starts with a subscription of 7 days.
    config->Settings.Defaults.IsSubscriptionEnabled = true;
    ASSERT_TRUE(FromJson(R"([{"k":"week","d":7,"iap":"plantaro.vip","af":true}])", config->Settings.VIP));
    GameConfigData::SaveToCache(config, "");
    Boot();
    for (int week = 0; week < 2; ++week) Buy("plantaro.vip");
    EXPECT_EQ(Reported("revenue").at(0)["revenue_type"].Text(), "subscription");
    // Two purchases of 7 days make 14. After 13 days the subscription still runs; 2 more make 15,
    // and it is over.
    BootAgain(13 * 86400);
    EXPECT_TRUE(Game().vipState().AdsFree());
    BootAgain(2 * 86400);
    EXPECT_FALSE(Game().vipState().AdsFree());
    GameConfigData::RemoveFromCache();
}

TEST_F(PayingTest, EachAnswerOfTheSheetIsHeardAndOnlyPaymentsArrive) {
    Boot();
    const int paid = GemsInPack("plantaro.gems.2");
    struct Case {
        std::string Answer, HeardAtOnce;
        int Gems;
    };
    // Pairs what the buyer hears at once with what arrives in the end. The two differ for a late
    // payment, which is silent at first, and for a connection lost after paying, which is heard as
    // a failure although the gems still come.
    for (auto& [answer, heardAtOnce, gems] : std::vector<Case>{{"Paid", "success", paid},
                                                               {"Refused", "failure", 0},
                                                               {"../Close", "failure", 0},
                                                               {"Paid Later", "", paid},
                                                               {"Lost Before", "failure", 0},
                                                               {"Lost After", "failure", paid}}) {
        int before = Game().Gems();
        Buy("plantaro.gems.2", answer);
        EXPECT_EQ(heard, heardAtOnce) << answer;
        EXPECT_EQ(GameStateManager::LostFocusReason, AppBackgroundReason::Unknown) << answer;
        Play(LocalPurchases::LaterAfter + 1);
        EXPECT_EQ(Game().Gems() - before, gems) << answer;
        EXPECT_EQ(SummaryShows(), gems > 0) << answer;
        popupController()->HideAll();
    }

    // The second Buy clears what was heard and leaves "failure". If the late payment for the first
    // product were reported to the newer caller, "success" would be appended to it.
    Buy("plantaro.gems.2", "Paid Later");
    Buy("plantaro.gems.3", "Refused");
    WaitUntil(SummaryShows, 40);
    EXPECT_EQ(heard, "failure") << "another product's late payment is none of this caller's business";
}

TEST_F(PayingTest, WhatHasALimitIsNotSoldAgainWhileItsPaymentIsUnderWay) {
    TestShop shop("frost");
    int bought = 0;
    for (std::string product :
         {"plantaro.event.festival", "plantaro.permanentprofit", "plantaro.starter", "plantaro.gear.royal"}) {
        SCOPED_TRACE(product);
        // The first two products are bought at the event, the package and the gear set only after
        // travelling away from it.
        if (product == "plantaro.starter") TestShop::TravelTo("1");
        Buy(product, "Lost After");
        // Not through Buy, which would clear what was heard and tap an answer. Appending proves
        // the order: first the lost connection, then the refusal, with no sheet opened.
        IAPManager::Instance()->BuyProductID(product, {}, [this] { heard += ", refused"; });
        Play(0.5);
        EXPECT_EQ(heard, "failure, refused");
        EXPECT_FALSE(IsActive(Sheet + "Paid"));
        ++bought;
        // Waits for the goods, so that the next product starts with no payment under way.
        WaitUntil([&] { return Game().TotalPurchaseCount == bought; }, 40);
        popupController()->HideAll();
    }
}

TEST_F(PayingTest, APaymentWhoseGoodsCouldNotBeHandedOverIsHonouredLater) {
    auto whole = std::make_shared<GameConfigData>(*GameConfigData::ConfigDataFromBuild());
    auto hollow = std::make_shared<GameConfigData>(*whole);
    hollow->Settings.ItemSettings.clear();
    // Two ways to make the grant fail: first a configuration without items, then a complete one in
    // a game whose crate popup has been destroyed.
    for (bool isDocumentHollow : {true, false}) {
        SCOPED_TRACE(isDocumentHollow);
        GameConfigData::SaveToCache(isDocumentHollow ? hollow : whole, "");
        Boot();
        if (!isDocumentHollow) PopupCrateOpen::Instance()->object().DestroyNow();
        // Read anew in each round, because the second continues the saved game of the first and no
        // longer starts at 0.
        int before = Game().TotalPurchaseCount;
        size_t gear = Game().EquipmentInventory.size();
        Buy("plantaro.gear.royal");
        EXPECT_EQ(heard, "failure");
        EXPECT_EQ(Game().TotalPurchaseCount, before);

        EndGame();
        // Without the cached document the next game uses the built-in configuration, which has the
        // items, and the open payment can be honoured.
        GameConfigData::RemoveFromCache();
        Boot();
        WaitUntil([&] { return IsAllConfirmed(); });
        EXPECT_EQ(Game().TotalPurchaseCount, before + 1);
        EXPECT_EQ(Game().EquipmentInventory.size(), gear + 3);
        EndGame();
    }
}

TEST_F(PayingTest, WhatCantBeGrantedIsNeitherRecordedNorConfirmed) {
    Boot();
    // Bought away from the event it belongs to, so there is nothing to grant it to. The payment
    // stays open and is tried again after the restart, which makes two errors in all.
    Buy("plantaro.event.festival");
    EXPECT_EQ(heard, "failure");
    BootAgain();
    EXPECT_FALSE(SummaryShows());
    EXPECT_FALSE(IsAllConfirmed());
    EXPECT_EQ(Game().TotalPurchaseCount, 0);
    EXPECT_EQ(Reported("iap_process_error").size(), 2);
    EXPECT_TRUE(Reported("revenue").empty());
}

TEST_F(PayingTest, SummaryCounterAndSavedGameAgreeOnBonusAndSale) {
    Boot();
    auto expectGems = [&](int gems, const std::string& revenueType) {
        int before = Game().Gems();
        Buy("plantaro.gems.1");
        Play(2);
        EXPECT_EQ(TextAt(Summary + "Stage/Message"), std::to_string(gems) + " Gems Purchased!");
        // The gems are already in the game state here, but the counter keeps the old number until
        // they are collected.
        EXPECT_EQ(TextAt("HUD/Gems/Text"), std::to_string(before));
        EXPECT_EQ(Reported("revenue").back()["revenue_type"].Text(), revenueType);
        Tap(Summary + "Collect");
        Play(3);
        EXPECT_EQ(TextAt("HUD/Gems/Text"), std::to_string(before + gems));
        BootAgain();
        EXPECT_EQ(Game().Gems(), before + gems);
    };
    const int usual = GemsInPack("plantaro.gems.1");
    expectGems(GemsInFirstPack(), "iap");
    expectGems(usual, "iap");
    SaleSetting sale = gameSettingsManager()->Settings().Sales.back();
    // Lands one minute after the sale starts, whatever the time now: with a start at 1000 and the
    // clock at 400, it moves on by 660 seconds.
    BootAgain(double(sale.StartTimestamp) + 60 - Clock::UnixSeconds());
    for (int i = 0; i < sale.PurchaseLimit; ++i) expectGems(usual * sale.Multiplier, "sale");
    expectGems(usual, "iap");
}

TEST_F(PayingTest, GemsOfASaleAreOwedAlsoWhenItIsOverByThen) {
    Boot();
    SaleSetting sale = gameSettingsManager()->Settings().Sales.back();
    int usual = GemsInPack("plantaro.gems.2");
    BootAgain(double(sale.EndTimestamp) - 20 - Clock::UnixSeconds());
    // A copy from before the purchase, loaded further down. It holds nothing of what the purchase
    // leaves in the game state, so the sale's price has to be honoured without it.
    auto copy = std::make_shared<GameState>();
    ASSERT_TRUE(FromJson(Game().JSON(), *copy));
    Buy("plantaro.gems.2", "Paid Later");
    int before = Game().Gems();
    Play(25);
    ASSERT_FALSE(PurchaseQuery::ActiveGemSale());
    IAPManager::Instance()->BuyProductID("plantaro.gems.2", {}, {});  // while its payment is on its way
    GameStateSaveManager::Instance()->LoadGameState(copy, "");
    BootAgain(LocalPurchases::LaterAfter);
    WaitUntil(SummaryShows);
    EXPECT_EQ(Game().Gems(), before + usual * sale.Multiplier);
    popupController()->HideAll();
    Buy("plantaro.gems.2");
    // The owed pack at the sale's rate plus one at the usual rate: with a multiplier of 2 that
    // makes 3 packs.
    EXPECT_EQ(Game().Gems(), before + usual * (sale.Multiplier + 1));
}

TEST_F(PayingTest, APackagesCratesOpenAsOneAndAreUsedUp) {
    Boot();
    // Two crates the player already owns. Opening the package must use up only its own crate of
    // this kind and leave these.
    InventoryManager::AddItem("crate-4", 2);
    Buy("plantaro.pack.collector");
    int gems = Game().Gems();
    Tap(Summary + "Collect");
    Tap("Popups/Crate Popup/Content/Tap Area");
    size_t gear = Game().EquipmentInventory.size();
    BootAgain();
    EXPECT_EQ(Game().Gems(), gems + GemsInCrate("LootBox5") + GemsInCrate("LootBox4"));
    EXPECT_EQ(Game().EquipmentInventory.size(), gear);
    EXPECT_EQ(InventoryManager::CountItem("crate-5"), 0);
    EXPECT_EQ(InventoryManager::CountItem("crate-4"), 2);

    for (int i = 0; i < 2; ++i) Buy("plantaro.adskip");
    // The two purchases add up. The tolerance covers the seconds that pass while buying.
    EXPECT_NEAR(AdSkipTime::SecondsLeft(), 2 * gameSettingsManager()->Defaults().AdSkipDuration, 5);
    Buy("plantaro.permanentprofit");
    EXPECT_TRUE(Game().HasPurchasedPermanentProfitMult);
}

TEST_F(PayingTest, APackageWaitsUntilThePlayerIsBackFromTheFestival) {
    TestShop shop("frost");
    Buy("plantaro.starter");
    Buy("plantaro.gems.2");
    // Only the gems count so far. The package is paid for but its payment stays open during the
    // event, and its price is not part of the money spent there either.
    EXPECT_EQ(Game().TotalPurchaseCount, 1);
    EXPECT_NEAR(EventManager::CurrentLocationEventState()->MoneySpentInEvent,
                gameSettingsManager()->FindIAPSetting("plantaro.gems.2")->PriceUSD(), 0.001);
    EventManager::ExitEvent();
    WaitUntil([&] { return IsAllConfirmed(); });
    EXPECT_FALSE(EventManager::IsCurrentLocationEvent());
    EXPECT_EQ(InventoryManager::CountItem("crate-2"), 1);
}
