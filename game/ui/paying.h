#pragma once

#include "engine/object/object.h"

// What all buttons do alike that cost something.

// While a payment is under way, a spinner stands in place of its button.
void ShowPaying(bool isPaying, Object& button, Object& spinner);

std::string TooFewGems();
// Takes them, or tells the player that he has too few.
bool ChargeGems(int price, const std::string& refusal = TooFewGems());
