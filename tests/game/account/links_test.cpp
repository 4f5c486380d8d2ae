/*
 * Plays out what happens when a message reaches the game, either through the player's letter box
 * in the realtime database or as a deep link from outside. Most tests send a query, let time pass
 * with Play or WaitUntil, tap through the popup and then compare gems, items and what still shows.
 * EndGame and Boot, or Restart, stand between the steps wherever a gift, coupon, message or token
 * has to outlast the running game or must not come back. The expected sums rest on the fixture's
 * gift of 25 gems and its coupon SPRING of 50.
 */
#include <gmock/gmock.h>

#include "engine/data/record.h"
#include "game/account/firebase_manager.h"
#include "game/account/link_action_manager.h"
#include "game/app/popup_settings.h"
#include "game/core/api_request.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_begin.h"
#include "game/rewards/popup_coupon_claim.h"
#include "services/url.h"
#include "tests/game/account/account_test.h"
#include "tests/support/test_shop.h"

namespace {

using testing::HasSubstr;

class LinksTest : public AccountTest {
protected:
    LinksTest() {
        Boot();
        Play(1);
        TestMail::IssueCoupon("SPRING", R"([{"t": "Gems", "v": "50"}, {"t": "Boost", "v": "profit-2x-4h"}])");
    }

    // Leaves two seconds for the message to be fetched and, on a free screen, to show. Tests that
    // want a kill or a second message to come sooner call TestMail::Send by itself.
    static void Receive(const std::string& query) {
        TestMail::Send(query);
        Play(2);
    }

    // The same request is read back after it was sent and had a moment to run, so that a token
    // added on the way out is in the text.
    static std::string SentByARequest() {
        auto request = std::make_shared<ApiRequest>("players/session/time");
        request->Send();
        Play(0.2);
        return request->ToPostData();
    }

