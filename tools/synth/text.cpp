/*
 * Splits a text file into lines of words and reads numbers out of them. ReadLines notes where each
 * kept line stands, so that Fail can name the place when a reader of the words finds a mistake
 * later.
 */
#include "tools/synth/text.h"

#include <charconv>
#include <fstream>
#include <sstream>

float TextLine::Number(size_t word) const {
    // Fail throws, so the word below exists.
    if (word >= Words.size()) Fail("a number is missing after " + Words.back());
    const std::string& text = Words[word];
    float number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Reading stops at the first character that doesn't fit; checking the end refuses 12a instead
    // of taking it as 12.
    if (error != std::errc() || end != text.data() + text.size()) Fail(text + " is no number");
    return number;
}

std::vector<TextLine> ReadLines(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("can't read " + file.string());
    std::vector<TextLine> lines;
    std::string text;
    for (int number = 1; std::getline(in, text); number++) {
        // A leading space counts as an indent, a tab doesn't.
        TextLine line{file.string() + ":" + std::to_string(number), text.starts_with(' '), {}};
        // Without a # the find gives npos, and substr takes the whole line.
        std::istringstream words(text.substr(0, text.find('#')));
        for (std::string word; words >> word;) line.Words.push_back(word);
        if (!line.Words.empty()) lines.push_back(std::move(line));
    }
    return lines;
}
