/*
 * Gets the player's own invite link from the backend, shares it, and claims the codes of others.
 * The link and code live in the saved game's metadata, and that is how the parts meet: a query
 * writes them there, while waiting routines look there until something turns up. A claim goes out
 * with the saved game, its answer becomes an InviteClaimResult, and that is reported to analytics
 * before the caller gets it. Refusals stay in the backend's words until they are shown.
 */
#include "game/account/invite_manager.h"

#include "engine/data/record.h"
#include "engine/text/name_text.h"
#include "game/account/account_request.h"
#include "game/account/friend_state_manager.h"
#include "game/app/analytics_manager.h"
#include "game/app/popup_message.h"
#include "game/core/capitals.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/profile_state.h"
#include "game/ui/overlay_message.h"
#include "services/services.h"

namespace {

// Both in seconds, so a wait that comes to nothing takes about fifty looks.
constexpr double longestWait = 10, timeBetweenLooks = 0.2;

// The backend's refusals: the words they are known by, the words before the code that they name, their label.
struct Refusal {
    // The first is searched for anywhere in the message. The second is cut out of it so that the
    // code is left, and is empty for refusals that name no code.
    std::string_view phrase, beforeCode, label, english;
};
// The order matters, since the first match wins. "Player not found for" is also part of the invite
// code refusal above it; were it tried first, "Player not found for invite code: AB12" would give
// "invite code: AB12" as the code.
constexpr Refusal refusals[] = {
    {"Already friends with", "Already friends with ", "friend-server-error-already-friends",
     "Already friends with {code}"},
    {"Player not found for invite code", "Player not found for invite code: ",
     "friend-server-error-not-found", "Player not found for invite code: {code}"},
    {"Player not found for", "Player not found for ", "friend-server-error-not-found-2",
     "Player not found for {code}"},
    {"error querying for player data", "", "friend-server-error-query", "error querying for player data"},
    {"Cannot claim own invitation", "", "friend-server-error-own-invite", "Cannot claim own invitation"},
};

// Success and failure are separate events: the first carries was_referral as 0 or 1, the second
// the untranslated message. The referrer property is set only when the claim counted as a
// referral.
void Report(const InviteClaimResult& result, const std::string& inviteCode, const std::string& source) {
    auto event = AnalyticsManager::NewStatCall(result.WasAdded ? "invite_claim_success" : "invite_claim_fail",
                                               {{"invite_code", inviteCode}, {"source", source}});
    if (result.WasAdded)
        event.Add("was_referral", int(result.WasReferral));
    else
        event.Add("message", result.Message);
    event.Send();
    if (result.WasReferral) GameAccess::analyticsManager()->SetUserProperty("referrer", inviteCode);
}

}  // namespace

// A success message is ready to show, since TakeClaim has looked it up and put in the name. A
// refusal is translated here, and an empty one shows nothing.
void InviteClaimResult::Show(const std::string& title) const {
    if (WasAdded)
        PopupMessage::Show(title, Message);
    else if (auto overlay = GameAccess::overlayMessage(); overlay && !Message.empty())
        overlay->Show(TranslateServerMessage(Message));
}

std::string InviteClaimResult::TranslateServerMessage(const std::string& text) {
    for (const Refusal& refusal : refusals) {
        if (text.find(refusal.phrase) == text.npos) continue;
        // From "Already friends with AB12" this leaves "AB12", which then takes the place of
        // {code} in the player's language.
        std::string code = refusal.beforeCode.empty() ? "" : Replaced(text, refusal.beforeCode, "");
        return Replaced(Language::Lookup(refusal.label, refusal.english), "{code}",
                        ShortenedWithoutTags(code));
    }
    // A refusal that isn't in the table gets this general text instead of the backend's own words.
    return Language::Lookup("friend-server-error-friend-info", "error getting friend info");
}

// The player's own invitation

std::string InviteManager::CachedInviteUrl() { return gameState()->GetPlayerMetaData(InviteUrlMetaKey); }
std::string InviteManager::CachedInviteCode() { return gameState()->GetPlayerMetaData(InviteCodeMetaKey); }

// With a link at hand the callback runs inside this call, before it returns; otherwise it runs
// later, from the routine.
void InviteManager::GetInviteUrl(TextCallback callback) {
    if (!CachedInviteUrl().empty()) return callback(CachedInviteUrl());
    QueryForInviteUrl();
    StartRoutine(WaitFor(CachedInviteUrl, std::move(callback)));
}

