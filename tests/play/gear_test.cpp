/*
 * Plays the game of gear and consultants through its screens: wearing, merging, hiring, rerolling,
 * videos and the daily gear set. Tests tap the real buttons, then restart the game to see that the
 * result was saved, and compare the global sell value or the actual sales with what a piece
 * promises. GearPlayTest starts in a shop where consultants are available and with no gems, so a
 * test that adds gems knows its purse exactly. HarvestGearTest works inside a festival, whose gear
 * and consultants must stay apart from those of the main game.
 */
#include <set>

#include "engine/draw/sprite_renderer.h"
#include "engine/text/text_renderer.h"
#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/consultant_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/equipment_level_up_tiles.h"
#include "game/gear/gear_set_manager.h"
#include "game/gear/popup_consultant_details.h"
#include "game/gear/popup_consultants.h"
#include "game/gear/popup_equipment.h"
#include "game/location/effects/floating_text.h"
#include "game/location/location_scene.h"
#include "game/people/character_skin.h"
#include "game/people/equipped_main_worker.h"
#include "game/people/worker_base.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/test_shop.h"
#include "tests/support/test_videos.h"

namespace {

using enum RarityLevels;
using Gear = EquipmentInventoryManager;
using Consultants = ConsultantManager;

const std::string gearScreen = "Popups/Gear Popup/Content/", merging = gearScreen + "Frame/Body/LevelUp/";
const std::string offers = "Popups/Consultants Popup/Content/Frame/";
const std::string hire = "Popups/Consultant Popup/Content/Frame/Body/Hire/";

// What a piece of gear says there.
float ValueOf(std::string_view key, RarityLevels rarity,
              EquipmentModifierType effect = EquipmentModifierType::SellValue) {
    // Expected values are read from a new piece of the same key and rarity, so the tests hold when
    // the settings change.
    return EquipmentState::InitializeNew(key, rarity)->GetModifierValue(effect);
}
// A factor of 1.25 becomes 25%. Rounding matters, since a factor such as 1.15 can come out just
// below 15 and would be cut to 14.
std::string Percent(float times) { return std::to_string(std::lround((times - 1) * 100)) + "%"; }

// This is 0, not 1, when nothing that is worn has the effect.
float SellValue() { return ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::SellValue); }

std::string HatOf(const Object& somebody) {
    const Sprite* hat = somebody.GetBelow<CharacterSkin>()->ClothingSprites.Hat->sprite();
    return hat ? hat->Name : "";
}

// His hair, eyes, mouth and skin.
std::vector<std::string> FaceOf(const Object& somebody) {
    const CharacterAppearanceSettings& looks = *somebody.GetBelow<CharacterSkin>()->Appearance;
    const FaceSprites& face = looks.Look.FrontSprites;
    return {face.Hair->Name, face.Eyes->Name, face.Mouth->Name, looks.SkinTone.SkinToneGroupName};
}

// Gives the texts that float up in that time.
std::set<std::string> WatchTexts(int seconds) {
    std::set<std::string> seen;
    // Looks twice a second, so 120 seconds are 240 looks. The set keeps a text once however often
    // it is seen.
    for (int step = 0; step < 2 * seconds; ++step) {
        FastGame::Play(0.5);
        for (auto* text : world().Scene().AllBelow<FloatingText>())
            seen.insert(text->GetBelow<TextRenderer>()->text());
    }
    return seen;
}

class GearPlayTest : public GameTest, public GameAccess {
protected:
    void SetUp() override {
        shop.Unlock(1);
        // Down to zero, whatever the shop came with, so that the final sums in the tests can be
        // exact.
        gameState()->DeductGems(gameState()->Gems());
    }
    static std::string Message() {
        auto messages = world().Scene().AllBelow<OverlayMessage>();
        // The last of the messages is taken to be the newest; with none on screen the result is
        // empty and not an error.
        return messages.empty() ? "" : messages.back()->Message->text();
    }
    static void ComeBack(double secondsAway = 0) {
        Restart(secondsAway);
        Play(2);
        // Puts away whatever greets a returning player, which would otherwise cover the buttons
        // that the test taps next.
        popupController()->HideAll();
    }

