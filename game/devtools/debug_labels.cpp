/*
 * Each label rewrites its text when the countdown in IsDue runs out. That call also spends the
 * frame's time, so an Update makes it no more than once.
 */
#include "game/devtools/debug_labels.h"

#include "engine/object/world.h"
#include "game/core/number_format.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

bool DebugLabel::IsDue() {
    timeLeft -= world().Frame().Delta;
    if (timeLeft > 0) return false;
    timeLeft = updateInterval;
    return true;
}

void FPSLabel::Update() {
    float seconds = world().Frame().Delta;
    if (seconds <= 0) return;
    // This is a mean of rates, not frames over time: frames of 0.01 and 0.1 seconds give (100 +
    // 10) / 2 = 55.
    accum += 1 / seconds;
    ++frames;
    if (!IsDue()) return;
    label->SetText(std::to_string(std::lround(accum / float(frames))) + " fps");
    accum = 0;
    frames = 0;
}

void PPSLabel::Update() {
    if (!IsDue()) return;
    double profit = GameAccess::gameState()->CurrentLocationState()->BaseProfitPerSecond();
    label->SetText("PPS: " + NumberFormat::LetterSuffix(profit, 1, true, -1));
}