    const std::string gift = R"(adminReward=1&reward=[{"reward":"Gems","qty":"25"}])";
};

TEST_F(LinksTest, RequestsCarryTheTokenAlsoWhenTheNextSignInFailsButNotForAnotherPlayer) {
    std::string token = FirebaseManager::AuthToken();
    // Every text contains the empty string, so with an empty token the search in the request below
    // would prove nothing.
    ASSERT_NE(token, "");
    EXPECT_EQ(FirebaseManager::UserId(), gameState()->PlayerID());
    // The token outlives the restart below but must not do so as part of the game's JSON.
    EXPECT_THAT(gameState()->JSON(), testing::Not(HasSubstr(token)));

    // Refusing before the restart leaves UserId empty, so the token found in the next request can
    // only be the one from the earlier session.
    outside.signIn.RefusesTokens = true;
    Restart();
    EXPECT_EQ(FirebaseManager::UserId(), "");
    EXPECT_THAT(SentByARequest(), HasSubstr(token));

    // Clearing the player's data must take the token along: the field fireAuth is then missing
    // altogether, not merely empty.
    GameStateSaveManager::ClearAllPlayerData();
    EXPECT_THAT(SentByARequest(), testing::Not(HasSubstr("fireAuth")));
}

TEST_F(LinksTest, AFailedSignInIsTriedAgainOnlyAfterAMinute) {
    outside.signIn.RefusesTokens = true;
    Restart();
    Play(1);
    // The service works again before the first new try, so only the waiting time can keep that try
    // from signing in.
    outside.signIn.RefusesTokens = false;
    // Counted from the restart, the first try comes after 1 + 40 = 41 seconds and is too early;
    // the second comes after 41 + 1 + 20 = 62 and gets through. The early try must not start the
    // minute anew, or the second would fail too.
    for (auto [wait, isSignedIn] : {std::pair(40, false), {20, true}}) {
        Play(wait);
        FirebaseManager::Instance()->Authenticate();
        Play(1);
        EXPECT_EQ(FirebaseManager::UserId() != "", isSignedIn);
    }
}

TEST_F(LinksTest, AMessageWaitsForAFreeScreenAndShowsOnce) {
    // The open settings keep the screen busy. The message leaves the letter box all the same and
    // is held by the game until the screen is free.
    PopupSettings::Instance()->Show();
    Receive("coupon=1&code=SPRING&alert=Good+morning&title=Hello");
    EXPECT_EQ(TestMail::LetterBox(), "");
    EXPECT_FALSE(Shows("Message"));

    popupController()->HideAll();
    Play(1);
    // A plus sign in the query stands for a space.
    EXPECT_EQ(TextAt(Body("Message") + "Text"), "Good morning");
    Tap(Body("Message") + "Answers/Ok");
    // The same words arrive once more, and after the restart neither copy may show again.
    Receive("coupon=1&code=SPRING&alert=Good+morning&title=Hello");
    Restart();
    Play(2);
    EXPECT_FALSE(popupController()->IsPopupVisible());
}

TEST_F(LinksTest, OnlyTheBackendCanGiveGifts) {
    // This very text pays 25 gems when it comes through the letter box; as a deep link it must
    // open nothing.
    outside.deepLinks.Receive("plantaro://x?" + gift);
    Play(1);
    EXPECT_FALSE(popupController()->IsPopupVisible());
    // A coupon is allowed from outside. Its code is found although it is written in small letters,
    // and the coupon shows rather than the alert.
    outside.deepLinks.Receive("plantaro://x?alert=Hi&coupon=1&code=spring");
    Play(1);
    EXPECT_TRUE(IsActive(Body("Coupon") + "Side/Claimed"));
}

TEST_F(LinksTest, ALinkFromOutsideNeedsNobodySignedIn) {
    // Has to be set before the restart, so that the game comes up with no sign-in to be had and
    // still claims the coupon.
    outside.signIn.IsAvailable = false;
    Restart();
    outside.deepLinks.Receive("plantaro://x?coupon=1&code=SPRING");
    WaitUntil([] { return IsActive(Body("Coupon") + "Side/Claimed"); });
}

TEST_F(LinksTest, ALinkOpensEachTimeThatItIsClickedAndOnceForADoubleClick) {
    auto click = [this] {
        outside.deepLinks.Receive("plantaro://x?coupon=1&code=SUMMER");
        Play(0.3);
    };
    // SUMMER has not been issued yet, so this click ends at LimitReached. The link must work again
    // later, which rules out remembering links that were opened once.
    click();
    Tap(Body("Coupon") + "Side/LimitReached/Ok");
    Play(1);
    TestMail::IssueCoupon("SUMMER", R"([{"t": "Gems", "v": "50"}])");
    // Two clicks 0.3 seconds apart count as one. If the second counted, its popup would come up
    // after HideAll and be found by the last check.
    click();
    click();
    Tap(Body("Coupon") + "Side/Claimed/Collect");
    popupController()->HideAll();
    Play(1);
    EXPECT_FALSE(popupController()->IsPopupVisible());
}

TEST_F(LinksTest, GiftsInTheSameWordsAreToldApartByTheirKeys) {
    int gems = gameState()->Gems();
    // The reward is encoded because the whole address goes into a JSON string, which its quotes
    // would end.
    const std::string url =
        "plantaro://notice?adminReward=1&reward=" + UrlEncoded(R"([{"reward":"Gems","qty":"25"}])");
    // The second filling repeats key 2 and adds key 3. Keys 1, 2 and 3 pay once each, so three
    // gifts make 75 gems: comparing the words alone would give 25, and ignoring the keys 100.
    for (const std::string letters : {R"({"1": "URL", "2": "URL"})", R"({"2": "URL", "3": "URL"})"}) {
        TestMail::FillLetterBox(Replaced(letters, "URL", url));
        Play(2);
        // Collects one gift after the other; the second of play gives the next one time to appear.
        for (; Shows("Gift"); Play(1)) Tap(Body("Gift") + "Side/Gift/Collect");
    }
    EXPECT_EQ(gameState()->Gems(), gems + 3 * 25);
}

TEST_F(LinksTest, WhatCannotBeReadOrTakenOutStaysInTheLetterBox) {
    // The first is valid JSON but no set of letters, the second has an object where a letter's
    // text belongs. Both must be left exactly as they were.
    for (const char* nonsense : {"7", R"({"a": {"b": "x?alert=Hi"}})"}) {
        TestMail::FillLetterBox(nonsense);
        Play(2);
        EXPECT_EQ(TestMail::LetterBox(), nonsense);
    }
    // A gift shows only once it is out of the letter box. When the write fails it stays there and
    // no popup opens.
    outside.database.FailsToWrite = true;
    Receive(gift);
    EXPECT_THAT(TestMail::LetterBox(), HasSubstr("adminReward"));
    EXPECT_FALSE(popupController()->IsPopupVisible());
}

TEST_F(LinksTest, OnlyWhatLiesInTheLetterBoxIsTakenOutAndOnlyByOne) {
    TestMail::FillLetterBox(R"({"read": "a", "new": "b"})");
    RealtimeDatabase::Members taken;
    // A member goes only if both its key and its value match. "read" does; "taken by another" is
    // no longer there, so it is neither removed nor reported as taken; "new" was not named and
    // stays.
    auto removal = outside.database.Remove("/Players/" + gameState()->PlayerID() + "/Notifs",
                                           {{"read", "a"}, {"taken by another", "c"}},
                                           [&](auto& members) { taken = members; });
    EXPECT_EQ(TestMail::LetterBox(), R"({"new":"b"})");
    // The box has changed by now, but what was taken is looked at only after the database has been
    // pumped.
    outside.database.Pump();
    EXPECT_EQ(ToJson(taken), R"({"read":"a"})");
}

TEST_F(LinksTest, AGiftOutlastsAKillWhileItIsTakenOutOfTheLetterBox) {
    int gems = gameState()->Gems();
    const std::string letters = R"({"gift": "plantaro://notice?adminReward=1&reward=)" +
                                UrlEncoded(R"([{"reward":"Gems","qty":"25"}])") + "\"}";
    // Two moments of a kill: in the first round the gift is already out of the box and lives only
    // in the saved game, in the second it lies in both places. Either way it must pay once.
    for (bool isOut : {true, false}) {
        // Puts the game into the state it has while letters are being taken out; the save makes
        // that state outlast EndGame.
        gameState()->AddPlayerMetaData(LinkActionManager::ArrivingLinksMetaKey, letters);
        GameStateSaveManager::Instance()->Save();
        if (!isOut) TestMail::FillLetterBox(letters);
        EndGame();
        Boot();
        WaitUntil([] { return Shows("Gift"); });
        // The popup is closed without Collect, and the gift is paid nevertheless.
        popupController()->HideAll();
        Restart();
        Play(2);
        EXPECT_FALSE(Shows("Gift"));
        // The assignment raises the expected sum for the next round as well: 25 above the start,
        // then 50.
        EXPECT_EQ(gameState()->Gems(), gems += 25);
    }
}

TEST_F(LinksTest, AGiftAndACouponOutlastAKillAndPayOnceWithoutCollect) {
    int gems = gameState()->Gems();
    // Keeps both messages from showing before the kill, so they have to come back from what was
    // saved.
    PopupSettings::Instance()->Show();
    TestMail::Send(gift);
    Receive("coupon=1&code=SPRING");
    EndGame();

    Boot();
    WaitUntil([] { return Shows("Gift"); });
    // Closing the gift pays it just as Collect would, and makes room for the coupon waiting behind
    // it.
    Tap("Popups/Gift Popup/Content/Frame/Close");
    EXPECT_EQ(gameState()->Gems(), gems + 25);
    WaitUntil([] { return IsActive(Body("Coupon") + "Side/Claimed"); });
    Restart();
    Play(2);
    EXPECT_FALSE(popupController()->IsPopupVisible());
    // 25 from the gift and 50 from the coupon, whose Collect was never tapped before the restart.
    EXPECT_EQ(gameState()->Gems(), gems + 75);
    EXPECT_EQ(InventoryManager::CountItem("profit-2x-4h"), 1);

    // A new message with a code this player has used is turned down and pays nothing more.
    Receive("coupon=1&code=SPRING");
    Tap(Body("Coupon") + "Side/LimitReached/Ok");
    EXPECT_EQ(gameState()->Gems(), gems + 75);
}

TEST_F(LinksTest, WhatShowsWhenTheAppIsKilledComesBackBeforeWhatWaitedBehindIt) {
    // Kills the game while the popup is open and expects the same popup after the next start,
    // before anything is collected.
    auto killAndAwait = [](const std::string& collect) {
        WaitUntil([&] { return IsActive(collect); });
        EndGame();
        Boot();
        WaitUntil([&] { return IsActive(collect); });
        Tap(collect);
    };
    int gems = gameState()->Gems();
    TestMail::Send(gift);
    TestMail::Send(R"(adminReward=1&reward=[{"reward":"Gems","qty":"3"}])");
    killAndAwait(Body("Gift") + "Side/Gift/Collect");
    // Tells the two gifts apart: had the one that waited come first, the sum would have grown by
    // 3.
    EXPECT_EQ(gameState()->Gems(), gems + 25);
    killAndAwait(Body("Gift") + "Side/Gift/Collect");
    TestMail::Send("coupon=1&code=SPRING");
    killAndAwait(Body("Coupon") + "Side/Claimed/Collect");

    // One more start after everything was collected: 25 + 3 + 50 = 78 gems, and nothing is left to
    // show.
    EndGame();
    Boot();
    Play(2);
    EXPECT_EQ(gameState()->Gems(), gems + 25 + 3 + 50);
    EXPECT_FALSE(popupController()->IsPopupVisible());
}

TEST_F(LinksTest, AGiftIsPaidWhenTheAppIsPutAwayAndNeverComesBack) {
    int gems = gameState()->Gems();
    Receive(gift);
    // Going to the background may be the last thing an app notices, so the gift must be paid and
    // saved here, while its popup is still open.
    world().Pause(true);
    EndGame();
    world().Pause(false);
    Boot();
    Play(2);
    EXPECT_EQ(gameState()->Gems(), gems + 25);
    EXPECT_FALSE(Shows("Gift"));
}

TEST_F(LinksTest, AGiftGrantsWhatItLists) {
    GameState& game = *gameState();
    int gems = game.Gems(), tokins = game.Tokins();
    double cash = game.CurrentLocationState()->Cash();
    size_t gear = game.EquipmentInventory.size();
    // The halves must not be lost: 2.5 + 3.5 gives 6 gems, while cutting each amount down first
    // would give 5.
    Receive(R"(adminReward=1&reward=[{"reward":"Gems","qty":"2.5"},{"reward":"Gems","qty":"3.5"},
        {"reward":"Cash","qty":"1000"},{"reward":"Tokins","qty":"7"},
        {"reward":"profit-2x-4h","qty":"3"},{"reward":"Strain","qty":"1","val":"1:gear-rare"}])");
    Tap(Body("Gift") + "Side/Gift/Collect");