    // What one unit is sold for.
    double SmallestSale() {
        // Customers may buy several units at once, so the least payment in 90 seconds stands for
        // one unit. It stays infinite if nobody pays.
        double smallest = INFINITY;
        Object& listener = Make("Listener");
        GameEvents::OnCashAdded.Add(
            &listener, [&](const std::string&, double amount) { smallest = std::min(smallest, amount); });
        Play(90);
        // The handler refers to a local variable and must be gone before this returns, which is
        // why it belongs to an object made for the purpose.
        listener.DestroyNow();
        return smallest;
    }
    static void ChooseThree(std::string_view key) {
        Tap("HUD/Bottom Bar/Character");
        Tap(gearScreen + "Frame/Merge");
        // Taps each tile with this key, so the caller must own exactly three of it.
        for (auto* tile : At(merging + "List").AllBelow<EquipmentLevelUpListItem>())
            if (tile->EquipmentState->Key == key) Tap(tile->object());
    }

    static void OpenConsultants() { Tap("HUD/Consultants/Button/Root"); }
    static std::vector<ConsultantListItem*> Offers() {
        return At(offers + "Body/Offers").AllBelow<ConsultantListItem>();
    }
    // Throws when there is no such offer, which ends the test there instead of tapping something
    // else.
    static void View(size_t offer) { Tap(*Offers().at(offer)->object().Child("View")); }
    static int Gems() { return gameState()->Gems(); }
    static const DefaultSettings& Rules() { return gameSettingsManager()->Defaults(); }

    TestShop shop{&DefaultSettings::ConsultantMinLevel};
};

// Its tests open the festival shop themselves, so the gems aren't set to zero here.
class HarvestGearTest : public GameTest, public GameAccess {};

}  // namespace

TEST_F(GearPlayTest, TheTutorialLeadsToWearingTheFirstCapAndItPaysWhatItSays) {
    // Measured before the cap is there, as the base of the ratio below.
    double plain = SmallestSale();
    gameState()->HasCompletedCostumeTutorial = false;
    Gear::AddItem("cap", Legendary, 1);
    // Quitting saves the cap and the open tutorial, which the next boot has to find.
    world().Quit();
    EndGame();
    BootAsNewPlayer();
    WaitUntil(TutorialHighlightController::IsShowing);
    std::string promise;
    for (int taps = 0; taps < 3; ++taps) {
        Play(1);
        // Read just before the third tap, while the details of the cap are on screen; that tap
        // puts it on.
        if (taps == 2) promise = TextAt("Popups/Gear Piece Popup/Content/Frame/Body/Effects/1/Text");
        SavePicture("gear-tutorial-" + std::to_string(taps));
        ASSERT_TRUE(Player().FollowTutorial());
    }
    Play(1);
    EXPECT_TRUE(gameState()->HasCompletedCostumeTutorial);
    EXPECT_FALSE(TutorialHighlightController::IsShowing());
    EXPECT_EQ(HatOf(At(gearScreen + "Frame/Body/Inventory/Stage")), "hat-cap-red");
    const float more = ValueOf("cap", Legendary);
    EXPECT_NE(promise.find(Percent(more)), std::string::npos) << promise;
    Tap(gearScreen + "Frame/Close");

    std::set<std::vector<std::string>> faces;
    for (int run = 0; run < 2; ++run) {
        auto worker = shop.Scene().WorkerRoot->GetBelow<EquippedMainWorker>();
        faces.insert(FaceOf(worker->object()));
        EXPECT_TRUE(HatOf(worker->object()).starts_with("hat-cap-red"));
        // Allows for sales rounded to whole units. If a unit sells for 10 and the cap gives 1.25,
        // the 12.5 may show as 12 or 13, which is off by 0.05, within the 0.051 allowed.
        EXPECT_NEAR(SmallestSale() / plain, more, 0.5 / plain + 0.001) << plain;
        ComeBack();
    }
    // A set of one means that the worker has the same face after the restart as before.
    EXPECT_EQ(faces.size(), 1u);
}

