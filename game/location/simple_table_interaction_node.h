#pragma once

#include "game/core/base_component.h"

// Marks where things are handed over at a counter.
class SimpleTableInteractionNode : public BaseComponent {};
