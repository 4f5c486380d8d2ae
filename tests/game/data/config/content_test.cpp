#include <filesystem>
#include <fstream>
#include <set>

#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"
#include "engine/draw/sprite.h"
#include "engine/files.h"
#include "game/core/asset_manager.h"
#include "game/data/config/event_balance_setting.h"
#include "game/data/config/language.h"
#include "game/data/config/level_balance_settings.h"
#include "game/data/state/loot_drop_controller.h"
#include "tests/game/data/config/config_test.h"

namespace {

// Calls `use` for each text or number at the path, "table.member", and the row that it stands in.
template <class Use>
void ForEach(const DynamicValue& value, std::string_view path, const Use& use) {
    size_t point = path.find('.');
    if (value.IsList()) {
        for (const DynamicValue& item : value.Items()) ForEach(item, path, use);
    } else if (point != path.npos) {
        ForEach(value[path.substr(0, point)], path.substr(point + 1), use);
    } else if (std::string text = value[path].Text(); !text.empty()) {
        use(text, value);
    }
}

// A member that names rows of a table. Where the row's type tells what is named, only rows of that type
// count.
struct Reference {
    std::string Member, Target;
    std::string TypeMember, Type;
};

const Reference references[] = {
    {"levels.rwlb", "lootBoxes.i"},
    {"freeChestSchedule.lb", "lootBoxes.i"},
    {"freeEventChestSchedule.lb", "lootBoxes.i"},
    {"storeChests.lb", "lootBoxes.i"},
    {"goalRewardSchedule.lb", "lootBoxes.i"},
    {"gearSets.lb", "lootBoxes.i"},
    {"lootBoxes.t", "lootTables.tid"},
    {"goals2.ltid", "lootTables.tid"},
    {"events.sr1", "lootTables.tid"},
    {"events.sr2", "lootTables.tid"},
    {"items.s", "equipment.k"},
    {"equipLevels.k", "equipment.k"},
    {"consultants.hk", "equipment.k"},
    {"consultants.ck", "equipment.k"},
    {"consultants.tk", "equipment.k"},
    {"startingStrain", "equipment.k"},
    {"levelProducts.l", "levels.id"},
    {"improvementLevels.key", "improvements.key"},
    {"tournaments.tgg", "tournamentGoals.tgg"},
    {"tournaments.erg", "tournamentRewards.g"},
    {"dailyDeals.rv", "lootTables.tid", "rt", "0"},
    {"dailyDeals.rv", "storeChests.k", "rt", "2"},
    {"dailyDeals.rv", "consumableBoosts.k", "rt", "3"},
    {"eventDailyDeals.rv", "lootTables.tid", "rt", "0"},
    {"eventDailyDeals.rv", "storeChests.k", "rt", "2"},
    {"eventDailyDeals.rv", "consumableBoosts.k", "rt", "3"},
    {"dailyRewards.rv", "consumableBoosts.k", "rt", "Boost"},
    {"dailyRewards.rv", "lootTables.tid", "rt", "Card"},
    {"storePackages.rv1", "storeChests.k", "rt1", "Chest"},
    {"storePackages.rv2", "storeChests.k", "rt2", "Chest"},
    {"storePackages.rv3", "storeChests.k", "rt3", "Chest"},
    {"storePackages.rv1", "consumableBoosts.k", "rt1", "Boost"},
    {"storePackages.rv2", "consumableBoosts.k", "rt2", "Boost"},
    {"storePackages.rv3", "consumableBoosts.k", "rt3", "Boost"},
    {"storePackages.rv4", "consumableBoosts.k", "rt4", "Boost"},
    {"eventOffers.rws.v", "consumableBoosts.k", "t", "0"},
    {"eventOffers.rws.v", "storeChests.k", "t", "3"},
};

const char* sprites[] = {
    "levels.ico",
    "levels.ci",
    "levelProducts.i",
    "consumableBoosts.i",
    "storeGemOffers.ico",
    "storePackages.fhi",
    "storePackages.fi",
    "dailyDeals.ico",
    "goals2.ico",
    "tournamentGoals.ico",
    "events.i",
    "adOffers.ico",
    "permanentOffers.ico",
    "permanentOffers.hico",
    "hudAlerts.ic",
    "improvements.ico",
    "gearSets.ic",
    "offerHud.i",
    "di",
    "eventDailyDeals.ico",
    "eventOffers.ico",
    "eventOffers.ico2",
    "eventOffers.ico3",
    "eventOffers.hico",
    "eventRewards.tph",
};

std::string NameOf(const DynamicValue& row) { return ToJson(row).substr(0, 80); }

}  // namespace

