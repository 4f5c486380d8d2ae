#pragma once

// How much harder the current location is than its balance set; 0 for as hard.
float CurrentBalanceModifier();

// A duration or price of a balance set, as it is at the current location: a modifier of 5 adds half.
double WithBalanceModifier(double value);
