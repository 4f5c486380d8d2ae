// Weeks of the real game, from the tutorial on: when each shop and festival is finished.
#include "bench/weeks/given.h"
#include "bench/weeks/regular.h"

#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/clock.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/rarity_levels.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/improvement_state.h"
#include "game/events/event_manager.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/location/idle_income_manager.h"
#include "game/ui/hud/announcements.h"
#include "tests/support/fast_game.h"

namespace {

constexpr double hour = 3600, day = 24 * hour;

// What one player's weeks come to.
class Diary : GameAccess {
public:
    // Keeps a reference to the player, who has to outlive the diary; Weeks declares him first for
    // that.
    Diary(const std::string& name, Regular& player) : name(name), player(player) {}

    // Called after each sitting, with today counted from 1, as 0 stands for no legendary piece
    // yet. Tell comes last: it prints what the other three have just noted, and looks up the
    // active festival with at(), which throws when NoteFestival has made no entry.
    void NoteSitting(int today, int sitting) {
        NotePurchases();
        NoteFestival();
        NoteGear(today);
        Tell(today, sitting);
    }

    // Turns the notes into benchmark counters. An unfinished shop, a festival whose goals are
    // still open and a legendary piece that never came get no day at all, so that a 0 can't be
    // taken for one.
    void Sum(benchmark::UserCounters& figures) const {
        for (auto& [shop, time] : player.ShopsDone) figures["day on which " + shop + " ends"] = DayOf(time);
        figures["sittings in a row with nothing to buy"] = longestIdle;
        NoteGifts(figures);
        figures["legendary pieces"] = legendaries;
        if (firstLegendary > 0) figures["day of the first legendary piece"] = firstLegendary;
        for (auto& [key, festival] : festivals) {
            figures[key + ": goals of " + std::to_string(festival.Goals)] = festival.Reached;
            if (festival.DayDone > 0) figures[key + ": day of its last goal"] = festival.DayDone;
            figures[key + ": rank"] = festival.Rank;
        }
    }

private:
    // Reached and Rank hold what the latest sitting during the festival showed. DayDone stays 0
    // until all goals are reached.
    struct Festival {
        int Goals = 0, Reached = 0, Rank = 0;
        double DayDone = 0;
    };

    // Of the host's cash, how much pays at least for one thing.
    void NoteGifts(benchmark::UserCounters& figures) const {
        std::map<std::string, int> gifts, buying;
        for (auto& gift : player.Gifts) {
            ++gifts[gift.Shop];
            // The comparison adds 1 or 0. If 3 of 4 gifts in a shop cover their price, the figure
            // below is 100. * 3 / 4 = 75. The count is at least 1, as a shop enters the map with
            // its first gift.
            buying[gift.Shop] += gift.Cash >= gift.Price;
        }
        for (auto& [shop, count] : gifts)
            figures["% of the host's gifts that buy something in " + shop] = 100. * buying[shop] / count;
    }

    // Day 1 begins half a day after StartTime, and the added half day makes the number change at
    // that midnight. The first sitting, 19.5 hours after the start, gives (19.5 + 12) / 24 = 1.3,
    // hence day 1.
    static double DayOf(double time) { return std::floor((time - FastGame::StartTime + day / 2) / day); }

    void NotePurchases() {
        // The exchange stores the new total and returns the old one, so this tells whether the
        // total has changed since the last sitting.
        bool hasBought = std::exchange(purchases, player.Purchases) != player.Purchases;
        // Totals of 5, 5, 5 and 8 after four sittings make idle 0, 1, 2 and 0, and longestIdle
        // keeps the 2. Once shop 3 is done, a sitting without a purchase no longer counts.
        idle = hasBought || player.ShopsDone.contains("3") ? 0 : idle + 1;
        longestIdle = std::max(longestIdle, idle);
    }
    void NoteFestival() {
        auto event = EventManager::ActivePlayerEvent();
        // Between festivals the entries stay as they were last noted, which is what Sum reports.
        if (!event) return;
        Festival& festival = festivals[event->Key];
        festival.Goals = int(event->Rewards().size());
        festival.Reached = int(event->AllClearedGoals().size());
        double age = (Clock::UnixSeconds() - double(event->eventSetting()->StartTimestamp)) / day;
        // Written once, at the first sitting that finds all goals reached. Rounding up counts the
        // festival's days from 1: an age of 2.3 days is its day 3.
        if (festival.Reached == festival.Goals && festival.DayDone == 0) festival.DayDone = std::ceil(age);
        if (auto board = EventLeaderboardManager::ActiveEventLeaderboardState())
            festival.Rank = board->PlayerRank();
    }
    void NoteGear(int today) {
        int held = int(std::ranges::count_if(EquipmentInventoryManager::GetInventory("0"), [](auto& piece) {
            return piece->Rarity == RarityLevels::Legendary;
        }));
        // The most that were held at the end of a sitting; it doesn't fall when pieces leave the
        // inventory.
        legendaries = std::max(legendaries, held);
        if (legendaries > 0 && firstLegendary == 0) firstLegendary = today;
    }

