/*
 * Sends a player's ID to the backend and hands the profile in the answer, or null, to the caller's
 * callback.
 */
#include "game/account/profile_state_manager.h"

#include "game/core/api_request.h"
#include "game/core/json_helper.h"
#include "game/data/state/profile_state.h"

void ProfileStateManager::QueryForProfileState(const std::string& playerId,
                                               Callback profileQueryResultCallback) {
    auto request = std::make_shared<ApiRequest>("players/profile/get");
    request->AddField("playerId", playerId);
    request->Callback = [callback = std::move(profileQueryResultCallback)](const ApiResponse& response) {
        // An empty callback is allowed; the answer is then not even parsed.
        if (callback) callback(OnProfileApiResponse(response));
    };
    request->Send();
}

std::shared_ptr<ProfileState> ProfileStateManager::OnProfileApiResponse(const ApiResponse& response) {
    // Without a "profile" entry the caller gets null, so callers must test the pointer.
    if (!response.ContainsKey("profile")) return nullptr;
    return JsonHelper::Deserialize<ProfileState>(response.Get("profile").Text());
}
