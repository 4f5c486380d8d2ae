#pragma once

#include <string>

// The text in capital letters, also those with the accents that the game's languages have.
std::string InCapitals(std::string text);
