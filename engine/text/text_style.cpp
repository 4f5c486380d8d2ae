#include "engine/text/text_style.h"

#include <span>

namespace {

constexpr Color white, violet = Color::Hex(0x6c4f9c);

template <class T>
Ptr<const T> ByName(std::span<const T> all, std::string_view name) {
    for (const T& one : all)
        if (one.Name == name) return &one;
    return nullptr;
}

std::span<const Font> Fonts() {
    static const Font fonts[] = {
        {"Dosis-ExtraBold", "Dosis-ExtraBold.otf"},
        {"Dosis-SemiBold", "Dosis-SemiBold.otf"},
        {"Modifier-Regular SDF", "Dosis-ExtraBold.otf"},
    };
    return fonts;
}

std::span<const TextStyle> Styles() {
    static const Font *heavy = FindFont("Dosis-ExtraBold"), *plain = FindFont("Dosis-SemiBold");
    static const Material* outline = FindMaterial("Outline");
    static const TextStyle styles[] = {
        {"body", plain, 33, nullptr, violet},    // sentences on light ground
        {"note", plain, 28, nullptr, violet},    // what matters less
        {"light", plain, 33, nullptr, white},    // sentences on dark ground
        {"title", heavy, 64, outline, white},    // the name of a screen
        {"heading", heavy, 46, outline, white},  // the name of a row
        {"number", heavy, 48, outline, white},   // counters
        {"button", heavy, 44, outline, white},
        {"small", heavy, 30, outline, white},  // badges, levels, timers
    };
    return styles;
}

}  // namespace

Ptr<const Font> FindFont(std::string_view name) { return ByName(Fonts(), name); }
Ptr<const TextStyle> FindTextStyle(std::string_view name) { return ByName(Styles(), name); }

bool ReadText(std::string_view name, const Font*& font) {
    font = FindFont(name);
    return font;
}

// An unknown name leaves the style as it is, since no text can do without.
bool ReadText(std::string_view name, const TextStyle*& style) {
    const TextStyle* found = FindTextStyle(name);
    if (found) style = found;
    return found;
}
