#pragma once

#include "game/core/base_game_manager.h"

class ApiResponse;
class ProfileState;

// Asks the backend what another player shows of himself.
class ProfileStateManager : public BaseGameManager<ProfileStateManager> {
public:
    // Hears of null when there is no profile to be had.
    using Callback = std::function<void(std::shared_ptr<ProfileState>)>;

    static void QueryForProfileState(const std::string& playerId, Callback profileQueryResultCallback);

private:
    static std::shared_ptr<ProfileState> OnProfileApiResponse(const ApiResponse& response);
};
