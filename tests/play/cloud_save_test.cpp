/*
 * Plays through what a player meets when the game on his device and the one kept by the backend
 * differ. PlayAndBuy makes a player worth recognising and keeps his Belongings in own;
 * LoseTheGame, Offer or a second set of services then bring about the conflict. The popup is
 * answered through Choose, and a later look at Belongings tells which game is running. The
 * backend's answers are set with Behave and hold until they are set again, so a test puts them in
 * place before the request that is to meet them.
 */
#include "engine/data/record.h"
#include "engine/sound/sounds.h"
#include "game/account/platform_service_account.h"
#include "game/account/popup_cloud_save.h"
#include "game/core/json_helper.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/store_gem_offer_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_backup.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/location/scene_art_manager.h"
#include "game/rewards/crate_moment.h"
#include "game/rewards/popup_coupon_claim.h"
#include "game/store/iap_manager.h"
#include "game/ui/popups/popup_controller.h"
#include "services/local/local_purchases.h"
#include "tests/support/game_test.h"
#include "tests/support/test_mail.h"

#include <gmock/gmock.h>

namespace {

// Both paths end in a slash, so that a child's name can be appended directly; "../Close" climbs
// from the body to its neighbour.
const std::string cloud = "Popups/Cloud Save Popup/Content/Frame/Body/",
                  settings = "Popups/Settings Popup/Content/Frame/Body/Rows/";

// The fixture keeps one string, own, between the steps; the rest is read from the running game at
// the moment of asking.
class CloudSaveTest : public GameTest, protected GameAccess {
protected:
    // A player with a name and a friend, who buys gems and plays on for a second.
    void PlayAndBuy() {
        // The time played here is counted on later: 30 seconds before the purchase and 1 after it.
        // The string is taken last, so that it includes the gems bought; the check for 500 makes
        // sure they really came, as otherwise a lost purchase would go unnoticed in the
        // comparisons.
        Boot();
        gameState()->PlayerName = "Rosie";
        gameState()->Friends.push_back(std::make_shared<FriendState>());
        Play(30);
        IAPManager::Instance()->BuyProductID("plantaro.gems.2", {}, {});
        Tap("Popups/Test Sheet/Content/Frame/Body/Paid");
        Play(1);
        own = Belongings();
        EXPECT_GE(gameState()->Gems(), 500);
    }
    // One line of text makes two games comparable in a single check and readable when it fails.
    // Friends count by number only.
    static std::string Belongings() {
        GameState& game = *gameState();
        return game.PlayerID() + " " + std::string(game.PlayerName) +
               ", friends: " + std::to_string(game.Friends.size()) + ", gems: " + std::to_string(game.Gems());
    }
    // Nothing on the device says who he was.
    void LoseTheGame() {
        // The preferences are cleared after the game has ended, so whatever it still wrote while
        // closing goes too.
        EndGame();
        outside.preferences.DeleteAll();
        BootWithDamagedGame();
    }
    // Spoils the saved game with JSON cut off after its first key, and the backup with a plain
    // word, so neither can be read. Other preferences stay, which is the difference from
    // LoseTheGame.
    void BootWithDamagedGame() {
        outside.preferences.SetText(GameStateSaveManager::GameDataPrefsKey, "{\"pid\":");
        GameStateBackup::Write(std::make_shared<std::string>("noise"));
        BootAsNewPlayer();
        TakeErrors();
    }
    // What the backend will say that another device plays.
    void Offer(const GameState& other, bool isNews = true) {
        // The game travels as a string of JSON inside the JSON of the reply. The backend returns
        // to its usual manner only when the offer is on show, since an earlier change could reach
        // the request that should get this reply.
        DynamicValue reply;
        reply["data"]["saveData"] = other.JSON();
        reply["data"]["hasNews"] = isNews;
        outside.localBackend->Behave({.body = ToJson(reply)});
        PopupCloudSave::Instance()->Show();
        AwaitOffer();
        outside.localBackend->Behave({});
    }
    // The way through JSON gives a separate object, so a test can alter the copy and leave the
    // running game as it is.
    static Shared<GameState> CopyOfGame() { return JsonHelper::Deserialize<GameState>(gameState()->JSON()); }
    // While a choice is open or the backend has given no usable answer, the game on the device
    // must not overwrite the one in the cloud.
    static bool IsHeld() { return !GameStateSaveManager::Instance()->IsCloudSaveAllowed(); }
    // Waits for the list of games; when there is none to offer the popup shows "None" instead, and
    // this wait would fail.
    static void AwaitOffer() {
        WaitUntil([] { return IsActive(cloud + "Games"); });
    }
    // Either answer loads the scene anew. The handle to the old art manager becomes empty when
    // that scene goes, and only then does a new, initialized one count; without the first
    // condition the wait could end in the old scene.
    static void Choose(const std::string& game) {
        auto shop = SceneArtManager::Instance();
        Tap(cloud + "Games/" + game + "/Choose");
        WaitUntil([&] {
            return !shop && SceneArtManager::Instance() && SceneArtManager::Instance()->HasInitialized();
        });
        Play(3);
    }

