#pragma once

#include <atomic>

#include "game/core/base_game_manager.h"
#include "services/call.h"

class ApiResponse;

// Signs the player in to the services beside the game's backend, once a run, with a token that the backend
// gives him. What he gets in return goes with each request from then on, also in later runs.
class FirebaseManager : public BaseGameManager<FirebaseManager> {
public:
    // The services can be used.
    static inline std::atomic<bool> Ready = false;
    // What an event of the mobile analytics service can hold.
    static constexpr int MaxEventProperties = 25;

    static inline Signal<> OnFirebaseReady;
    static inline Signal<const std::string&> OnFirebaseAuthenticated;  // with the user's id

    // Both are empty while there is none.
    static std::string AuthToken();
    static std::string UserId();

    // At most once a minute, and only for a player who isn't signed in.
    void Authenticate();

    void Start();
    void Update();
    void OnDestroy() { Ready = false; }

private:
    static void SetAuthToken(const std::string& token);
    void OnLoginReply(const ApiResponse& response);
    void OnSignedIn();

    Call<bool> dependencyCheck;
    Call<std::string> tokenFetch;
    int64_t lastLoginAttempt = 0;
    bool isLoggingIn = false, hasInitialized = false, triggerAuthSuccess = false;
};
