/*
 * Turns a text with tags into letters that each carry their own colour, size, weight and slant, or
 * a sprite. The reader works from the front: each step takes either a tag, which changes what is
 * open or adds a sprite, or one character, which is stamped with what is open then. A tag it
 * doesn't understand stays in the text as letters. WithoutTags relies on this to disarm tags, and
 * both ways of reading leave its breaker out.
 */
#include "engine/text/rich_text.h"

#include "engine/data/utf8.h"
#include "engine/draw/sprite.h"
#include "engine/object/object.h"

namespace {

// Drawn as nothing; behind an angle bracket it keeps a tag from being one.
constexpr std::string_view breaker = "\u200B";
constexpr char32_t breakerCharacter = 0x200B;

bool ReadTagColor(std::string_view text, Color& color) {
    if (text == "red") return color = Color::Hex(0xff6b6b), true;
    if (text == "green") return color = Color::Hex(0x3e9c58), true;
    return ReadText(text, color);
}

// Collects the letters and keeps what the open tags ask for.
class RichTextReader {
public:
    explicit RichTextReader(std::string_view text) : rest(text) {}

    std::vector<Letter> Read() {
        letters.reserve(rest.size());
        while (!rest.empty())
            if (!TakeTag()) Add(TakeCharacter(rest), nullptr);
        return std::move(letters);
    }

private:
    struct Size {
        float Scale = 1, Fixed = 0;
    };

    // On false, rest is untouched, and Read takes the angle bracket as a letter like any other.
    bool TakeTag() {
        if (rest.front() != '<') return false;
        auto end = rest.find('>');
        if (end == rest.npos) return false;
        std::string_view tag = rest.substr(1, end - 1);
        auto equals = std::min(tag.find('='), tag.size());
        // A tag "b" has no '=', so equals becomes its length, 1. The name is then "b" and the
        // value empty, and neither substr starts past the end.
        if (!Apply(tag.substr(0, equals), tag.substr(std::min(equals + 1, tag.size())))) return false;
        rest.remove_prefix(end + 1);
        return true;
    }

    bool Apply(std::string_view name, std::string_view value) {
        // Counted, because tags can be nested. The count never falls below 0, so the result here
        // is true.
        if (name == "b") return ++bold;
        if (name == "i") return ++slanted;
        // Read straight into a new entry, which is taken off again if the text is no colour.
        if (name == "color") return ReadTagColor(value, colors.emplace_back()) || (colors.pop_back(), false);
        if (name == "size") return ReadSize(value);
        if (name == "sprite") return AddSprite(value);
        if (name == "/b") return bold = std::max(bold - 1, 0), true;
        if (name == "/i") return slanted = std::max(slanted - 1, 0), true;
        if (name == "/color") return Drop(colors);
        if (name == "/size") return Drop(sizes);
        return false;
    }

    // A closing tag too many changes nothing, but still counts as a tag and doesn't show.
    template <class T>
    static bool Drop(std::vector<T>& open) {
        if (!open.empty()) open.pop_back();
        return true;
    }

    bool ReadSize(std::string_view value) {
        float number = 0;
        bool part = value.ends_with('%');
        value.remove_suffix(part ? 1 : value.ends_with("px") ? 2 : 0);
        // Written this way round, the test turns away NaN as well as 0 and less. Then "150%" gives
        // a Scale of 1.5, and "20" or "20px" a Fixed of 20.
        if (!ReadText(value, number) || !(number > 0)) return false;
        sizes.push_back(part ? Size{number / 100, 0} : Size{1, number});
        return true;
    }

    // "Name" index=0, the quotes and the index being optional.
    bool AddSprite(std::string_view value) {
        std::string_view name = value.starts_with('"') ? value.substr(1, value.find('"', 1) - 1)
                                                       : value.substr(0, value.find(' '));
        const Sprite* sprite = FindSprite(name);
        if (sprite) Add(0, sprite);
        return sprite;
    }

    void Add(char32_t character, const Sprite* sprite) {
        if (character == breakerCharacter) return;
        Size size = sizes.empty() ? Size{} : sizes.back();
        letters.push_back({character, sprite, colors.empty() ? std::optional<Color>() : colors.back(),
                           size.Scale, size.Fixed, bold > 0, slanted > 0});
    }

    std::string_view rest;
    std::vector<Letter> letters;
    std::vector<Color> colors;
    std::vector<Size> sizes;
    int bold = 0, slanted = 0;
};

}  // namespace

std::vector<Letter> ReadRichText(std::string_view text) { return RichTextReader(text).Read(); }

std::vector<Letter> ReadPlainText(std::string_view text) {
    std::vector<Letter> letters;
    letters.reserve(text.size());
    while (!text.empty())
        if (char32_t character = TakeCharacter(text); character != breakerCharacter)
            letters.push_back({character});
    return letters;
}

// The breaker becomes the first character of what would be the tag's name, so no name in Apply
// matches and the tag shows as it was written.
std::string WithoutTags(std::string_view text) {
    std::string safe;
    for (char c : text) {
        safe += c;
        if (c == '<') safe += breaker;
    }
    return safe;
}
