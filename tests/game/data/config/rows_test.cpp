/*
 * Checks what rows of the documents work out from their members, such as prices, names, counts,
 * times and kinds. Read makes a single row from a short JSON text, which is enough where the
 * answer lies in the row itself. Where it depends on the game around the row, a test first stores
 * a main document, balance set or labels and then reloads or clears what was cached, so that the
 * new text is the one that counts. Player state such as purchases and collected crates is set
 * directly on the game.
 */
#include "engine/data/record.h"
#include "game/core/asset_manager.h"
#include "game/core/build_info_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/event_trophy_type.h"
#include "game/data/config/iap_purchase_info.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/localization_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/purchase_state.h"
#include "tests/game/data/config/config_test.h"

// What rows tell beyond the members of their documents.
class RowsTest : public ConfigTest {
protected:
    // Rows are written with single quotes in these tests, which spares escaping the double ones.
    // The swap covers the whole text, so a value can't contain an apostrophe.
    template <class Row>
    Row Read(std::string text) {
        Row row;
        std::ranges::replace(text, '\'', '"');
        // An EXPECT, because an ASSERT can't be used in a function that returns a value. After a
        // failure the test goes on with whatever the row holds.
        EXPECT_TRUE(FromJson(text, row)) << text;
        return row;
    }
    void AddBalanceSet(const std::string& id, const std::string& members) {
        outside.preferences.SetText("balanceSet_" + id, "{" + members + "}");
        // A set that was looked up earlier would otherwise hide the text just stored.
        LevelBalanceManager::Instance()->ClearBalanceCache(id);
    }
};

TEST_F(RowsTest, ALocationSeesItsPartOfTheBalanceSet) {
    // A key is split at its first dot, so "setA.3.1" means level "3.1" of setA. Without a dot the
    // whole key is the set and the level is empty.
    for (auto [id, set, level] : std::initializer_list<std::array<const char*, 3>>{
             {"setA.3", "setA", "3"}, {"setA.3.1", "setA", "3.1"}, {"setA", "setA", ""}, {"", "", ""}}) {
        EXPECT_EQ(LevelBalanceKey{id}.SetId(), set);
        EXPECT_EQ(LevelBalanceKey{id}.LevelId(), level);
    }
    Configure(R"("levelProducts":[])");
    AddBalanceSet("setA", R"("bk":"setA","v":"4","levels":[{"id":"3","nwo":2}],"levelPlots":[{"l":"3"}],
        "levelStations":[{"l":"3","sid":1},{"l":"4","sid":2},{"l":"3","sid":0}],"levelUpgrades":[{"l":"4"}],
        "levelMilestones":[{"lid":"9","l":1}])");
    auto level = LevelBalanceManager::GetLevelBalance({"setA.3"});
    // The version joins the set's name and its "v" member.
    EXPECT_EQ(level->VersionId, "setA.4");
    // Both rows for level 3 count, also the one with station id 0. The row for level 4 is left
    // out, as is the only upgrade.
    EXPECT_EQ(level->ProductStations.size(), 2u);
    EXPECT_EQ(level->Upgrades.size(), 0u);
    EXPECT_EQ(level->PlotSettings.size(), 1u);
    // Milestones aren't sorted out by level: this row names 9 and is still there for level 3.
    EXPECT_EQ(level->MilestoneSettings.size(), 1u);
    EXPECT_EQ(level->LevelBalance->NumWorkers, 2);
    EXPECT_TRUE(level->FindStationById(1));
    // A row with id 0 is in the list, but 0 never finds a station.
    EXPECT_FALSE(level->FindStationById(0));
    // A key that names no level gives an object with nothing in it, not the rows of the whole set.
    auto whole = LevelBalanceManager::GetLevelBalance({"setA"});
    EXPECT_TRUE(whole->ProductStations.empty());
    EXPECT_FALSE(whole->LevelBalance);
}

