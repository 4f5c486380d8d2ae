#pragma once

#include "game/core/base_game_manager.h"

// Lets the phone answer a touch with a short vibration, for players who want that.
class VibrationManager : public BaseGameManager<VibrationManager> {
public:
    static void Layout(Describe<VibrationManager> d) {
        d.Action("HapticFeedback", &VibrationManager::HapticFeedback)
            .Action("AllowVibrations", &VibrationManager::AllowVibrations);
    }

    void HapticFeedback();
    void AllowVibrations(bool shouldAllow);
};
