#include "engine/data/json_reader.h"

#include "engine/data/utf8.h"

namespace {

// Deeper than any document of the game, and far from filling a thread's stack.
constexpr int DeepestNesting = 100;

}  // namespace

JsonReader::JsonReader(std::string_view text) : rest(text), length(text.size()) {
    if (rest.starts_with("\xEF\xBB\xBF")) rest.remove_prefix(3);
}

char JsonReader::Peek() {
    size_t blanks = 0;
    while (blanks < rest.size() && (rest[blanks] == ' ' || (rest[blanks] >= '\t' && rest[blanks] <= '\r')))
        ++blanks;
    rest.remove_prefix(blanks);
    return rest.empty() ? '\0' : rest[0];
}

bool JsonReader::TakeNull() { return Peek() == 'n' && TakeWord("null"); }

bool JsonReader::Flag() {
    Peek();
    if (TakeWord("true")) return true;
    if (!TakeWord("false")) Fail("true or false");
    return false;
}

std::string_view JsonReader::Text() { return Peek() == '"' ? QuotedText() : BareNumber(); }

void JsonReader::Skip() {
    switch (Peek()) {
        case '{':
            return Members([this](std::string_view) { Skip(); });
        case '[':
            return Items([this] { Skip(); });
        case 't':
        case 'f':
            Flag();
            return;
        case 'n':
            if (!TakeNull()) Fail("a value");
            return;
        default:
            Text();
    }
}

void JsonReader::End() {
    if (Peek()) Fail("the end");
}

void JsonReader::Fail(std::string_view expected) const {
    throw JsonError(std::string(expected) + " expected at byte " + std::to_string(length - rest.size()));
}

bool JsonReader::Take(char character) {
    if (Peek() != character) return false;
    rest.remove_prefix(1);
    return true;
}

bool JsonReader::TakeWord(std::string_view word) {
    if (!rest.starts_with(word)) return false;
    rest.remove_prefix(word.size());
    return true;
}

void JsonReader::Open(char bracket) {
    if (!Take(bracket)) Fail(bracket == '[' ? "a list" : "an object");
    if (++depth > DeepestNesting) Fail("less nesting");
}

void JsonReader::Close(char bracket) {
    if (!Take(bracket)) Fail(bracket == ']' ? "',' or ']'" : "',' or '}'");
    --depth;
}

std::string_view JsonReader::Key() {
    if (Peek() != '"') Fail("a key");
    std::string_view key = QuotedText();
    if (!Take(':')) Fail("':'");
    return key;
}

// A text that stands in the document as it is needs no copy.
std::string_view JsonReader::QuotedText() {
    auto isPlain = [](char c) {
        return c >= ' ' && c != '"' && c != '\\';
    };  // and ASCII: other bytes are negative
    auto takePlain = [&] {
        size_t size = std::find_if_not(rest.begin(), rest.end(), isPlain) - rest.begin();
        std::string_view plain = rest.substr(0, size);
        rest.remove_prefix(size);
        return plain;
    };

    rest.remove_prefix(1);
    std::string_view plain = takePlain();
    if (TakeWord("\"")) return plain;

    unescaped = plain;
    while (!TakeWord("\"")) {
        if (rest.empty() || (rest[0] >= 0 && rest[0] < ' ')) Fail("the end of a text");
        AppendCharacter(unescaped, TakeWord("\\") ? EscapedCharacter() : TakeCharacter(rest));
        unescaped += takePlain();
    }
    return unescaped;
}

std::string_view JsonReader::BareNumber() {
    size_t size = 0;
    auto take = [&](std::string_view any) {
        bool found = size < rest.size() && any.find(rest[size]) != std::string_view::npos;
        size += found;
        return found;
    };
    auto takeDigits = [&] {
        if (!take("0123456789")) Fail("a value of its member's type");
        while (take("0123456789")) {
        }
    };

    take("-");
    if (!take("0")) takeDigits();
    if (take(".")) takeDigits();
    if (take("eE")) {
        take("+-");
        takeDigits();
    }
    std::string_view number = rest.substr(0, size);
    rest.remove_prefix(size);
    return number;
}

// What follows a backslash. Characters beyond 16 bits are escaped as a pair of units; half a pair, as in a
// name that was cut in the middle of a picture, is replaced.
char32_t JsonReader::EscapedCharacter() {
    constexpr std::string_view letters = "\"\\/bfnrt", characters = "\"\\/\b\f\n\r\t";
    if (TakeWord("u")) {
        char32_t unit = HexUnit();
        if (unit < 0xD800 || unit >= 0xDC00 || !rest.starts_with("\\u")) return unit;
        std::string_view afterUnit = rest;
        rest.remove_prefix(2);
        char32_t second = HexUnit();
        if (second >= 0xDC00 && second < 0xE000) return 0x10000 + ((unit - 0xD800) << 10) + (second - 0xDC00);
        rest = afterUnit;
        return unit;
    }
    size_t index = rest.empty() ? std::string_view::npos : letters.find(rest[0]);
    if (index == std::string_view::npos) Fail("an escaped character");
    rest.remove_prefix(1);
    return characters[index];
}

char32_t JsonReader::HexUnit() {
    uint16_t unit = 0;
    std::string_view digits = rest.substr(0, 4);
    auto result = std::from_chars(digits.data(), digits.data() + digits.size(), unit, 16);
    if (result.ptr != digits.data() + 4) Fail("four hexadecimal digits");
    rest.remove_prefix(4);
    return unit;
}