    EXPECT_EQ(game.Gems(), gems + 6);
    EXPECT_EQ(game.CurrentLocationState()->Cash(), cash + 1000);
    EXPECT_EQ(game.Tokins(), tokins + 7);
    // One boost is granted although the gift says 3.
    EXPECT_EQ(InventoryManager::CountItem("profit-2x-4h"), 1);
    EXPECT_EQ(game.EquipmentInventory.size(), gear + 1);
    EXPECT_TRUE(Shows("Card Drop"));
    // Reported once for the whole gift, not once for each reward.
    EXPECT_EQ(Reported("admin_reward_collect"), 1);
}

TEST_F(LinksTest, TheCratesOfAGiftWaitInTheStoreAndOpenThereForFree) {
    TestShop::TravelTo("1");
    int gems = gameState()->Gems();
    Receive(R"(adminReward=1&reward=[{"reward":"Crate4","qty":"2"}])");
    Tap(Body("Gift") + "Side/Gift/Collect");

    // Both crates are opened one by one through the store, and the count must rise with each.
    for (int opened : {1, 2}) {
        Tap("HUD/Bottom Bar/Store");
        Tap(*At(Body("Store") + "Page/Rows/Crates/Tiles").Child(4)->Find("Prize/Icon"));
        Tap(Body("Chest Info") + "Stage/Open");
        EXPECT_EQ(gameState()->TotalCratesOpened, opened);
        popupController()->HideAll();
    }
    // A crate may itself hold gems, so the sum may grow; it must not shrink, which would mean that
    // opening had cost something.
    EXPECT_GE(gameState()->Gems(), gems);
    EXPECT_EQ(InventoryManager::CountItem("crate-4"), 0);
}

