#pragma once

// Makes the engine's components known to layouts.
void RegisterEngine();

// Lets the world live one frame of so many seconds: the whole order of a frame stands here.
void Frame(double seconds);

// Shows the world as it is now, where there is a screen.
void Draw();
// Draws it without showing it yet: until then the picture can be saved.
void DrawWorld();
