/*
 * Sends an API request that carries the caller's fields and, last, the current game as JSON.
 */
#include "game/account/account_request.h"

#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/profile_state.h"

void SendWithSavedGame(std::string_view endpoint, const OrderedMap<std::string, std::string>& fields,
                       ApiCallback callback) {
    auto request = std::make_shared<ApiRequest>(endpoint);
    for (auto& [name, value] : fields) request->AddField(name, value);
    // This and the save come before JSON() is called, so that whatever they change in the game is
    // sent too.
    ProfileState::GetAvatarSelectionFromGameState();  // others get his portrait from this game
    GameStateSaveManager::Instance()->Save();
    request->AddField("state", GameAccess::gameState()->JSON());
    request->Callback = std::move(callback);
    request->Send();
}