TEST_F(RowsTest, ADifficultLocationCostsMore) {
    Play(0.1);
    // A modifier above 0 multiplies the upgrade cost, so 2 turns 100 into 200. Durations and the
    // other costs grow by a tenth per step instead: 10 becomes 10 * 1.2 = 12 with 2, and 10 * 1.5
    // = 15 with 5. Zero and negative modifiers change nothing.
    for (auto [modifier, cost, seconds] : std::initializer_list<std::array<double, 3>>{
             {0, 100, 10}, {-3, 100, 10}, {2, 200, 12}, {5, 500, 15}}) {
        SCOPED_TRACE(modifier);
        outside.preferences.SetText(
            "ConfigData", R"({"Settings":{"levels":[{"id":"0","bmo":)" + std::to_string(modifier) + "}]}}");
        GameConfigData::Reload();
        EXPECT_EQ(Read<BalanceValue>("{'u':100}").UpgradeCost(), cost);
        // Tenths aren't exact in binary, hence the tolerance.
        EXPECT_NEAR(Read<ProductStationSetting>("{'d':10}").Duration(), seconds, 1e-5);
        EXPECT_NEAR(Read<UpgradesSetting>("{'cost':10}").Cost(), seconds, 1e-5);
    }
}

TEST_F(RowsTest, MilestonesListWhatHasAnEffect) {
    auto milestone = Read<MilestoneSetting>("{'b':{'t':1,'e':0},'b2':{'t':15,'e':1}}");
    // The first boost has an effect of 0 and is left out, so one of the two remains.
    EXPECT_EQ(milestone.AllBoosts().size(), 1u);
    EXPECT_TRUE(milestone.HasBoost(BoosterTypes::Duration));
    EXPECT_EQ(Read<PlotMilestoneSetting>("{'mdt':'Gem','mdv':'7'}").DropValue(), 7);
    // The value names a loot table here and isn't a number, so the drop counts as one.
    EXPECT_EQ(Read<PlotMilestoneSetting>("{'mdt':'LootTable','mdv':'hats'}").DropValue(), 1);
}

TEST_F(RowsTest, UpgradesTakeTurnsWithTheirTitles) {
    // The station is the number after the underscore. Where there is none to read, the answer is
    // -1.
    for (auto [effect, station] : std::initializer_list<std::pair<const char*, int>>{
             {"good_7", 7}, {"", -1}, {"good_", -1}, {"good_x", -1}})
        EXPECT_EQ(Read<UpgradesSetting>("{'teffect':'" + std::string(effect) + "'}").StationIdEffected(),
                  station);

    outside.preferences.SetText("ConfigData", R"({"Settings":{"levels":[{"id":"0","bid":"set.0"}],
        "levelProducts":[{"l":"0","s":1,"t":"Tea","ut":"tea","i":"product-3"}]}})");
    GameConfigData::Reload();
    // A key that appears twice offers two texts, between which upgrades take turns.
    outside.preferences.SetText("Labels", R"({"labels":[
        {"k":"upgrade-title-moreWorkers","en":"First"},{"k":"upgrade-title-moreWorkers","en":"Second"},
        {"k":"upgrade-title-tea","en":"Green Tea"},{"k":"upgrade-title-tea","en":"Stronger Tea"},
        {"k":"decor-0-2","en":"Sofa"},{"k":"decor-0-2","en":"Velvet Sofa"},
        {"k":"upgrade-desc-productProfitMultiplier","en":"{product} brings {value}x more"}]})");
    LabelDataLoadManager::Instance()->ClearBalanceCache("");
    // Upgrades 1, 3 and 4 share type 4 and so count as its first, second and third. The second row
    // has another type and must not move that count.
    AddBalanceSet("set", R"("levels":[{"id":"0"}],"levelStations":[{"l":"0","sid":1}],"levelUpgrades":[
        {"l":"0","key":"1","uType":4},{"l":"0","key":"2","uType":0},{"l":"0","key":"3","uType":4},
        {"l":"0","key":"4","uType":4,"dk":"2"},{"l":"0","key":"5","uType":3,"teffect":"good_1","value":2,"dk":"2"}])");
    auto upgrades = settings.CurrentLocationBalanceSetting()->Upgrades;
    // The ordinal modulo the number of texts picks the title, counting texts from 0. With two
    // texts, ordinals 1, 2 and 3 pick Second, First and Second.
    EXPECT_EQ(upgrades[0]->Name() + upgrades[2]->Name() + upgrades[3]->Name(), "SecondFirstSecond");
    EXPECT_EQ(upgrades[3]->OrdinalByUpgradeType(), 3);
    EXPECT_EQ(upgrades[4]->Name(), "Stronger Tea");
    // The product goes by the first text of its title key, not by the upgrade's own title or the
    // "Tea" of the product row.
    EXPECT_EQ(upgrades[4]->Details(), "Green Tea brings 2x more");
    // Decorations count apart from upgrade types. These two rows share the decoration key 2 at
    // location 0, so they get its first and second text.
    EXPECT_EQ(upgrades[3]->DecorationName() + ", " + upgrades[4]->DecorationName(), "Sofa, Velvet Sofa");
    EXPECT_EQ(upgrades[4]->IconName(), "product-3");
    EXPECT_EQ(upgrades[4]->SecondaryIconName(), "upgrade-icon-profit");
}

