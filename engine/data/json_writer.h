#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Writes a compact JSON text, value after value. Whatever is written, the text is valid: bytes that are no
// UTF-8 are replaced, and numbers that JSON doesn't know are written as texts.
class JsonWriter {
public:
    // Room for a text of the expected size saves copying it while it grows.
    explicit JsonWriter(size_t expectedSize = 0) { text.reserve(expectedSize); }

    void Null() { text += "null"; }
    void Flag(bool value) { text += value ? "true" : "false"; }
    void Whole(int64_t value);
    void Real(double value);
    void Real(float value);
    void Text(std::string_view value);

    // Lists and objects: Open, then Item or Key before each value, then Close.
    void Open(char bracket) { text += bracket; }
    void Item();
    void Key(std::string_view key);
    void Close(char bracket) { text += bracket; }

    std::string Take() { return std::move(text); }

private:
    std::string text;
};
