#include "engine/data/json_writer.h"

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
    if (text.find_first_of(".e", start) == std::string::npos) text += ".0";
}

void AppendEscaped(std::string& text, char character) {
    constexpr std::string_view special = "\"\\\b\f\n\r\t", letters = "\"\\bfnrt";
    text += '\\';
    if (size_t index = special.find(character); index != std::string_view::npos) {
        text += letters[index];
    } else {
        constexpr char digits[] = "0123456789abcdef";
        text += "u00";
        text += digits[character >> 4];
        text += digits[character & 15];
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
    auto isPlain = [](char c) {
        return c >= ' ' && c != '"' && c != '\\';
    };  // and ASCII: other bytes are negative
    text += '"';
    while (!value.empty()) {
        size_t plain = std::find_if_not(value.begin(), value.end(), isPlain) - value.begin();
        text += value.substr(0, plain);
        value.remove_prefix(plain);
        if (value.empty()) break;
        char32_t character = TakeCharacter(value);
        if (character < 0x80) {
            AppendEscaped(text, static_cast<char>(character));
        } else {
            AppendCharacter(text, character);
        }
    }
    text += '"';
}

void JsonWriter::Item() {
    if (char last = text.back(); last != '[' && last != '{') text += ',';
}

void JsonWriter::Key(std::string_view key) {
    Item();
    Text(key);
    text += ':';
}
