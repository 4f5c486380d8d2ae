#include "game/account/friend_state_manager.h"
#include "game/account/invite_manager.h"
#include "game/account/popup_choose_name.h"
#include "game/account/popup_rewarded_crates.h"
#include "game/account/popup_social.h"
#include "game/data/state/product_station_state.h"
#include "game/location/location_scene.h"
#include "game/location/station_controller.h"
#include "tests/game/account/account_test.h"
#include "tests/support/test_shop.h"

namespace {

using testing::HasSubstr;

class FriendsTest : public AccountTest {
protected:
    // Somebody else plays a new game on a device of his own, with the same backend. Then the player is back.
    void Meanwhile(const std::function<void()>& play, const std::string& link = "") {
        world().Quit();
        EndGame();
        {
            TemporaryFolder folder;
            DataFiles(folder.path)
                .Write("settings.txt", "BACKEND_FOLDER=" + outside.BackendFolder().string());
            Services device(folder.path);
            if (!link.empty()) device.deepLinks.Receive(link);
            Boot();
            EXPECT_NO_THROW(play());
            EndGame();
        }
        Boot();
    }

    static void OpenFriendsAs(std::string_view name) {
        Tap("HUD/Friends/Button");
        Enter(name);
        Play(0.5);
    }

    static void AddFriend(std::string_view code) {
        Tap(Body("Friends") + "Buttons/Add");
        Enter(code);
    }

    static std::string FirstFriend() { return TextAt(Body("Friends") + "Friends/Friend-List/Rows"); }
    static Object& Crate(int index) { return *At(Body("Invitations") + "Crates").Child(index); }

