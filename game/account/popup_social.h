#pragma once

#include "game/data/state/friend_state.h"
#include "game/ui/game_list.h"
#include "game/ui/popups/base_popup.h"

class Image;
class TransformToggle;
class UILabel;

// One friend: portrait, name, and what he adds to each sale.
class PopupSocialFriend : public BaseComponent {
public:
    static void Layout(Describe<PopupSocialFriend> d);

    void Init(const FriendState& shown);

private:
    Ref<Image> AvatarImage;
    Ref<UILabel> NameLabel, BoostLabel;
};

// All friends that the saved game knows.
class PopupSocialFriendList : public GameList<PopupSocialFriend, FriendState> {
public:
    std::vector<FriendState> GetDataItems() override;
};

// The friends' screen: the player as others see him, his code, his friends and the profit that they bring,
// and the ways to get more of them.
class PopupSocial : public BasePopup<PopupSocial> {
public:
    static void Layout(Describe<PopupSocial> d);

    // There is no end to how many he may invite.
    static bool IsReferralMaxed() { return false; }

    // A crate that his invitations have earned is shown on top.
    void ShowSocialPopup();
    void RefreshFromServer();
    void FacebookManager_OnLogin() { RefreshFromServer(); }
    void FacebookManager_OnLogOut() { RefreshFromServer(); }

    void AddFriendClicked();
    void ShowInviteFriendPopup();
    void PlayerProfileClicked();
    void PlatformFriendsConnectClicked();

    void OnShow() override;
    void Start();
    void Update();

private:
    void RefreshFromLocalFriendData();
    void ShowFriends();
    void ShowFriendCode();
    void FriendRequestResult(bool success);
    void FriendStateManager_OnFriendsUpdated();

    Ref<TransformToggle> FriendListToggle;
    Ref<PopupSocialFriendList> FriendList;
    Ref<Object> FriendBoostInfo, GcConnectRoot, PgConnectRoot;
    Ref<UILabel> FriendBonusLabel, FriendCountLabel, PerFriendBonusLabel, PlayerNameLabel, FriendCodeLabel;
    Ref<Image> PlayerProfilePicture;
};

// The HUD's way to the friends' screen. A player without a name chooses one first.
class SocialButtonController : public BaseComponent {
public:
    static void Layout(Describe<SocialButtonController> d) {
        d.Action("OnClicked", &SocialButtonController::OnClicked);
    }

    void OnClicked();
};
