/*
 * Opens crates and follows them from payment through the cards to the review, checking what the
 * player sees and what he owns. Boxes are mostly built in the test, so that the contents are
 * certain. The rewards are booked when the crate opens; the cards, taps and review only present
 * them, which is why the counts on a card and those in the inventory are tested apart.
 */
#include "engine/draw/image.h"
#include "engine/sound/sounds.h"
#include "engine/ui/scroll_view.h"
#include "game/app/popup_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/rewards/crate_dropped_item.h"
#include "game/rewards/popup_crate_card_drop.h"
#include "game/rewards/popup_crate_open.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/ui_label.h"
#include "tests/support/game_test.h"

namespace {

constexpr const char* boost = "profit-2x-4h";

// So many draws from a table.
LootBoxEntrySetting Draws(int count, std::string tableId) {
    LootBoxEntrySetting entry;
    entry.TableId = std::move(tableId);
    entry.QuantityMin = entry.QuantityMax = count;
    return entry;
}

// A card of boosts that stays apart from others of its kind.
LootBoxEntrySetting Boosts(int count, std::string entryId) {
    // A table with a single row leaves nothing to chance: each draw gives one boost, so the count
    // of draws is the count of boosts. The entry id differs between calls, which keeps two such
    // entries from merging into one card.
    LootTableEntrySetting row;
    row.EntryId = std::move(entryId);
    row.ItemValue = boost;
    row.QuantityMin = row.QuantityMax = row.Weight = 1;
    LootBoxEntrySetting entry = Draws(count, boost);
    entry.SetLootTable({row});
    return entry;
}

LootBoxSetting BoxOf(std::vector<LootBoxEntrySetting> entries) {
    LootBoxSetting box;
    box.BoxEntries = std::move(entries);
    return box;
}

class CrateTest : public GameTest, protected GameAccess {
protected:
    // The sounds are opened before the game boots, so that IsPlaying can be asked about the crate
    // music.
    CrateTest() {
        sounds().OpenInSilence();
        Boot();
    }
    ~CrateTest() override { sounds().Close(); }

    static PopupCrateOpen& Popup() { return *PopupCrateOpen::Instance(); }
    static CrateCard& Card() { return *Popup().CurrentCard; }
    // Once even a first card has left the crate.
    static void TapScreen() {
        // An earlier tap is ignored, as the test with the second crate shows, so the wait comes
        // before the tap.
        Play(1.4);
        Tap("Popups/Crate Popup/Content/Tap Area");
    }
    static std::vector<CrateDroppedItem*> Tiles() {
        return Popup().SingleRowRoot->AllBelow<CrateDroppedItem>();
    }
    static size_t Gear() { return EquipmentInventoryManager::GetInventory().size(); }

    // Both entries have a fixed count: 30 gems make the first card and one crown the second.
    const LootBoxSetting gemsAndCrown = BoxOf({Draws(30, "gems"), Draws(1, "set-royal-crown")});
};

}  // namespace

TEST_F(CrateTest, TapsLeadThroughTheCardsToTheReviewAndTheScreenIsNeverFreeInBetween) {
    int gems = gameState()->Gems();
    Popup().OpenLootBox(gemsAndCrown);
    EXPECT_TRUE(sounds().IsPlaying("Crate-Open-Music"));
    // Two cards, of which the first is already out, leave one.
    EXPECT_EQ(Popup().CardsRemainingLabel->text(), "1");
    Play(2.5);
    // The label counts upwards, so it is read only once the count has had time to end.
    EXPECT_EQ(Card().ResourceProgressValueLabel->text(), std::to_string(gems + 30));

    TapScreen();
    EXPECT_EQ(Card().TitleLabel->text(), "Crown");
    EXPECT_EQ(Card().SubtitleLabel->text(), "Legendary Item");
    // The tap on the last card leads to the review, which has a tile for each of the two cards.
    TapScreen();
    ASSERT_EQ(Tiles().size(), 2u);
    EXPECT_EQ(Tiles()[0]->CountLabel->text(), "30");
    EXPECT_EQ(Tiles()[1]->NameLabel->text(), "Crown");
    EXPECT_FALSE(Tiles()[0]->ShowIfUncommon[0]->object().Active());
    EXPECT_TRUE(Tiles()[1]->ShowIfUncommon[0]->object().Active());
    EXPECT_TRUE(popupController()->IsPopupVisible());

    Tap("Popups/Crate Popup/Review/Collect");
    EXPECT_FALSE(Popup().IsVisible());
    EXPECT_FALSE(sounds().IsPlaying("Crate-Open-Music"));
    EXPECT_EQ(gameState()->Gems(), gems + 30);
    EXPECT_EQ(gameState()->TotalCratesOpened, 1);
}