TEST_F(LinksTest, AGiftOfWhichNothingCanBeGrantedIsReportedInstead) {
    // Each entry fails in its own way: no reward named, a negative, unreadable, infinite or huge
    // amount, an unknown item. 100000000 would still fit an int, so its refusal comes from a lower
    // limit on gifts.
    Receive(R"(adminReward=1&reward=[{"gem":"25"},{"reward":"Gems","qty":"-5"},{"reward":"Gems","qty":"many"},
        {"reward":"Cash","qty":"inf"},{"reward":"Gems","qty":"1e12"},{"reward":"boost-unknown","qty":"1"},
        {"reward":"Manager1","qty":"1"},{"reward":"ManagerCard","qty":"1"},{"reward":"Card","qty":"1","val":"1:none"},
        {"reward":"Gems","qty":"100000000"},{"reward":"Card","qty":"1","val":"1000000:gear-rare"}])");
    EXPECT_FALSE(Shows("Gift"));
    EXPECT_EQ(Reported("admin_reward_fail"), 1);
}

TEST_F(LinksTest, ACouponComesBackForAPlayerWhoDidNotWaitForIt) {
    // The answer takes three seconds, so HideAll closes the popup while the claim is still under
    // way.
    outside.localBackend->Behave({.delay = 3});
    PopupCouponClaim::Instance()->ShowForCoupon("SPRING");
    popupController()->HideAll();
    WaitUntil([] { return IsActive(Body("Coupon") + "Side/Claimed"); });
    Tap(Body("Coupon") + "Side/Claimed/Collect");
    EXPECT_TRUE(Shows("Crate"));
}

