/*
 * Swaps the running music for the crate's track and back, fading over one second.
 */
#include "game/rewards/crate_moment.h"

#include "engine/sound/sounds.h"
#include "game/data/state/game_state.h"
#include "game/ui/popups/popup_controller.h"

namespace {

constexpr const char* music = "Crate-Open-Music";
constexpr float fadeSeconds = 1;

}  // namespace

void CrateMoment::Begin() {
    // A second start while the track plays changes nothing, so screens that follow each other
    // don't restart it.
    if (gameState()->Options.MuteMusic || sounds().IsPlaying(music)) return;
    sounds().FadeMusicOut(fadeSeconds);
    sounds().Play(music);
}

void CrateMoment::End() {
    if (!gameState()->HasCompletedTutorial) popupController()->HideAll();
    ResumeMusic();
}

void CrateMoment::ResumeMusic() {
    sounds().Stop(music);
    sounds().FadeMusicIn(fadeSeconds);
}