TEST_F(GearPlayTest, ThreePiecesBecomeARarerOneThatIsWornInPlaceOfTheOld) {
    Gear::AddItem("cap", Common, 3);
    Gear::AddItem("apron", Common, 1);
    // The last in the list, and so one of those that go.
    Gear::EquipItem(*std::ranges::max(Gear::BySlot(EquipmentType::Hat), {}, &EquipmentState::InstanceId));
    ComeBack();
    ChooseThree("cap");
    Tap(At(merging + "List").AllBelow<EquipmentLevelUpListItem>().back()->object());
    EXPECT_EQ(Message(), "Requires another Common Cap");
    Play(3);
    Tap(merging + "Stage/Merge");
    Play(0.3);
    // A tap this early must not close the show; the same tap 1.5 seconds later does.
    Tap(gearScreen + "Merge Show/Tap Area");
    EXPECT_TRUE(IsActive(gearScreen + "Merge Show")) << "it isn't over yet";
    Play(1.5);
    EXPECT_EQ(TextAt(gearScreen + "Merge Show/Scene/Facts/1/By"), Percent(ValueOf("cap", Rare)));
    Tap(gearScreen + "Merge Show/Tap Area");
    EXPECT_FALSE(IsActive(gearScreen + "Merge Show"));

    ComeBack();
    // Three caps went in and one is left, and the new one has taken the place of the worn cap that
    // was used up.
    ASSERT_EQ(Gear::BySlot(EquipmentType::Hat).size(), 1u);
    EXPECT_EQ(Gear::EquippedItemStateForSlot(EquipmentType::Hat)->Rarity, Rare);
    EXPECT_FLOAT_EQ(SellValue(), ValueOf("cap", Rare));
}

TEST_F(GearPlayTest, AKillDuringTheMergeLeavesTheThreeOrTheNewOne) {
    Gear::AddItem("cap", Common, 3);
    ComeBack();
    ChooseThree("cap");
    Tap(merging + "Stage/Merge");
    Play(0.5);
    EndGame();
    Boot();
    // Common caps first, then rare ones. A pair such as 0 and 0 would mean that the pieces were
    // lost, and 3 and 1 that they were doubled.
    std::pair left{Gear::CountItem("cap", Common), Gear::CountItem("cap", Rare)};
    EXPECT_TRUE(left == std::pair(3, 0) || left == std::pair(0, 1));
}

TEST_F(GearPlayTest, LegendaryPiecesAreNotMerged) {
    Gear::AddItem("cap", Legendary, 3);
    Gear::AddItem("apron", Common, 3);  // else the panel stays closed
    ChooseThree("cap");
    Tap(merging + "Stage/Merge");
    Play(0.2);
    SavePicture("merge-refused");
    EXPECT_TRUE(WatchTexts(1).contains("Max Level Reached!"));
    // The refusal must not use up any of them.
    EXPECT_EQ(Gear::CountItem("cap", Legendary), 3);
}

TEST_F(GearPlayTest, AConsultantWorksInHisGearUntilHeLeavesAndASkipBringsAFreeOne) {
    // The first reroll costs the base price and the second twice as much: with a base of 10, that
    // is 10 and 20, so 30 in all.
    const int twoRerolls = 3 * Rules().ConsultantRerollBaseGemCost;
    const int hireAndSkip = Rules().ConsultantHireGemCost + Rules().ConsultantCooldownGemCost;
    // Exactly what the test is going to spend, so the gems must end at 0.
    gameState()->AddGems(twoRerolls + hireAndSkip, false);
    ComeBack();
    OpenConsultants();
    Tap(offers + "State/Active");
    Tap(offers + "State/Active");
    EXPECT_EQ(Gems(), hireAndSkip);
    // With the crown as his only piece, the sell value must be that of the crown and nothing more.
    Consultants::ActiveConsultantOffers()[0]->HatItemState = EquipmentState::InitializeNew("crown", Epic);
    Consultants::ActiveConsultantOffers()[0]->ClothingItemState = nullptr;
    Consultants::ActiveConsultantOffers()[0]->ToolItemState = nullptr;
    ComeBack();
    SavePicture("consultant-hud-ready");
    OpenConsultants();
    EXPECT_EQ(HatOf(Offers()[0]->object()), "hat-crown");
    View(0);
    Tap(hire + "Ad-Or-Gems/Gems");
    EXPECT_FALSE(popupController()->IsPopupVisible());

    for (int run = 0; run < 2; ++run) {
        Play(1);
        EXPECT_TRUE(HatOf(shop.Scene().ActiveConsultant->object()).starts_with("hat-crown"));
        EXPECT_FLOAT_EQ(SellValue(), ValueOf("crown", Epic));
        // Two absences of half the hire less 10 seconds leave about 20 seconds, of which the play
        // in between takes a few. He is thus still at work when the popup is opened, and his time
        // runs out while it shows.
        ComeBack(Rules().ConsultantHireTime / 2 - 10);
        if (run == 0) SavePicture("consultant-hud-working");
    }
    OpenConsultants();
    EXPECT_TRUE(IsActive(hire + "Countdown"));
    WaitUntil([] { return !PopupConsultantDetails::Instance()->IsVisible(); });
    // The effect ends with the hire, before he has walked out; the next wait gives him up to 60
    // seconds for that.
    EXPECT_EQ(SellValue(), 0);
    WaitUntil([&] { return !shop.Scene().ActiveConsultant; }, 60);
    gameState()->HasPurchasedConsultantDuration = true;
    EXPECT_FALSE(Consultants::IsConsultantActive()) << "longer hires don't bring him back";

    ComeBack(2000);
    SavePicture("consultant-hud-waiting");
    OpenConsultants();
    EXPECT_TRUE(Offers().empty());
    Tap(offers + "State/Cooldown/Skip");
    WaitUntil([] { return IsActive(offers + "State/Active") && Offers().size() == 4; }, 2);
    // The price of a reroll is back at its base after the two that were paid for earlier.
    EXPECT_EQ(TextAt(offers + "State/Active"), std::to_string(Rules().ConsultantRerollBaseGemCost));
    ComeBack();
    OpenConsultants();
    View(1);
    Tap(hire + "Free");
    EXPECT_TRUE(Consultants::IsConsultantActive());
    // The free hire uses up the skip, so a second one isn't free.
    EXPECT_FALSE(Consultants::HasPurchasedSkip());
    EXPECT_EQ(Gems(), 0);
}

