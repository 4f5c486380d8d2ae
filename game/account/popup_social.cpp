/*
 * Fills the friends' screen from the saved game first and lets the server's answer correct it
 * later. OnShow draws what is known and sends the queries; a changed friend list comes back
 * through OnFriendsUpdated, which draws everything again, and a changed invitation redraws only
 * the code. Start has to run before either event can be heard. Answers may outlive the popup, so
 * its callbacks hold a Ref and test it before use.
 */
#include "game/account/popup_social.h"

#include "engine/draw/image.h"
#include "engine/text/name_text.h"
#include "game/account/friend_state_manager.h"
#include "game/account/invite_manager.h"
#include "game/account/platform_service_account.h"
#include "game/account/popup_add_friend.h"
#include "game/account/popup_choose_name.h"
#include "game/account/popup_rewarded_crates.h"
#include "game/core/build_info_manager.h"
#include "game/core/number_format.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/profile_state.h"
#include "game/events/event_manager.h"
#include "game/people/avatars.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

// Update calls this for both prompts each time it runs, so it works only when the state changes.
// The text is built once per appearance: with "Google Play Games" as the service, both {0} marks
// are filled with that name.
void OfferToConnect(Object& prompt, std::string_view service, bool isOffered) {
    if (isOffered == prompt.Active()) return;
    prompt.SetActive(isOffered);
    if (!isOffered) return;
    std::string text = Language::Lookup(
        "connect-friends-general", "Connect to {0} and be connected with other Plantaro playing {0} friends");
    prompt.GetBelow<UILabel>()->SetText(Replaced(text, "{0}", service));
}

}  // namespace

void PopupSocialFriend::Layout(Describe<PopupSocialFriend> d) {
    using F = PopupSocialFriend;
    d.Field("AvatarImage", &F::AvatarImage)
        .Field("NameLabel", &F::NameLabel)
        .Field("BoostLabel", &F::BoostLabel);
}

void PopupSocialFriend::Init(const FriendState& shown) {
    NameLabel->SetText(Shortened(shown.Name));
    // The text carries its own percent sign, so the setting is put in as a bare number.
    std::string profit = Language::Lookup("friend-profit", "Profit <color=#3e9c58>{0}%");
    BoostLabel->SetText(Replaced(profit, "{0}", std::to_string(defaultSettings()->FriendProfitBoost)));
    Avatars::Show(*AvatarImage, shown.AvatarSelection);
}

// An entry of the saved list can be null and is skipped here, so each row gets a real friend. The
// rows work on copies, and without friends the result is simply empty.
std::vector<FriendState> PopupSocialFriendList::GetDataItems() {
    std::vector<FriendState> friends;
    for (auto& one : gameState()->Friends)
        if (one) friends.push_back(*one);
    return friends;
}

void PopupSocial::Layout(Describe<PopupSocial> d) {
    using P = PopupSocial;
    d.Field("FriendListToggle", &P::FriendListToggle)
        .Field("FriendList", &P::FriendList)
        .Field("FriendBoostInfo", &P::FriendBoostInfo)
        .Field("GcConnectRoot", &P::GcConnectRoot)
        .Field("PgConnectRoot", &P::PgConnectRoot)
        .Field("FriendBonusLabel", &P::FriendBonusLabel)
        .Field("FriendCountLabel", &P::FriendCountLabel)
        .Field("PerFriendBonusLabel", &P::PerFriendBonusLabel)
        .Field("PlayerNameLabel", &P::PlayerNameLabel)
        .Field("FriendCodeLabel", &P::FriendCodeLabel)
        .Field("PlayerProfilePicture", &P::PlayerProfilePicture)
        .Action("AddFriendClicked", &P::AddFriendClicked)
        .Action("ShowInviteFriendPopup", &P::ShowInviteFriendPopup)
        .Action("PlayerProfileClicked", &P::PlayerProfileClicked)
        .Action("PlatformFriendsConnectClicked", &P::PlatformFriendsConnectClicked);
}

// A new friend list redraws the whole screen, while a new invitation only touches the friend code.
void PopupSocial::Start() {
    FriendStateManager::OnFriendsUpdated.Add(this, &PopupSocial::FriendStateManager_OnFriendsUpdated);
    InviteManager::OnInviteUpdated.Add(this, &PopupSocial::ShowFriendCode);
}

// Whoever followed his invitation may be a friend by now, and nothing else tells of it.
void PopupSocial::OnShow() {
    // Local data goes first so that the screen has content while the two queries are under way.
    RefreshFromLocalFriendData();
    InviteManager::Instance()->QueryForInviteUrl();
    // No callback is given here, unlike in RefreshFromServer: if this query fails, the friends
    // from the saved game stay on screen and no error is shown.
    FriendStateManager::Instance()->QueryForFriendState();
}

void PopupSocial::ShowSocialPopup() {
    // The screen has to be shown first, since the crate popup is meant to lie on top of it. At an
    // event location the crates don't open by themselves, but ShowInviteFriendPopup still opens
    // them on a tap.
    Show();
    if (PopupRewardedCrates::IsCrateUncollected() && !EventManager::IsCurrentLocationEvent())
        ShowInviteFriendPopup();
    // Once the platform's friend list is linked, its friends are loaded at each opening without a
    // tap, by the same call that the connect button makes.
    if (PlatformServiceAccount::IsFriendListLinked()) PlatformFriendsConnectClicked();
}

