/*
 * Checks how the settings find a row by its key, and which document wins when several have one.
 * ConfigureEvents sets up a main document and two event documents that share keys but differ in
 * one value, so a found row tells where it came from. GoTo then moves the player, since the answer
 * can depend on the location and the type of its event. The remaining tests cover lookups by
 * product id, test group and waiting time, and what is found after a document changes or when a
 * table is missing.
 */
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/rows/event_offer_setting.h"
#include "game/data/config/rows/store_package_setting.h"
#include "game/data/config/rows/time_skip_cost_setting.h"
#include "game/data/config/rows/vip_setting.h"
#include "game/data/state/event_state.h"
#include "tests/game/data/config/config_test.h"

class LookupsTest : public ConfigTest {
protected:
    // A card event, a plain one, and one whose document never came. The first two run, and the main document
    // has rows with the same keys as theirs.
    void ConfigureEvents() {
        // The two events with documents last from 1893490000 for two days, until 1893662800. The
        // lost one ended at 1893086400, before they began.
        Configure(R"(
            "events":[{"k":"event_card","n":"Cards","sts":1893490000,"dd":2,"l":"card"},
                      {"k":"event_plain","sts":1893490000,"dd":2,"l":"plain"},
                      {"k":"event_lost","sts":1893000000,"dd":1,"l":"lost"}],
            "levels":[{"id":"0"},{"id":"1","n":"Main"},{"id":"event_card","n":"Wrong"}],
            "levelProducts":[{"l":"1","s":1,"t":"Tea"}],
            "lootBoxes":[{"i":"Box","t":"main"}],
            "storeChests":[{"k":"chest","t":"main"}],
            "dailyDeals":[{"k":"deal","rv":"main"}],
            "dailyDealSlots":[{"k":1,"rl":"main"}],
            "consumableBoosts":[{"k":"boost","i":"main"}])");
        for (std::string id : {"card", "plain"}) {
            // The type decides which of an event's tables replace the main ones, so one event is
            // of type EventGear and the other isn't.
            std::string type = id == "card" ? "EventGear" : "Other";
            AddEventBalance(id, R"("etp":")" + type + R"(",
                "levelProducts":[{"s":1,"t":"Iced Tea"}],
                "lootBoxes":[{"i":"Box","t":"event"}],
                "storeChests":[{"k":"chest","t":"event"}],
                "eventDailyDeals":[{"k":"deal","rv":"event"}],
                "eventDailyDealSlots":[{"k":1,"rl":"event"}],
                "eventStoreBoosts":[{"k":"boost","i":"event"},{"k":"own","i":"event"}],
                "eventOffers":[{"k":"offer","iapk":"offer.id"}])");
        }
    }
    void GoTo(const std::string& location) {
        game().CurrentLocationId = location;
        // Triggered after the id is set, so that whoever listens reads the new location.
        GameEvents::Trigger_LocationChanged();
    }
};

TEST_F(LookupsTest, EachTableKnowsWhenTheEventsOwnCounts) {
    ConfigureEvents();
    Play(0.1);
    struct Case {
        const char *Location, *Box, *Chest, *Deal, *Slot, *Boost, *OwnBoost;
    };
    // Boxes, deals and deal slots come from the event's document just for the EventGear event,
    // while chests come from either event's. For boosts the main document goes first, and the
    // events' rows fill in what it lacks, even when the player is at location 1.
    for (const Case& at : std::initializer_list<Case>{
             {"1", "main", "main", "main", "main", "main", "event"},
             {"event_card", "event", "event", "event", "event", "main", "event"},
             {"event_plain", "main", "event", "main", "main", "main", "event"},
         }) {
        SCOPED_TRACE(at.Location);
        GoTo(at.Location);
        EXPECT_EQ(settings.FindLootBox("Box").BoxEntries.at(0).TableId, at.Box);
        EXPECT_EQ(settings.FindStoreChest("chest")->Title, at.Chest);
        EXPECT_EQ(settings.FindDailyDeal("deal")->RewardValue, at.Deal);
        EXPECT_EQ(settings.FindDailyDealSlot(1)->RequiredLocation, at.Slot);
        EXPECT_EQ(settings.FindConsumableBoost("boost")->Icon, at.Boost);
        EXPECT_EQ(settings.FindConsumableBoost("own")->Icon, at.OwnBoost);
    }
    GoTo("event_lost");
    // With the event's document missing, a box falls back to the main row, but a chest doesn't,
    // although the main document has one with that key.
    EXPECT_TRUE(settings.FindLootBox("Box").BoxEntries.at(0).TableId == "main");
    EXPECT_FALSE(settings.FindStoreChest("chest"));
    EXPECT_FALSE(settings.FindConsumableBoost("own"));
    // Several lookups at this location leave a single error in the log.
    EXPECT_EQ(TakeErrors(), std::vector<std::string>{"Failed to find Text resource: Event-Balance/lost"});
}

TEST_F(LookupsTest, AnEventIsALocation) {
    ConfigureEvents();
    auto location = settings.FindLevelSettings("event_card");
    // The main document also has a level row with this id, named Wrong. The event's own row wins
    // over it.
    EXPECT_EQ(location->Name, "Cards");
    EXPECT_EQ(location->BalanceId, "event_card.1");
    // The event's product row names no location. It belongs to the event because it stands in the
    // event's document.
    EXPECT_EQ(settings.FindLevelProductSettings("event_card", 1)->Title, "Iced Tea");
    EXPECT_EQ(settings.FindLevelProductSettings("1", 1)->Title, "Tea");
    EXPECT_FALSE(settings.FindLevelSettings("event_lost"));
    EXPECT_FALSE(settings.FindLevelProductSettings("event_lost", 1));
    EXPECT_EQ(TakeErrors().size(), 1u);  // said once, however often it is asked for
}

