#pragma once

// The pictures that any screen may show; those of a shop come and go with it.
inline constexpr const char* CommonArtFolders[] = {"ui", "people", "icons", "effects"};

// Makes all classes of components and all layouts known. They stay for the run, however often this is called.
void MakeAssetsKnown();

// Opens the loading screen, from where the game starts itself. The services have to be there.
void StartGame();

// Everything the game does in one frame of so many seconds: it hears what has arrived from outside, then the
// world lives on.
void PlayFrame(double seconds);
