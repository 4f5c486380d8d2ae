#include "engine/data/utf8.h"

namespace {

bool IsSurrogate(char32_t character) { return character >= 0xD800 && character < 0xE000; }

}  // namespace

char32_t TakeCharacter(std::string_view& text) {
    auto first = static_cast<unsigned char>(text[0]);
    size_t length = first < 0x80   ? 1
                    : first < 0xC2 ? 0
                    : first < 0xE0 ? 2
                    : first < 0xF0 ? 3
                    : first < 0xF5 ? 4
                                   : 0;
    char32_t character = length == 1 ? first : first & (0x7F >> length);
    size_t taken = 1;
    while (taken < length && taken < text.size() && (text[taken] & 0xC0) == 0x80) {
        character = character << 6 | (text[taken++] & 0x3F);
    }
    text.remove_prefix(taken);

    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    bool valid = length > 0 && taken == length && character >= smallest[length] && character <= 0x10FFFF &&
                 !IsSurrogate(character);
    return valid ? character : ReplacementCharacter;
}

void AppendCharacter(std::string& text, char32_t character) {
    if (IsSurrogate(character) || character > 0x10FFFF) character = ReplacementCharacter;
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