    std::string own;
};

}  // namespace

TEST_F(CloudSaveTest, ALostGameIsOfferedAtEachStartAndComesBackWithWhatWasBought) {
    PlayAndBuy();
    LoseTheGame();
    AwaitOffer();
    Tap(cloud + "../Close");
    Play(2);
    // Closing the popup is no answer: the new player goes on playing, and the next start has to
    // ask again.
    EXPECT_FALSE(PopupCloudSave::Instance()->IsVisible());
    EXPECT_NE(Belongings(), own);

    Restart();
    AwaitOffer();
    Play(0.5);
    SavePicture("cloud-save");
    // The text is compared up to the tens of the minutes, so a save from 12:00 to 12:09 passes.
    EXPECT_THAT(TextAt(cloud + "Games/Cloud/Saved/Value"), testing::StartsWith("1 Jan 2030, 12:0"));
    Choose("Cloud");
    EXPECT_EQ(Belongings(), own);
    EXPECT_FALSE(IsHeld());
    EXPECT_FALSE(PopupCloudSave::Instance()->IsVisible());
}

TEST_F(CloudSaveTest, WhoKeepsTheNewGameIsNotAskedAgainAndTheOldOneStays) {
    PlayAndBuy();
    LoseTheGame();
    // The SaveID tells the games apart here, as the new one has nothing bought in it to know it
    // by.
    std::string newGame = gameState()->SaveID;
    AwaitOffer();
    Choose("Device");
    EXPECT_EQ(gameState()->SaveID, newGame);
    EXPECT_FALSE(PopupCloudSave::Instance()->IsVisible());

    // Keeping the new game ends the unasked offers, but the old one can still be fetched by
    // opening the popup by hand.
    PopupCloudSave::Instance()->Show();
    AwaitOffer();
    Choose("Cloud");
    EXPECT_EQ(Belongings(), own);
    EXPECT_TRUE(GameStateSaveManager::ReplacedGames().empty()) << "nothing is lost with the new one";
}

TEST_F(CloudSaveTest, WhoHasTakenAShorterGameByMistakeFindsTheLongerOneBehindIt) {
    PlayAndBuy();
    DynamicValue reply;
    // The order matters: this JSON is taken while the player is still Rosie, and the shorter
    // game's after the renaming. The running game is then Marlon's too, so the final check can
    // pass only if the game from longerGames was loaded.
    reply["data"]["longerGames"].Add(gameState()->JSON());
    gameState()->PlayerName = "Marlon";
    reply["data"]["saveData"] = gameState()->JSON();
    outside.localBackend->Behave({.body = ToJson(reply)});
    PopupCloudSave::Instance()->Show();
    AwaitOffer();
    outside.localBackend->Behave({});
    Tap(cloud + "Games/Cloud/Next");
    Choose("Cloud");
    EXPECT_EQ(Belongings(), own);
}

