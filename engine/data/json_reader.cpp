/*
 * Walks once through a JSON text, with rest as the view of what is still unread. The public
 * readers look at the next character with Peek, which drops blanks, and then take a word, a text
 * or a number off the front. Lists and objects go through Open and Close, which count the nesting,
 * while the caller's function reads each value. Wherever the text doesn't match, Fail throws, so
 * no reader returns a half-read value.
 */
#include "engine/data/json_reader.h"

#include <charconv>

#include "engine/data/json_text.h"
#include "engine/data/utf8.h"

namespace {

// Deeper than any document of the game, and far from filling a thread's stack.
constexpr int DeepestNesting = 100;

bool IsBlank(char c) { return c == ' ' || c == '\n' || c == '\r' || c == '\t'; }
bool IsDigit(char c) { return c >= '0' && c <= '9'; }

}  // namespace

// The length includes a byte order mark, so the positions in errors count from the true start of
// the text.
JsonReader::JsonReader(std::string_view text) : rest(text), length(text.size()) {
    if (rest.starts_with("\xEF\xBB\xBF")) rest.remove_prefix(3);
}

char JsonReader::Peek() {
    while (!rest.empty() && IsBlank(rest[0])) rest.remove_prefix(1);
    return rest.empty() ? '\0' : rest[0];
}

bool JsonReader::TakeNull() { return Peek() == 'n' && TakeWord("null"); }

bool JsonReader::Flag() {
    // Called only to drop blanks, as TakeWord doesn't.
    Peek();
    if (TakeWord("true")) return true;
    if (!TakeWord("false")) Fail("true or false");
    return false;
}

std::string_view JsonReader::Text() { return Peek() == '"' ? QuotedText() : BareNumber(); }

// Still checks the syntax of what it passes over, and its recursion is bounded by the depth that
// Open allows.
void JsonReader::Skip() {
    if (TakeNull()) return;
    switch (Peek()) {
        case '{':
            return Members([this](std::string_view) { Skip(); });
        case '[':
            return Items([this] { Skip(); });
        case 't':
        case 'f':
            Flag();
            return;
        default:
            Text();
    }
}

void JsonReader::End() {
    if (Peek()) Fail("the end");
}

void JsonReader::Fail(std::string_view expected) const {
    // What has been consumed gives the position: of 10 bytes with 4 unread, the error names byte
    // 6.
    throw JsonError(std::string(expected) + " expected at byte " + std::to_string(length - rest.size()));
}

bool JsonReader::Take(char character) {
    if (Peek() != character) return false;
    rest.remove_prefix(1);
    return true;
}

// Unlike Take, it leaves blanks alone, because inside a quoted text they are content.
bool JsonReader::TakeWord(std::string_view word) {
    if (!rest.starts_with(word)) return false;
    rest.remove_prefix(word.size());
    return true;
}

std::string_view JsonReader::TakeFirst(size_t count) {
    std::string_view taken = rest.substr(0, count);
    rest.remove_prefix(count);
    return taken;
}

void JsonReader::Open(char bracket) {
    if (!Take(bracket)) Fail(bracket == '[' ? "a list" : "an object");
    // Lists and objects share the count, so the 101st open bracket of either kind fails.
    if (++depth > DeepestNesting) Fail("less nesting");
}

void JsonReader::Close(char bracket) {
    if (!Take(bracket)) Fail(bracket == ']' ? "',' or ']'" : "',' or '}'");
    --depth;
}

// The key may lie in the unescaped buffer, so it has to be used or copied before its value is
// read.
std::string_view JsonReader::Key() {
    if (Peek() != '"') Fail("a key");
    std::string_view key = QuotedText();
    if (!Take(':')) Fail("':'");
    return key;
}

// A text that stands in the document as it is needs no copy.
std::string_view JsonReader::QuotedText() {
    // The callers have already seen the opening quote.
    rest.remove_prefix(1);
    std::string_view plain = TakeFirst(PlainLength(rest));
    if (TakeWord("\"")) return plain;

    // From here on the text is built in a buffer that the next such text overwrites.
    unescaped = plain;
    while (!TakeWord("\"")) {
        // Raw control characters aren't allowed in a text. Where char is signed, the bytes of
        // longer UTF-8 characters are negative, and the first test lets them through.
        if (rest.empty() || (rest[0] >= 0 && rest[0] < ' ')) Fail("the end of a text");
        AppendCharacter(unescaped, TakeWord("\\") ? EscapedCharacter() : TakeCharacter(rest));
        unescaped += TakeFirst(PlainLength(rest));
    }
    return unescaped;
}

// Follows JSON's grammar for numbers only; whether the value fits a type is left to the caller.
// Anything that begins no other value ends here too, and fails for want of a digit.
std::string_view JsonReader::BareNumber() {
    size_t size = 0;
    auto at = [&](char character) { return size < rest.size() && rest[size] == character; };
    auto passDigits = [&] {
        size_t first = size;
        while (size < rest.size() && IsDigit(rest[size])) ++size;
        if (size == first) Fail("a value of its member's type");
    };

    if (at('-')) ++size;
    // Nothing but a point or an exponent may follow a leading zero: of 012 only the 0 is taken,
    // and the 12 fails at the next step.
    if (at('0')) {
        ++size;
    } else {
        passDigits();
    }
    if (at('.')) {
        ++size;
        passDigits();
    }
    if (at('e') || at('E')) {
        ++size;
        if (at('+') || at('-')) ++size;
        passDigits();
    }
    return TakeFirst(size);
}

// What follows a backslash.
char32_t JsonReader::EscapedCharacter() {
    if (TakeWord("u")) return EscapedUnits();
    // The two strings run in parallel: n is at index 5 in the first, and the line feed at index 5
    // in the second.
    constexpr std::string_view letters = "\"\\/bfnrt", characters = "\"\\/\b\f\n\r\t";
    size_t index = rest.empty() ? std::string_view::npos : letters.find(rest[0]);
    if (index == std::string_view::npos) Fail("an escaped character");
    rest.remove_prefix(1);
    return characters[index];
}

// Characters beyond 16 bits come as a pair of units. Half a pair, as in a name that was cut in the middle of
// a picture, is left to be replaced.
char32_t JsonReader::EscapedUnits() {
    char32_t unit = HexUnit();
    std::string_view afterUnit = rest;
    if (unit >= 0xD800 && unit < 0xDC00 && TakeWord("\\u")) {
        char32_t second = HexUnit();
        // Each unit brings 10 bits: D83D and DE00 give 0x10000 + 0xF400 + 0x200 = 0x1F600.
        if (second >= 0xDC00 && second < 0xE000) return 0x10000 + ((unit - 0xD800) << 10) + (second - 0xDC00);
        // The second unit wasn't the other half, so it is put back to be read as an escape of its
        // own.
        rest = afterUnit;
    }
    return unit;
}

char32_t JsonReader::HexUnit() {
    uint16_t unit = 0;
    std::string_view digits = TakeFirst(4);
    const char* end = digits.data() + digits.size();
    // from_chars stops at the first character that is no hexadecimal digit, so all four have to be
    // digits for it to reach the end.
    if (digits.size() < 4 || std::from_chars(digits.data(), end, unit, 16).ptr != end) {
        Fail("four hexadecimal digits");
    }
    return unit;
}
