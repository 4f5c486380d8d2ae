/*
 * Builds the JSON text by appending to one string. The string is also the only state: whether a
 * comma is due is told by its last character, so Open has to come before Item or Key.
 */
#include "engine/data/json_writer.h"

#include <charconv>

#include "engine/data/json_text.h"
#include "engine/data/numbers.h"
#include "engine/data/utf8.h"

namespace {

// JSON texts show by a point or an exponent that a number is a real one.
template <class Number>
void AppendReal(std::string& text, Number value) {
    if (!std::isfinite(value)) {
        text += '"' + NumberText(value) + '"';
        return;
    }
    size_t start = text.size();
    AppendNumber(text, value);
    // The search starts at this number, as earlier ones may hold a point. 2.0 arrives as "2" and
    // becomes "2.0", while "1e+20" stays.
    if (text.find_first_of(".e", start) == std::string::npos) text += ".0";
}

void AppendEscaped(std::string& text, char32_t character) {
    constexpr std::u32string_view special = U"\"\\\b\f\n\r\t";
    // Both lists must keep the same order, since the index in one picks the letter in the other.
    constexpr std::string_view letters = "\"\\bfnrt", digits = "0123456789abcdef";
    if (size_t index = special.find(character); index != std::string_view::npos) {
        text += {'\\', letters[index]};
    } else if (character < ' ') {
        text += {'\\', 'u', '0', '0', digits[character >> 4], digits[character & 15]};
    } else {
        AppendCharacter(text, character);
    }
}

}  // namespace

void JsonWriter::Whole(int64_t value) {
    char buffer[24];
    text.append(buffer, std::to_chars(buffer, std::end(buffer), value).ptr);
}

void JsonWriter::Real(double value) { AppendReal(text, value); }
void JsonWriter::Real(float value) { AppendReal(text, value); }

void JsonWriter::Text(std::string_view value) {
    text += '"';
    while (true) {
        // Plain runs are copied whole, and only the character that ends one is decoded.
        // TakeCharacter needs a text that isn't empty, hence the check before it.
        size_t plain = PlainLength(value);
        text += value.substr(0, plain);
        value.remove_prefix(plain);
        if (value.empty()) break;
        AppendEscaped(text, TakeCharacter(value));
    }
    text += '"';
}

void JsonWriter::Item() {
    // A text value ends in its closing quote, so a bracket inside it can't be taken for an opening
    // one.
    if (char last = text.back(); last != '[' && last != '{') text += ',';
}

void JsonWriter::Key(std::string_view key) {
    Item();
    Text(key);
    text += ':';
}
