/*
 * Checks the permanent display around the game: its labels, counters and bar, and the reward icons
 * that fly to them. Each test opens just the layouts it needs and plays a few hundredths of a
 * second, so that the display takes over the game state before it is read. The tests of flying
 * rewards look twice, once while the icons are in the air and once when they must be gone. Others
 * change the state or the tutorial's locks directly and check what the display shows or which
 * popup a press opens.
 */
#include "game/app/popup_settings.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/events/event_manager.h"
#include "game/location/popup_idle_income.h"
#include "game/location/popup_upgrades.h"
#include "game/store/popup_purchase_summary.h"
#include "game/store/popup_store.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/flying/doober_controller.h"
#include "game/ui/flying/milestone_loot_card_drop_doober.h"
#include "game/ui/flying/smooth_move_controller.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/text_writter.h"
#include "game/ui/ui_label.h"
#include "game/ui/ui_typewriter_text.h"
#include "tests/game/ui/screen_test.h"

namespace {

class HUDTest : public ScreenTest {};

}  // namespace

TEST_F(HUDTest, ALabelFollowsThePlayersLanguageAndKeepsWhatCodeWrote) {
    layouts().ReadText("labels.xml", R"(<templates><object name="Labels">
        <object name="Keyed"><TextRenderer/><UILabel Text="@settings"/></object>
        <object name="Plain"><TextRenderer/><UILabel Text="Plantaro"/></object>
        <object name="Written" active="false"><TextRenderer/><UILabel Text="@quit"/></object>
    </object></templates>)");
    Object& sheet = Open("Labels");
    // The text is written while the object is still inactive. Activating it afterwards must not
    // put the layout's own key back over the "7".
    sheet.Child("Written")->Get<UILabel>()->SetText("7");
    sheet.Child("Written")->SetActive(true);
    EXPECT_EQ(TextAt("Labels/Keyed"), "Settings");
    Language::SetSelectedLanguage("German");
    EXPECT_EQ(TextAt("Labels/Keyed"), "Einstellungen");
    // A text without the leading @ is no key and stays the same in each language.
    EXPECT_EQ(TextAt("Labels/Plain"), "Plantaro");
    EXPECT_EQ(TextAt("Labels/Written"), "7");
}

TEST_F(HUDTest, TheBarRemembersWhatIsHidden) {
    Open("Popups");
    Open("HUD");
    Play(0.1);
    EXPECT_TRUE(IsActive("HUD/Bottom Bar/Upgrades/Face"));

    auto bar = BottomHUD::Instance();
    // A part of a name and an unknown name are ignored; only the exact name of a section is
    // stored, as the list below shows.
    bar->HideSection("Upgr");
    bar->HideSection("Upgrades");
    bar->HideSection("Nothing");
    EXPECT_EQ(gameState()->BottomHudSectionsToHide, std::vector<std::string>{"Upgrades"});
    EXPECT_FALSE(IsActive("HUD/Bottom Bar/Upgrades/Face"));
    TapOver("HUD/Bottom Bar/Upgrades");
    EXPECT_FALSE(PopupUpgrades::Instance()->IsVisible());
    // Makes the same button work again that the tap above couldn't reach, so that tap failed
    // because the section was hidden.
    bar->ShowSection("Upgrades");
    Tap("HUD/Bottom Bar/Upgrades");
    EXPECT_TRUE(PopupUpgrades::Instance()->IsVisible());
}

TEST_F(HUDTest, CountersLieAboveAPopupThatAsksForThemAndLeaveOutWhatItHandsOver) {
    Open("Popups");
    Open("HUD");
    Here()._SetCash(12000);
    Play(0.04);
    EXPECT_EQ(TextAt("HUD/Cash/Text"), "12.0 K");
    auto hud = HUDController::Instance();
    auto idle = PopupIdleIncome::Instance();
    PopupSettings::Instance()->Show();
    // Only the cash counter is asked for, so it alone moves to the upper layer while the gems stay
    // where they are.
    idle->ShowCashHUD = true;
    idle->ShowForTimestep({3600, 5000, TimestepReason::Sync});
    Play(0.04);
    EXPECT_EQ(hud->CashHUD->Layer, SortingLayer("UI Over"));
    EXPECT_EQ(hud->GemsHUD->Layer, SortingLayer("UI"));
    // The 5000 that the popup is about to hand over are left out: 12000 - 5000 = 7000. Once the
    // popup is hidden, the full sum is shown again.
    EXPECT_EQ(TextAt("HUD/Cash/Text"), "7.0 K");
    idle->Hide();
    Play(0.04);
    EXPECT_EQ(hud->CashHUD->Layer, SortingLayer("UI"));
    EXPECT_EQ(TextAt("HUD/Cash/Text"), "12.0 K");
}