TEST_F(CloudSaveTest, WhoHasTakenTheWrongGameGetsHisOwnBackAsHeLeftItWithoutABackend) {
    PlayAndBuy();
    auto wrong = CopyOfGame();
    wrong->PlayerName = "Marlon";  // the same game, played apart
    wrong->TimeSpentInGame += 100;
    Offer(*wrong);
    // The gift arrives while the choice is open. It has to wait for the chosen game, whose scene
    // then shows the gift popup.
    TestMail::Send(R"(adminReward=1&reward=[{"reward":"Gems","qty":"25"}])");
    Play(3);
    Choose("Cloud");
    WaitUntil([] { return IsActive("Popups/Gift Popup/Content"); });
    popupController()->HideAll();
    EXPECT_EQ(gameState()->PlayerName, "Marlon");
    Offer(*wrong);
    Choose("Device");
    Play(900);

    // With hasNews false the cloud's game steps behind the one he had before, which now comes
    // first.
    Offer(*wrong, false);
    EXPECT_EQ(TextAt(cloud + "Games/Cloud/Title"), "Previous game");
    // His own game stopped counting when it was replaced: 30 and 1 seconds in PlayAndBuy and 3
    // before the choice make 34. The 900 seconds belong to the wrong game.
    EXPECT_EQ(TextAt(cloud + "Games/Cloud/Played/Value"), "34s");
    Play(0.5);
    SavePicture("cloud-previous");
    Tap(cloud + "Games/Cloud/Next");
    EXPECT_EQ(TextAt(cloud + "Games/Cloud/Title"), "In the cloud");
    Choose("Cloud");  // an older state of the wrong one

    // Replaced games are kept on the device, so the popup has something to offer even when the
    // backend fails.
    outside.localBackend->Behave({.status = 500});
    PopupCloudSave::Instance()->Show();
    AwaitOffer();
    // The wrong game with its 900 seconds was replaced last and lies in front; his own is the one
    // behind it.
    Tap(cloud + "Games/Cloud/Next");
    outside.localBackend->Behave({});
    Choose("Cloud");
    Play(5);
    EXPECT_EQ(Belongings(), own) << "what was given to him is not given again";
}

TEST_F(CloudSaveTest, WhoPlaysOneGameOnTwoDevicesFindsTheLatestFirstAndPushesNothingElseOut) {
    PlayAndBuy();
    std::string first = gameState()->SaveID;
    // The copy gets another SaveID and so counts as a different game; taking it puts the first one
    // aside.
    auto shared = CopyOfGame();
    shared->SaveID = "shared";
    Offer(*shared);
    Choose("Cloud");
    for (int day = 0; day < 4; ++day) {
        Play(5);
        auto there = CopyOfGame();
        there->TimeSpentInGame += 1000;
        Offer(*there);
        EXPECT_EQ(TextAt(cloud + "Games/Cloud/Title"), "In the cloud");
        Choose("Cloud");
    }
    auto games = GameStateSaveManager::ReplacedGames();
    // Five games were replaced: the first one, then the shared one four times. The shared one
    // keeps three places, which with the first makes four, so repeated switching cannot push out a
    // different game. The oldest stands at the back.
    EXPECT_EQ(games.size(), 4) << "three of the shared one";
    EXPECT_EQ(games.back()->SaveID, first);

    GameState begunAnew;
    begunAnew.CurrentLocationId = "0";
    // The reply calls this game news, yet one just begun must not come before those he has really
    // played.
    Offer(begunAnew);
    EXPECT_EQ(TextAt(cloud + "Games/Cloud/Title"), "Previous game");
}

TEST_F(CloudSaveTest, WhoseGameAloneIsDamagedStaysHimselfWhateverHeChooses) {
    PlayAndBuy();
    // The identity is kept apart from the saved game, so it survives the damage as long as the
    // preferences are not deleted.
    std::string player = gameState()->PlayerID();
    EndGame();
    BootWithDamagedGame();
    AwaitOffer();
    Choose("Device");
    EXPECT_EQ(gameState()->PlayerID(), player);
}

TEST_F(CloudSaveTest, ACouponWhoseAnswerComesDuringTheChoiceWaitsForIt) {
    PlayAndBuy();
    // The game is saved before the coupon exists, so the one chosen later holds the gems counted
    // below and the coupon's 50 can come only from the claim.
    GameStateSaveManager::Instance()->SaveRespectively(true, true);
    Play(1);
    TestMail::IssueCoupon("SPRING", R"([{"t": "Gems", "v": "50"}])");
    int gems = gameState()->Gems();
    // Answers now take 3 seconds, so the coupon's comes back when the cloud popup is already open.
    outside.localBackend->Behave({.delay = 3});
    PopupCouponClaim::Instance()->ShowForCoupon("SPRING");
    PopupCloudSave::Instance()->Show();
    AwaitOffer();
    Play(1);
    EXPECT_FALSE(PopupCouponClaim::Instance()->IsVisible());
    Choose("Cloud");
    WaitUntil([] { return PopupCouponClaim::Instance()->IsVisible(); });
    popupController()->HideAll();
    EXPECT_EQ(gameState()->Gems(), gems + 50);
}

