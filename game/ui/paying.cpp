/*
 * Swaps a button for its spinner and charges gems, announcing a failed charge in passing.
 */
#include "game/ui/paying.h"

#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/ui/overlay_message.h"

void ShowPaying(bool isPaying, Object& button, Object& spinner) {
    button.SetActive(!isPaying);
    spinner.SetActive(isPaying);
}

std::string TooFewGems() { return Language::Lookup("not-enough-gems", "Not enough gems!"); }

// Callers grant the goods only on true. An empty refusal fails silently, because the manager drops
// empty texts.
bool ChargeGems(int price, const std::string& refusal) {
    if (GameAccess::gameState()->DeductGems(price)) return true;
    GameAccess::overlayMessage()->Show(refusal);
    return false;
}