TEST_F(HUDTest, RewardsOnTheirWayKeepTheirOwnPictureAndArriveEvenWithoutTheirTarget) {
    Open("HUD");
    Object& air = Open("Flying Rewards");
    Play(0.04);
    // A reference that notices the end of its object; the target is destroyed below while two of
    // the drops still have to fly to it.
    auto gone = Ref(&Make("Target"));
    int arrived = 0;
    auto count = [&] { ++arrived; };
    auto& icons = *SmoothMoveController::Instance();
    icons.DropElement("Boost-Single", "", {100, 0}, HUDController::Instance()->CashDooberTarget,
                      FindSprite("Icon-Gem"), 1, count);
    icons.DropElement("Boost-Single", "", {100, 0}, gone, FindSprite("Icon-Crown"), 1, count);
    icons.DropElement("Simple-Sprite", "", {100, 0}, gone, nullptr, 1000, count);
    gone->Destroy();
    Play(0.2);
    std::vector<std::string> flying;
    for (auto* sprite : air.AllBelow<SpriteRenderer>()) flying.push_back(sprite->sprite()->Name);
    EXPECT_EQ(std::ranges::count(flying, "Icon-Gem"), 1);
    EXPECT_EQ(std::ranges::count(flying, "Icon-Crown"), 1);
    Play(2);
    // The two single icons call back once each, and the drop of 1000 calls back 50 times: 1 + 1 +
    // 50 = 52. The drops whose target is gone are included, so rewards aren't lost with it.
    EXPECT_EQ(arrived, 52);
    EXPECT_TRUE(air.AllBelow<SpriteRenderer>().empty());
}

TEST_F(HUDTest, ABurstOfIconsHomesInAndASingleCrateFliesStraight) {
    Open("HUD");
    Object& air = Open("Flying Rewards");
    Play(0.04);
    auto flying = [&] { return air.AllBelow<SpriteRenderer>().size(); };
    auto icons = dooberController();
    icons->DropGems(100, {50, 0});
    Play(0.6);
    // A hundred gems fly as 20 icons; the number in the air is not the amount that was won.
    EXPECT_EQ(flying(), 20u);
    Play(1.5);
    EXPECT_EQ(flying(), 0u);
    Ref<Object> crate = icons->DropCrate(CrateSkinType::Crate2, {0, 300}, 0.2f);
    EXPECT_EQ(crate->Get<SpriteRenderer>()->sprite()->Name, "Crate2-Icon");
    Play(2);
    EXPECT_EQ(flying(), 0u);
}