TEST_F(CloudSaveTest, WhatIsPaidForOrGivenAroundTheChoiceComesWithTheChosenGame) {
    PlayAndBuy();
    // The first round opens the popup over an intact game, the second after the device has lost
    // it; the sums must be the same.
    for (bool wasLost : {false, true}) {
        SCOPED_TRACE(wasLost);
        GameStateSaveManager::Instance()->SaveRespectively(true, true);
        Play(1);
        int paid = gameState()->Gems() + gameSettingsManager()->FindGemOffer("plantaro.gems.2")->Gems;
        IAPManager::Instance()->BuyProductID("plantaro.gems.2", {}, {});
        Tap("Popups/Test Sheet/Content/Frame/Body/Lost After");
        if (wasLost)
            LoseTheGame();
        else
            PopupCloudSave::Instance()->Show();
        TestMail::Send(R"(adminReward=1&reward=[{"reward":"Gems","qty":"25"}])");
        AwaitOffer();
        // The choice stays open a second longer than ReconnectsAfter, so a purchase that is
        // reported again by then meets a game not yet decided on.
        Play(LocalPurchases::ReconnectsAfter + 1);
        Choose("Cloud");
        // The purchase must be there exactly once, and the gift not yet: its popup comes after the
        // others are closed and adds the 25.
        EXPECT_EQ(gameState()->Gems(), paid);
        popupController()->HideAll();
        WaitUntil([] { return IsActive("Popups/Gift Popup/Content"); });
        popupController()->HideAll();
        EXPECT_EQ(gameState()->Gems(), paid + 25);
    }
}

TEST_F(CloudSaveTest, AnotherGameSoundsAsItsOwnPlayerWantsIt) {
    sounds().OpenInSilence();
    Boot();
    for (bool isQuiet : {true, false}) {
        // The game loaded in the round before may be muted, so the music is turned on again before
        // the crate begins.
        gameState()->Options.MuteMusic = false;
        CrateMoment::Begin();
        auto other = std::make_shared<GameState>();
        ASSERT_TRUE(FromJson(gameState()->JSON(), *other));
        other->Options.MuteMusic = isQuiet;
        GameStateSaveManager::Instance()->LoadGameState(other, "");
        Play(0.1);
        WaitUntil([] { return world().SceneIndex() == 1; });
        EXPECT_FALSE(sounds().IsPlaying("Crate-Open-Music"));
        EXPECT_EQ(sounds().IsMusicPlaying(), !isQuiet);
    }
    sounds().Close();
}

TEST_F(CloudSaveTest, AGameOfANewerVersionIsNotOffered) {
    Boot();
    // The saved game is a string within the reply, hence the escaped quotes.
    outside.localBackend->Behave({.body = R"({"data":{"saveData":"{\"clid\":\"99\"}"}})"});
    PopupCloudSave::Instance()->Show();
    WaitUntil([] { return IsActive(cloud + "None"); });
    Play(0.5);
    SavePicture("cloud-newer");
    EXPECT_THAT(TextAt(cloud + "None/Text"), testing::HasSubstr("newer version"));
}