TEST_F(RowsTest, ImprovementsTellTheirValue) {
    Configure(R"("improvements":[{"key":"chance","it":0},{"key":"times","it":1}])");
    // A chance is shown as a share of one, and 12.5 percent appears as 12.
    EXPECT_EQ(Read<ImprovementLevelSetting>("{'key':'chance','value':0.125}").ValueString(), "12%");
    // A multiplier shows just what it adds, so 1.5 is 50%.
    EXPECT_EQ(Read<ImprovementLevelSetting>("{'key':'times','value':1.5}").ValueString(), "50%");
}

TEST_F(RowsTest, RewardsAreToldByTwoTexts) {
    auto reward = [&](std::string type, std::string value) {
        return Read<EventRewardDrop>("{'t':'" + type + "','v':'" + value + "'}");
    };
    // A card reward is written as count and table with a colon between them. A count that is
    // missing or no number means one card.
    for (auto [value, count] :
         std::initializer_list<std::pair<const char*, int>>{{"3:hats", 3}, {":hats", 1}, {"x:hats", 1}}) {
        EXPECT_EQ(reward("Card", value).CardCount(), count) << value;
        EXPECT_EQ(reward("Card", value).CardLootTable(), "hats") << value;
    }
    // Halves go to the even neighbour, so 2.5 gives 2 while 3.5 gives 4.
    EXPECT_EQ(reward("Gems", "2.5").RewardValueInt(), 2);
    EXPECT_EQ(reward("Gems", "3.5").RewardValueInt(), 4);
    EXPECT_EQ(Read<TournamentEventRewardDrop>("{'t':'Card','v':'3:hats'}").CardCount(), 3);

    // What a crate is made of: gems and cards by their number, a boost as a row of its own.
    Configure(R"("consumableBoosts":[{"k":"fast","m":2,"d":60}])");
    struct Case {
        const char *Type, *Value, *Table;
        int Quantity;
    };
    // For gems the table is a fixed name and the quantity is the number given. Cards bring both in
    // their value, and a boost uses its own key with a quantity of one.
    for (const Case& at : std::initializer_list<Case>{
             {"Gems", "30", "gems", 30}, {"Card", "3:hats", "hats", 3}, {"Boost", "fast", "fast", 1}}) {
        auto entry = LootBoxEntrySetting::CreateFromEventReward(reward(at.Type, at.Value), "box",
                                                                CrateSkinType::Crate2);
        EXPECT_EQ(entry.TableId, at.Table);
        EXPECT_EQ(entry.QuantityMax, at.Quantity);
        EXPECT_EQ(entry.CrateSkinType, CrateSkinType::Crate2);
    }
    // A boost without a row, a type that crates don't hold and an empty type all give an entry
    // with no box id, although "box" was passed. This is how a caller can tell that nothing was
    // made.
    for (auto [type, value] : std::initializer_list<std::pair<const char*, const char*>>{
             {"Boost", "slow"}, {"Buds", "5"}, {"", ""}})
        EXPECT_EQ(LootBoxEntrySetting::CreateFromEventReward(reward(type, value), "box", {}).BoxId, "");
}

TEST_F(RowsTest, ABoxCountsItsCards) {
    LootBoxSetting box;
    EXPECT_EQ(box.CrateSkinType(), CrateSkinType::Crate1);
    EXPECT_EQ(box.CardDropSummary().AllCards(), 0);
    // Skins count from 0, so "s" of 2 is the third crate. The number of cards is the sum of the
    // entries' largest quantities, 2 + 3 = 5.
    box.BoxEntries = {Read<LootBoxEntrySetting>("{'cr':'rare','qx':2,'s':2}"),
                      Read<LootBoxEntrySetting>("{'cr':'rare','qx':3}")};
    EXPECT_EQ(box.CrateSkinType(), CrateSkinType::Crate3);
    EXPECT_EQ(box.CardDropSummary().RareCards, 5);
    EXPECT_EQ(box.CardDropSummary().AllCards(), 5);
    // Both rarities occur in this name, and the one at its end counts.
    EXPECT_EQ(Read<LootTableEntrySetting>("{'iv':'gear_LegendaryRare'}").CardRarity(), RarityLevels::Rare);
}