TEST_F(GearPlayTest, OffersMadeByExpandingWaitOutTheCooldownOrItsSkip) {
    gameState()->AddGems(Rules().ConsultantCooldownGemCost, false);
    // The cooldown is set first, so the offers made in the next line exist while they may not be
    // used yet.
    Consultants::SetOfferCooldownTimeRemaining(1000);
    Consultants::RefreshConsultantOffers();
    OpenConsultants();
    // Called directly, since this has to do nothing even if the click gets through.
    Offers().at(0)->ViewClicked();
    EXPECT_FALSE(PopupConsultantDetails::Instance()->IsVisible());
    Tap(offers + "State/Cooldown/Skip");
    WaitUntil([] { return IsActive(offers + "State/Active") && Offers().size() == 4; }, 2);
    EXPECT_EQ(Gems(), 0);
}

TEST_F(GearPlayTest, TooFewGemsBuyNothing) {
    // One short of the first reroll. The refusals below also need the hire and the skip to cost
    // more than this.
    const int tooFew = Rules().ConsultantRerollBaseGemCost - 1;
    gameState()->AddGems(tooFew, false);
    Play(2);
    auto before = Consultants::ActiveConsultantOffers();
    OpenConsultants();
    Tap(offers + "State/Active");
    EXPECT_EQ(Message(), "Not Enough Gems");
    View(0);
    Tap(hire + "Ad-Or-Gems/Gems");
    EXPECT_EQ(Message(), "You don't have enough Gems!");
    popupController()->HideAll();
    Consultants::SetOfferCooldownTimeRemaining(1000);
    OpenConsultants();
    Tap(offers + "State/Cooldown/Skip");
    EXPECT_EQ(Message(), "Not enough gems!");
    EXPECT_TRUE(IsActive(offers + "State/Cooldown"));
    EXPECT_EQ(Gems(), tooFew);
    // The same offers as at the start, so the refused reroll hasn't changed any.
    EXPECT_EQ(Consultants::ActiveConsultantOffers(), before);
    EXPECT_FALSE(Consultants::HasPurchasedSkip());
}

TEST_F(GearPlayTest, AVideoHiresTheOneItWasAskedForAndOnlyWhenWatched) {
    auto& videos = TestVideos::Install();
    Play(2);
    auto asked = Consultants::ActiveConsultantOffers().at(0);
    OpenConsultants();
    View(0);
    Tap(hire + "Ad-Or-Gems/Video");
    videos.BreakOff();
    // A video broken off hires nobody but leaves the way open for another try.
    WaitUntil([] { return IsActive(hire + "Ad-Only"); });
    EXPECT_FALSE(Consultants::IsConsultantActive());

    Tap(hire + "Ad-Only");
    Tap("Popups/Consultant Popup/Content/Frame/Close");
    // The first offer's video is still running while the second is on view, so the hire must go by
    // who was asked for and not by who is shown.
    View(1);
    videos.Watch();
    WaitUntil(Consultants::IsConsultantActive);
    EXPECT_EQ(Consultants::ActiveConsultant(), asked.get());
}