// The content that the app ships with.
class ContentTest : public ConfigTest {
protected:
    ContentTest() { Make("Assets").Add<AssetManager>(); }

    DynamicValue Document(const std::string& name) {
        DynamicValue document;
        EXPECT_TRUE(FromJson(outside.texts.Load(name).value_or(""), document)) << name;
        return document;
    }

    const GameSettings& shipped = settings.Settings();
    DynamicValue main = Document("Config/LocalGameConfig")["Settings"];
    DynamicValue labels = Document("Config/Labels");
};

TEST_F(ContentTest, EveryNameIsKnown) {
    std::vector<DynamicValue> documents = {main};
    std::set<std::string> balances;
    for (const EventSetting& event : shipped.Events) balances.insert(event.BalanceKeyDefault);
    for (const std::string& balance : balances) documents.push_back(Document("Event-Balance/" + balance));

    for (const DynamicValue& document : documents) {
        SCOPED_TRACE(document["bk"].Text("the main document"));
        for (const char* member : sprites)
            ForEach(document, member, [&](const std::string& name, const DynamicValue& row) {
                EXPECT_TRUE(FindSprite(name)) << member << " " << name << " in " << NameOf(row);
            });
        for (const auto& [member, target, typeMember, type] : references) {
            std::set<std::string> known;
            auto add = [&](const std::string& name, const DynamicValue&) { known.insert(name); };
            ForEach(document, target, add);
            if (known.empty()) ForEach(main, target, add);
            ForEach(document, member, [&](const std::string& name, const DynamicValue& row) {
                if (typeMember.empty() || row[typeMember].Text() == type) {
                    EXPECT_TRUE(known.contains(name)) << member << " " << name << " in " << NameOf(row);
                }
            });
        }
    }
}

// What the player would be stuck at.
TEST_F(ContentTest, EveryShopCanBeFinished) {
    auto check = [](const LevelBalanceSettings& shop, int maxUpgrades, float customerRate, int customers) {
        EXPECT_GT(customerRate, 0);
        EXPECT_GT(customers, 0);

        ASSERT_FALSE(shop.ProductStations.empty());
        EXPECT_EQ(shop.ProductStations[0]->StationId, 1);
        EXPECT_EQ(shop.ProductStations[0]->UnlockCost, 0);
        for (const ProductStationSetting* station : shop.ProductStations) {
            SCOPED_TRACE("station " + std::to_string(station->StationId));
            EXPECT_GT(station->Duration(), 0);
            for (int level = 1; level <= maxUpgrades; ++level) {
                auto value = shop.BalanceValues->GetFor(station->ProductId, level);
                ASSERT_TRUE(value) << level;
                EXPECT_GE(value->ProductionValue, 1) << level;
                EXPECT_GT(value->UpgradeCost(), 0) << level;
            }
        }

        ASSERT_FALSE(shop.MilestoneSettings.empty());
        EXPECT_EQ(shop.MilestoneSettings[0]->Level, 1);
        EXPECT_EQ(shop.MilestoneSettings.back()->Level, maxUpgrades);
        for (const MilestoneSetting* milestone : shop.MilestoneSettings)
            EXPECT_TRUE(milestone->Boost) << "its toast reads it";

        ASSERT_FALSE(shop.Upgrades.empty());
        EXPECT_EQ(shop.Upgrades[0]->Key, "1") << "the tutorial waits for it";
        for (const UpgradesSetting* upgrade : shop.Upgrades)
            EXPECT_GE(upgrade->Cost(), shop.Upgrades[0]->Cost()) << upgrade->Key;
    };
    for (const LevelSettings& location : shipped.LevelSettings) {
        SCOPED_TRACE(location.Name);
        ASSERT_TRUE(location.BalanceSettings());
        check(*location.BalanceSettings(), location.MaxUpgrades(), location.CustomerRate(),
              location.NumCustomers());
    }
    for (const EventSetting& event : shipped.Events) {
        SCOPED_TRACE(event.Key);
        auto balance = event.BalanceSettings();
        ASSERT_TRUE(balance);
        EXPECT_TRUE(event.IsCardEvent()) << "its start button would do nothing";
        EXPECT_EQ(event.DurationDays, balance->DurationDays);
        const LevelBalanceSettings& shop = balance->GetLevelBalanceSettings();
        check(shop, balance->MaxUpgrades, balance->CustomerRate, balance->NumCustomers);
        size_t steps = shop.ProductStations.size() * (shop.MilestoneSettings.size() - 1);
        ASSERT_FALSE(event.Rewards().empty());
        for (const EventRewardSetting* reward : event.Rewards()) EXPECT_LE(reward->GoalTarget, steps);
    }
}

