#pragma once

#include "tools/atlas/atlas.h"

// All drawings of an atlas in rows, each with its name: a page to look at.
Picture ContactSheet(const Atlas& atlas);
