#pragma once

// Makes the developers' tools and their layouts known, and puts them into every game scene that is loaded
// from now on. Only the developers' program calls this; the player's contains nothing of this folder.
void InstallDevTools();

// The folder's list of component classes, in its components.cpp.
void RegisterDevTools();