// New players get the one-time crates first, then the others again and again.
TEST_F(RowsTest, FreeCratesFollowTheirSchedule) {
    Configure(R"("freeChestSchedule":[
        {"i":1,"lb":"one-1","ot":true},{"i":2,"lb":"one-2","ot":true},{"i":3,"lb":"one-3","ot":true},
        {"i":0,"lb":"regular","ot":false}],"lootBoxes":[{"i":"regular","s":2}])");
    game().TotalFreeChestsCollected = 0;
    EXPECT_EQ(CrateSettingsQuery::CurrentFreeLootBoxId(), "one-1");
    EXPECT_EQ(CrateSettingsQuery::GetNextFreeCrateScheduleX(1)->LootBoxIdOverride, "one-2");
    // Looking further ahead than the one-time crates reach gives the last of them.
    EXPECT_EQ(CrateSettingsQuery::GetNextFreeCrateScheduleX(9)->LootBoxIdOverride, "one-3");
    game().TotalFreeChestsCollected = 2;
    EXPECT_EQ(CrateSettingsQuery::CurrentFreeLootBoxId(), "regular");
    // The crate's look comes from the box row that the schedule names, where "s" is 2.
    EXPECT_EQ(CrateSettingsQuery::CurrentFreeCrateType(), CrateSkinType::Crate3);

    // The run keeps the schedule that it began with.
    Configure(R"("freeChestSchedule":[])");
    EXPECT_EQ(CrateSettingsQuery::CurrentFreeLootBoxId(), "regular");
}

TEST_F(RowsTest, NamesInDocumentsBecomeKinds) {
    EXPECT_EQ(RarityLevelsParse::FromString("Epic"), RarityLevels::Epic);
    // Rarities have to be spelled exactly, and anything else becomes None. Gear modifiers, further
    // down, are found whatever their case.
    EXPECT_EQ(RarityLevelsParse::FromString("epic"), RarityLevels::None);
    EXPECT_EQ(RarityLevelsParse::FromString(""), RarityLevels::None);
    EXPECT_EQ(RarityLevelsParse::SortOrder(RarityLevels::None), 0);
    EXPECT_EQ(RarityLevelsParse::SortOrder(RarityLevels::Perfect), 6);
    EXPECT_EQ(CurrencySkin::NameToSpriteType("Cash-Offer"), CashSpriteType::CashStack);
    EXPECT_EQ(CurrencySkin::NameToSpriteType("cash-offer-1"), CashSpriteType::Currency);
    EXPECT_EQ(Read<EquipmentSetting>("{'m1':'tipamount'}").Modifier1(), EquipmentModifierType::TipAmount);
    EXPECT_EQ(Read<EquipmentSetting>("{'m1':'luck'}").Modifier1(), EquipmentModifierType::None);
    // A tip multiplier shows what it adds, (1.25 - 1) * 100 = 25, while a chance is simply turned
    // into percent, 0.05 * 100 = 5.
    EXPECT_EQ(EquipmentSetting::ModifierDisplayValue(EquipmentModifierType::TipAmount, 1.25, false), "25");
    EXPECT_EQ(EquipmentSetting::ModifierDisplayValue(EquipmentModifierType::PerfectChance, 0.05, false), "5");
    // An unknown trophy still has an order and a crate, so a name that is new in the document
    // breaks nothing.
    EXPECT_EQ(EventTrophyType::GetOrder("a mug"), 100);
    EXPECT_EQ(EventTrophyType::GetCrateType("a mug"), CrateSkinType::Trophy1);
    // Only the small letter assigns the group.
    EXPECT_TRUE(Read<TestGroupOverrideAssignmentSetting>("{'a':'y'}").Assigned());
    EXPECT_FALSE(Read<TestGroupOverrideAssignmentSetting>("{'a':'Y'}").Assigned());
}