TEST_F(HUDTest, EveryKindOfRewardFliesWithItsPictureAndLeavesNothingBehind) {
    Open("HUD");
    Object& air = Open("Flying Rewards");
    Play(0.04);
    auto icons = dooberController();
    ConsumableBoostSetting boost;
    boost.Icon = "Lightning";
    EventRewardSetting step;
    step.TrophyName = "Event-Trophy-Icon";
    // One row for each kind of reward: the drop, the picture that must fly and how many of them.
    // The count is that of the icons, not the amount, so 50 stars are expected as 10. The row for
    // the "gear" card expects none at all, and its picture is then never compared.
    struct Case {
        std::function<void()> Drop;
        std::string Picture;
        size_t Count;
    } cases[] = {
        {[&] {
             icons->DropStars(50, {50, 0});
         },
         "Star-Full", 10},
        {[&] {
             icons->DropBoost(boost, 3, {50, 0});
         },
         "Lightning", 3},
        {[&] {
             icons->DropInstantIncome(boost, {50, 0});
         },
         "Lightning", 1},
        {[&] {
             icons->DropGoalPoints(2, {50, 0});
         },
         "Icon-Goal-Point", 2},
        {[&] {
             icons->DropTournamentPoints(4, {50, 0});
         },
         "Icon-Crown", 4},
        {[&] {
             icons->DropOneCoin({50, 0}, 0.1f);
         },
         "Icon-Cash", 1},
        {[&] {
             icons->DropMilestoneCard({50, 0}, 0, "default");
         },
         "Icon-Card-Blank-Single", 1},
        {[&] {
             icons->DropMilestoneCard({50, 0}, 0, "gear");
         },
         "", 0},
        {[&] {
             icons->DropMilestoneTokin(2, {50, 0}, 0.1f);
         },
         "Icon-Tokins", 2},
    };
    for (auto& one : cases) {
        one.Drop();
        // After 0.6 the icons are all in the air. The 1.5 that follow let them land, so that no
        // icon is counted again in the next row.
        Play(0.6);
        auto flying = air.AllBelow<SpriteRenderer>();
        EXPECT_EQ(flying.size(), one.Count) << one.Picture;
        for (auto* icon : flying) EXPECT_EQ(icon->sprite()->Name, one.Picture);
        Play(1.5);
        EXPECT_TRUE(air.AllBelow<SpriteRenderer>().empty()) << one.Picture;
    }
}

TEST_F(HUDTest, GearWonAtAStationFliesToTheGearButton) {
    Open("HUD");
    Object& air = Open("Flying Rewards");
    Play(0.04);
    dooberController()->DropMilestoneLootCard({}, 5, {0, 300});
    auto card = air.GetBelow<MilestoneLootCardDropDoober>();
    EXPECT_EQ(card->GetBelow<TextRenderer>()->text(), "x5");
    // The card first stays at the place it was given, and only then sets off for the gear button.
    Play(0.9);
    EXPECT_EQ(card->object().Position().XY(), Vec2(0, 300));
    Play(1.2);
    Vec2 target = BottomHUD::Instance()->EventGearTarget->Position().XY();
    EXPECT_LT(Distance(card->object().Position().XY(), target), 1);
    // The card has reached the button by now and must remove itself soon after; the reference
    // turns false with it.
    Play(0.3);
    EXPECT_FALSE(card);
}

TEST_F(HUDTest, AnEventsCurrencyFliesToTheWayHomeWhileItsCounterIsHidden) {
    AddEvent("event-1", StartTime - 100, 3);
    gameState()->CurrentLocationId = "event-1";
    Object& hud = Open("HUD");
    Object& air = Open("Flying Rewards");
    Play(0.04);
    // With the counter hidden, the icon needs another target: the button that leads back from the
    // event.
    hud.Find("Tokins")->SetActive(false);
    dooberController()->DropMilestoneTokin(1, {50, 0}, 0);
    // Stops shortly before the icon lands and disappears, which is why it only has to be within
    // 100 of its target.
    Play(0.86);
    Vec2 home = hud.Find("Event/Return/Icon")->Position().XY();
    EXPECT_LT(Distance(air.GetBelow<SpriteRenderer>()->object().Position().XY(), home), 100);
}

TEST_F(HUDTest, TheEventsCurrencyIsCountedOnceThereIsSome) {
    Open("HUD");
    auto counter = At("HUD/Tokins").Get<Canvas>();
    for (int tokins : {0, 3}) {
        gameState()->SetTokins(tokins);
        Play(0.04);
        EXPECT_EQ(counter->Running(), tokins > 0);
    }
}

