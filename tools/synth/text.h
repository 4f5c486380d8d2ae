#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

// A line of a sound's or instrument's text, without its comment. Blank ones are left out.
struct TextLine {
    std::string Place;  // file and line, for complaints
    bool IsIndented = false;
    std::vector<std::string> Words;

    [[noreturn]] void Fail(const std::string& what) const { throw std::runtime_error(Place + ": " + what); }
    float Number(size_t word) const;
};

std::vector<TextLine> ReadLines(const std::filesystem::path& file);
