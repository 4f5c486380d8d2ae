/*
 * Plays through the stash popup, where gems buy improvements level by level, and checks that each
 * purchase shows up in the labels, the gems and the game itself. The fixture opens the stash over
 * a running shop; tests then choose a plant by its row and buy through the one details frame that
 * the rows share. Expected prices and values are read from the configuration, so new balancing
 * does not break them.
 */
#include "engine/draw/rect_mask.h"
#include "engine/touch/input.h"
#include "engine/ui/button.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/improvement_setting.h"
#include "game/data/state/improvement_state.h"
#include "game/location/plots/strain_grow_control.h"
#include "game/people/customer_controller.h"
#include "game/people/customer_tip.h"
#include "game/travel/popup_stash.h"
#include "game/ui/ui_label.h"
#include "tests/support/game_test.h"
#include "tests/support/reach.h"
#include "tests/support/test_shop.h"

namespace {

class StashTest : public GameTest, protected GameAccess {
protected:
    // The shop is a member and so is built before this body runs; the stash opens with a game
    // already there.
    StashTest() { Stash().Show(); }

    static PopupStash& Stash() { return *PopupStash::Instance(); }
    // at() throws for a row that does not exist, instead of reading past the list.
    static PopupStashListItem& Row(size_t index) {
        return *Stash().StashListController->CurrentDisplayItems().at(index);
    }
    // Reached through row 0, but it serves whichever plant was chosen last. The same holds for the
    // button that Buy() taps.
    static StrainUpgradeUI& Details() { return *Row(0).UpgradeFrame; }
    static void Choose(size_t index) { Tap(Row(index).object()); }
    static void Buy() { Tap(Row(0).BuyButton->object()); }
    static void Own(int gems) {
        gameState()->DeductGems(gameState()->Gems());
        gameState()->AddGems(gems, false);
    }
    // Of the first improvement.
    static const ImprovementLevelSetting& Level(int level) {
        return *gameSettingsManager()->FindImprovementLevelSetting(Row(0).Improvement->Key, level);
    }
    // Joins three labels; an empty one leaves a gap, as in "Locked |  | Free".
    static std::string Says() {
        PopupStashListItem& row = Row(0);
        return row.LevelLabel->text() + " | " + row.IncreaseLabel->text() + " | " + row.CostLabel->text();
    }

    TestShop shop;
};

}  // namespace

TEST_F(StashTest, AnImprovementIsBoughtLevelByLevelWhileTheGemsLast) {
    const std::string second = "Level 1 | " + Level(1).ValueString() + " > " + Level(2).ValueString() +
                               " | " + std::to_string(Level(2).GemCost);
    // One gem short of level 2, while level 1 is free and can still be bought.
    const int tooFew = Level(2).GemCost - 1;
    Own(tooFew);
    Choose(0);
    EXPECT_EQ(Says(), "Locked |  | Free");
    Buy();
    EXPECT_FALSE(Details().isShowing) << "who taps on pays for nothing";
    // The free purchase closed the frame, so it has to be opened again. From level 2 on it stays
    // open, and the loop below needs no new choice.
    Choose(0);
    EXPECT_EQ(Says(), second);
    Buy();
    EXPECT_EQ(Says(), second);
    EXPECT_EQ(gameState()->Gems(), tooFew);

    // Exactly the price of levels 2 to 5 and one gem more; that one must remain, which shows that
    // each level was charged once.
    Own(Level(2).GemCost + Level(3).GemCost + Level(4).GemCost + Level(5).GemCost + 1);
    for (int level = 2; level <= 5; ++level) Buy();
    EXPECT_EQ(Says(), "Level 5 |  | Maxed");
    EXPECT_FALSE(Row(0).BuyButton->Interactable());
    EXPECT_EQ(gameState()->Gems(), 1);
    input().KeyDown(Key::Up);  // for developers only
    Play(0.1);
    EXPECT_EQ(Row(0).GetBelow<StrainGrowControl>()->currentlevel(), 5);
}

TEST_F(StashTest, ADoubleClickBuysOneLevelHoweverSlowAndTheNextClickTheNext) {
    Own(10000);
    Choose(0);
    // Takes the free level first, because that purchase closes the frame and would spoil the
    // counting below.
    Buy();
    Choose(0);
    auto& improvement = *gameState()->FindOrCreateImprovementState(Row(0).Improvement->Key);
    // The limit lies between the two pauses: clicks 0.46 seconds apart buy one level, clicks 0.54
    // seconds apart buy two.
    for (auto [pause, bought] : {std::pair{0.46, 1}, {0.54, 2}}) {
        // Keeps the first click of this pass from counting together with the last one of the pass
        // before.
        Play(1);
        int before = improvement.Level;
        DoubleClickAt(PixelOf(Row(0).BuyButton->object()), pause);
        EXPECT_EQ(improvement.Level - before, bought) << pause;
    }
}

TEST_F(StashTest, EveryImprovementOfTheConfigurationNamesAPlant) {
    for (PopupStashListItem* row : Stash().StashListController->CurrentDisplayItems())
        EXPECT_TRUE(row->GetBelow<StrainGrowControl>())
            << row->Improvement->Key << ": " << row->Improvement->Strain;
}