TEST_F(CloudSaveTest, AnotherDeviceWithTheSameAccountGetsTheGame) {
    PlayAndBuy();
    EndGame();
    // The second set of services takes the account and the backend's folder from the environment
    // while it is built. Both are unset right after, so that services built later do not share
    // them.
    setenv("PLANTARO_GAME_ACCOUNT", outside.gameAccount.UserId().c_str(), 1);
    setenv("PLANTARO_BACKEND_FOLDER", outside.BackendFolder().c_str(), 1);
    TestServices otherDevice;
    unsetenv("PLANTARO_GAME_ACCOUNT");
    unsetenv("PLANTARO_BACKEND_FOLDER");

    Boot();
    Play(3);
    EXPECT_FALSE(PopupCloudSave::Instance()->IsVisible());
    gameState()->TimeSpentInGame = 1000;  // too much to be forgotten
    Tap("HUD/Menu");
    Tap(settings + "Cloud/Load");
    AwaitOffer();
    Choose("Cloud");
    EXPECT_EQ(Belongings(), own);

    PopupCloudSave::Instance()->Show();
    AwaitOffer();
    EXPECT_EQ(TextAt(cloud + "Games/Cloud/Title"), "Previous game") << "what he has taken over is no news";
    // The game ends here because otherDevice is destroyed at the end of this function, before the
    // fixture is.
    EndGame();
}

TEST_F(CloudSaveTest, OnlyAClearNoLiftsTheHold) {
    LoseTheGame();
    outside.localBackend->Behave({.status = 500});
    WaitUntil([] { return PopupCloudSave::Instance()->IsVisible(); });
    // Opens the popup against the given answer and returns what it says. The limit of 31 seconds
    // serves the answer that never comes: the popup has to give up by itself within it.
    auto saysAfter = [&](LocalBackend::Manner manner) {
        outside.localBackend->Behave(manner);
        PopupCloudSave::Instance()->Show();
        WaitUntil([] { return IsActive(cloud + "None"); }, 31);
        EXPECT_FALSE(IsActive(cloud + "Loading"));
        return TextAt(cloud + "None/Text");
    };
    // In turn: no answer, an error status, a page instead of JSON, a list where an object belongs,
    // and a saved game that is not JSON. None of them proves that there is no game, so the hold
    // stays.
    for (auto& manner : std::vector<LocalBackend::Manner>{{.delay = INFINITY},
                                                          {.status = 500},
                                                          {.body = "<html>"},
                                                          {.body = R"({"data":[]})"},
                                                          {.body = R"({"data":{"saveData":"{x"}})"}}) {
        EXPECT_THAT(saysAfter(manner), testing::HasSubstr("can't be reached"));
        EXPECT_TRUE(IsHeld());
    }
    EXPECT_THAT(saysAfter({}), testing::HasSubstr("no saved game"));
    EXPECT_FALSE(IsHeld());
    // An empty saved game counts as none, unlike the unreadable one above.
    EXPECT_THAT(saysAfter({.body = R"({"data":{"saveData":"{}"}})"}), testing::HasSubstr("no saved game"));
}

TEST_F(CloudSaveTest, TheSettingsShowTheLinkAsSoonAsASignInHasMadeIt) {
    outside.gameAccount.RefusesSignIn = true;
    Boot();
    Play(2);
    Tap("HUD/Menu");
    Tap(settings + "Cloud/Link/Connect");
    Play(0.1);
    EXPECT_THAT(TextAt("Notices/Messages"), testing::StartsWith("Failed"));
    Play(5);

    outside.gameAccount.RefusesSignIn = false;
    Tap(settings + "Cloud/Link/Connect");
    Play(0.1);
    EXPECT_THAT(TextAt("Notices/Messages"), testing::EndsWith("Linked!"));
    Play(0.5);
    SavePicture("cloud-linked");
    Tap(settings + "Cloud/Link/Disconnect");
    EXPECT_FALSE(PlatformServiceAccount::IsCloudSaveLinked());

    outside.gameAccount.RefusesSignIn = true;
    // With the link undone and sign-in refused, the player falls back on the device's own id.
    Restart();
    Play(2);
    EXPECT_FALSE(PlatformServiceAccount::IsLoggedIn());
    EXPECT_EQ(PlatformServiceAccount::UserId(), outside.device.Id());
}

TEST_F(CloudSaveTest, TheAccountsFriendsAreLinkedOnlyWithHisPermission) {
    Boot();
    Play(2);
    outside.gameAccount.NeedsFriendsPermission = true;
    // The refusal comes first, as a list already linked could not show that it has no effect.
    for (bool refuses : {true, false}) {
        outside.gameAccount.RefusesPermission = refuses;
        PlatformServiceAccount::LoadFriends();
        Play(0.2);
        EXPECT_EQ(PlatformServiceAccount::IsFriendListLinked(), !refuses);
    }
}
