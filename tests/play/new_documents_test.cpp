/*
 * Swaps the configuration of a running game for documents with rows missing or changed, and checks
 * that the game carries on. NewDocumentsTest hands over a main document through the cache and the
 * reload event. NewBalanceTest damages and restores the balance of a shop at work, once for each
 * shop, and LostRowsTest empties the table behind an open popup and clicks what is left. In each
 * case the game has to be running before the document arrives, because the change under its feet
 * is what is tested.
 */
#include "engine/data/random.h"
#include "engine/data/record.h"
#include "engine/ui/button.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/inventory_manager.h"
#include "game/location/location_scene.h"
#include "game/store/popup_store.h"
#include "game/store/store_boosts.h"
#include "game/ui/popups/popup_base.h"
#include "tests/support/game_test.h"
#include "tests/support/popup_samples.h"
#include "tests/support/shop_watch.h"
#include "tests/support/test_shop.h"

#include <set>

namespace {

// Empties the tables and leaves the rest as it was. A main document keeps them one level deeper:
// dailyRewards is emptied under Settings, levelPlots of a balance at the top. A parse failure is
// only an EXPECT, because ASSERT cannot be used in a function that returns a value.
std::string Without(const std::string& document, const std::vector<std::string>& tables) {
    DynamicValue left;
    EXPECT_TRUE(FromJson(document, left));
    bool isMainDocument = left.Members().contains("Settings");
    for (const std::string& table : tables)
        (isMainDocument ? left["Settings"] : left)[table] = DynamicValue::List();
    return ToJson(left);
}

// Documents that take away or move what somebody is using right now.
class NewDocumentsTest : public GameTest, protected GameAccess {
protected:
    ~NewDocumentsTest() override { GameConfigData::RemoveFromCache(); }

    static void ReceiveMainDocument(const std::string& text) {
        auto document = std::make_shared<GameConfigData>();
        // Text that cannot be read ends the helper here, before it is cached or announced.
        ASSERT_TRUE(FromJson(text, *document));
        // Saved before the event is triggered, so that whoever answers the event already finds the
        // new document.
        GameConfigData::SaveToCache(document, text);
        GameEvents::Trigger_GameConfigReloaded();
    }
};

class NewBalanceTest : public NewDocumentsTest, public testing::WithParamInterface<std::string> {
protected:
    NewBalanceTest() {
        // Festivals and ordinary shops keep their balances apart, each with its own kind of key.
        // BuiltIn and Receive make the same distinction, so the three must agree.
        if (shop.Location().IsEventLocation())
            id = gameSettingsManager()->FindEvent(shop.Location().LocationId)->BalanceKey();
        else
            id = gameSettingsManager()->CurrentLocationSettings()->BalanceKey().SetId();
    }
    std::string BuiltIn() {
        bool isEvent = shop.Location().IsEventLocation();
        return *outside.texts.Load((isEvent ? "Event-Balance/" : "Balance-Sets/") + id);
    }
    void Receive(const std::string& balance) {
        if (shop.Location().IsEventLocation())
            EventBalanceManager::Instance()->SaveBalance(id, balance, "");
        else
            LevelBalanceManager::Instance()->SaveBalance(id, balance, "");
    }

