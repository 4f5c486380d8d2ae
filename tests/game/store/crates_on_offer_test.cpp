/*
 * Runs through the ways to get a crate or missing cash: free crates that stack up, chests that are
 * held or bought with gems, and the popup that offers gems or a video instead of waiting. The
 * tests tap the real screens by their paths, then look at the crate popup and the player's totals
 * to see what was given and charged.
 */
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/state/inventory_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/free_crates.h"
#include "game/store/popup_chest_info.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/store/popup_rarity_odds.h"
#include "game/store/popup_store.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/reach.h"
#include "tests/support/test_shop.h"
#include "tests/support/test_videos.h"

namespace {

const std::string FreeCrate = "HUD/Free Crate/Crate/Face";
const std::string Info = "Popups/Chest Info Popup/Content/Frame/Body/";
const std::string Lazy = "Popups/Lazy Purchase Popup/Content/Frame/Body/Answers/";

struct CratesOnOfferTest : GameTest, protected GameAccess {
    static GameState& Game() { return *gameState(); }
    static int Ready() { return FreeCrateUIController::GetCrateCountReadyToCollect(); }

    // Returns whether a crate was open, so one call both checks the result and clears the screen
    // for the next step.
    static bool CloseCrate() {
        bool wasOpen = PopupCrateOpen::Instance()->IsVisible();
        PopupCrateOpen::Instance()->Hide();
        return wasOpen;
    }
};

}  // namespace

TEST_F(CratesOnOfferTest, FreeCratesStackUpOvernightAndAreClaimedOneByOne) {
    Boot();
    const int most = gameSettingsManager()->Defaults().MaxFreeCratesStacking;
    for (int day = 0; day < 3; ++day) {
        for (int ready = most; ready > 0; --ready) {
            Play(0.1);
            EXPECT_EQ(TextAt(FreeCrate + "/Count"), std::to_string(ready));
            // The second click must neither claim another crate nor skip the card of this one.
            DoubleClick(At(FreeCrate));
            EXPECT_EQ(PopupCrateOpen::Instance()->DroppedItems.size(), 1) << "its first card shows";
            EXPECT_TRUE(CloseCrate());
        }
        // The stack is used up, so this tap opens nothing.
        Tap(FreeCrate);
        EXPECT_FALSE(CloseCrate());
        // Three days away fill the stack again, but only up to its limit, so the total is three
        // times that limit.
        Restart(3 * 86400);
        Play(1);
        popupController()->HideAll();
    }
    EXPECT_EQ(Game().TotalFreeChestsCollected, 3 * most);
}

TEST_F(CratesOnOfferTest, DuringTheTutorialTheyWaitInTheStore) {
    BootAsNewPlayer();
    PopupStore::Instance()->Show();
    Play(0.1);
    EXPECT_FALSE(IsActive(FreeCrate));
    EXPECT_TRUE(IsActive("Popups/Store Popup/Content/Frame/Body/Page/Rows/Crates/Tiles/Free/Main/Face"));
}

TEST_F(CratesOnOfferTest, TheCountdownEndsWhenTheCrateIsReady) {
    Boot();
    // With the 1 and 9 seconds played below, the stamp is about 180 seconds old and no crate is
    // ready yet; one second more brings it.
    Game().mLastFreeCrateCollectedStamp = TimeManager::Time() - 170;
    Play(1);
    EXPECT_EQ(TextAt(FreeCrate + "/Caption/Countdown"), "10s");
    Play(9);
    EXPECT_EQ(Ready(), 0);
    Play(1);
    EXPECT_EQ(Ready(), 1);
    EXPECT_TRUE(IsActive(FreeCrate + "/Caption/Ready"));
}

TEST_F(CratesOnOfferTest, AChestIsFreeWhenHeldElseCostsGemsElseAsksForThem) {
    Boot();
    const StoreChestSetting& chest = *gameSettingsManager()->FindStoreChest("crate-6");
    // One held chest is opened free of charge. After that the same popup has to sell the next one.
    InventoryManager::AddItem(chest.Key, 1);
    PopupChestInfo::Instance()->ShowForStoreChest(chest);
    EXPECT_EQ(TextAt(Info + "Rarities/Legendary"), " x1\n Legendary");
    EXPECT_FALSE(IsActive(Info + "Rarities/Common"));
    Tap(Info + "Stage/Open");
    EXPECT_TRUE(CloseCrate());

    // The gems do not suffice, so a popup asks for them: no crate opens and nothing is spent. Its
    // way to the store also closes the chest popup.
    Tap(Info + "Stage/Buy");
    EXPECT_FALSE(CloseCrate());
    EXPECT_EQ(Game().TotalGemsSpent, 0);
    Tap(Lazy + "Store");
    EXPECT_FALSE(PopupChestInfo::Instance()->IsVisible());

    popupController()->HideAll();
    // Adds the full price, which is enough whatever the player already had.
    Game().AddGems(chest.GemCost, false);
    PopupChestInfo::Instance()->ShowForStoreChest(chest);
    Tap(Info + "Stage/Buy");
    EXPECT_TRUE(CloseCrate());
    EXPECT_EQ(Game().TotalGemsSpent, chest.GemCost);
}

TEST_F(CratesOnOfferTest, OddsFollowTheWeightsAndAnEmptyBoxHasNone) {
    Boot();
    // Joins the name and the percentage of each rarity on show, so a hidden one is missing from
    // the text and an empty box gives an empty string.
    auto odds = [](const LootBoxSetting& box) {
        PopupRarityOdds::Instance()->ShowRarityOdds(box, "Crate");
        std::string shown;
        for (auto& chance : PopupRarityOdds::Instance()->Chances)
            if (chance->object().ActiveInTree()) shown += chance->object().Parent()->Name() + chance->text();
        return shown;
    };
    EXPECT_EQ(odds(gameSettingsManager()->FindLootBox("LootBox1")), "Common84%Rare14%Epic2%");
    EXPECT_EQ(odds({}), "");
}

TEST_F(CratesOnOfferTest, MissingCashCostsGemsByItsTimeOrAVideo) {
    TestShop shop;
    shop.Buy(0.3);
    // The prices below are built from the measured profit, so the shop has to earn for a while
    // first.
    Play(90);
    TestVideos& videos = TestVideos::Install();
    PopupLazyPurchase& popup = *PopupLazyPurchase::Instance();
    // Set only when the popup reports a purchase, to the gems it cost; a video leaves 0.
    int charged = -1;
    // Asks for the cash in hand plus the income of the given time, so that just this much time is
    // missing. With -1 the cash already covers the cost and no popup stays open.
    auto lack = [&](double seconds) {
        double cost = shop.Location().Cash() + seconds * shop.Location().ProfitPerSecond();
        popup.ShowLazyPurchase("Cash", cost, nullptr, [&] { charged = popup.GemCost; });
    };
    lack(1e7);
    EXPECT_TRUE(IsActive(Lazy + "Store"));
    // Two hours of income cost more than 20 gems, while the 50 seconds below cost a single gem and
    // can be had for a video.
    lack(7200);
    Tap(Lazy + "Buy");
    EXPECT_GT(charged, 20);
    lack(50);
    EXPECT_EQ(TextAt(Lazy + "Choice/Buy"), "1");
    Tap(Lazy + "Choice/Free/Buttons/Video");
    videos.Watch();
    Play(0.1);
    EXPECT_EQ(charged, 0);
    lack(-1);
    EXPECT_FALSE(popup.IsVisible());
}