// The parameters are taken by value because the routine goes on after its caller has returned.
// When time runs out the callback still runs, with an empty text, so callers must allow for that.
Routine InviteManager::WaitFor(std::string (*cached)(), TextCallback callback) {
    double end = world().Frame().RealNow + longestWait;
    while (cached().empty() && world().Frame().RealNow < end) co_await Seconds(timeBetweenLooks);
    callback(cached());
}

void InviteManager::QueryForInviteUrl() {
    // While one query is under way another sends nothing. Callers that wait lose nothing by it,
    // since they all watch the same cached value.
    if (std::exchange(isQuerying, true)) return;
    auto request = std::make_shared<ApiRequest>("/players/invite/url");
    request->AddField("nickname", gameState()->PlayerName);
    request->AddField("avatar", ProfileState::GetAvatarSelectionFromGameState());
    request->Callback = [self = Ref(this)](const ApiResponse& response) {
        if (self) self->OnInviteUrlResponse(response);
    };
    request->Send();
}

void InviteManager::OnInviteUrlResponse(const ApiResponse& response) {
    // Cleared before the check for a link, so that an answer without one leaves the way open for
    // another try.
    isQuerying = false;
    std::string url = response.Get("url").Text(), code = response.Get("code").Text();
    if (url.empty()) return;
    gameState()->AddPlayerMetaData(InviteUrlMetaKey, url);
    // An answer without a code leaves the earlier code in place.
    if (!code.empty()) gameState()->AddPlayerMetaData(InviteCodeMetaKey, code);
    OnInviteUpdated();
}

void InviteManager::StartInviteFlow() {
    analyticsManager()->Send("invite_share_clicked");
    GetInviteUrl(Share);
}

// A desktop has no share sheet: the player pastes the text where he likes.
void InviteManager::Share(const std::string& url) {
    // Empty means that the wait in GetInviteUrl ran out. Such an attempt is neither reported nor
    // counted as a share.
    if (url.empty())
        return overlayMessage()->Show(
            Language::Lookup("invite-url-error", "Error creating Invite URL, please try again later"));
    analyticsManager()->Send("share_invite_url", {{"url", url}});
    ++gameState()->TotalInviteShareCount;
    services().device.CopyText(
        Language::Lookup("share-text", "Play Plantaro with me and grow your own business") + ": " + url);
    overlayMessage()->Show(Language::Lookup("copied-to-clipboard", "Copied To Clipboard!"));
}

// Those of others

void InviteManager::ClaimInviteCode(const std::string& inviteCode, const std::string& claimSource,
                                    ClaimCallback callback) {
    // The texts are captured by copy, as the reply comes after this call has ended. If the manager
    // is gone by then, the claim is neither read nor reported and the callback never runs. It is
    // called unchecked, so it must not be empty.
    auto onReply = [=, self = Ref(this)](const ApiResponse& response) {
        if (!self) return;
        InviteClaimResult result = TakeClaim(response, inviteCode);
        Report(result, inviteCode, claimSource);
        callback(result);
    };
    // The backend gets the code in capitals, however it was typed. The source field here is fixed;
    // claimSource goes only to analytics.
    SendWithSavedGame("/players/invite/claim", {{"refBy", InCapitals(inviteCode)}, {"source", "code"}},
                      onReply);
}

// An error key decides first, then a friend record that can't be read; only after both does
// anything change in the game.
InviteClaimResult InviteManager::TakeClaim(const ApiResponse& response, const std::string& inviteCode) {
    if (response.ContainsKey("error")) return {.WasError = true, .Message = response.Get("error").Text()};
    FriendState added;
    if (!FromJson(response.Get("friend").Text(), added))
        return {
            .WasError = true,
            .Message = Language::Lookup("popup-friend-add-error", "Error adding Friend, please try again")};

    bool isReferral = response.Get("refSuccess").Text() == "1";
    if (isReferral) {
        // The inviter's code is saved at once, not left to the next save.
        gameState()->AddPlayerMetaData("refby", InCapitals(inviteCode));
        GameStateSaveManager::Instance()->Save();
    }
    // The friend in the answer serves only for the result and its message. The player's list gets
    // him through this query.
    FriendStateManager::Instance()->QueryForFriendState();
    std::string message = Language::Lookup("popup-friend-added", "You are now friends with {0}!");
    return {.WasAdded = true,
            .WasReferral = isReferral,
            .Friend = added,
            .Message = Replaced(message, "{0}", ShortenedWithoutTags(added.Name))};
}
