#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/data/numbers.h"

// Why a JSON text could not be read.
class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reads a JSON text value after value, each as the type that the caller expects, and throws a JsonError where
// the text holds something else or isn't JSON. A number and the text of that number count as the same.
class JsonReader {
public:
    explicit JsonReader(std::string_view text);

    // The character that the next value begins with, which tells its type; 0 at the end.
    char Peek();

    // Steps over a null, if that is what comes next.
    bool TakeNull();
    bool Flag();
    template <class Value>
    Value Number() {
        auto number = ParseNumber<Value>(Text());
        if (!number) Fail("a number that fits its member");
        return *number;
    }
    // Stays valid until the next text is read.
    std::string_view Text();
    void Skip();
    // Nothing may follow the document.
    void End();

    // Calls readItem() for each item of a list; it has to read the item.
    template <class ReadItem>
    void Items(ReadItem&& readItem) {
        Open('[');
        if (Peek() != ']') {
            do {
                readItem();
            } while (Take(','));
        }
        Close(']');
    }

    // Calls readMember(key) for each member of an object; it has to read the value.
    template <class ReadMember>
    void Members(ReadMember&& readMember) {
        Open('{');
        if (Peek() != '}') {
            do {
                readMember(Key());
            } while (Take(','));
        }
        Close('}');
    }

    [[noreturn]] void Fail(std::string_view expected) const;

private:
    bool Take(char character);
    bool TakeWord(std::string_view word);
    std::string_view TakeFirst(size_t count);
    void Open(char bracket);
    void Close(char bracket);
    std::string_view Key();
    std::string_view QuotedText();
    std::string_view BareNumber();
    char32_t EscapedCharacter();
    char32_t EscapedUnits();
    char32_t HexUnit();

    std::string_view rest;
    size_t length;
    int depth = 0;
    std::string unescaped;
};
