/*
 * Checks how marked-up text becomes letters, how a renderer breaks and scales them into its room,
 * and how the font draws outlines. Read turns parsed letters back into a short code, so a tag case
 * is one pair of strings. The layout tests compare measured sizes with each other where they can,
 * and so depend little on the font's exact widths.
 */
#include <SDL.h>

#include "engine/draw/sprite.h"
#include "engine/text/components.h"
#include "engine/text/font.h"
#include "engine/text/name_text.h"
#include "engine/text/text_renderer.h"
#include "tests/engine/world_test.h"

namespace {

class TextTest : public WorldTest {
protected:
    TextTest() { RegisterTextComponents(); }

    // Gives the object a Rect, which makes it a text of the interface, whose font size counts in
    // full units.
    TextRenderer& Text(std::string_view text, Vec2 room) {
        Object& object = Make("text");
        object.AddRect().SetSize(room);
        auto& renderer = object.Add<TextRenderer>();
        renderer.SetText(text);
        return renderer;
    }
};

// What a rich text shows, with a mark for each trait of a letter.
std::string Read(std::string_view text) {
    std::string shown;
    for (const Letter& letter : ReadRichText(text)) {
        // A dash is a fully transparent letter, r a strongly red one and c one of another colour.
        if (letter.Tint) shown += letter.Tint->a == 0 ? "-" : letter.Tint->r > 0.9f ? "r" : "c";
        if (letter.Bold) shown += "b";
        if (letter.Slanted) shown += "i";
        if (letter.FixedSize > 0) shown += std::to_string(int(letter.FixedSize));
        // In percent and rounded, since 0.6 as a float times 100 may fall just short of 60.
        if (letter.Scale != 1) shown += std::to_string(int(std::lround(letter.Scale * 100)));
        shown += letter.Picture ? "[" + letter.Picture->Name + "]" : std::string(1, char(letter.Character));
    }
    return shown;
}

}  // namespace

TEST(RichText, TagsShapeTheLettersAndAnythingElseIsText) {
    // Tags may overlap, and closing a colour goes back to the one around it. A closing tag with
    // nothing to close vanishes, while an unknown tag or a value that can't be used stays as text.
    const std::pair<const char*, const char*> cases[] = {
        {"a<b>b</b>c", "abbc"},
        {"<b><i>x</b>y</i>z", "bixiyz"},
        {"<color=red>r<color=#00FF00>g</color>r</color>.", "rrcgrr."},
        {"go<color=#00000000>ne</color>", "go-n-e"},
        {"<size=60%>s</size><size=30px>p</size>n", "60s30pn"},
        {"<sprite=\"disc\" index=0>5", "[disc]5"},
        {"<sprite=\"No-Such-Thing\" index=0>", "<sprite=\"No-Such-Thing\" index=0>"},
        {"1 < 2 > 0 <u>x</u> <color=nice>", "1 < 2 > 0 <u>x</u> <color=nice>"},
        {"<size=-5>a", "<size=-5>a"},
        {"</b></color>open <b", "open <b"},
    };
    for (auto& [text, shown] : cases) EXPECT_EQ(Read(text), shown);
}

TEST(RichText, ANameFromOutsideStaysPlainInsideARichText) {
    std::string name = "<b>Eve</b> <size=900px>";
    // The name comes back letter for letter, with no trait marks, so none of its tags took effect.
    EXPECT_EQ(Read("Hi " + WithoutTags(name)), "Hi " + name);
    // The limit counts characters, not bytes: three are kept, although é takes two bytes, and then
    // the ellipsis follows.
    EXPECT_EQ(ShortenedWithoutTags("<ééé", 3), WithoutTags("<éé…"));
}

