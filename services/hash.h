#pragma once

#include <string>
#include <string_view>

// Digests as lower-case hexadecimal.
std::string Md5(std::string_view text);
std::string Sha1(std::string_view text);
std::string Sha256(std::string_view text);

// A new random id such as 0b5c7a3e-9f1d-4a52-8c1e-7d3f2b6a9e04.
std::string NewGuid();

// Lower-case hexadecimal digits that nobody can guess.
std::string RandomHex(size_t digits);
