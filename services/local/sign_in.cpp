/*
 * `Pump` serves the calls first and then judges the token on offer; a later offer replaces an
 * earlier one.
 */
#include "services/local/sign_in.h"

#include "services/hash.h"

Call<bool> SignIn::CheckDependencies(Call<bool>::Callback callback) {
    return checks.AnswerAtOnce(std::move(callback), IsAvailable);
}

Call<std::string> SignIn::FetchIdToken(Call<std::string>::Callback callback) {
    return fetches.AnswerAtOnce(std::move(callback), userId.empty() || GivesNoIdToken ? "" : Sha256(userId));
}

void SignIn::Pump() {
    checks.Pump();
    fetches.Pump();
    // Taken out first, so a handler of the signal can offer another.
    std::string token = std::exchange(offered, "");
    if (RefusesTokens || !token.starts_with(TokenPrefix) || token == TokenPrefix) return;
    userId = token.substr(TokenPrefix.size());
    OnSignedIn();
}