// At each location, what its upgrades say and show.
TEST_F(ContentTest, EveryUpgradeHasItsTextsAndPicture) {
    std::vector<std::string> locations;
    for (const LevelSettings& location : shipped.LevelSettings) locations.push_back(location.LocationId);
    std::set<std::string> balances;
    for (const EventSetting& event : shipped.Events)
        if (balances.insert(event.BalanceKeyDefault).second) locations.push_back(event.Key);

    for (const std::string& location : locations) {
        game().CurrentLocationId = location;
        GameEvents::Trigger_LocationChanged();
        auto balance = settings.CurrentLocationBalanceSetting();
        ASSERT_TRUE(balance) << location;
        for (const UpgradesSetting* upgrade : balance->Upgrades) {
            SCOPED_TRACE(location + " " + upgrade->Key);
            EXPECT_NE(upgrade->Name(), "");
            EXPECT_NE(upgrade->Details(), "");
            EXPECT_EQ(upgrade->Details().find_first_of("{}"), std::string::npos) << upgrade->Details();
            EXPECT_EQ(upgrade->DecorationName().empty(), upgrade->DecorationKey.empty());
            EXPECT_TRUE(upgrade->IconSprite());
        }
    }
}

TEST_F(ContentTest, EveryCrateAndRewardHoldsSomething) {
    for (const EventSetting& event : shipped.Events) {
        SCOPED_TRACE(event.Key);
        for (const EventRewardSetting* reward : event.Rewards())
            for (const auto& drop : {reward->Reward, reward->InEventReward}) {
                if (!drop) continue;
                EXPECT_GT(LootBoxEntrySetting::CreateFromEventReward(*drop, "", {}).QuantityMax, 0);
            }
    }
    for (const TournamentEventRewardSetting& rank : shipped.TournamentRewards)
        for (const EventRewardDrop& drop : rank.Rewards)
            EXPECT_GT(LootBoxEntrySetting::CreateFromEventReward(drop, "", {}).QuantityMax, 0) << rank.Key;

    for (std::string location : {"0", shipped.Events[0].Key.c_str()}) {
        game().CurrentLocationId = location;
        GameEvents::Trigger_LocationChanged();
        const auto& boxes =
            location == "0" ? shipped.LootBoxes : shipped.Events[0].BalanceSettings()->EventLootBoxes;
        for (const LootBoxEntrySetting& entry : boxes) {
            SCOPED_TRACE(entry.BoxId);
            auto box = settings.FindLootBox(entry.BoxId);
            EXPECT_TRUE(LootDropController::ForLootBox(box, location).HasDropAvailable());
            for (const LootTableEntrySetting* row : entry.LootTable())
                EXPECT_NE(row->DropType(), LootDropTypes::None) << row->EntryId;
        }
    }
}