    static void HaveFriends(int count) {
        gameState()->Friends.assign(size_t(count), std::make_shared<FriendState>(FriendState{.Name = "Mia"}));
    }
};

TEST_F(FriendsTest, AnInvitationMakesTwoFriendsAndACrateThatOpensOnce) {
    Boot();
    OpenFriendsAs("Rosie");
    EXPECT_THAT(TextAt(Body("Friends") + "Own/Code"), HasSubstr(InviteManager::CachedInviteCode()));
    Tap(Body("Friends") + "Buttons/Invite");
    Tap(Body("Invitations") + "Invite");
    EXPECT_EQ(gameState()->TotalInviteShareCount, 1);

    auto newcomer = [] {
        WaitUntil([] { return Shows("Message"); });
        EXPECT_EQ(TextAt(Body("Message") + "Text"), "You are now friends with Rosie!");
        Tap(Body("Message") + "Answers/Ok");
        OpenFriendsAs("rosie");
        EXPECT_EQ(Overlay(), "Name 'rosie' is already in use");
        Enter("Marlon");
        EXPECT_EQ(FirstFriend(), "Rosie");
    };
    Meanwhile(newcomer, InviteManager::CachedInviteUrl());

    WaitUntil([] { return Shows("Message"); });
    EXPECT_THAT(TextAt(Body("Message") + "Text"), HasSubstr("accepted your Invitation"));
    Play(1);
    Restart();
    Tap("HUD/Friends/Button");
    EXPECT_EQ(FirstFriend(), "Marlon");
    EXPECT_EQ(TextAt(Body("Friends") + "Own/Bonus/Sum"), "1%");
    Tap(Crate(1));
    Tap(Crate(0));
    EXPECT_EQ(gameState()->TotalCratesOpened, 1);

    Restart();
    PopupRewardedCrates::Instance()->ShowRewards();
    Tap(Crate(0));
    EXPECT_EQ(gameState()->TotalCratesOpened, 1);
    EXPECT_EQ(gameState()->TotalReferralCount, 1);
}

TEST_F(FriendsTest, ATypedCodeIsJudgedAndAnOldHandIsNoReferral) {
    Boot();
    OpenFriendsAs("Rosie");
    std::string code = InviteManager::CachedInviteCode(), typed = code;
    std::ranges::transform(typed, typed.begin(), [](char c) { return char(std::tolower(c)); });
    AddFriend(code);
    EXPECT_EQ(Overlay(), "Cannot claim own invitation");

    Meanwhile([&] {
        gameState()->InstallTimestamp -= 25 * 3600;
        OpenFriendsAs("Marlon");
        AddFriend("nobody");
        EXPECT_EQ(Overlay(), "Player not found for invite code: NOBODY");
        AddFriend(typed);
        Tap(Body("Message") + "Answers/Ok");
        EXPECT_EQ(FirstFriend(), "Rosie");
        AddFriend(code);
        EXPECT_EQ(Overlay(), "Already friends with Rosie");
    });
    WaitUntil([] { return FriendStateManager::FriendCount() == 1; });
    EXPECT_EQ(gameState()->TotalReferralCount, 0);
}

TEST_F(FriendsTest, AFailingBackendTakesNoFriendAwayAndIsToldOf) {
    Boot();
    PopupChooseName::CreatePlayerName("Rosie", false);
    HaveFriends(2);
    for (auto& failure : Failures()) {
        outside.localBackend->Behave(failure);
        PopupSocial::Instance()->ShowSocialPopup();
        PopupSocial::Instance()->RefreshFromServer();
        WaitUntil([] { return IsActive(Body("Friends") + "Friends/Friend-Error"); }, 40);
        AddFriend("ABCDEF");
        WaitUntil([] { return Overlay() == "error getting friend info"; }, 40);
        InviteManager::Instance()->StartInviteFlow();
        WaitUntil([] { return Overlay().starts_with("Error creating Invite URL"); }, 11);
        Play(25);  // until the last request has been given up
    }
    EXPECT_EQ(FriendStateManager::FriendCount(), 2);
    EXPECT_EQ(gameState()->TotalInviteShareCount, 0);
}

TEST_F(FriendsTest, EveryReferralCrateHasSomethingInItButWaitsAtAFestival) {
    TestShop festival("harvest");
    gameState()->TotalReferralCount = 20;
    popupController()->HideAll();
    PopupRewardedCrates::Instance()->ShowRewards();
    Tap(Crate(0));
    EXPECT_TRUE(gameState()->ReferralCrateIdsCollected.empty());

    TestShop::TravelTo("0");
    for (int crate = 0; crate < 5; ++crate) {
        popupController()->HideAll();
        PopupRewardedCrates::Instance()->ShowRewards();
        Crate(crate).Get<ReferralCrate>()->CollectCrate();
        EXPECT_TRUE(Shows("Crate")) << crate;
    }
    EXPECT_FALSE(PopupRewardedCrates::IsCrateUncollected());
}

class SaleToFriendsTest : public FriendsTest, public testing::WithParamInterface<const char*> {};

TEST_P(SaleToFriendsTest, EachFriendAddsOnePercentUpToFifty) {
    TestShop shop(GetParam());
    shop.Unlock(1);
    Play(2);
    shop.OpenCrates();
    auto station = shop.Scene().AllStations().front()->productStationState();
    station->AddLevels(station->MaxLevel());
    ASSERT_GT(station->Production(), 100) << "else rounding hides the bonus";
    for (auto [friends, factor] : {std::pair(0, 1.0), {1, 1.01}, {60, 1.5}}) {
        HaveFriends(friends);
        double least = std::numeric_limits<double>::max();  // now and then a sale pays double
        for (int sale = 0; sale < 4; ++sale) {
            double before = shop.Location().Cash();
            WaitUntil([&] { return shop.Location().Cash() > before; }, 120);
            least = std::min(least, shop.Location().Cash() - before);
        }
        EXPECT_NEAR(least, station->Production() * factor, 0.501) << friends;
    }
}
INSTANTIATE_TEST_SUITE_P(ToCustomersAndCars, SaleToFriendsTest, testing::Values("0", "3"));

}  // namespace
