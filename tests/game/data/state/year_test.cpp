/*
 * Plays a year in steps of hours and compares the game each day with sums kept beside it in
 * Expected. Both sides get the same time, purchases and crates, but the sums are not read from the
 * game, so they drift apart if its bookkeeping slips. A restart and the return to an older copy
 * come in between and must leave the two in step.
 */
#include "game/core/json_helper.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/loot_drop_controller.h"
#include "tests/game/data/state/player_test.h"

namespace {

// MostPaid has to equal idleProfitTimeMax in the configuration, 7200 seconds.
constexpr double Hour = 3600, Day = 24 * Hour, MostPaid = 2 * Hour;

// What a player should have, worked out with nothing but sums.
struct Expected {
    double time = 0;
    double cash = 100, elsewhere = 0, atEvents = 0;
    int gems = 50, level = 1;
    double crate = 600;  // until the next free crate
};

class YearTest : public PlayerTest {
protected:
    YearTest() : time(Make("Clock").Add<TimeManager>()) {
        // Must be set before OpenEvents, since AddEvent writes it out together with the events.
        eventTables = R"(,"lootTables":[{"eid":"any","tid":"gems","qm":1,"qx":1,"w":1}])";
        OpenEvents();
    }

    void OpenEvents() {
        AddEvent("event_spring", StartTime + 100 * Day, 3);
        AddEvent("event_autumn", StartTime + 300 * Day, 5);
    }

    void Boot() {
        if (saves) saves->object().DestroyNow();
        saves = &Make("Save").Add<GameStateSaveManager>();
        saves->OnBootupStarted();
    }
    void Earn(std::string_view locationId, double perSecond) {
        auto data = std::make_shared<TrackerData>();
        data->Samples = std::vector(15, perSecond);
        gameState()->FindOrCreateLocationState(locationId)->IncomeTrackerData = data;
    }
    void Join(const std::string& event) {
        gameState()->FindOrCreateEventState(event)->StartedTimestamp = TimeManager::Time();
        Earn(event, 5);
    }
    double CashAtEvents() {
        double cash = 0;
        for (const char* event : {"event_spring", "event_autumn"})
            if (auto shop = gameState()->FindLocationState(event)) cash += shop->UncollectedCash;
        return cash;
    }

    TimeManager& time;
    Ref<GameStateSaveManager> saves;
};

}  // namespace

TEST_F(YearTest, EverythingAddsUp) {
    Boot();
    gameState()->TrackedTs = StartTime;
    Earn("0", 2);
    Earn("1", 3);
    Station(11).Level = 1;

    Expected now, copied;
    std::string copy;
    for (int day = 0; day < 365; ++day) {
        if (day == 100) Join("event_spring");
        if (day == 300) Join("event_autumn");
        // Three steps make up the 24 hours. The first is shorter than the paid limit and the
        // others are longer, so 1.5 + 2 + 2 = 5.5 hours are paid a day.
        for (double hours : {1.5, 8., 14.5}) {
            Clock::Advance(hours * Hour);
            time.SetTimeFromDevice();

            double before = std::exchange(now.time, Clock::UnixSeconds() - StartTime);
            double away = now.time - before, paid = std::min(away, MostPaid);
            now.cash += 2 * paid;
            now.elsewhere += 3 * paid;
            // A step is paid only if it ends before the event does: the last one of day 102 lands
            // exactly on 103 * Day and earns nothing.
            bool isEventOpen = (day >= 100 && now.time < 103 * Day) || (day >= 300 && now.time < 305 * Day);
            if (isEventOpen) now.atEvents += 5 * paid;
            now.crate -= away;

            if (TimerManager::HasFinished("grow_box_free", false)) {
                LootBoxSetting box;
                box.BoxEntries.resize(1);
                box.BoxEntries[0].TableId = "gems";
                box.BoxEntries[0].QuantityMin = box.BoxEntries[0].QuantityMax = 3;
                for (auto& drop : LootDropController::ForLootBox(box, "1").DropsAvailable) drop->Award();
                TimerManager::SetTimeLeft("grow_box_free", 9 * Hour);
            }
            // Decided from the sums alone and not inside the block above, so that a crate the game
            // opens too early or too late shows up in the gems and the timer.
            if (now.crate <= 0) {
                now.gems += 3;
                now.crate = 9 * Hour;
            }
        }

        if (Here().DeductCash(Station(11).GetUpgradePriceForNextLevels(1))) Station(11).AddLevel();
        now.cash -= 10 * now.level;
        now.level = std::min(now.level + 1, 20);

        ASSERT_EQ(Here().Cash(), now.cash) << "on day " << day;
        ASSERT_EQ(gameState()->FindLocationState("1")->UncollectedCash, now.elsewhere) << "on day " << day;
        ASSERT_EQ(CashAtEvents(), now.atEvents) << "on day " << day;
        ASSERT_EQ(gameState()->Gems(), now.gems) << "on day " << day;
        ASSERT_EQ(Station(11).Level, now.level) << "on day " << day;
        ASSERT_EQ(TimerManager::GetTimeLeft("grow_box_free"), now.crate) << "on day " << day;

        if (day == 180) {
            saves->OnGameQuit();
            Boot();
        }
        if (day == 240) {
            copy = gameState()->JSON();
            copied = now;
        }
        if (day == 250) {
            world().SetScenes({"Boot"});
            ASSERT_TRUE(saves->LoadGameState(JsonHelper::Deserialize<GameState>(copy), ""));
            TakeErrors();  // there is no boot scene here
            OpenEvents();  // the configuration went with the other preferences
            Boot();
            // The copy dates from the end of day 240, so the sums go back with it. The next step
            // then spans ten days and 1.5 hours, of which two hours are paid.
            now = copied;
        }
    }
    // Had the events never paid, their daily comparison would have passed with 0 on both sides.
    EXPECT_GT(now.atEvents, 0);
}
