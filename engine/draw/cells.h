#pragma once

#include <vector>

#include "engine/draw/sprite.h"

// A rectangle of a sprite laid out over an area, and the texels it shows.
struct Cell {
    Box Place, Texels;
};

// Stretched as a whole.
Cell StretchedCell(const Sprite& sprite, Box area);
// The borders keep their size, what lies between them is stretched. An area too small for them shrinks them.
void AddSlicedCells(const Sprite& sprite, Box area, std::vector<Cell>& cells);
// Side by side from the lower left corner on, the last ones cut.
void AddTiledCells(const Sprite& sprite, Box area, std::vector<Cell>& cells);
