/*
 * Turns layout texts into values, one overload per target type. Split cuts and trims, ReadNumbers
 * fills the caller's span from its parts, and the vector readers judge by the count that comes
 * back.
 */
#include "engine/object/read_text.h"

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        auto end = std::min(text.find(separator), text.size());
        auto part = text.substr(0, end);
        // Without a further separator, end is already the text's size, so end + 1 has to be
        // capped.
        text.remove_prefix(std::min(end + 1, text.size()));
        while (!part.empty() && part.front() == ' ') part.remove_prefix(1);
        while (!part.empty() && part.back() == ' ') part.remove_suffix(1);
        if (!part.empty()) parts.push_back(part);
    }
    return parts;
}

int ReadNumbers(std::string_view text, std::span<float> numbers) {
    auto parts = Split(text, ' ');
    if (parts.empty() || parts.size() > numbers.size()) return 0;
    // A part that fails makes the result 0, but the numbers before it are already written.
    for (size_t i = 0; i < parts.size(); ++i)
        if (!ReadText(parts[i], numbers[i])) return 0;
    return int(parts.size());
}

bool ReadText(std::string_view text, bool& value) {
    value = text == "true";
    return value || text == "false";
}

bool ReadText(std::string_view text, std::string& value) {
    value = text;
    return true;
}

bool ReadText(std::string_view text, std::string_view& value) {
    value = text;
    return true;
}

bool ReadText(std::string_view text, Vec2& value) {
    std::array<float, 2> numbers;
    if (ReadNumbers(text, numbers) != 2) return false;
    value = {numbers[0], numbers[1]};
    return true;
}

bool ReadText(std::string_view text, Vec3& value) {
    // Zeroed so that "1 2" gives z = 0; a single number is refused below.
    std::array<float, 3> numbers{};
    if (ReadNumbers(text, numbers) < 2) return false;
    value = {numbers[0], numbers[1], numbers[2]};
    return true;
}

bool ReadText(std::string_view text, Color& value) {
    uint32_t bits = 0;
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return false;
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    // For "#FF000080" the shift leaves FF0000 as the colour, and the low byte, 128 of 255, gives
    // about 0.5.
    value = text.size() == 7 ? Color::Hex(bits) : Color::Hex(bits >> 8, float(bits & 255) / 255);
    return true;
}