TEST_F(CrateTest, AKillWithTheCrateHalfOpenLosesNothing) {
    int gems = gameState()->Gems();
    size_t gear = Gear();
    // The last argument is the payment; it runs as part of opening, and its result decides whether
    // the crate opens.
    ASSERT_TRUE(Popup().OpenLootBox(gemsAndCrown, {}, [] { return gameState()->DeductGems(7); }));
    // Far too short to see a card. After the restart the 7 gems are gone and the 30 gems and the
    // crown are there, so price and rewards were saved together with the opening.
    Play(0.02);
    EndGame();
    Boot();
    EXPECT_EQ(gameState()->Gems(), gems - 7 + 30);
    EXPECT_EQ(Gear(), gear + 1);
}

TEST_F(CrateTest, AnEmptyBoxCostsNothingAndAnUnpaidOneGivesNothing) {
    int gems = gameState()->Gems();
    // Must not run for a box that has nothing to give: the gems are compared after all four
    // attempts.
    auto pay = [] { return gameState()->DeductGems(7); };
    EXPECT_FALSE(Popup().OpenLootBox("no such box", {}, pay));
    EXPECT_FALSE(Popup().OpenLootBox(CrateSkinType::Crate5, {}, pay));
    EXPECT_FALSE(Popup().OpenLootBox(BoxOf({Draws(3, "no such table")}), {}, pay));
    EXPECT_FALSE(Popup().OpenLootBox(gemsAndCrown, {}, [] { return false; }));
    EXPECT_EQ(gameState()->Gems(), gems);
    EXPECT_EQ(gameState()->TotalCratesOpened, 0);
    EXPECT_FALSE(Popup().IsVisible());
}

TEST_F(CrateTest, EachCardCountsUpToWhatIsOwnedWithItNotWithThoseBehindIt) {
    Popup().OpenLootBox(BoxOf({Boosts(2, "first"), Boosts(25, "second")}));
    // All 27 are owned as soon as the crate opens, yet the first card stops at 2 and the second
    // goes on from there to 27.
    EXPECT_EQ(InventoryManager::CountItem(boost), 27);
    Play(2.5);
    EXPECT_EQ(Card().ResourceProgressValueLabel->text(), "2 left");
    TapScreen();
    Play(2.5);
    EXPECT_EQ(Card().ResourceProgressValueLabel->text(), "27 left");
}

TEST_F(CrateTest, ASecondCrateLeavesNothingOfTheFirstAndOneCardNeedsNoReview) {
    Popup().OpenLootBox("LootBox3");
    // Opened over the first crate without closing it, so the cards of that one have to be cleared
    // away.
    Popup().OpenLootBox(BoxOf({Draws(5, "gems")}));
    EXPECT_EQ(Popup().AllBelow<CrateCard>(true).size(), 2u);  // with the template
    EXPECT_TRUE(Popup().CloseButton->Active());
    TapOver("Popups/Crate Popup/Content/Tap Area");
    EXPECT_TRUE(Popup().IsVisible()) << "this tap may still belong to what opened it";
    // With a single card this tap closes the popup, where several cards would lead on to the
    // review.
    TapScreen();
    EXPECT_FALSE(Popup().IsVisible());
}

TEST_F(CrateTest, TheReviewHasOneRowForFiveCardsAndScrollsFromTheNinthOn) {
    // Goes from many to few, so tiles or a scroll range left over from the larger box would be
    // noticed. Nine cards scroll, eight fit without scrolling but need more than one row, and five
    // share one row.
    for (size_t cards : {9u, 8u, 5u}) {
        LootBoxSetting box;
        while (box.BoxEntries.size() < cards)
            box.BoxEntries.push_back(Boosts(1, std::to_string(box.BoxEntries.size())));
        Popup().OpenLootBox(box);
        // One tap for each card: the last of them opens the review.
        for (size_t i = 0; i < cards; ++i) TapScreen();
        EXPECT_EQ(Tiles().size(), cards);
        EXPECT_EQ(Popup().RewardScreenScroll->CanDrag(Axis::Y), cards > 8);
        EXPECT_EQ(Tiles().front()->object().Position().y == Tiles().back()->object().Position().y,
                  cards == 5);
    }
}

TEST_F(CrateTest, DuringTheTutorialClosingACrateClosesEverything) {
    // Lies beneath the crate, so that there is something else to close.
    PopupSettings::Instance()->Show();
    Popup().OpenLootBox(gemsAndCrown);
    gameState()->HasCompletedTutorial = false;
    Popup().HideCratePopup();
    EXPECT_FALSE(popupController()->IsPopupVisible());
}

TEST_F(CrateTest, ASingleCardIsOnlyShown) {
    auto drop = std::make_shared<LootDropData>("test");
    drop->AssignFromLootTable("set-royal-crown");
    drop->Award();
    // Counted after the award, so a second award by the popup would show as a difference.
    size_t gear = Gear();
    auto popup = PopupCrateCardDrop::Instance();
    popup->ShowForLootDrop(drop);
    Play(1);
    EXPECT_EQ(popup->GetBelow<CrateCard>()->TitleLabel->text(), "Crown");
    Tap("Popups/Card Drop Popup/Content/Tap Area");
    EXPECT_FALSE(popup->IsVisible());
    EXPECT_EQ(Gear(), gear);
}