TEST_F(LookupsTest, OffersAreThoseOfTheJoinedEvent) {
    ConfigureEvents();
    // The events are running, but their offers stay hidden until the player has joined one.
    EXPECT_FALSE(settings.FindEventOffer("offer"));
    auto joined = std::make_shared<EventState>("event_plain");
    joined->StartedTimestamp = StartTime;
    game().AllEventState["event_plain"] = joined;
    // An offer is found by its product id as well as by its key.
    EXPECT_EQ(settings.FindEventOffer("offer.id")->Key, "offer");
    EXPECT_EQ(settings.FindEventOffer("offer.id"), settings.FindEventOffer("offer"));
}

TEST_F(LookupsTest, WhatIsSoldUnderAProductIdIsTriedInOrder) {
    Configure(
        R"("storePackages":[{"k":"pack","spi":"both","p":5}],"storeGemOffers":[{"k":"both","p":1},{"k":"gems","p":2}],
        "permanentOffers":[{"iapk":"forever","iapc":3}],"vip":[{"iap":"club","price":4}],
        "gearSets":[{"k":"farmer","iapc":6},{"k":".farmer","iapc":7}])");
    // A package and a gem offer both answer to "both", and the package's price of 5 wins over 1. A
    // gear set is found by the last part of a long id, so the fifth case gives 6. An id that is
    // itself a key is taken whole: ".farmer" gives 7, not the 6 of "farmer".
    for (auto [id, price] : std::initializer_list<std::pair<const char*, double>>{{"both", 5},
                                                                                  {"gems", 2},
                                                                                  {"forever", 3},
                                                                                  {"club", 4},
                                                                                  {"plantaro.gear.farmer", 6},
                                                                                  {".farmer", 7}})
        EXPECT_EQ(settings.FindIAPSetting(id)->PriceUSD(), price) << id;
    EXPECT_FALSE(settings.FindIAPSetting("nothing"));
}

TEST_F(LookupsTest, SubscriptionDesignsFollowThePlayersTestGroup) {
    Configure(R"("enums":{"vipod":["gold","silver","empty"]},
        "vip":[{"k":"plain"},{"k":"standard","tgid":"default"},{"k":"second","tgid":"silver","act":true}])");
    // Without a test group these are the row that names no group and the one for the default
    // group.
    EXPECT_EQ(settings.FindEligibleVIPSettings().size(), 2u);
    // The one row marked as active belongs to the silver group, which the player isn't in yet.
    EXPECT_FALSE(settings.FindActiveVIPSetting());
    game().TestGroupDatas.push_back({"silver", 1, true});
    EXPECT_EQ(settings.FindActiveVIPSetting()->Key, "second");
    // This group is in the vipod list, but no row is made for it. The player then sees no design
    // at all, not the default ones.
    game().TestGroupDatas = {{"empty", 1, true}};
    EXPECT_TRUE(settings.FindEligibleVIPSettings().empty());
}

TEST_F(LookupsTest, WaitsArePricedByTheirBand) {
    Configure(R"("timeSkipCosts":[{"k":"a","miS":0,"maS":60},{"k":"b","miS":60,"maS":3600}])");
    // A band includes its upper end, so 60 seconds belong to "a" although "b" starts there too.
    // Waits beyond the last band, such as 1e6 seconds, are priced by the last one.
    for (auto [seconds, band] : std::initializer_list<std::pair<double, const char*>>{
             {0, "a"}, {60, "a"}, {61, "b"}, {3600, "b"}, {1e6, "b"}})
        EXPECT_EQ(settings.FindTimeSkipCostBySeconds(seconds)->Key, band) << seconds;
}

TEST_F(LookupsTest, AnswersChangeWithTheDocument) {
    Configure(R"("tournaments":[{"k":"cup","n":"Old"}])");
    Play(0.1);
    auto old = settings.FindTournament("cup");
    // Asked before the row exists, so that a remembered miss would show up below as well as a
    // remembered row.
    EXPECT_FALSE(settings.FindTournament("later"));
    Configure(R"("tournaments":[{"k":"cup","n":"New"},{"k":"later"}])");
    EXPECT_EQ(settings.FindTournament("cup")->Name, "New");
    EXPECT_TRUE(settings.FindTournament("later"));
    EXPECT_EQ(old->Name, "Old");  // whoever holds the row may go on reading it
}

// A document without a table, and a game without a saved one, have answers too.
TEST_F(LookupsTest, WhatIsMissingIsNothing) {
    Configure(R"("settingID":"small")");
    EXPECT_FALSE(settings.FindTimeSkipCostBySeconds(5));
    EXPECT_FALSE(settings.FindRandomEquipment(EquipmentType::Hat));
    EXPECT_FALSE(settings.CurrentLocationBalanceSetting());
    // The location's settings exist even without a balance set and count no workers, so callers
    // needn't check for null here.
    EXPECT_EQ(settings.CurrentLocationSettings()->NumWorkers(), 0);
    EXPECT_TRUE(settings.GetLeaderboardRewardSettings().empty());
    EXPECT_FALSE(CrateSettingsQuery::CurrentFreeCrateSchedule());
    EXPECT_EQ(CrateSettingsQuery::CurrentFreeLootBoxId(), "");
    // The document has no defaults, so this value comes from the code.
    EXPECT_EQ(settings.Defaults().CloudSaveWiFiInterval, 600);
    TakeErrors();  // this location's balance set is nowhere
}
