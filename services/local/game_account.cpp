/*
 * Takes the outcome of each request from the public switches, which lets tests choose it; signing
 * in notes its result before the callback, which can thus rely on `IsSignedIn`.
 */
#include "services/local/game_account.h"

Call<bool> GameAccount::SignIn(Call<bool>::Callback callback) {
    auto answer = [this, callback](bool isAccepted) {
        isSignedIn = isAccepted;
        callback(isAccepted);
    };
    return calls.AnswerAtOnce(answer, !RefusesSignIn);
}

Call<bool> GameAccount::AskForFriendsPermission(Call<bool>::Callback callback) {
    NeedsFriendsPermission = RefusesPermission;
    return calls.AnswerAtOnce(std::move(callback), !RefusesPermission);
}

Call<bool> GameAccount::LoadFriends(Call<bool>::Callback callback) {
    return calls.AnswerAtOnce(std::move(callback), !FailsToLoadFriends);
}
