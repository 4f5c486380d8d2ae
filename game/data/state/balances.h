#pragma once

#include <algorithm>
#include <limits>

#include "engine/data/numbers.h"

// Riches end at the largest number there is: what would lie beyond it is lost, never what was there before.
inline void Grow(int& balance, int amount) { balance = WholePart(double(balance) + amount); }
inline void Grow(double& balance, double amount) {
    balance = std::min(balance + amount, std::numeric_limits<double>::max());
}
