#include "engine/data/utf8.h"

#include <bit>

namespace {

// The numbers left out are halves of pairs, which another encoding needs.
bool IsCharacter(char32_t number) { return number < 0xD800 || (number >= 0xE000 && number <= 0x10FFFF); }

}  // namespace

char32_t TakeCharacter(std::string_view& text) {
    // The first byte tells by its leading ones how many there are; one alone marks a byte that follows.
    auto first = static_cast<unsigned char>(text[0]);
    size_t ones = std::countl_one(first);
    size_t length = ones == 0 ? 1 : ones == 1 || ones > 4 ? 0 : ones;
    char32_t character = first & (0x7F >> ones);
    size_t taken = 1;
    while (taken < length && taken < text.size() && (text[taken] & 0xC0) == 0x80) {
        character = character << 6 | (text[taken++] & 0x3F);
    }
    text.remove_prefix(taken);

    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    bool valid = taken == length && character >= smallest[length] && IsCharacter(character);
    return valid ? character : ReplacementCharacter;
}

void AppendCharacter(std::string& text, char32_t character) {
    if (!IsCharacter(character)) character = ReplacementCharacter;
    auto following = [&](int shift) { text += static_cast<char>(0x80 | (character >> shift & 0x3F)); };
    if (character < 0x80) {
        text += static_cast<char>(character);
    } else if (character < 0x800) {
        text += static_cast<char>(0xC0 | character >> 6);
        following(0);
    } else if (character < 0x10000) {
        text += static_cast<char>(0xE0 | character >> 12);
        following(6);
        following(0);
    } else {
        text += static_cast<char>(0xF0 | character >> 18);
        following(12);
        following(6);
        following(0);
    }
}
