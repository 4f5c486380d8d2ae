/*
 * Hashes text and draws random ids through OpenSSL, and sends all raw bytes through one
 * hexadecimal writer, two lower-case digits a byte.
 */
#include "services/hash.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <array>
#include <span>
#include <stdexcept>
#include <vector>

namespace {

std::string Hex(std::span<const unsigned char> bytes) {
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (auto byte : bytes) text += {digits[byte >> 4], digits[byte & 15]};
    return text;
}

std::string Digest(std::string_view text, const EVP_MD* kind) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> bytes;
    unsigned size = 0;
    if (!EVP_Digest(text.data(), text.size(), bytes.data(), &size, kind, nullptr))
        throw std::runtime_error("Digest: this kind of hash is switched off on this machine");
    return Hex({bytes.data(), size});
}

}  // namespace

std::string Md5(std::string_view text) { return Digest(text, EVP_md5()); }
std::string Sha1(std::string_view text) { return Digest(text, EVP_sha1()); }
std::string Sha256(std::string_view text) { return Digest(text, EVP_sha256()); }

std::string RandomHex(size_t digits) {
    // Rounded up for odd counts: 5 digits take 3 bytes, which give 6 digits, and the last is cut
    // off below.
    std::vector<unsigned char> bytes((digits + 1) / 2);
    if (RAND_bytes(bytes.data(), int(bytes.size())) != 1)
        throw std::runtime_error("RandomHex: no randomness to be had");
    return Hex(bytes).substr(0, digits);
}

std::string NewGuid() {
    std::string id = RandomHex(32);
    id[12] = '4';  // a random id, in the variant that everyone uses
    // The low two bits of the character's code choose the digit: 'f' is 0x66, its low bits are 2,
    // so it becomes 'a'.
    id[16] = "89ab"[id[16] & 3];
    // From the back, so that no dash shifts the places still to come.
    for (size_t place : {20, 16, 12, 8}) id.insert(place, 1, '-');
    return id;
}
