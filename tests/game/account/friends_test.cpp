#include <gmock/gmock.h>

#include "game/account/friend_state_manager.h"
#include "game/account/invite_manager.h"
#include "game/account/popup_choose_name.h"
#include "game/account/popup_rewarded_crates.h"
#include "game/account/popup_social.h"
#include "game/account/profile_state_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/profile_state.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "tests/game/account/account_test.h"
#include "tests/game/account/two_processes.h"
#include "tests/support/reach.h"
#include "tests/support/test_shop.h"

namespace {

using testing::HasSubstr;

class FriendsTest : public AccountTest {
protected:
    static void OpenFriendsAs(std::string_view name) {
        DoubleClick(At("HUD/Friends/Button"));
        Enter(name);
        Play(0.5);
    }

    static void AddFriend(std::string_view code) {
        DoubleClick(At(Body("Friends") + "Buttons/Add"));
        Enter(code);
    }

    static std::string FirstFriend() { return TextAt(Body("Friends") + "Friends/Friend-List/Rows"); }
    static Object& Crate(int index) { return *At(Body("Invitations") + "Crates").Child(index); }

    static void HaveFriends(int count) {
        gameState()->Friends.assign(size_t(count), std::make_shared<FriendState>(FriendState{.Name = "Mia"}));
    }

    // With the first station at its highest level: else rounding hides the bonus.
    static void ExpectSalesToPayFor(int friends, TestShop& shop) {
        shop.Unlock(1);
        Play(2);
        shop.OpenCrates();
        auto station = shop.Scene().AllStations().front()->productStationState();
        station->AddLevels(station->MaxLevel());
        ASSERT_GT(station->Production(), 100);
        double least = std::numeric_limits<double>::max();  // now and then a sale pays double
        for (int sale = 0; sale < 4; ++sale) {
            double before = shop.Location().Cash();
            WaitUntil([&] { return shop.Location().Cash() > before; }, 120);
            least = std::min(least, shop.Location().Cash() - before);
        }
        double percent = friends * gameSettingsManager()->Defaults().FriendProfitBoost;
        EXPECT_NEAR(least, station->Production() * (1 + percent / 100), 0.501) << friends;
    }
};

// Rosie plays in the first process and Marlon in the second; both games are open all the while.
class TwoPlayersTest : protected TwoProcesses, public FriendsTest {
protected:
    TwoPlayersTest() { GlobalRandom().Seed(IsFirst() ? 1 : 2); }

    static void ReadMessage(const std::string& text) {
        WaitUntil([] { return Shows("Message"); });
        EXPECT_THAT(TextAt(Body("Message") + "Text"), HasSubstr(text));
        Tap(Body("Message") + "Answers/Ok");
    }

    void RosieInvites() {
        TestShop shop;
        OpenFriendsAs("Rosie");
        EXPECT_THAT(TextAt(Body("Friends") + "Own/Code"), HasSubstr(InviteManager::CachedInviteCode()));
        Tap(Body("Friends") + "Buttons/Invite");
        Tap(Body("Invitations") + "Invite");
        EXPECT_EQ(gameState()->TotalInviteShareCount, 1);
        popupController()->HideAll();
        Say(InviteManager::CachedInviteUrl());

        EXPECT_NE(Hear(), gameState()->PlayerID());
        ReadMessage("accepted your Invitation");
        ExpectSalesToPayFor(1, shop);
        Restart();
        Tap("HUD/Friends/Button");
        EXPECT_EQ(FirstFriend(), "Marlon");
        EXPECT_EQ(TextAt(Body("Friends") + "Own/Bonus/Sum"),
                  std::to_string(gameSettingsManager()->Defaults().FriendProfitBoost) + "%");
        Tap(Crate(1));
        Tap(Crate(0));
        EXPECT_EQ(gameState()->TotalCratesOpened, 1);
        Restart();
        PopupRewardedCrates::Instance()->ShowRewards();
        Tap(Crate(0));
        EXPECT_EQ(gameState()->TotalCratesOpened, 1);
        EXPECT_EQ(gameState()->TotalReferralCount, 1);
    }

    void MarlonFollowsHerLink() {
        outside.deepLinks.Receive(Hear());
        TestShop shop;
        ReadMessage("You are now friends with Rosie!");
        OpenFriendsAs("rosie");
        EXPECT_EQ(Overlay(), "Name 'rosie' is already in use");
        Enter("Marlon");
        EXPECT_EQ(FirstFriend(), "Rosie");
        Say(gameState()->PlayerID());

        popupController()->HideAll();
        ExpectSalesToPayFor(1, shop);
        Restart();
        Tap("HUD/Friends/Button");
        EXPECT_EQ(FirstFriend(), "Rosie");
    }

