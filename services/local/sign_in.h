#pragma once

#include "engine/signal.h"
#include "services/call.h"

// Stands in for the sign-in service beside the backend. It takes the token that the local backend gives a
// player and knows him by his player id from then on. With any other backend it isn't available.
class SignIn {
public:
    // What the local backend writes before the player's id.
    static constexpr std::string_view TokenPrefix = "local:";

    explicit SignIn(bool hasOwnBackend) : IsAvailable(hasOwnBackend) {}

    [[nodiscard]] Call<bool> CheckDependencies(Call<bool>::Callback callback);

    // Who is signed in; empty for nobody.
    const std::string& UserId() const { return userId; }
    // Takes effect with the next `Pump`. A token that is refused changes nothing.
    void SignInWithCustomToken(std::string token) { offered = std::move(token); }
    void SignOut() { userId.clear(); }
    Signal<> OnSignedIn;

    // What proves to the backend who he is; empty when it fails.
    [[nodiscard]] Call<std::string> FetchIdToken(Call<std::string>::Callback callback);

    void Pump();

    // For tests.
    bool IsAvailable, RefusesTokens = false, GivesNoIdToken = false;

private:
    std::string userId, offered;
    CallQueue<bool> checks{false};
    CallQueue<std::string> fetches{""};
};
