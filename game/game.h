#pragma once

// Everything the game does in one frame of so many seconds: it hears what has arrived from outside, then the
// world lives on.
void PlayFrame(double seconds);
