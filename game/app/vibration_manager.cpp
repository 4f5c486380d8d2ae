/*
 * Vibrates for 0.05 only while the saved option allows it; AllowVibrations sets that option.
 */
#include "game/app/vibration_manager.h"

#include "game/data/state/game_state.h"
#include "services/services.h"

void VibrationManager::HapticFeedback() {
    if (gameState()->Options.AllowVibrations) services().device.Vibrate(0.05);
}

void VibrationManager::AllowVibrations(bool shouldAllow) {
    gameState()->Options.AllowVibrations = shouldAllow;
}