TEST_F(LinksTest, ACouponListsOnlyWhatItGives) {
    auto claim = [](const std::string& rewards) {
        // The length of the rewards makes the code, so the two claims below get codes of their
        // own. Two lists of equal length would share one.
        TestMail::IssueCoupon("SUMMER" + std::to_string(rewards.size()), rewards);
        Receive("coupon=1&code=SUMMER" + std::to_string(rewards.size()));
    };
    const std::string unusable = R"({"t":"Gems","v":"2000000000"},{"t":"Card","v":"1000000:gear-rare"},
        {"t":"Card","v":"3:none"},{"t":"Boost","v":"none"},{"t":"Cash","v":"7"},{"t":"Gems","v":"-5"})";
    // With nothing usable in it, the coupon ends like one that can't be claimed.
    claim("[" + unusable + "]");
    Tap(Body("Coupon") + "Side/LimitReached/Ok");

    int gems = gameState()->Gems();
    // One good reward among the unusable ones is enough: it alone gets a tile and is paid.
    claim("[" + unusable + R"(,{"t":"Gems","v":"50"}])");
    EXPECT_EQ(At("Popups/Coupon Popup").AllBelow<GiftTile>().size(), 1);
    Tap(Body("Coupon") + "Side/Claimed/Collect");
    EXPECT_EQ(gameState()->Gems(), gems + 50);
}

TEST_F(LinksTest, ACouponDoesNotLoadForEver) {
    // Whatever way the backend fails, the popup must reach an end within 40 seconds.
    for (auto& failure : Failures()) {
        outside.localBackend->Behave(failure);
        PopupCouponClaim::Instance()->ShowForCoupon("AUTUMN");
        WaitUntil([] { return IsActive(Body("Coupon") + "Side/LimitReached"); }, 40);
    }
}

TEST_F(LinksTest, ARestoreReplacesTheGameAndKeepsTheGiftThatCameWithIt) {
    // Nothing, broken JSON and an object without content are each refused and reported, which
    // makes three errors.
    for (const char* unusable : {"", "{", "{}"}) Receive(std::string("restore=1&restoreJSON=") + unusable);
    EXPECT_EQ(Reported("admin_restore_error"), 3);
    // A game that says it comes from a later version is not loaded; the player is told why.
    Receive(R"(restore=1&restoreJSON={"clid":"99"})");
    EXPECT_THAT(Overlay(), HasSubstr("newer version"));

    // The name shows which game is running. It is changed for the copy that is sent and changed
    // again afterwards, so "Restored" can only come from the message.
    gameState()->PlayerName = "Restored";
    TestMail::Send("restore=1&playerId=former&restoreJSON=" + UrlEncoded(gameState()->JSON()));
    gameState()->PlayerName = "At hand";
    TestMail::Send(gift);
    // There may be no popup controller while the game is being replaced, so it is tested before
    // Shows asks for a popup.
    WaitUntil([] { return gameState()->PlayerName == "Restored" && popupController() && Shows("Gift"); });
    EXPECT_EQ(gameState()->PlayerID(), "former");
    EXPECT_EQ(FirebaseManager::UserId(), "former");
}

TEST_F(LinksTest, ALinkLeadsToTheDoorOfAFestivalAndLaterIntoIt) {
    TestShop::TravelTo("1");
    std::string festival = TestShop::AwaitFestival("harvest").Key;
    gameState()->FindOrCreateEventState(festival);  // he has seen its invitation
    popupController()->HideAll();
    // Sends viewevent=0 before the tutorial is completed and viewevent=1 after it; only the second
    // opens the invitation.
    for (bool knowsTheGame : {false, true}) {
        gameState()->HasCompletedTutorial = knowsTheGame;
        Receive("viewevent=" + std::to_string(knowsTheGame));
        EXPECT_EQ(PopupEventBegin::Instance()->IsVisible(), knowsTheGame);
    }

    popupController()->HideAll();
    // Once the event has been started, the link no longer stops at the popup but takes the player
    // to the festival's location.
    EventManager::StartEventGearEvent(festival, false);
    Receive("viewevent=3");
    WaitUntil([&] { return gameState()->CurrentLocationId == festival; });
}

TEST_F(LinksTest, OnlyOneAndTMeanABan) {
    // The middle case follows a ban, so it proves that another value lifts the ban and doesn't
    // just fail to set one.
    for (auto [assign, isBanned] : {std::pair("t", true), {"true", false}, {"1", true}}) {
        Receive(std::string("tournamentBan=1&assign=") + assign);
        EXPECT_EQ(gameState()->IsTournamentBanned, isBanned) << assign;
    }
}

}  // namespace
