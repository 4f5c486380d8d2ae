#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"
#include "game/data/state/friend_state.h"

class ApiResponse;

// What came of claiming somebody's friend code.
struct InviteClaimResult {
    bool WasAdded = false;
    bool WasReferral = false;  // the player is new, and counts for the inviter's crates
    bool WasError = false;
    std::optional<FriendState> Friend;
    std::string Message;  // a refusal in the backend's own words

    // Tells the player: of a new friend in a message box with this title, of a refusal in passing.
    void Show(const std::string& title) const;
    static std::string TranslateServerMessage(const std::string& text);
};

// Invitations: the player's own link and friend code, which the backend makes and the saved game keeps,
// and the claiming of somebody else's.
class InviteManager : public BaseGameManager<InviteManager> {
public:
    static constexpr const char *InviteUrlMetaKey = "invite_url", *InviteCodeMetaKey = "invite_code";
    static inline Signal<> OnInviteUpdated;

    using TextCallback = std::function<void(const std::string&)>;
    using ClaimCallback = std::function<void(const InviteClaimResult&)>;

    // Empty until the backend has told them.
    static std::string CachedInviteUrl();
    static std::string CachedInviteCode();
    // Calls back once: at once when the link is known, after ten seconds without one at the latest.
    void GetInviteUrl(TextCallback callback);
    // Asks the backend, which may be another one than told the cached link. OnInviteUpdated tells of the
    // answer.
    void QueryForInviteUrl();

    // The same wait for the code, without asking for it.
    void WaitForInviteCode_Then(TextCallback callback) { StartRoutine(WaitFor(CachedInviteCode, callback)); }
    // Gives the player his link to pass on.
    void StartInviteFlow();

    void ClaimInviteCode(const std::string& inviteCode, const std::string& claimSource,
                         ClaimCallback callback);

private:
    void OnInviteUrlResponse(const ApiResponse& response);
    static Routine WaitFor(std::string (*cached)(), TextCallback callback);
    static void Share(const std::string& url);
    static InviteClaimResult TakeClaim(const ApiResponse& response, const std::string& inviteCode);

    bool isQuerying = false;
};
