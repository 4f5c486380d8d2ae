#pragma once

#include "game/core/base_game_manager.h"

// The game's one entry to sound: the music that plays on through every scene, and effects by id. What the
// player has muted stays mute.
class SoundManager : public BaseGameManager<SoundManager> {
public:
    void OnBootupCompleted() override;

    // Starts the music, or goes on where it was paused.
    void PlayMusic();
    void MuteMusic();
    void MuteSfx(bool shouldMute);
    void Play(const std::string& soundId, float volumePercent = 1);
};
