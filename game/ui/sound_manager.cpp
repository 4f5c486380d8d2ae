/*
 * Passes music and effects on to the sound engine and holds back what is muted. Once the game has
 * started up, it starts the music and applies the saved options; without a game state the music
 * plays and the effects stay as they are.
 */
#include "game/ui/sound_manager.h"

#include "engine/log.h"
#include "engine/sound/sounds.h"
#include "game/data/state/game_state.h"

void SoundManager::OnBootupCompleted() {
    PlayMusic();
    auto state = gameState();
    if (!state) return;
    if (state->Options.MuteMusic) MuteMusic();
    MuteSfx(state->Options.MuteSfx);
}

void SoundManager::PlayMusic() {
    // Reads the saved option, so that has to be cleared before this call can bring muted music
    // back.
    if (auto state = gameState(); state && state->Options.MuteMusic) return;
    if (sounds().IsMusicPaused())
        sounds().ResumeMusic();
    else
        sounds().PlayMusic("music-pack");
}

// Pauses rather than stops, which lets PlayMusic go on from the same place.
void SoundManager::MuteMusic() { sounds().PauseMusic(); }
void SoundManager::MuteSfx(bool shouldMute) { sounds().MuteEffects(shouldMute); }

void SoundManager::Play(const std::string& soundId, float volumePercent) {
    // Comes before the lookup, so an unknown id is logged only while effects can be heard.
    if (soundId.empty() || sounds().EffectsMuted()) return;
    if (!sounds().Play(soundId, volumePercent)) LogWarning("Failed to find sound by id: '" + soundId + "'");
}