    // So that somebody who has come to a standstill is seen at once.
    void Tell(int today, int sitting) const {
        // The furthest shop may not be the one he is in, so the line names both. Levels, cash and
        // profit are those of the furthest.
        GrowLocationState& shop = *gameState()->FindLocationState(GameStateQuery::HighestUnlockedLocation());
        int stash = 0;
        for (auto& [key, state] : gameState()->ImprovementStates)
            stash += state->IsUnlocked ? state->Level : 0;
        std::fprintf(
            stderr,
            "%s day %2d.%d at %s, shop %s %4d levels, cash %.3g, %.3g a second; sells x%.2f, away %.1f h; "
            "%d gems, stash %d, %zu gear (%d legendary)",
            name.c_str(), today, sitting, gameState()->CurrentLocationId.c_str(), shop.LocationId.c_str(),
            Levels(shop), shop.Cash(), shop.ProfitPerSecond(), SellsFor(),
            IdleIncomeManager::MaxIncomeSeconds() / hour, gameState()->Gems(), stash,
            EquipmentInventoryManager::GetInventory("0").size(), legendaries);
        if (auto event = EventManager::ActivePlayerEvent()) {
            const Festival& festival = festivals.at(event->Key);
            std::fprintf(stderr, "; %s %d/%d rank %d", event->Key.c_str(), festival.Reached, festival.Goals,
                         festival.Rank);
        }
        // LookAtHUD gives a button only once, so a call elsewhere would take it from this list.
        for (const std::string& button : player.LookAtHUD())
            std::fprintf(stderr, "\n    new: %s", button.c_str());
        std::fputc('\n', stderr);
    }
    static int Levels(const GrowLocationState& shop) {
        int levels = 0;
        for (auto& [product, station] : shop.ProductStations) levels += station->Level;
        return levels;
    }
    static double SellsFor() {
        return ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::SellValue);
    }

    std::string name;
    Regular& player;
    int purchases = 0, idle = 0, longestIdle = 0, legendaries = 0, firstLegendary = 0;
    std::map<std::string, Festival> festivals;
};

// He comes first in the morning and last in the evening.
void Weeks(benchmark::State& state, const std::string& name, Manner manner) {
    const int days = int(Given("DAYS", 42)), sittings = int(Given("SITTINGS", 3));
    const double minutes = Given("MINUTES", 10), firstHour = 7.5, lastHour = 21;
    // Saves that wait for a disk would take most of the time.
    if (std::filesystem::exists("/dev/shm")) setenv("TMPDIR", "/dev/shm", false);
    // Each pass starts a new game and assigns the same counters, so a second one would replace the
    // figures of the first.
    for (auto _ : state) {
        FastGame game;
        SeedLuck();
        Announcements::AreWanted = true;
        Regular player(manner);
        Diary diary(name, player);
        // The midnight at which day 1 begins; the loop moves it on by a day at a time.
        double midnight = FastGame::StartTime + day / 2;
        for (int today = 1; today <= days; ++today, midnight += day)
            for (int sitting = 0; sitting < sittings; ++sitting) {
                // Spreads the sittings evenly: three begin at 7.5, 14.25 and 21 hours after
                // midnight. The max keeps a single sitting from dividing 0 by 0 and puts it at
                // 7.5.
                double begins =
                    midnight + hour * std::lerp(firstHour, lastHour, sitting / std::max(1., sittings - 1.));
                // The clock moves before the first boot, so that the new player starts in the
                // morning. Later days begin with a restart, and further sittings of a day only
                // with time away. Each wait is measured from the present game time, so the length
                // of a sitting doesn't shift the next.
                if (today == 1 && sitting == 0) {
                    Clock::Advance(begins - Clock::UnixSeconds());
                    FastGame::BootAsNewPlayer();
                } else if (sitting == 0) {
                    FastGame::Restart(begins - Clock::UnixSeconds());
                } else {
                    FastGame::BeAway(begins - Clock::UnixSeconds());
                }
                player.Sit(minutes * 60);
                diary.NoteSitting(today, sitting + 1);
            }
        diary.Sum(state.counters);
    }
}

const bool areRegistered = [] {
    // Manner's members default to true, so {false} refuses presents but still takes advice, and
    // {false, false} refuses both.
    for (auto [name, manner] :
         {std::pair{"everything", Manner{}}, {"nothing", {false}}, {"no-advice", {false, false}}})
        benchmark::RegisterBenchmark((std::string("WeeksOfPlay/") + name).c_str(), Weeks, name, manner)
            ->Iterations(1)
            ->Unit(benchmark::kSecond);
    return true;
}();

}  // namespace
