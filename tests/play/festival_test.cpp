/*
 * Plays festivals from the invitation through milestones, rewards and the end to the claim, and
 * checks what the main game gets out of them. The fixture unlocks a shop, swaps the reward track
 * of the tea festival for a short one and offers the steps that the tests string together: Join
 * travels there and stores the festival's key in id, PlayTo earns milestones, and ClaimAndExpect
 * collects and compares. Event() relies on that id, so Join comes first. The tests differ in when
 * the end falls: during play, while the game is closed, or in the middle of a crate or a
 * celebration.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "engine/data/record.h"
#include "engine/files.h"
#include "engine/ui/slider.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_goal_reached_overlay_message.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_begin.h"
#include "game/events/popup_event_end.h"
#include "game/events/popup_event_rewards.h"
#include "game/events/popup_event_rewards_cash_goal_list.h"
#include "game/goals/popup_event_tournament.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/popup_store.h"
#include "game/travel/travel_manager.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/test_shop.h"

namespace {

constexpr double hour = 3600, day = 24 * hour;

// The goals lie at 1, 3, 5 and 20 milestones, and the sums expected in the tests follow from them.
// Whoever has reached 5 is owed 10 gems, 2 cards and 1 boost, with Trophy2 as his best; the 999
// gems at 20 would show at once if they were paid too early.
constexpr const char* shortTrack = R"([
    {"k":"a","gt":1,"rd":{"t":"Gems","v":"10"},"erd":{"t":"Card","v":"1:gear-common"}},
    {"k":"b","gt":3,"tph":"Trophy1","rd":{"t":"CardReward1","v":"2"}},
    {"k":"c","gt":5,"tph":"Trophy2","rd":{"t":"Boost","v":"profit-2x-4h"}},
    {"k":"d","gt":20,"tph":"Trophy4","rd":{"t":"Gems","v":"999"}}])";

const std::string eventButton = "HUD/Festival/Event/Disc", progress = "HUD/Event/Progress/Goal",
                  shade = "HUD/Celebration/Shade",
                  invitation = "Popups/Event Begin Popup/Content/Frame/Body/",
                  ending = "Popups/Event End Popup/Content/Frame/";

// What a festival can bring to the main game.
struct Goods {
    int Gems = 0, Cards = 0, Boosts = 0;

    static Goods Owned() {
        GameState& game = *GameAccess::gameState();
        return {game.Gems(), int(game.EquipmentInventory.size()),
                InventoryManager::CountItem("profit-2x-4h")};
    }
    // Gems are added by type, while cards and boosts are added for each reward, relying on the
    // counts to be zero for one that has none.
    void Add(const EventRewardDrop& reward) {
        if (reward.RewardType() == RewardDropTypes::Gems) Gems += reward.RewardValueInt();
        Cards += reward.CardCount();
        Boosts += reward.BoostCount();
    }
    // As an array the three can be compared and printed by EXPECT_EQ, which Goods itself offers no
    // operator for.
    std::array<int, 3> All() const { return {Gems, Cards, Boosts}; }
};

// A player in the first shop that can have festivals, on the day that a tea festival with a short track
// begins.
class FestivalTest : public GameTest, public GameAccess {
protected:
    FestivalTest() {
        shop.Unlock(2);
        std::ifstream file(ProjectPath("assets/config/Event-Balance/teafest.json"));
        DynamicValue document;
        EXPECT_TRUE(FromJson(std::string(std::istreambuf_iterator(file), {}), document));
        // Just the rewards are replaced; the rest of the document stays as it was read. It has to
        // be saved before a test joins the festival.
        EXPECT_TRUE(FromJson(shortTrack, document["eventRewards"]));
        EventBalanceManager::Instance()->SaveBalance("teafest", ToJson(document), "");
    }

    // He puts away whatever comes first.
    template <class Popup>
    void WaitFor() {
        // Gives up after 100 rounds, about 20 seconds of play, with an exception, so that a popup
        // that fails to come ends the test instead of hanging it.
        for (int tries = 0; !Popup::Instance()->IsVisible(); ++tries) {
            if (tries == 100) throw std::runtime_error("the popup doesn't come");
            if (!TravelManager::Instance()->IsTraveling()) player.AnswerPopup();
            // Looks again, because putting away the last popup may have brought up the one that is
            // awaited.
            if (!Popup::Instance()->IsVisible()) Play(0.2);
        }
        Play(0.5);
    }
    void ClearTheScreen() {
        Play(0.1);
        WaitUntil([] { return !TravelManager::Instance()->IsTraveling(); });
        // Half a second passes before each answer, so a popup that follows another gets time to
        // open. The loop ends the first time that there is nothing to answer.
        for (int tries = 0; Play(0.5), player.AnswerPopup(); ++tries)
            if (tries == 50) throw std::runtime_error("the screen doesn't clear");
    }

    // Leaves the player inside the festival with a clear screen. With a lateness given, that time
    // passes between the opening and the visit, so he joins a festival that has been running for a
    // while.
    void Join(const std::string& festival = "teafest", double late = 0) {
        Announcements::AreWanted = true;
        id = TestShop::AwaitFestival(festival).Key;
        if (late > 0) BeAway(late);
        WaitFor<PopupEventBegin>();
        Announcements::AreWanted = false;
        Tap(invitation + "Content Frame/Start");
        ClearTheScreen();
        ASSERT_EQ(gameState()->CurrentLocationId, id);
    }
    // Must not be called before Join or after the claim, since there is no state to point to then.
    EventState& Event() { return *gameState()->FindEventState(id); }
    // Each round is half a second, so 1500 of them are 750 seconds of play. He may have bought
    // more than was asked by the time it returns, so tests that need the exact number read it from
    // the state.
    void PlayTo(int milestones) {
        for (int seconds = 0; Event().TotalTableMilestonesPurchased < milestones; ++seconds) {
            if (seconds == 1500) throw std::runtime_error("the milestone is out of reach");
            player.PlayFor(0.5);
        }
    }

    // Of the track, he has earned these; the leaderboard may add to them.
    void ClaimAndExpect(Goods track, const std::string& trophy) {
        Play(1);
        // With a boost in stock already, the claim has to add to the number and not just set it.
        InventoryManager::AddItem("profit-2x-4h", 1);
        Goods expected = Goods::Owned();
        // This has to be read before the claim, which removes the state of the festival.
        for (const EventRewardDrop& reward : Event().AllEarnedLeaderboardRewards()) expected.Add(reward);
        expected = {expected.Gems + track.Gems, expected.Cards + track.Cards, expected.Boosts + track.Boosts};
        Tap(ending + "Body/Claim");
        EXPECT_TRUE(PopupCrateOpen::Instance()->IsVisible());
        Play(2);
        SavePicture("festival-crate" + trophy);
        // The game ends straight after the crate is shown, without a Quit, so the goods have to be
        // in the saved game by then.
        EndGame();
        Boot();
        EXPECT_EQ(Goods::Owned().All(), expected.All());
        EXPECT_EQ(gameState()->CurrentLocationId, home);
        EXPECT_FALSE(gameState()->FindEventState(id) || gameState()->FindLocationState(id));
        EXPECT_FALSE(gameState()->AllTournamentState.contains(id));
        auto kept = gameState()->FindEventCompletedState(id);
        // When no completed state was kept, this compares as an empty string, which is what a
        // festival without a trophy expects.
        EXPECT_EQ(kept ? std::string(kept->RewardType) : "", trophy);
    }

    // Stands before home, whose initial value is read from the game that this shop has set up.
    TestShop shop{&DefaultSettings::EventRequiredLocation};
    const std::string home = gameState()->CurrentLocationId;
    Player player;
    std::string id;
};

}  // namespace

TEST_F(FestivalTest, IsPlayedFromItsAnnouncementToTheTrophy) {
    // Taken before the festival, to show at the end that levels and tables bought there don't
    // count at home.
    int levelsAtHome = GameStateQuery::StationLevelCount(), opened = gameState()->TotalTablesPurchased;
    Join();
    EXPECT_EQ(TextAt(progress + "/Bar/Text"), "0 / 1");
    size_t gear = Event().EquipmentInventory.size();
    PlayTo(1);
    // The first goal of the short track gives one card for use inside the festival, and its gear
    // goes to the festival's own inventory.
    EXPECT_EQ(Event().EquipmentInventory.size(), gear + 1);
    WaitUntil([] { return bool(world().Find<EventGoalReachedOverlayMessage>()); }, 4);
    Play(0.5);
    SavePicture("festival-goal");
    EXPECT_TRUE(IsActive(shade));
    WaitUntil([] { return !IsActive(shade); }, 7);
    PlayTo(3);

    Restart(4 * hour);
    ClearTheScreen();
    PlayTo(6);
    Play(10);
    SavePicture("festival-hud");
    int milestones = Event().TotalTableMilestonesPurchased;
    // The bar counts from the last goal reached: with 7 milestones it says 2 of 15, because the
    // goals are 5 and 20.
    EXPECT_EQ(TextAt(progress + "/Bar/Text"), std::to_string(milestones - 5) + " / 15");
    ClearTheScreen();
    Tap(progress);
    Play(1);
    SavePicture("festival-track");
    auto goals = PopupEventRewards::Instance()->CashGoalRewardList->CurrentDisplayItems();
    // Index 2 is the goal at 5, which is done, and index 3 the one at 20, whose slider stands at
    // 1/15 after 6 milestones.
    EXPECT_TRUE(goals.at(2)->CompletedRoot->Active());
    EXPECT_FLOAT_EQ(goals.at(3)->GetBelow<Slider>()->Value(), float(milestones - 5) / 15);

    // Comes back three seconds before the end and plays four, so the festival runs out while the
    // game is open.
    BeAway(double(Event().TimeRemaining() - 3));
    Play(4);
    WaitFor<PopupEventEnd>();
    SavePicture("festival-end");
    EXPECT_TRUE(IsActive(ending + "Body/Result/Placement"));
    Tap(ending + "Body/Leaderboard");
    WaitFor<PopupEventTournament>();
    SavePicture("festival-ranks");
    Tap(*PopupEventTournament::Instance()->Frame()->Child("Close"));
    ClaimAndExpect({10, 2, 1}, "Trophy2");
    EXPECT_EQ(GameStateQuery::StationLevelCount(), levelsAtHome);
    EXPECT_EQ(gameState()->TotalTablesPurchased, opened);

    ClearTheScreen();
    Tap(eventButton);
    Tap(invitation + "Content Frame/Rewards");
    Tap("Popups/Event Rewards Popup/Content/Frame/Trophies");
    EXPECT_EQ(TextAt("Popups/Trophy Room Popup/Content/Frame/Body/List/Rows/Won"), "Silver Cup");
}

TEST_F(FestivalTest, EndsWhileTheGameIsClosedAndWaitsForItsClaim) {
    Join();
    PlayTo(3);
    // Earnings this high put him first on the leaderboard, which then owes him rewards besides
    // those of the track.
    shop.Location().LifeTimeEarning = 1e15;
    Restart(8 * day);
    WaitFor<PopupEventEnd>();
    Play(1);
    // The place stands between two tags of the rich text, so the brackets keep 1 from matching 10
    // or 21.
    EXPECT_THAT(TextAt(ending + "Body/Result/Placement"), testing::HasSubstr(">1<"));
    EXPECT_FALSE(Event().AllEarnedLeaderboardRewards().empty());
    // Closing isn't claiming: the rewards must still be there after another 30 days.
    Tap(ending + "Close");

    Restart(30 * day);
    ClearTheScreen();
    Play(1);
    SavePicture("festival-collect");
    EXPECT_EQ(TextAt(eventButton + "/Caption"), "COLLECT");
    Tap(eventButton);
    Tap(ending + "Close");

    // A link may still show the door of the next one.
    PopupEventBegin::Instance()->ShowForEvent(*EventManager::FirstOpenEvent());
    Play(1);
    Tap(invitation + "Content Frame/Start");
    WaitFor<PopupEventEnd>();
    // Pressing Start led to the end of the old festival, and the new one must not count as joined.
    EXPECT_FALSE(gameState()->FindEventState(EventManager::FirstOpenEvent()->Key)->HasJoinedEvent());
    // Goals 1 and 3 were reached but not 5, hence 10 gems, 2 cards, no boost and the first trophy.
    ClaimAndExpect({10, 2, 0}, "Trophy1");
}

TEST_F(FestivalTest, IsThereForWhoPlaysOnlyAtWeekends) {
    auto today = [] { return std::chrono::floor<std::chrono::days>(TimeManager::NowDateTime()); };
    for (auto festival : {"teafest", "harvest"}) {
        // Five days late is a Saturday. He plays then, comes back a day later for two milestones,
        // and after six more days finds the festival over.
        Join(festival, 5 * day);
        EXPECT_EQ(std::chrono::weekday(today()), std::chrono::Saturday);
        Restart(day);
        ClearTheScreen();
        PlayTo(2);
        Restart(6 * day);
        WaitFor<PopupEventEnd>();
        int gems = gameState()->Gems();
        Tap(ending + "Body/Claim");
        EXPECT_GT(gameState()->Gems(), gems);
        ClearTheScreen();
    }
}

TEST_F(FestivalTest, EndsWhileACrateIsHalfOpen) {
    Join();
    PlayTo(1);
    BeAway(double(Event().TimeRemaining() - 20));
    ClearTheScreen();
    PopupCrateOpen::Instance()->OpenLootBox("EventBox2");
    Tap("Popups/Crate Popup/Content/Tap Area");
    InventoryManager::AddItem("event-crate-1", 2);  // two pieces of gear and 5 gems each
    int gems = gameState()->Gems();
    WaitUntil([] { return !EventManager::IsCurrentLocationEvent(); });
    WaitFor<PopupEventEnd>();
    // The end alone pays nothing for the two crates; their contents come with the claim.
    EXPECT_EQ(gameState()->Gems(), gems);
    // 10 gems from the first goal and 5 from each of the two crates make 20; two pieces from each
    // crate make 4 cards. The goal at 3 was missed, so there is no trophy.
    ClaimAndExpect({20, 4, 0}, "");
    EXPECT_EQ(InventoryManager::CountItem("event-crate-1"), 0);
}

TEST_F(FestivalTest, TheSecondBeginsAtZero) {
    Join();
    PlayTo(5);
    WaitUntil([] { return IsActive(shade); });
    BeAway(double(Event().TimeRemaining()));  // in the middle of the celebration
    WaitFor<PopupEventEnd>();
    // The celebration was cut off by the end and must not go on over the popup.
    EXPECT_FALSE(IsActive(shade));
    Tap(ending + "Body/Claim");
    ClearTheScreen();

    Join("harvest");
    // This festival keeps the track of its own document, so the first goal is at 2 and not at 1.
    EXPECT_EQ(TextAt(progress + "/Bar/Text"), "0 / 2");
    EXPECT_EQ(At("HUD/Event/Goal Dots/Goals/Dots").ChildCount(), 8);
    EXPECT_EQ(Event().EquipmentInventory.size(), 1) << "its strain";
    EXPECT_EQ(Event().TotalTablesPurchased(), 0);
    PlayTo(2);
    WaitUntil([] { return IsActive(shade); });
    WaitUntil([] { return !IsActive(shade); });

    BeAway(double(Event().TimeRemaining()));
    WaitFor<PopupEventEnd>();
    EXPECT_EQ(At(ending + "Body/Result/Rewards").ChildCount(), 1);
}

TEST_F(FestivalTest, CardsThatWaitAreOpenedInTheStore) {
    Join();
    Event().PendingMilestoneLootTables = {"gear-common", "gear-rare"};
    size_t gear = Event().EquipmentInventory.size();
    auto store = PopupStore::Instance();
    store->ShowSection(PopupStoreSections::Crates);
    Play(1);
    SavePicture("festival-cards");
    Object& button = *store->Frame()->Find("Body/Page/Rows/Crates/Header/Cards");
    Tap(button);
    EXPECT_TRUE(PopupCrateOpen::Instance()->IsVisible());
    // Each loot table that waits gives one piece, and the button goes away once none are left.
    EXPECT_EQ(Event().EquipmentInventory.size(), gear + 2);
    EXPECT_FALSE(button.Active());
}

TEST_F(FestivalTest, CannotBeJoinedWithoutItsDocumentOrItsLook) {
    for (const char* fault : {R"({"l":"nothing"})", R"({"ls":"nothing"})"}) {
        // A new copy for each round, in which one field is overwritten, so the two faults are
        // tried separately.
        EventSetting hollow = TestShop::AwaitFestival("frost");
        EXPECT_TRUE(FromJson(fault, hollow));
        ClearTheScreen();
        PopupEventBegin::Instance()->ShowForEvent(hollow);
        WaitUntil([] { return IsActive(invitation + "Loading Frame/Error"); });
        EXPECT_FALSE(IsActive(invitation + "Content Frame/Start"));
        Tap(invitation + "Loading Frame/Error/Ok");
        EXPECT_FALSE(EventManager::ActivePlayerEvent());
    }
    // Both attempts are meant to fail, so the errors they logged are taken away and don't count
    // against the test.
    TakeErrors();
}
