#pragma once

#include <string>

#include "engine/data/dynamic_value.h"

// A document as people read it and version control compares it: every row of a table on a line of its own.
std::string LaidOutJson(const DynamicValue& document);