TEST_F(RowsTest, OffersKnowTheirPriceAndLimit) {
    Configure(R"("storePackages":[{"k":"pack","spi":"plantaro.pack","p":4.99,"pl":2,"rt3":"Gems"}])");
    auto pack = settings.FindStorePackage("pack");
    // The pack fills its third reward slot and leaves the first two empty. The empty ones are
    // skipped, and a reward without a quantity is kept with 0.
    ASSERT_EQ(pack->SpecifiedRewards().size(), 1u);
    EXPECT_EQ(pack->SpecifiedRewards()[0].Quantity, 0);
    EXPECT_EQ(pack->PriceFormatted(), "$4.99");
    EXPECT_FALSE(pack->IsOverPurchaseLimit());
    game().Purchases = std::vector<PurchaseState>(2);
    // A purchase may be noted under the package's key or under the store's product id. Both count,
    // so these two reach the limit of 2.
    game().Purchases.at(0).ProductId = "pack";
    game().Purchases.at(1).ProductId = "plantaro.pack";
    EXPECT_TRUE(pack->IsOverPurchaseLimit());
    // A package that sets no limit can't be over it.
    EXPECT_FALSE(StorePackageSetting().IsOverPurchaseLimit());

    // The receipt is JSON whose payload is a string that holds JSON again, so it is parsed twice
    // to reach the order and its signature.
    auto bought = IAPPurchaseInfo::FromPurchaseEvent(
        {"plantaro.pack", "EUR", 5.49, "order 1", R"({"Payload":"{\"json\":\"{}\",\"signature\":\"s\"}"})"});
    // The price comes from the package's row in dollars, not from the 5.49 euros that were paid.
    EXPECT_EQ(bought.priceUSD(), 4.99);
    EXPECT_EQ(bought.androidSignature(), "s");
    // A receipt that can't be parsed gives empty texts and no failure.
    bought.product.Receipt = "broken";
    EXPECT_EQ(bought.androidOrderJson(), "");

    // 50 gems a day for 30 days make 1500.
    EXPECT_EQ(Read<VIPSetting>("{'dg':50,'d':30}").TotalGemsForSubscription(), 1500);
    std::string days = "'sts':" + std::to_string(StartTime - 10) + ",'ets':" + std::to_string(StartTime + 9);
    EXPECT_EQ(Read<SaleSetting>("{'st':'GemsMultiplier','m':2," + days + "}").TimeRemaining(), 9);
    // The dates would allow this sale, but a multiplier of 1 changes no price or amount, so it
    // doesn't count as live.
    EXPECT_FALSE(Read<SaleSetting>("{'st':'GemsMultiplier','m':1," + days + "}").IsLive());

    for (auto [text, isAhead] : std::initializer_list<std::pair<const char*, bool>>{
             {"True", true}, {"t", true}, {"yes", false}, {"", false}})
        EXPECT_EQ(Read<EventOfferSetting>("{'oo':'" + std::string(text) + "'}").OverrideOffer(), isAhead);
    EXPECT_TRUE(Read<EventOfferSetting>("{'rws':[{'t':2}]}").IsSingleItemOffer());
    EXPECT_FALSE(Read<EventOfferSetting>("{'rws':[{'t':3}]}").IsSingleItemOffer());
    // A segmented offer becomes an ordinary one that goes ahead of others and can be bought once.
    // Neither is written in its row.
    auto offer = Read<EventSegmentedOfferSetting>("{'k':'new','rws':[{'t':2}]}").OfferSetting();
    EXPECT_TRUE(offer.Key == "new" && offer.OverrideOffer() && offer.PurchaseLimit == 1);
}

TEST_F(RowsTest, GoalsGrowWithTheUnlockedLocations) {
    outside.preferences.SetText("ConfigData", R"({"Settings":{"levels":[
        {"id":"0"},{"id":"1"},{"id":"2"},{"id":"3"},{"id":"4"},{"id":"event_a"}]}})");
    GameConfigData::Reload();
    game().AllGrowLocationsState["3"] = std::make_shared<GrowLocationState>("3");  // the others are left
    auto goal = Read<GoalSetting>("{'lm':1.5,'gcmn':3,'gcmx':5}");
    // The factor is 1.5 for each unlocked location. Having reached location 3 means that four are
    // unlocked, 0 to 3, so 3 * 1.5 * 4 = 18 and 5 * 1.5 * 4 = 30. Location 4 and the event don't
    // count.
    EXPECT_EQ(goal.GoalCountMin(), 18);
    EXPECT_EQ(goal.GoalCountMax(), 30);
}

