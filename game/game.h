#pragma once

// Reads all layouts and opens the loading screen, from where the game starts itself. The services have to be
// there.
void StartGame();

// Everything the game does in one frame of so many seconds: it hears what has arrived from outside, then the
// world lives on.
void PlayFrame(double seconds);
