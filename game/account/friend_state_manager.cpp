/*
 * Fetches the player's friends from the backend into the saved game and works out the sales bonus
 * from their number.
 */
#include "game/account/friend_state_manager.h"

#include "engine/data/record.h"
#include "game/core/api_request.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/game_state.h"

int FriendStateManager::FriendCount() { return gameState() ? int(gameState()->Friends.size()) : 0; }

float FriendStateManager::FriendBonus() {
    // Friends beyond the fiftieth stay in the list but earn nothing: 60 friends pay as much as 50.
    int friends = std::min(FriendCount(), MAX_FRIEND_COUNT);
    return friends == 0 ? 0 : float(friends * defaultSettings()->FriendProfitBoost);
}

void FriendStateManager::QueryForFriendState(std::function<void(bool)> callback) {
    auto request = std::make_shared<ApiRequest>("/players/friends/list");
    request->Callback = [self = Ref(this), callback](const ApiResponse& response) {
        bool isNew = self && OnFriendApiResponse(response);
        if (callback) callback(isNew);
    };
    request->Send();
}

bool FriendStateManager::OnFriendApiResponse(const ApiResponse& response) {
    RecordList<FriendState> friends;
    if (!FromJson(response.Get("friends").Text(), friends)) return false;
    // Null entries go first, so a list of nothing but nulls counts as empty: the old friends stay,
    // yet the signal is raised and the caller hears true.
    std::erase(friends, nullptr);
    if (!friends.empty()) gameState()->Friends = std::move(friends);
    OnFriendsUpdated();
    return true;
}