TEST_F(HUDTest, TextsAreTypedLetterByLetter) {
    UILabel& label = Make("Label").Add<UILabel>();
    int finished = 0;
    UITypewriterText::Animate(label, "\u00dcber", 0.1f, [&] { ++finished; });
    // At 0.1 for each letter, one is visible after 0.04 and two after 0.16. The first letter takes
    // two bytes in UTF-8, so the text has to be cut by characters and not by bytes.
    Play(0.04);
    EXPECT_EQ(label.text(), "\u00dc");
    Play(0.12);
    EXPECT_EQ(label.text(), "\u00dcb");
    // Has to show the rest at once and still report the end, exactly once.
    label.Get<UITypewriterText>()->SkipToEnd();
    EXPECT_EQ(label.text(), "\u00dcber");
    EXPECT_EQ(finished, 1);

    TextWritter::AddWritter(label, "a long one", 0.01f, label, false);
    Play(0.1);
    // A second writer on the same label replaces the first, whose text must not come back. The
    // last argument keeps the letters still to come in the text, in a fully transparent colour, so
    // the first letter stands there at once and the other is hidden.
    TextWritter::AddWritter(label, "no", 0.01f, label, true);
    EXPECT_EQ(label.text(), "n<color=#00000000>o</color>");
    Play(0.1);
    EXPECT_EQ(label.text(), "no");
}

TEST_F(HUDTest, AnEventIsLeftForAMainLocationThatThePlayerStillHas) {
    AddEvent("event-1", StartTime - 100, 3);
    gameState()->FindOrCreateLocationState("2");
    gameState()->CurrentLocationId = "event-1";
    // Whichever location is noted as the previous one, even the event itself, the way back leads
    // to "2".
    for (auto [previous, target] : {std::pair{"2", "2"}, {"1", "2"}, {"event-1", "2"}, {"", "2"}}) {
        gameState()->PreviousLocationId = std::string(previous);
        EXPECT_EQ(EventManager::MainLocationToReturnTo(), target) << previous;
    }
}

TEST_F(HUDTest, TheTutorialKeepsThePlayerFromOtherScreens) {
    Open("Popups");
    Open("HUD");
    Play(0.1);
    Open("Tutorial Highlight");
    auto highlight = TutorialHighlightController::Instance();
    highlight->Show(At("HUD/Menu"), {});
    // Calls the handler directly, so no mask can stop the press, and closes the popup again so
    // that each check starts from the same state.
    auto upgradesOpen = [] {
        BottomHUD::Instance()->UpgradePressed();
        bool open = PopupUpgrades::Instance()->IsVisible();
        PopupUpgrades::Instance()->Hide();
        return open;
    };
    EXPECT_TRUE(upgradesOpen());
    BottomHUD::Instance()->TutorialIgnoreUpgradePress = true;
    EXPECT_FALSE(upgradesOpen());
    TapOver("HUD/Menu");
    EXPECT_FALSE(PopupSettings::Instance()->IsVisible());
    highlight->Hide(true);
    // The test never resets the flag itself: with the highlight gone, the press must count again.
    EXPECT_TRUE(upgradesOpen());
    Tap("HUD/Menu");
    EXPECT_TRUE(PopupSettings::Instance()->IsVisible());
}

TEST_F(HUDTest, TheGemCounterLeadsToTheStoreAndLeavesOutWhatIsBeingHandedOver) {
    // Stands in for the real store and merely notes which section it is asked to show.
    struct Store : PopupStore {
        std::optional<PopupStoreSections> Shown;
        void ShowSection(PopupStoreSections section) override { Shown = section; }
    };
    Open("HUD");
    auto& store = Make("Store").Add<Store>();
    Play(0.04);
    Tap("HUD/Gems");
    EXPECT_EQ(store.Shown, PopupStoreSections::Gems);

    // Empties the account first, so that the 30 gems added next are the whole balance.
    gameState()->DeductGems(gameState()->Gems());
    gameState()->AddGems(30, false);
    Object& summary = Make("Summary");
    summary.Add<PopupPurchaseSummary>();
    Object& content = summary.AddChild("Content");
    // 30 - 10 leaves 20. With 50 pending, more than there is, the counter stops at 0 instead of
    // showing -20.
    for (auto [pending, text] : {std::pair{10, "20"}, {50, "0"}}) {
        PopupPurchaseSummary::Instance()->TotalGemsPending = pending;
        Play(0.04);
        EXPECT_EQ(TextAt("HUD/Gems/Text"), text);
    }
    // Once the summary's content is hidden, the 50 still noted as pending no longer count.
    content.SetActive(false);
    Play(0.04);
    EXPECT_EQ(TextAt("HUD/Gems/Text"), "30");
}