TEST_F(ContentTest, SchedulesHaveNoGaps) {
    EXPECT_TRUE(std::ranges::any_of(shipped.FreeChestSchedule, &CrateScheduleSetting::IsOneTime));
    EXPECT_FALSE(std::ranges::all_of(shipped.FreeChestSchedule, &CrateScheduleSetting::IsOneTime));
    for (int day = 1; day <= 30; ++day)
        EXPECT_EQ(std::ranges::count(shipped.DailyRewards, day, &DailyRewardSetting::Day), 1) << day;
    for (int power = 1; power <= 24; ++power)
        EXPECT_EQ(
            std::ranges::count(shipped.ConsultantRarities, power, &ConsultantRaritySetting::PowerRating), 1)
            << power;
    for (int seconds = 1; seconds <= 86400; seconds += 59)
        ASSERT_TRUE(settings.FindTimeSkipCostBySeconds(seconds)) << seconds;
    for (const char* alert : {"addFriend", "dailyReward", "email", "eventCollect", "eventJoin",
                              "adOfferReady", "freeCrate", "goalReady", "tournCollect"})
        EXPECT_TRUE(settings.FindHUDAlert(alert)) << alert;
    for (auto slot : {EquipmentType::Hat, EquipmentType::Clothing, EquipmentType::Tool})
        EXPECT_TRUE(settings.FindRandomEquipment(slot));
}

// Numbers that stop a part of the game when they are 0.
TEST_F(ContentTest, NumbersThatMustNotBeZeroAreSet) {
    for (const char* key : {"baseWalkSpeed", "maxTimeDeltaFromUpdate", "localSaveInterval",
                            "idleProfitTimeMax", "idleProfitPopupMinTimeAway", "scrollingMomentumDampner",
                            "scrollingSpringStrength", "customerTipPctOfSale", "perfectProductMult",
                            "perfectProductChance", "preferredStationWeight", "maxFreeCrates", "maxFriends",
                            "maxHUDAlerts", "eventComingSoonLimit", "hideNews", "dailyDealRefreshInterval"})
        EXPECT_GT(main["defaults"][key].Real(), 0) << key;
}

// The texts in all six languages, sorted by their keys so that people find them.
TEST_F(ContentTest, EveryTextIsCompleteInSixLanguages) {
    std::string previous;
    for (const DynamicValue& label : labels["labels"].Items()) {
        std::string key = label["k"].Text();
        EXPECT_LE(previous, key);
        previous = key;
        auto places = [](std::string text) {
            std::set<std::string> found;
            for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at)
                found.insert(text.substr(at, text.find('}', at) - at));
            return found;
        };
        for (const char* language : {"en", "fr", "it", "de", "es", "pt"}) {
            EXPECT_NE(label[language].Text(), "") << key << " " << language;
            EXPECT_EQ(places(label[language].Text()), places(label["en"].Text())) << key << " " << language;
        }
    }
}

// Code asks for texts by Language::Lookup, layouts write "@key". Where code adds to a key, it ends in "-".
TEST_F(ContentTest, EveryTextThatCodeAndLayoutsNameIsThere) {
    std::vector<std::string> keys;
    for (const char* folder : {"game", "assets/layouts", "assets/scenes"}) {
        if (!std::filesystem::exists(ProjectPath(folder))) continue;
        for (const auto& file : std::filesystem::recursive_directory_iterator(ProjectPath(folder))) {
            if (!file.is_regular_file()) continue;
            std::ifstream stream(file.path());
            std::string text{std::istreambuf_iterator(stream), {}};
            bool isCode = file.path().extension() != ".xml";
            std::string_view call = isCode ? "Language::Lookup" : "=\"@";
            for (size_t at = 0; (at = text.find(call, at)) != text.npos;) {
                at += call.size();
                bool isPlural = text.compare(at, 6, "Plural") == 0;
                if (isCode) {
                    at = text.find_first_not_of(" \n", text.find('(', at) + 1);
                    if (text[at++] != '"') continue;
                }
                size_t end = text.find('"', at);
                keys.push_back(text.substr(at, end - at));
                if (!isPlural) continue;
                at = text.find('"', end + 1) + 1;
                keys.push_back(text.substr(at, text.find('"', at) - at));
            }
        }
    }
    EXPECT_GT(keys.size(), 20);

    auto isStartOfText = [&](const std::string& key) {
        return std::ranges::any_of(std::as_const(labels)["labels"].Items(), [&](const DynamicValue& label) {
            return label["k"].Text().starts_with(key);
        });
    };
    for (const std::string& key : keys)
        EXPECT_TRUE(key.ends_with('-') ? isStartOfText(key) : Language::HasKey(key)) << key;
}
