#pragma once

#include "services/hash.h"

// Digests of texts as lower-case hexadecimal: of the player's id, for one.
class CryptoHelper {
public:
    static std::string Md5(std::string_view text) { return ::Md5(text); }
    static std::string Sha1(std::string_view text) { return ::Sha1(text); }
};
