/*
 * Holds the actions that links can ask for, one class each, and makes the list that the link
 * manager works through. An action names its ids, says when it can run, and does its work in
 * Process, mostly by passing the link's values to a popup or manager. The link is out of the queue
 * by the time Process runs, so a link that is turned down there is not tried again. The conditions
 * for running therefore belong in ReadyToProcess, where a link can still wait.
 */
#include "game/account/link_actions.h"

#include "engine/text/name_text.h"
#include "game/account/friend_state_manager.h"
#include "game/account/invite_manager.h"
#include "game/account/popup_cloud_save.h"
#include "game/app/analytics_manager.h"
#include "game/app/popup_message.h"
#include "game/app/test_group_manager.h"
#include "game/core/device_state_manager.h"
#include "game/core/json_helper.h"
#include "game/core/time_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_begin.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/tournament_event_manager.h"
#include "game/location/game_scene.h"
#include "game/rewards/popup_admin_reward.h"
#include "game/rewards/popup_coupon_claim.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"

namespace {

using Ids = std::vector<std::string_view>;

// Without a scene or a popup controller the answer is no, so links wait through loading. They also
// wait behind any visible popup instead of opening on top of it.
bool IsShopInView() {
    auto popups = GameAccess::popupController();
    return GameAccess::gameScene() && popups && !popups->IsPopupVisible();
}

// For what the player gets to keep.
bool CanReceive() { return IsShopInView() && !PopupCloudSave::IsChoiceOpen(); }

// The time must have come from the server in this session, and no new sync may be running.
bool IsClockTrusted() { return TimeManager::ServerTimeSetThisSession && !TimeManager::IsSyncing; }

// Anything but "1" or "t" means no, even "true". Callers check that the value is there at all,
// since a missing one would read as no.
bool IsAssigned(const Link& link) { return link.Get("assign") == "1" || link.Get("assign") == "t"; }

// An invitation: makes the player a friend of the one whose code it carries.
class RefByLinkAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"refBy"}; }
    bool SupportDynamicLinkSource() const override { return true; }
    bool ReadyToProcess() const override { return CanReceive(); }
    void Process(const Link& link) override {
        if (link.Get("refBy").empty()) return;
        // The link's source goes along as the claim's source for analytics. The result comes
        // later, when the backend has answered.
        InviteManager::Instance()->ClaimInviteCode(link.Get("refBy"), link.Source, [](auto& result) {
            result.Show(Language::Lookup("popup-friend_added_title", "Friend Added!"));
        });
    }
};

// A message from those who run the game.
class AlertLinkAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"alert"}; }
    bool ReadyToProcess() const override { return IsShopInView(); }
    void Process(const Link& link) override {
        if (link.Get("alert").empty()) return;
        PopupMessage::Show(link.Get("title", Language::Lookup("default-alert-title", "Message For You")),
                           link.Get("alert"));
    }
};

// Something has changed among the player's friends.
class RefreshFriendsAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"refreshFriends"}; }
    // A scene is enough here: nothing is shown, so an open popup is no obstacle.
    bool ReadyToProcess() const override { return gameScene(); }
    void Process(const Link&) override { FriendStateManager::Instance()->QueryForFriendState(); }
};

// A new player has come through the player's invitation.
class InviteClaimedAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"inviteClaimed"}; }
    // Waits for CanReceive and not just for the shop, because the count below is part of the saved
    // game, which an open cloud save choice could replace.
    bool ReadyToProcess() const override { return CanReceive(); }
    void Process(const Link& link) override {
        ++gameState()->TotalReferralCount;
        std::string message = Language::Lookup("invite-claimed-message", "{0} accepted your Invitation");
        PopupMessage::Show(Language::Lookup("invite-claimed-title", "Invite Claimed"),
                           Replaced(message, "{0}", ShortenedWithoutTags(link.Get("friendName"))));
    }
};

// A gift from those who run the game.
class AdminRewardAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"adminReward"}; }
    // A further gift waits while the popup still owes an earlier one, so two gifts don't meet in
    // it.
    bool ReadyToProcess() const override { return CanReceive() && !PopupAdminReward::Instance()->IsOwing(); }
    void Process(const Link& link) override {
        // The id adminReward only picks this action; the gift itself stands under "reward" and is
        // passed on unread.
        if (!link.Has("reward")) return;
        PopupAdminReward::Instance()->ShowForReward(
            link.Get("reward"), link.Get("message", Language::Lookup("gift-message", "Here's your gift")));
    }
};

// Puts the player into a test group, or takes him out.
class TestGroupLinkAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"testGroup"}; }
    void Process(const Link& link) override {
        // Both values are needed. Without the check, a link that lacks "assign" would take the
        // player out of the group.
        if (link.Has("group") && link.Has("assign"))
            TestGroupManager::SetGroupAssignment(link.Get("group"), IsAssigned(link));
    }
};