TEST_F(RowsTest, EventsHaveTheirTimesAndCards) {
    auto event = [&](int64_t start, int days, int64_t end) {
        return Read<EventSetting>("{'sts':" + std::to_string(start) + ",'dd':" + std::to_string(days) +
                                  ",'ets':" + std::to_string(end) + "}");
    };
    EXPECT_EQ(event(1000, 0, 5000).EndTimestamp(), 5000);
    // A duration in days wins over a written end: 1000 + 2 * 86400 = 173800. The end is used when
    // there are no days, and with neither the event ends as it starts.
    EXPECT_EQ(event(1000, 2, 5000).EndTimestamp(), 173800);
    EXPECT_EQ(event(1000, 0, 0).EndTimestamp(), 1000);
    // This event ends at exactly the current second. In that second it is both live and ended, and
    // one second later, as in the last check, it is no longer live.
    auto ending = event(StartTime - 86400, 1, 0);
    EXPECT_TRUE(ending.IsEventLive() && ending.HasEventEnded());
    EXPECT_EQ(ending.TimeRemaining(), 0);
    EXPECT_FALSE(event(StartTime - 86401, 1, 0).IsEventLive());

    // Two events on one document, each with its own cards.
    Configure(
        R"("events":[{"k":"event_a","l":"fair","sr1":"hats"},{"k":"event_b","l":"fair","sr1":"tools"}])");
    AddEventBalance("fair", R"("eventRewards":[{"k":"r1","rd":{"t":"CardReward1","v":"2"}}])");
    // The shared document says CardReward1, which stands for the table that the event names in
    // "sr1". The first event is asked again at the end to show that the second one's cards weren't
    // left behind in the shared row.
    for (auto [key, cards] : std::initializer_list<std::pair<const char*, const char*>>{
             {"event_a", "2:hats"}, {"event_b", "2:tools"}, {"event_a", "2:hats"}}) {
        auto reward = settings.FindEvent(key)->FindReward("r1");
        EXPECT_EQ(reward->Reward->RewardType(), "Card");
        EXPECT_EQ(reward->Reward->RewardValue(), cards);
    }
}

TEST_F(RowsTest, TextsComeInThePlayersLanguage) {
    outside.preferences.SetText("Labels", R"({"labels":[{"k":"Hello","en":"Hello","fr":"Bonjour"},
        {"k":"bye","en":"Bye"},{"k":"odd","fr":"Bizarre"},{"k":"","en":"Nothing"}]})");
    LabelDataLoadManager::Instance()->ClearBalanceCache("");
    struct Case {
        const char *Key, *Language, *Text;
    };
    // Keys are found whatever their case. A language without a text falls back to English, and a
    // row without English falls back to the given text, even if it has the language asked for. An
    // empty key finds nothing although a row has one. In the given text a written backslash and n
    // become a line break.
    for (const Case& at : std::initializer_list<Case>{{"hello", "French", "Bonjour"},
                                                      {"HELLO", "Japanese", "Hello"},
                                                      {"bye", "French", "Bye"},
                                                      {"odd", "French", "a\nb"},
                                                      {"none", "", "a\nb"},
                                                      {"", "", "a\nb"}})
        EXPECT_EQ(Language::Lookup(at.Key, "a\\nb", at.Language), at.Text) << at.Key;
    // The count picks the key: the first for one, the second for more.
    EXPECT_EQ(Language::LookupPlural("hello", "bye", 1, "", ""), "Hello");
    EXPECT_EQ(Language::LookupPlural("hello", "bye", 2, "", ""), "Bye");
    Language::SetSelectedLanguage("French");
    // Lookups that name no language follow the selected one from here on.
    EXPECT_EQ(Language::Lookup("hello", ""), "Bonjour");

    auto& messages = Make("Messages").Add<LocalizationManager>();
    messages.Language["shop"]["name"] = "Leaf & Jar";
    EXPECT_EQ(messages.Resolve("Open: [#shop.name]"), "Open: Leaf & Jar");
    // An unknown name stays visible with an exclamation mark before it. The mark at the end
    // belongs to the message.
    EXPECT_EQ(messages.Resolve("[#a.b]!"), "!a.b!");
    // Without its closing bracket a reference is left as ordinary text.
    EXPECT_EQ(messages.Resolve("[#open"), "[#open");
    EXPECT_EQ(messages.Resolve("plain"), "plain");
}

// Remote assets go by the version that the document names for this app.
TEST_F(RowsTest, AssetVersionsCanDependOnTheApp) {
    auto version = [&](std::string app) {
        return Read<DefaultSettings>("{'addressablesVersion':'4','addressablesVersionOverride':'" + app +
                                     "'}")
            .AddressablesVersion();
    };
    std::string current = BuildInfoManager::VersionString();
    EXPECT_EQ(version(""), "4");
    // The override lists pairs of app version and asset version, with semicolons between them. The
    // pair for this app gives 6, and the one for 0.9 is passed over.
    EXPECT_EQ(version("0.9,5;" + current + ",6"), "6");
    // This app is listed without an asset version, so the general one holds.
    EXPECT_EQ(version("0.9,5;" + current), "4");
}
