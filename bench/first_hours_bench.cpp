// The first hours of a new player, in one sitting: what he could buy, what appeared, and how long he waited.
#include "bench/weeks/given.h"
#include "bench/weeks/regular.h"

#include <benchmark/benchmark.h>

#include "engine/clock.h"
#include "engine/draw/alpha_group.h"
#include "engine/draw/image.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/upgrade_state.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/hud/hud_controller.h"
#include "tests/support/fast_game.h"

namespace {

// Compares each second with the one before, and tells every minute.
class Protocol : GameAccess {
public:
    explicit Protocol(Regular& player) : player(player) {}

    // The shop, the HUD and the gifts come first, since they move lastPurchase and lastNews. In a
    // second with a purchase the wait is therefore 0, and the wait that it ended stands in the
    // minute as it was a look earlier.
    void Look() {
        LookAtShop();
        LookAtHUD();
        LookAtGifts();
        Minute& now = minute;
        now.Wait = std::max(now.Wait, Clock::UnixSeconds() - lastPurchase);
        now.WaitForNews = std::max(now.WaitForNews, Clock::UnixSeconds() - lastNews);
    }

    void Tell(int number) {
        std::fprintf(
            stderr,
            "minute %3d in %s: %2d levels, %d stations, %d upgrades, waits of %3.0f s, of %4.0f s for "
            "something new, %d badges%s\n",
            number, shop.c_str(), minute.Bought.Levels, minute.Bought.Stations, minute.Bought.Upgrades,
            minute.Wait, minute.WaitForNews, minute.Badges, minute.News.c_str());
        // Only the first 60 minutes count here, while the wait for news below counts for as long
        // as the minute ends in shop "0".
        if (number <= 60) longestWait = std::max(longestWait, minute.Wait);
        if (shop == "0") longestWaitForNews = std::max(longestWaitForNews, minute.WaitForNews);
        // Clears the minute's sums but not lastPurchase and lastNews, so a wait goes on across
        // minutes: one that began 20 s before this point stands at 50 s half a minute later.
        minute = {};
    }

    void Sum(benchmark::UserCounters& figures) const {
        figures["minutes in the first shop"] = secondsInFirstShop / 60;
        figures["seconds without anything new there, at most"] = longestWaitForNews;
        figures["seconds between purchases in the first hour, at most"] = longestWait;
    }

private:
    struct Things {
        int Levels = 0, Stations = 0, Upgrades = 0;
    };
    struct Minute {
        Things Bought;
        double Wait = 0, WaitForNews = 0;  // in seconds
        int Badges = 0;                    // that called at once
        std::string News;
    };

    // Counts from scratch what the current shop holds. A station counts as owned from level 1,
    // though the levels of all are summed.
    static Things OwnedHere() {
        Things owned;
        GrowLocationState& shop = *gameState()->CurrentLocationState();
        for (auto& [product, station] : shop.ProductStations) {
            owned.Levels += station->Level;
            owned.Stations += station->Level > 0;
        }
        for (auto& [key, upgrade] : shop.UpgradeStates) owned.Upgrades += upgrade->Unlocked;
        return owned;
    }

    void LookAtShop() {
        double now = Clock::UnixSeconds();
        // The exchange stores the new shop and gives back the old one. On a change the counts
        // start from nothing, so that the new shop isn't compared with the last; what is already
        // owned there then counts as bought.
        if (std::exchange(shop, gameState()->CurrentLocationId) != gameState()->CurrentLocationId) owned = {};
        // Overwritten at each look in the first shop, so it keeps the time of the last look there.
        if (shop == "0") secondsInFirstShop = now - start;
        // Keeps the new counts and hands back the old: 7 levels before and 9 now add 2 to the
        // minute.
        Things before = std::exchange(owned, OwnedHere());
        Things more{owned.Levels - before.Levels, owned.Stations - before.Stations,
                    owned.Upgrades - before.Upgrades};
        minute.Bought.Levels += more.Levels;
        minute.Bought.Stations += more.Stations;
        minute.Bought.Upgrades += more.Upgrades;
        // A further level of an open station is a purchase but nothing new. Opening a station
        // takes it from level 0 to 1, which adds a station and a level, and so counts as both.
        if (more.Stations + more.Upgrades > 0) lastNews = now;
        if (more.Levels + more.Upgrades > 0) lastPurchase = now;
    }

    void LookAtHUD() {
        for (const std::string& button : player.LookAtHUD()) Note(button);
        int badges = 0;
        for (Image* image : HUDController::Instance()->AllBelow<Image>()) {
            // A badge is left out when an alpha group on its own object has faded it to exactly 0.
            // Groups further up aren't asked.
            auto fade = image->Get<AlphaGroup>();
            badges +=
                image->sprite() && image->sprite()->Name.starts_with("badge") && !(fade && fade->Alpha == 0);
        }
        // The most seen in one look, not a sum over the minute.
        minute.Badges = std::max(minute.Badges, badges);
    }

    void LookAtGifts() {
        // The index outlives the call, so each gift is told once, however many came since the last
        // look.
        for (; giftsSeen < player.Gifts.size(); ++giftsSeen) {
            const Regular::Gift& gift = player.Gifts[giftsSeen];
            char text[80];
            std::snprintf(text, sizeof text, "the host's cash pays %.1f times what it buys",
                          gift.Cash / gift.Price);
            Note(text);
        }
    }

    void Note(const std::string& news) {
        lastNews = Clock::UnixSeconds();
        // Seconds within the minute, counted from the start: news after 130 s is told as 10 s.
        minute.News += "\n    " + std::to_string(int(lastNews - start) % 60) + " s: " + news;
    }

    Regular& player;
    const double start = Clock::UnixSeconds();
    std::string shop;
    Things owned;
    Minute minute;
    size_t giftsSeen = 0;
    // These take their value from start, which must stay declared above them, as members are set
    // in the order of declaration.
    double lastPurchase = start, lastNews = start, secondsInFirstShop = 0;
    double longestWait = 0, longestWaitForNews = 0;
};

void FirstHours(benchmark::State& state) {
    for (auto _ : state) {
        FastGame game;
        SeedLuck();
        Announcements::AreWanted = true;
        FastGame::BootAsNewPlayer();
        Regular player({});
        Protocol protocol(player);
        double start = Clock::UnixSeconds();
        for (int minute = 1; minute <= Given("MINUTES", 180); ++minute) {
            // The end of each minute is reckoned from the start and not from the minute before, so
            // a stay that takes longer than asked doesn't push back all later minutes.
            while (Clock::UnixSeconds() < start + minute * 60) {
                player.Stay(1);
                protocol.Look();
            }
            protocol.Tell(minute);
        }
        protocol.Sum(state.counters);
    }
}
BENCHMARK(FirstHours)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