// Bars the player from tournaments, or lets him in again; either way he starts there from nothing.
class TournamentBanLinkAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"tournamentBan"}; }
    void Process(const Link& link) override {
        // A link without the value changes nothing; otherwise it would lift the ban and wipe the
        // tournament data.
        if (!link.Has("assign")) return;
        gameState()->IsTournamentBanned = IsAssigned(link);
        TournamentEventManager::ResetAllTournamentData();
        // Saved after both the flag and the reset, so that the saved game never holds the one
        // without the other. The two managers are told last, when the new state is complete.
        GameStateSaveManager::Instance()->Save();
        analyticsManager()->SetUserProperty("tournament_banned", IsAssigned(link) ? "True" : "False");
        TournamentEventManager::Instance()->OnPlayerBannedChanged();
        EventLeaderboardManager::Instance()->OnPlayerBannedChanged();
    }
};

// A coupon to be redeemed.
class CouponClaimLinkAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"coupon"}; }
    bool SupportDynamicLinkSource() const override { return true; }
    bool ReadyToProcess() const override {
        auto popup = PopupCouponClaim::Instance();
        // CanReceive comes first, so the popup is asked only once the shop is in view. A coupon
        // then waits until the one before it is neither being claimed nor still owed.
        return CanReceive() && IsClockTrusted() && !popup->IsClaiming() && !popup->IsOwing();
    }
    void Process(const Link& link) override {
        // The coupon's code stands under "code", not under the id that picks this action.
        if (!link.Get("code").empty()) PopupCouponClaim::Instance()->ShowForCoupon(link.Get("code"));
    }
};

// Support gives a player his game back: it replaces the one at hand.
class RestoreAccountLinkAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"restore"}; }
    bool ReadyToProcess() const override {
        // Unlike a gift, this doesn't wait for the shop to be in view, so it can also run over an
        // open popup.
        return IsClockTrusted() && DeviceStateManager::IsConnectedToInternet();
    }
    void Process(const Link& link) override {
        std::string json = link.Get("restoreJSON");
        // The new game has to pass three checks before it replaces the one at hand: there is text,
        // it reads as a game with a location, and that game is playable here. Each failure leaves
        // the present game alone and is reported with its own reason.
        if (json.empty())
            return analyticsManager()->Send("admin_restore_error", {{"reason", "game state json empty"}});
        auto game = JsonHelper::Deserialize<GameState>(json);
        // Text can be read without being a saved game; an empty location gives that away.
        if (!game || game->CurrentLocationId.empty())
            return analyticsManager()->Send("admin_restore_error",
                                            {{"reason", "game state json failed to parse"}, {"json", json}});
        if (!GameStateSaveManager::IsPlayable(*game)) return Refuse(*game);
        analyticsManager()->Send("admin_restore");
        GameStateSaveManager::Instance()->LoadGameState(game, link.Get("playerId"));
    }

    // Takes the place of the load when the game can't be played here. The report names the
    // location, and the player sees the update text from PopupCloudSave.
    static void Refuse(const GameState& game) {
        analyticsManager()->Send(
            "admin_restore_error",
            {{"reason", "location missing"}, {"location_id", std::string(game.CurrentLocationId)}});
        overlayMessage()->Show(PopupCloudSave::NeedsUpdate());
    }
};

// Leads to the festival that is on, or to its door.
class ViewLiveEventsLinkAction : public BaseLinkAction {
    Ids ActionIds() const override { return {"viewevent"}; }
    bool SupportDynamicLinkSource() const override { return true; }
    bool ReadyToProcess() const override { return IsShopInView(); }
    void Process(const Link&) override {
        // A player who is already at an event stays where he is, and with no event on there is
        // nowhere to lead him.
        if (EventManager::IsCurrentLocationEvent() || !EventManager::LiveOrActiveEventSetting()) return;
        // A joined event is resumed only while it has time left. At 0 it falls through to the
        // first open event, and that one is offered only after the tutorial.
        if (auto joined = EventManager::ActivePlayerEvent(); joined && joined->TimeRemaining() > 0)
            EventManager::ResumeEvent(*joined);
        else if (auto open = EventManager::FirstOpenEvent(); open && gameState()->HasCompletedTutorial)
            PopupEventBegin::Instance()->ShowForEvent(*open);
    }
};

template <class... Actions>
std::vector<std::unique_ptr<BaseLinkAction>> OneOfEach() {
    // Filled one by one, as an initializer list would have to copy the pointers, and a unique_ptr
    // can't be copied. The fold keeps the order of the template arguments.
    std::vector<std::unique_ptr<BaseLinkAction>> actions;
    (actions.push_back(std::make_unique<Actions>()), ...);
    return actions;
}

}  // namespace

// The caller owns the actions and must keep them as long as links wait, because each queued link
// points to its action.
std::vector<std::unique_ptr<BaseLinkAction>> MakeLinkActions() {
    // The order counts when a link is queued for several actions: they are tried in this order,
    // and the first that is ready gets it. A new action has to be added here to be used.
    return OneOfEach<RefByLinkAction, AlertLinkAction, RefreshFriendsAction, InviteClaimedAction,
                     AdminRewardAction, TestGroupLinkAction, TournamentBanLinkAction, CouponClaimLinkAction,
                     RestoreAccountLinkAction, ViewLiveEventsLinkAction>();
}
