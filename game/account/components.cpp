/*
 * Registers the component types for accounts, links, friends and cloud saves, with one template
 * call for each type. A new component needs its own line in the function and a header that defines
 * it. Several types, such as DynamicLinkManager, GameSaveInfoUI and ReferralCrate, have no header
 * of their own name here and come in with one of the others.
 */
#include "game/components.h"
#include "game/account/firebase_manager.h"
#include "game/account/friend_state_manager.h"
#include "game/account/google_play_games_manager.h"
#include "game/account/invite_manager.h"
#include "game/account/link_action_manager.h"
#include "game/account/live_ops_action_manager.h"
#include "game/account/popup_add_friend.h"
#include "game/account/popup_choose_name.h"
#include "game/account/popup_cloud_save.h"
#include "game/account/popup_email.h"
#include "game/account/popup_rewarded_crates.h"
#include "game/account/popup_social.h"
#include "game/account/profile_state_manager.h"
#include "game/account/realtime_database_manager.h"

void RegisterAccountComponents() {
    // The type is all that a call is given: no object is made or passed here.
    RegisterComponent<FirebaseManager>();
    RegisterComponent<RealtimeDatabaseManager>();
    RegisterComponent<LinkActionManager>();
    RegisterComponent<DynamicLinkManager>();
    RegisterComponent<LiveOpsActionManager>();
    RegisterComponent<InviteManager>();
    RegisterComponent<FriendStateManager>();
    RegisterComponent<GooglePlayGamesManager>();
    RegisterComponent<ProfileStateManager>();
    RegisterComponent<GameSaveInfoUI>();
    RegisterComponent<PopupCloudSave>();
    RegisterComponent<PopupChooseName>();
    RegisterComponent<PopupEmail>();
    RegisterComponent<PopupSocialFriend>();
    RegisterComponent<PopupSocialFriendList>();
    RegisterComponent<PopupSocial>();
    RegisterComponent<SocialButtonController>();
    RegisterComponent<PopupAddFriend>();
    RegisterComponent<ReferralCrate>();
    RegisterComponent<ReferralCrateList>();
    RegisterComponent<PopupRewardedCrates>();
}
