/*
 * Draws letters on first use, packs them into texture pages and remembers where each one lies, by
 * font, letter, size and outline. Get calls Make for a new key; Make crops the font's picture,
 * lets Put find a spot on a page and then works out the place around the pen. The first page is
 * the free part of the shared atlas page, later ones are owned here. Tidy can drop everything at
 * once, so a reference from Get must not be kept beyond it.
 */
#include "engine/text/glyphs.h"

#include <SDL.h>

#include <algorithm>

#include "engine/draw/atlases.h"

namespace {

constexpr int ownPageSize = 2048;
constexpr size_t mostPages = 3;
// Clear pixels around each letter, and how much of them is drawn: a smooth edge without the neighbours.
constexpr int gap = 1;
constexpr float margin = 0.5f;

// The smallest part of a picture that holds all that shows.
SDL_Rect VisiblePart(const SDL_Surface& picture) {
    // Starts inside out, so that a picture in which nothing shows ends with a width and height of
    // 0.
    int left = picture.w, top = picture.h, right = 0, bottom = 0;
    for (int y = 0; y < picture.h; ++y) {
        auto* row = static_cast<const Uint32*>(picture.pixels) + y * picture.pitch / 4;
        for (int x = 0; x < picture.w; ++x) {
            if (!(row[x] & picture.format->Amask)) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = y + 1;
        }
    }
    return {left, top, std::max(right - left, 0), std::max(bottom - top, 0)};
}

}  // namespace

Glyphs& glyphs() {
    static Glyphs& glyphs = *new Glyphs;
    return glyphs;
}

size_t Glyphs::Hash::operator()(const Key& key) const {
    uint64_t mixed = uint64_t(reinterpret_cast<uintptr_t>(key.Face)) ^ uint64_t(key.Letter) << 32 ^
                     uint64_t(uint16_t(key.Size)) << 16 ^ uint16_t(key.Outline);
    return size_t(mixed * 0x9E3779B97F4A7C15u >> 20);
}

const Glyph& Glyphs::Get(const Font& font, char32_t letter, int size, int outline) {
    Key key{&font, letter, int16_t(size), int16_t(outline)};
    // Empty glyphs are stored too, so a letter with nothing to see isn't drawn again at each call.
    if (auto found = glyphs.find(key); found != glyphs.end()) return found->second;
    return glyphs.emplace(key, Make(key)).first->second;
}

void Glyphs::Tidy() {
    bool lost = pages.size() > mostPages || (!pages.empty() && pages[0].Picture != &atlases().SharedPage());
    for (Page& page : pages) {
        page.Picture->Get();
        lost |= page.Version != page.Picture->Version();
    }
    if (lost) Clear();
}

void Glyphs::Clear() {
    glyphs.clear();
    pages.clear();
    ownPages.clear();
}

Glyph Glyphs::Make(const Key& key) {
    int penX, penY;
    SDL_Surface* whole = key.Face->Draw(key.Letter, key.Size, key.Outline, penX, penY);
    if (!whole) return {};
    SDL_Rect part = VisiblePart(*whole);
    Glyph glyph;
    if (part.w > 0) {
        SDL_Surface* picture =
            SDL_CreateRGBSurfaceWithFormat(0, part.w + 2 * gap, part.h + 2 * gap, 32, SDL_PIXELFORMAT_RGBA32);
        // Clear but white, so that smoothing at the letter's edge mixes in no dark.
        SDL_FillRect(picture, nullptr, SDL_MapRGBA(picture->format, 255, 255, 255, 0));
        SDL_SetSurfaceBlendMode(whole, SDL_BLENDMODE_NONE);
        SDL_Rect inside{gap, gap, part.w, part.h};
        SDL_BlitSurface(whole, &part, picture, &inside);
        glyph = Put(*picture);
        // With penY at 20, a part that begins at row 5 and is 15 high has its lower edge at 0, on
        // the baseline. The margin moves that edge to -0.5 and the upper one to 15.5.
        Vec2 corner{float(part.x - penX) - margin, float(penY - part.y - part.h) - margin};
        glyph.Place = {corner, corner + Vec2{float(part.w), float(part.h)} + Vec2{margin, margin} * 2};
        SDL_FreeSurface(picture);
    }
    SDL_FreeSurface(whole);
    return glyph;
}

Glyph Glyphs::Put(SDL_Surface& picture) {
    if (pages.empty()) AddPage(atlases().SharedPage(), atlases().SharedPageStart());
    // Only the last page is tried; room left on earlier ones stays unused.
    auto room = pages.back().Room.Add(picture.w, picture.h);
    if (!room) {
        AddPage(*ownPages.emplace_back(std::make_unique<Texture>(Vec2{ownPageSize, ownPageSize})), 0);
        room = pages.back().Room.Add(picture.w, picture.h);
        if (!room) return {};
    }
    Page& page = pages.back();
    // The packer knows only the rows from Start on, so its row is moved down by that much.
    int x = room->first, y = room->second + page.Start;
    page.Picture->Put(picture, x, y);
    // Keeps the same half pixel of the gap that Make adds to Place: a letter 10 wide covers 11
    // texels and 11 pixels.
    constexpr float inset = gap - margin;
    return {
        page.Picture,
        {{float(x) + inset, float(y + picture.h) - inset}, {float(x + picture.w) - inset, float(y) + inset}},
        {}};
}

void Glyphs::AddPage(Texture& texture, int start) {
    texture.Get();
    Vec2 size = texture.Size();
    pages.push_back({&texture, start, texture.Version(), Packer(int(size.x), int(size.y) - start)});
}
