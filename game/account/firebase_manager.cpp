/*
 * Signs the player in with a token that the backend hands out. Start asks whether the service can
 * be used, and the first Update that finds it ready and a game loaded calls Authenticate. The
 * reply's token goes to the sign-in service; OnSignedIn then fetches an ID token to keep, and sets
 * a flag by which Update tells the listeners.
 */
#include "game/account/firebase_manager.h"

#include "game/core/api_request.h"
#include "game/core/time_manager.h"
#include "game/data/state/game_state.h"
#include "services/services.h"

namespace {

constexpr const char* TokenKey = "fire_auth";
constexpr int64_t timeBetweenAttempts = 60;

}  // namespace

// Older games kept it in the saved game or the preferences.
std::string FirebaseManager::AuthToken() {
    std::string token = services().credentials.Get(TokenKey);
    if (token.empty() && gameState()) token = gameState()->GetPlayerMetaData(TokenKey);
    return token.empty() ? services().preferences.GetText(TokenKey) : token;
}

void FirebaseManager::SetAuthToken(const std::string& token) {
    // An empty result doesn't wipe out the token that is already kept.
    if (!token.empty()) services().credentials.Set(TokenKey, token);
}

std::string FirebaseManager::UserId() { return Instance() && Ready ? services().signIn.UserId() : ""; }

void FirebaseManager::Start() {
    Ready = false;
    services().signIn.OnSignedIn.Add(this, &FirebaseManager::OnSignedIn);
    dependencyCheck = services().signIn.CheckDependencies([](bool isAvailable) { Ready = isAvailable; });
}

void FirebaseManager::Update() {
    if (!hasInitialized && Ready && gameState()) {
        hasInitialized = true;
        OnFirebaseReady();
        // Has to come before Authenticate, which asks for nothing while a user is still signed in.
        services().signIn.SignOut();
        Authenticate();
    }
    // Clears the flag as it reads it, so a sign-in is told once.
    if (std::exchange(triggerAuthSuccess, false)) OnFirebaseAuthenticated(UserId());
}

void FirebaseManager::Authenticate() {
    // 0 means that nothing has been tried yet, so the first attempt doesn't wait.
    bool isTooSoon = lastLoginAttempt > 0 && TimeManager::TimeSince(lastLoginAttempt) < timeBetweenAttempts;
    if (isLoggingIn || isTooSoon) return;
    lastLoginAttempt = TimeManager::Time();
    if (!UserId().empty()) return;

    isLoggingIn = true;
    auto request = std::make_shared<ApiRequest>("/players/firebase/login");
    // The reply may come after this object is gone, so the reference is checked first.
    request->Callback = [self = Ref(this)](const ApiResponse& response) {
        if (self) self->OnLoginReply(response);
    };
    request->Send();
}

void FirebaseManager::OnLoginReply(const ApiResponse& response) {
    // Cleared for a reply without a token too, or no later attempt could start.
    isLoggingIn = false;
    if (response.ContainsKey("token")) services().signIn.SignInWithCustomToken(response.Get("token").Text());
}

void FirebaseManager::OnSignedIn() {
    triggerAuthSuccess = true;
    tokenFetch = services().signIn.FetchIdToken(SetAuthToken);
}
