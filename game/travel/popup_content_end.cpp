/*
 * Notes in the player's metadata at which location he was last told that the way ends.
 */
#include "game/travel/popup_content_end.h"

#include "game/data/state/game_state.h"
#include "game/ui/hud/bottom_hud.h"

namespace {

constexpr const char* noteKey = "content_end_seen_at";

}  // namespace

bool PopupContentEnd::IsKnown() {
    // The note is compared with the current id, so it no longer counts once he stands elsewhere.
    return gameState()->GetPlayerMetaData(noteKey) == gameState()->CurrentLocationId;
}

void PopupContentEnd::OnShow() {
    gameState()->AddPlayerMetaData(noteKey, gameState()->CurrentLocationId);
    if (auto bar = BottomHUD::Instance()) bar->CheckIfNextLevelAvailable();
}