TEST_F(TextTest, LinesBreakBetweenWordsAndLongWordsInside) {
    TextRenderer& text = Text("two words", {1000, 100});
    text.SetWrap(true);
    Vec2 line = text.RenderedSize();
    EXPECT_FLOAT_EQ(line.y, 33 * Font::LineHeight);
    // One unit less than the line needs, which forces the break at the space.
    text.object().rect().SetSize({line.x - 1, 100});
    Vec2 broken = text.RenderedSize();
    EXPECT_FLOAT_EQ(broken.y, 2 * line.y);
    EXPECT_LT(broken.x, line.x / 1.5f);
    // A width of 0 means no limit.
    EXPECT_EQ(text.PreferredSize(0), line);
    EXPECT_EQ(text.PreferredSize(line.x - 1), broken);

    text.SetText("ready\u00a0!");
    Vec2 bound = text.PreferredSize(0);
    text.SetText("not ready\u00a0!");
    // The no-break space holds the mark to its word. The break falls after "not", so the widest
    // line is the bound pair.
    EXPECT_EQ(text.PreferredSize(text.PreferredSize(0).x - 1).x, bound.x);

    text.SetText("wwwwwwwwwwwwwwwwwwww");
    // There is no space to break at, so the word itself is split to stay within the room.
    EXPECT_LE(text.RenderedSize().x, line.x);
    EXPECT_GT(text.RenderedSize().y, 2 * line.y);
    text.SetText("a\n\nb");
    EXPECT_FLOAT_EQ(text.RenderedSize().y, 3 * line.y);
    // The empty line counts for the height, but line breaks are not counted as characters.
    EXPECT_EQ(text.CharacterCount(), 2);
}

TEST_F(TextTest, ATextShrinksToFitButNotBelowItsSmallestSize) {
    TextRenderer& text = Text("A price of 12,500", {120, 60});
    text.SetFontSize(48);
    EXPECT_GT(text.RenderedSize().x, 120);
    // A smallest size lets the text shrink. The lower bound of 115 below checks that it shrinks no
    // further than it must.
    text.SetMinSize(10);
    EXPECT_LE(text.RenderedSize().x, 120);
    EXPECT_GT(text.RenderedSize().x, 115);
    text.SetMinSize(40);
    EXPECT_GT(text.RenderedSize().x, 120);
    EXPECT_EQ(text.PreferredSize(0), text.PreferredSize(0));
    // Shrinking doesn't alter the size that was set.
    EXPECT_EQ(text.FontSize(), 48);

    // Rather small than a word in two.
    TextRenderer& word = Text("Customers", {90, 500});
    word.SetWrap(true);
    word.SetFontSize(60);
    word.SetMinSize(10);
    EXPECT_LT(word.RenderedSize().y, 60);
}

TEST_F(TextTest, OnlyWhatChangesTheSizeAsksForANewArrangement) {
    TextRenderer& text = Text("Hello", {300, 60});
    // Making the text has already asked for an arrangement, so the mark is cleared before the
    // calls under test.
    text.object().ClearArranging();
    text.SetText("Hello");
    text.SetColor(Color::Hex(0xff0000));
    text.SetAlpha(0.5f);
    text.SetFontSize(text.FontSize());
    EXPECT_FALSE(text.object().NeedsArranging());
    text.SetText("Hello you");
    EXPECT_TRUE(text.object().NeedsArranging());
}

TEST_F(TextTest, ATextOutsideTheInterfaceCountsInTenths) {
    auto& text = Make("floating").Add<TextRenderer>();
    text.SetText("+$125");
    text.SetFontSize(600);
    // Without a Rect a font size of 600 gives letters of 60 units, centred on the object.
    EXPECT_FLOAT_EQ(text.RenderedSize().y, 60 * Font::LineHeight);
    EXPECT_FLOAT_EQ(text.WorldBox().Centre().x, 0);
    EXPECT_FLOAT_EQ(text.WorldBox().Centre().y, 0);
}

TEST(Font, AnOutlineThatClosesALetterLeavesNoPinhole) {
    for (char32_t letter : {U'o', U'0'}) {
        for (int size : {33, 46, 64}) {
            int penX, penY;
            SDL_Surface* drawn = FindFont("Dosis-ExtraBold")->Draw(letter, size, size / 7, penX, penY);
            std::string holes;
            // Draws each row in characters by its alpha, the top byte: # is opaque, a dot is less
            // than half and + lies between.
            for (int y = 0; y < drawn->h; ++y) {
                std::string row;
                for (Uint32 pixel :
                     std::span(static_cast<Uint32*>(drawn->pixels) + y * drawn->pitch / 4, size_t(drawn->w)))
                    row += pixel >> 24 == 255 ? '#' : pixel >> 24 < 128 ? '.' : '+';
                // A dot between the first and the last # is a gap inside the letter. A row without
                // # gives npos on both sides and doesn't count.
                if (row.find('.', row.find('#')) < row.rfind('#')) holes += row + "\n";
            }
            EXPECT_EQ(holes, "") << char(letter) << " at " << size;
            SDL_FreeSurface(drawn);
        }
    }
}