void PopupSocial::RefreshFromLocalFriendData() {
    Avatars::Show(*PlayerProfilePicture, ProfileState::GetAvatarSelectionFromGameState());
    PlayerNameLabel->SetText(Shortened(gameState()->PlayerName));
    ShowFriends();
    // ShowFriendCode leaves the label alone while no code is cached, so an old text would stay if
    // it weren't cleared here.
    FriendCodeLabel->SetText("");
    // The URL itself isn't used: its arrival is only the sign to read the cached code.
    InviteManager::Instance()->GetInviteUrl([self = Ref(this)](const std::string&) {
        if (self) self->ShowFriendCode();
    });
}

void PopupSocial::ShowFriends() {
    int friends = FriendStateManager::FriendCount();
    FriendListToggle->Show(friends > 0 ? "Friend-List" : "No-Friends");
    FriendList->Refresh();
    // The boost info goes with the list: with no friends, "No-Friends" takes the place of both.
    FriendBoostInfo->SetActive(friends > 0);
    // The shown count stops at MAX_FRIEND_COUNT, even if the saved game holds more friends.
    FriendCountLabel->SetText(std::to_string(std::min(friends, FriendStateManager::MAX_FRIEND_COUNT)));
    // The labels read as one sum: the count, "x" with the share per friend and "=", then the
    // total. The total comes from FriendBonus and isn't multiplied out here.
    PerFriendBonusLabel->SetText("x" + NumberFormat::Percent(defaultSettings()->FriendProfitBoost) + " =");
    FriendBonusLabel->SetText(NumberFormat::Percent(FriendStateManager::FriendBonus()));
}

void PopupSocial::ShowFriendCode() {
    std::string code = InviteManager::CachedInviteCode();
    if (code.empty()) return;
    // The label reads markup, so the code passes through ShortenedWithoutTags before it is set
    // between the size and color tags.
    FriendCodeLabel->SetText("<size=30px>" + Language::Lookup("friend-code-colon", "Friend Code:") +
                             "</size> <color=#a5e08a>" + ShortenedWithoutTags(code));
}

void PopupSocial::RefreshFromServer() {
    // "Loading" is replaced either by ShowFriends, when a new list is announced, or by
    // "Friend-Error" in FriendRequestResult.
    if (IsVisible()) FriendListToggle->Show("Loading");
    FriendStateManager::Instance()->QueryForFriendState([self = Ref(this)](bool success) {
        if (self) self->FriendRequestResult(success);
    });
}

// A new list shows itself, through FriendStateManager_OnFriendsUpdated.
void PopupSocial::FriendRequestResult(bool success) {
    // A hidden popup needs no error state, because OnShow chooses the toggle's state anew.
    if (success || !IsVisible()) return;
    FriendListToggle->Show("Friend-Error");
    FriendBoostInfo->SetActive(false);
}

void PopupSocial::FriendStateManager_OnFriendsUpdated() {
    // Changes that arrive while the popup is hidden can be skipped, as OnShow reads the saved game
    // again.
    if (IsVisible()) RefreshFromLocalFriendData();
}

// Linking can happen while the screen is open and no event here reports it, so the state is asked
// for again each time. Each prompt needs its own setting, an unlinked friend list and its own
// platform, so the two are never offered together.
void PopupSocial::Update() {
    if (!IsVisible()) return;
    auto isOn = [](std::string_view platform) {
        return !PlatformServiceAccount::IsFriendListLinked() && BuildInfoManager::Platform() == platform;
    };
    OfferToConnect(*GcConnectRoot, "Game Center",
                   defaultSettings()->AreGameCenterFriendsEnabled && isOn("iOS"));
    OfferToConnect(*PgConnectRoot, "Google Play Games",
                   defaultSettings()->ArePlayGamesFriendsEnabled && isOn("Android"));
}

void PopupSocial::AddFriendClicked() { PopupAddFriend::Instance()->ShowInvitePopup(); }

void PopupSocial::ShowInviteFriendPopup() { PopupRewardedCrates::Instance()->ShowRewards(); }

void PopupSocial::PlayerProfileClicked() {
    PopupChooseName::Instance()->ShowNamePopup([self = Ref(this)](const std::string&) {
        // Going through the event's handler means that a new name is drawn only if the popup is
        // still visible.
        if (self) self->FriendStateManager_OnFriendsUpdated();
    });
}

void PopupSocial::PlatformFriendsConnectClicked() { PlatformServiceAccount::LoadFriends(); }

// Whoever leaves the name popup without a name isn't sent on when he gets one much later.
void SocialButtonController::OnClicked() {
    if (TutorialHighlightController::IsShowing()) return;
    if (!gameState()->PlayerName.empty()) return PopupSocial::Instance()->ShowSocialPopup();
    // The callback captures nothing of this button, so it doesn't matter whether the button still
    // exists when the name popup answers.
    PopupChooseName::Instance()->ShowNamePopup([](const std::string&) {
        if (gameState()->HasSetPlayerName) PopupSocial::Instance()->ShowSocialPopup();
    });
}