    void RosieTellsHerCode() {
        Boot();
        OpenFriendsAs("Rosie");
        AddFriend(InviteManager::CachedInviteCode());
        EXPECT_EQ(Overlay(), Language::Lookup("friend-server-error-own-invite", ""));
        Say(InviteManager::CachedInviteCode());

        EXPECT_EQ(NameInProfile(Hear()), "Marlon");
        EXPECT_EQ(NameInProfile("nobody"), "no profile");
        popupController()->HideAll();
        Play(2);
        EXPECT_EQ(FriendStateManager::FriendCount(), 1);
        EXPECT_EQ(gameState()->TotalReferralCount, 0);
    }

    void MarlonTypesItOnHisSecondDay() {
        std::string code = Hear(), small = code;
        std::ranges::transform(code, small.begin(), [](char c) { return char(std::tolower(c)); });
        Boot();
        gameState()->InstallTimestamp -= 25 * 3600;
        OpenFriendsAs("Marlon");
        AddFriend("nobody");
        EXPECT_EQ(Overlay(), "Player not found for invite code: NOBODY");
        AddFriend("Play with me: plantaro://invite?refBy=" + small);
        ReadMessage("Rosie");
        EXPECT_NE(gameState()->Friends.at(0)->AvatarSelection, "");
        EXPECT_EQ(FirstFriend(), "Rosie");
        AddFriend(code);
        EXPECT_EQ(Overlay(), "Already friends with Rosie");
        Say(gameState()->PlayerID());
    }

    static std::string NameInProfile(const std::string& playerId) {
        std::string name;
        ProfileStateManager::QueryForProfileState(
            playerId, [&](auto profile) { name = profile ? std::string(profile->Name) : "no profile"; });
        WaitUntil([&] { return !name.empty(); }, 40);
        return name;
    }
};

TEST_F(TwoPlayersTest, AnInvitationMakesTwoFriendsAndACrateThatOpensOnce) {
    IsFirst() ? RosieInvites() : MarlonFollowsHerLink();
}

TEST_F(TwoPlayersTest, ATypedCodeIsJudgedAndAnOldHandIsNoReferral) {
    IsFirst() ? RosieTellsHerCode() : MarlonTypesItOnHisSecondDay();
}

TEST_F(FriendsTest, WhoHasAllTheFriendsHeMayHaveCanAddNoMore) {
    Boot();
    PopupSocial::Instance()->ShowSocialPopup();
    Play(0.5);
    HaveFriends(gameSettingsManager()->Defaults().MaxFriends);
    AddFriend("ABCDEF");
    EXPECT_EQ(Overlay(), Language::Lookup("popup-friends-max", ""));
    EXPECT_EQ(Reported("invite_claim_fail"), 0);
}

TEST_F(FriendsTest, WhoOpensHisFriendsSeesAlsoOneWhomNothingHasToldOf) {
    Boot();
    HaveFriends(2);
    outside.localBackend->Behave({.body = R"({"data": {"friends": [{"n": "Marlon"}]}})"});
    PopupSocial::Instance()->ShowSocialPopup();
    WaitUntil([] { return FirstFriend() == "Marlon"; });

    popupController()->HideAll();
    outside.localBackend->Behave({.body = R"({"data": {"friends": []}})"});
    PopupSocial::Instance()->ShowSocialPopup();
    Play(1);
    EXPECT_EQ(FirstFriend(), "Marlon") << "a backend that knows nobody takes no friend away";
}

TEST_F(FriendsTest, TheCodeOfAnotherBackendServesUntilThisOneAnswers) {
    Boot();
    gameState()->AddPlayerMetaData(InviteManager::InviteUrlMetaKey, "plantaro://invite?refBy=ABCDEF");
    gameState()->AddPlayerMetaData(InviteManager::InviteCodeMetaKey, "ABCDEF");
    PopupSocial::Instance()->ShowSocialPopup();
    EXPECT_THAT(TextAt(Body("Friends") + "Own/Code"), HasSubstr("ABCDEF"));
    WaitUntil([] { return InviteManager::CachedInviteCode() != "ABCDEF"; });
    EXPECT_THAT(TextAt(Body("Friends") + "Own/Code"), HasSubstr(InviteManager::CachedInviteCode()));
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
        WaitUntil([] { return Overlay() == Language::Lookup("friend-server-error-friend-info", ""); }, 40);
        InviteManager::Instance()->StartInviteFlow();
        WaitUntil([] { return Overlay() == Language::Lookup("invite-url-error", ""); }, 11);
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

TEST_P(SaleToFriendsTest, EachFriendAddsToThePriceUpToFifty) {
    TestShop shop(GetParam());
    for (int friends : {0, 1, 60}) {
        HaveFriends(friends);
        ExpectSalesToPayFor(std::min(friends, 50), shop);
    }
}

INSTANTIATE_TEST_SUITE_P(ToCustomersAndCars, SaleToFriendsTest, testing::Values("0", "3"));

}  // namespace