TEST_F(StashTest, TheDetailsOpenTowardsTheMiddleAndBuyForTheChosenPlantOnly) {
    Own(100);
    Choose(3);
    // Row 3 opens its details to the left and row 1 to the right, so they stay inside the picture.
    EXPECT_LT(Details().object().Position().x, Row(3).object().Position().x);
    Play(0.5);
    // A second tap on the same plant closes the details.
    Choose(3);
    EXPECT_FALSE(Details().isShowing);

    Choose(1);
    EXPECT_GT(Details().object().Position().x, Row(1).object().Position().x);
    Choose(0);
    // Moves from one plant to another with the frame open; the purchase must go to row 4 and not
    // to row 0.
    Choose(4);
    Buy();
    EXPECT_EQ(Row(4).PlateLabel->text(), "Level 1");
    for (size_t other : {0u, 1u, 3u}) EXPECT_EQ(Row(other).PlateLabel->text(), "Locked");
}

TEST_F(StashTest, ASpeedImprovementStrengthensTheBoostAtOnce) {
    float before = GlobalAdBoostManager::AdViewMultiplier();
    Choose(1);
    Buy();
    EXPECT_GT(GlobalAdBoostManager::AdViewMultiplier(), before);
}

TEST_F(StashTest, TipsVisitorsAndCustomersAreWorthMoreAtOnce) {
    WaitUntil([] { return world().Find<CustomerController>(); }, 30);
    // Each entry measures what one improvement should raise. It is called before and after the
    // purchase, so it has to read the live game each time.
    std::map<std::string, std::function<double()>> worth;
    // Drops a tip, collects it and returns the gain. No time is played in between that could bring
    // in other cash.
    worth["tip-amount"] = [this] {
        double cash = shop.Location().Cash();
        CustomerTip::CheckToTip(1e6, {}, true);
        CustomerTip::QueryAllTipsWithinRadius({}, 1e5f).at(0)->Tapped({});
        return shop.Location().Cash() - cash;
    };
    worth["investor-amount"] = [] {
        return gameSettingsManager()->FindConsumableBoost("adoffer-income-10m")->BaseIncome();
    };
    worth["customer-speed"] = [] { return world().Find<CustomerController>()->WalkSpeed(); };
    Own(1000);
    for (size_t row = 0; row < 8; ++row) {
        auto bought = worth.find(Row(row).Improvement->Key);
        if (bought == worth.end()) continue;
        double before = bought->second();
        Choose(row);
        Buy();
        EXPECT_GT(bought->second(), before) << bought->first;
        // Comes last, because erasing makes the iterator invalid. A key left over at the end had
        // no row among the first eight.
        worth.erase(bought);
    }
    EXPECT_TRUE(worth.empty());
}

TEST_F(StashTest, WhileTheTutorialLeadsItStaysOpenAndOnlyTheFirstPlantAnswers) {
    Stash().TutorialIgnoreTouchEvents = true;
    Tap("Popups/Stash Popup/Content/Frame/Close");
    Choose(1);
    EXPECT_TRUE(Stash().IsVisible());
    EXPECT_FALSE(Details().isShowing);
    Choose(0);
    // With the frame locked, a second tap on its plant must not close it as it otherwise would.
    Details().interactable = false;
    Choose(0);
    EXPECT_TRUE(Details().Root()->ActiveInTree());
    EXPECT_FALSE(Stash().isScrolled);

    Details().interactable = true;
    Stash().TutorialIgnoreTouchEvents = false;
    // Once the tutorial lets go, scrolling counts again and closes the open details.
    Stash().GetBelow<ScrollView>()->SetNormalizedY(0);
    EXPECT_TRUE(Stash().isScrolled);
    EXPECT_FALSE(Details().isShowing);
}

TEST_F(StashTest, TheThirdShelfPeeksOutAndTheWheelGoesThereOverTheDetailsToo) {
    Box window = Stash().GetBelow<RectMask>()->object().rect().WorldBox();
    Box third = Row(8).object().rect().WorldBox();
    // The part of the row above the window's lower edge: a row 200 high whose top is 150 above
    // that edge gives 0.75.
    float shown = (third.Max.y - window.Min.y) / third.Size().y;
    EXPECT_GT(shown, 0.6f) << "with the rims of its pots";
    EXPECT_LT(shown, 0.9f);

    Choose(0);
    ASSERT_TRUE(Details().isShowing);
    // Cleared so that only the wheel below can set it.
    Stash().isScrolled = false;
    input().WheelTurned(PixelOf(*Details().Root()), {0, -1});
    Play(0.5);
    EXPECT_TRUE(Stash().isScrolled);
}

TEST_F(StashTest, WithTheFirstImprovementCustomersLeaveTips) {
    auto hasTips = [] { return !CustomerTip::QueryAllTipsWithinRadius({}, 1e5f).empty(); };
    shop.BuyEverything();
    // Two minutes without a tip show that the improvement, and not the furnished shop, brings them
    // later.
    Play(120);
    ASSERT_FALSE(hasTips());
    Stash().Show();
    Choose(0);
    Buy();
    WaitUntil(hasTips, 120);
}