TEST_F(GearPlayTest, ALateVideoDoesNotReplaceSomebodyHiredMeanwhile) {
    auto& videos = TestVideos::Install();
    Play(2);
    auto other = Consultants::ActiveConsultantOffers().at(1);
    OpenConsultants();
    View(0);
    Tap(hire + "Ad-Or-Gems/Video");
    Tap("Popups/Consultant Popup/Content/Frame/Close");
    // While this timer runs, the offer shows the free button, with which the second one is hired
    // before the first one's video ends.
    TimerManager::SetTimeLeft("ad_offer_skip", 60);
    View(1);
    Tap(hire + "Ad-Skip/Free");
    videos.Watch();
    Play(5);
    // The video was watched to the end, but the place is taken, and the one hired meanwhile keeps
    // it.
    EXPECT_EQ(Consultants::ActiveConsultant(), other.get());
}

TEST_F(GearPlayTest, TheGearSetChangesAtMidnightAndAfterDaysAwayButNeverToOneBought) {
    // A Tuesday has the common set and the epic one; a Friday the common and the rare.
    gameState()->CurrentGearSetKey = "farmer";
    // Goes to five seconds before midnight. After 2 seconds of play the old set is still there;
    // after 6 more it is 3 seconds past, and the set has changed.
    BeAway(double(StartTime + 12 * 3600 - 5) - Clock::UnixSeconds());
    Play(2);
    EXPECT_EQ(GearSetManager::CurrentGearSetKey(), "farmer");
    Play(6);
    EXPECT_EQ(GearSetManager::CurrentGearSetKey(), "scientist");
    // From here on the farmer set counts as bought and may not come up again.
    GearSetManager::PurchasedKeys().push_back("farmer");
    ComeBack(2 * 86400);
    EXPECT_EQ(GearSetManager::CurrentGearSetKey(), "cook");
    // It is still the same day an hour later, so a restart alone must not change the set.
    ComeBack(3600);
    EXPECT_EQ(GearSetManager::CurrentGearSetKey(), "cook");
    ComeBack(6 * 86400);
    EXPECT_EQ(GearSetManager::CurrentGearSetKey(), "none");
}

TEST_F(HarvestGearTest, AFestivalHasGearAndConsultantsOfItsOwn) {
    TestShop shop("harvest");
    // The cap goes to the inventory of the main game, named "0", and so has no effect while the
    // festival is on.
    Gear::EquipItem(*Gear::AddItem("cap", Rare, 1, "0"), {}, "0");
    Play(2);
    auto atHome = gameState()->ConsultantOffers;
    EXPECT_EQ(SellValue(), 0);
    Gear::EquipItem(*Gear::AddItem("crown", Rare, 1));
    // The offers are changed and one is hired in the festival; neither may be seen at home
    // afterwards.
    Consultants::Reroll();
    Consultants::ActiveConsultantOffers().at(0)->Hire();

    EventManager::ExitEvent();
    WaitUntil([] { return !EventManager::IsCurrentLocationEvent(); });
    EXPECT_FLOAT_EQ(SellValue(), ValueOf("cap", Rare));
    EXPECT_EQ(Gear::CountItem("crown", Rare), 0);
    EXPECT_FALSE(Consultants::IsConsultantActive());
    EXPECT_LE(Consultants::OfferCooldownTimeRemaining(), 0);
    // The list copied before the reroll, so the offers at home have come through the festival
    // unchanged.
    EXPECT_EQ(Consultants::ActiveConsultantOffers(), atHome);
}

TEST_F(HarvestGearTest, GrowingIsLuckyOnlyInTheGardenersGear) {
    TestShop shop("harvest");
    shop.BuyEverything();
    shop.OpenCrates();
    // The watch without the gear comes first; the pieces put on below are not taken off again.
    auto without = WatchTexts(120);
    EXPECT_EQ(ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::HarvestSpeed), 0);
    for (auto key : {"straw-hat", "apron", "trowel", "clover"})
        Gear::EquipItem(*Gear::AddItem(key, Legendary, 1));
    // Luck comes by chance, so this watch is longer than the one before, to give each of the three
    // texts time to turn up.
    auto with = WatchTexts(400);
    for (auto luck : {"Double Bud!", "Perfect Trim!", "Instant Trim!"}) {
        EXPECT_FALSE(without.contains(luck)) << luck;
        EXPECT_TRUE(with.contains(luck)) << luck;
    }
    // The trowel's value is a factor on the time, and the global value is what it saves: 0.8 gives
    // 0.2. Without the gear that is 0, as checked above.
    EXPECT_FLOAT_EQ(ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::HarvestSpeed),
                    1 - ValueOf("trowel", Legendary, EquipmentModifierType::HarvestSpeed));
}