    // Being a member, the shop is set up before the constructor body runs, which asks it for its
    // location.
    TestShop shop{GetParam()};
    std::string id;
};

struct OpenPopup {
    std::string Sample, Table;
};

class LostRowsTest : public NewDocumentsTest, public testing::WithParamInterface<OpenPopup> {
protected:
    // Whatever it still offers, but the ways out.
    static void ClickEverything(Ref<PopupBase> popup) {
        std::set<const Button*> clicked;
        // Searches the popup afresh after each click, because a click may rebuild its lists. Only
        // a button that can be used is remembered, so one that is disabled now still gets its turn
        // if it is enabled later.
        auto next = [&]() -> Button* {
            for (Button* button : popup->AllBelow<Button>()) {
                bool isInside = button->object().Path().find("/Body/") != std::string::npos;
                if (isInside && button->Interactable() && clicked.insert(button).second) return button;
            }
            return nullptr;
        };
        // Ends when the popup has closed or offers no button that is new. As none is clicked
        // twice, a button that changes nothing cannot keep the loop going.
        while (Button* button = popup->IsVisible() ? next() : nullptr) {
            button->Click();
            Play(0.3);
        }
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(In, NewBalanceTest, testing::ValuesIn(TestShop::All()),
                         [](auto& shop) { return shop.param; });

TEST_P(NewBalanceTest, TheShopIsBackAtWorkWhenItsRowsAre) {
    shop.BuyEverything();
    shop.OpenCrates();
    Play(20);
    const std::string whole = BuiltIn();
    auto with = [&](std::string_view from, std::string_view to) { return Replaced(whole, from, to); };
    // Where cars wait for each other, it depends on who is making what.
    for (int seed = shop.Scene().HasVehicles() ? 3 : 1; seed > 0; --seed) {
        GlobalRandom().Seed(seed);
        // Five kinds of damage: emptied tables, the two roles swapped either way, an id that moves
        // from 2 to 9, and an id whose key is renamed. After each the whole balance returns, so
        // that the next starts from a complete shop.
        for (const std::string& balance :
             {Without(whole, {"levelStations", "levelUpgrades", "levelPlots", "levelMilestones"}),
              with(R"("pbr":"Worker")", R"("pbr":"Waiter")"), with(R"("pbr":"Waiter")", R"("pbr":"Worker")"),
              with(R"("pid":2,)", R"("pid":9,)"), with(R"("pid":2,)", R"("later":2,)")}) {
            Receive(balance);
            Play(30);
            Receive(whole);
            Play(5);
        }
        // Watches only after the last repair, so that standstill during the damage does not count.
        // The 2000 frames of 0.05 seconds make 100 seconds, in which at least seven must be
        // served.
        ShopWatch watch;
        for (int frame = 0; frame < 2000; ++frame) {
            PlayFrame(0.05);
            watch.Look(0.05);
        }
        EXPECT_GT(watch.Served(), 6);
        EXPECT_EQ(watch.Stuck(), std::vector<std::string>()) << seed;
    }
}

TEST_F(NewDocumentsTest, ABoostThatIsGoneIsNoLongerSoldNorUsed) {
    Boot();
    auto boost = gameSettingsManager()->FindConsumableBoost("profit-4x-1h");
    // With gems and one boost in stock, the refusals below cannot come from empty pockets.
    gameState()->AddGems(500, false);
    InventoryManager::AddItem(boost->Key, 1);
    PopupStore::Instance()->Show();
    ASSERT_GT(PopupStore::Instance()->AllBelow<StoreBoostListItem>().size(), 0u);

    ReceiveMainDocument(Without(GameConfigData::CurrentDataJson(), {"consumableBoosts"}));
    // Read after the reload, so that the comparison concerns the refused purchase alone. The boost
    // already held stays in the inventory, though it cannot be used.
    int gems = gameState()->Gems();
    EXPECT_TRUE(PopupStore::Instance()->AllBelow<StoreBoostListItem>().empty());
    EXPECT_FALSE(ConsumableBoostManager::BuyBoost(*boost));
    EXPECT_FALSE(ConsumableBoostManager::UseHeldBoost(*boost));
    EXPECT_EQ(gameState()->Gems(), gems);
    EXPECT_EQ(InventoryManager::CountItem(boost->Key), 1);
}

// The dot is replaced because test names allow only letters, digits and underscores:
// PopupStore.boosts becomes PopupStore_boosts_consumableBoosts. The table is part of the name,
// since PopupStash and others occur with more than one.
INSTANTIATE_TEST_SUITE_P(
    Of, LostRowsTest,
    testing::Values(
        OpenPopup{"PopupDailyRewards", "dailyRewards"}, OpenPopup{"PopupEquipment", "equipment"},
        OpenPopup{"PopupEquipment.choosing", "equipment"}, OpenPopup{"PopupEquipmentInfo", "equipment"},
        OpenPopup{"PopupEquipmentInfo.worn", "equipment"}, OpenPopup{"PopupStash", "improvements"},
        OpenPopup{"PopupStash", "improvementLevels"}, OpenPopup{"PopupStash.locked", "improvementLevels"},
        OpenPopup{"PopupConsultantDetails", "equipment"}, OpenPopup{"PopupStore", "storePackages"},
        OpenPopup{"PopupStore.boosts", "consumableBoosts"},
        OpenPopup{"PopupBoostDetails", "consumableBoosts"}, OpenPopup{"PopupGoals", "goals2"},
        OpenPopup{"PopupAdOffer", "adOffers"}),
    [](auto& one) { return Replaced(one.param.Sample, ".", "_") + "_" + one.param.Table; });

TEST_P(LostRowsTest, TheOpenPopupStillAnswers) {
    Boot();
    PopupBase& popup = PopupSamples::Open(GetParam().Sample);
    ReceiveMainDocument(Without(GameConfigData::CurrentDataJson(), {GetParam().Table}));
    Play(0.5);
    ClickEverything(&popup);
}
