#pragma once

// A number from the environment, to try other players: PLANTARO_DAYS, PLANTARO_SITTINGS a day,
// PLANTARO_MINUTES a sitting and PLANTARO_SEED.
double Given(const char* name, double usual);

// The luck of the game goes by PLANTARO_SEED.
void SeedLuck();
