/*
 * Turns a folder of SVG drawings into packed texture pages and a text index. The constructor loads
 * the drawings and hashes the sources into one mark; Write compares that mark and the format
 * version with the index already there, and only on a difference rasterises, packs and saves. A
 * Sprite carries its drawing through these steps. The index goes out after its pages, so one with
 * the current mark stands for a finished set.
 */
#include "tools/atlas/atlas.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstdint>
#include <fstream>
#include <functional>
#include <random>
#include <sstream>
#include <stdexcept>

#include "engine/data/json_reader.h"
#include "engine/draw/packer.h"
#include "tools/atlas/outline.h"
#include "tools/atlas/parallel.h"

namespace {

constexpr int formatVersion = 2;  // raise it when the same sources give other files
constexpr int pageSize = 2048;
constexpr int padding = 2;  // between sprites, half of it filled by either neighbour's edge

std::string ReadFile(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) throw std::runtime_error("can't read " + file.string());
    std::ostringstream text;
    text << in.rdbuf();
    return text.str();
}

// Writes beside the target and then renames, so that a half-written file doesn't bear the final
// name. The random part keeps runs at the same time apart: "shop.atlas" goes through a name like
// "shop.atlas.123.draft".
void ReplaceFile(const std::filesystem::path& file,
                 const std::function<bool(const std::filesystem::path&)>& write) {
    std::filesystem::path draft = file;
    draft += "." + std::to_string(std::random_device{}()) + ".draft";
    if (!write(draft)) throw std::runtime_error("can't write " + draft.string());
    std::filesystem::rename(draft, file);
}

// What a finished index begins with: made of these sources, with that many pages.
struct Header {
    int Version = 0;
    std::string Mark;
    int Pages = 0;
};

// Must read in the order in which Write puts the first line. Without an index Version stays 0,
// which differs from formatVersion, so Write builds anew.
Header ReadHeader(const std::filesystem::path& index) {
    Header header;
    std::string word;
    std::ifstream(index) >> word >> header.Version >> header.Mark >> header.Pages;
    return header;
}

struct Sprite {
    const Drawing* Source = nullptr;
    Picture Image;
    PixelBox Visible, Solid;
    std::vector<PixelBox> Bands;
    int Page = 0, X = 0, Y = 0;
};

std::vector<Sprite> RasteriseAll(const std::vector<Drawing>& drawings, double pixelsPerUnit) {
    // Sized beforehand, so that each call fills its own element without a lock and the order stays
    // that of the drawings.
    std::vector<Sprite> sprites(drawings.size());
    InParallel(sprites.size(), [&](std::size_t i) {
        Sprite& sprite = sprites[i];
        sprite.Source = &drawings[i];
        sprite.Image = drawings[i].Rasterise(pixelsPerUnit);
        sprite.Visible = drawings[i].HasBorder() ? PixelBox{0, 0, sprite.Image.Width(), sprite.Image.Height()}
                                                 : sprite.Image.VisibleBox();
        sprite.Bands = Bands(sprite.Image, sprite.Visible);
        sprite.Solid = SolidBox(sprite.Image, sprite.Visible);
        // Leaves the boxes above valid: only clear pixels get a colour, and their alpha stays 0.
        // Filtering at the edges would otherwise mix in whatever colour they held.
        sprite.Image.SpreadColours(2);
    });
    return sprites;
}

// Gives every sprite its place, the highest first, and returns the pages, still empty.
std::vector<Picture> Pack(std::vector<Sprite>& sprites) {
    // Pointers are sorted rather than the sprites, so the index keeps the drawings' order. Equal
    // heights keep theirs too, which makes the packing repeatable.
    std::vector<Sprite*> order;
    for (Sprite& sprite : sprites) order.push_back(&sprite);
    std::stable_sort(order.begin(), order.end(),
                     [](Sprite* a, Sprite* b) { return a->Visible.Height > b->Visible.Height; });
    std::vector<Packer> packers;
    for (Sprite* sprite : order) {
        int w = sprite->Visible.Width + padding, h = sprite->Visible.Height + padding;
        // The largest side that passes is 2046, with 2 of padding. A larger sprite would fit no
        // page, and the loop below would go on opening new ones.
        if (w > pageSize || h > pageSize)
            throw std::runtime_error(sprite->Source->Name() + " is larger than a page");
        std::optional<std::pair<int, int>> room;
        // Tries the pages from the first and opens another when none has room. The step also runs
        // after a success, so a sprite placed on page 0 leaves with 1 and is set back below.
        for (sprite->Page = 0; !room; ++sprite->Page) {
            if (sprite->Page == int(packers.size())) packers.emplace_back(pageSize, pageSize);
            room = packers[sprite->Page].Add(w, h);
        }
        --sprite->Page;
        sprite->X = room->first + padding / 2, sprite->Y = room->second + padding / 2;
    }
    std::vector<Picture> pages;
    for (Packer& packer : packers) pages.emplace_back(pageSize, packer.UsedHeight());
    return pages;
}

void WriteIndexLine(std::ostream& out, const Sprite& sprite) {
    const Drawing& d = *sprite.Source;
    // Divides by the rounded picture size, so that the world size stays exact: 25 units at 1.5
    // pixels make 38 pixels, not 37.5. The two directions can differ slightly.
    double unitsPerPixelX = d.Width() / d.Units() / sprite.Image.Width();
    double unitsPerPixelY = d.Height() / d.Units() / sprite.Image.Height();
    const PixelBox& v = sprite.Visible;
    out << "sprite " << d.Name() << "  " << sprite.Page << ' ' << sprite.X << ' ' << sprite.Y << ' '
        << v.Width << ' ' << v.Height << "  " << v.X * unitsPerPixelX << ' '
        << (sprite.Image.Height() - v.Y - v.Height) * unitsPerPixelY << ' ' << v.Width * unitsPerPixelX << ' '
        << v.Height * unitsPerPixelY << "  " << d.Width() / d.Units() << ' ' << d.Height() / d.Units() << "  "
        << d.Pivot()[0] / d.Units() << ' ' << (d.Height() - d.Pivot()[1]) / d.Units() << ' ';
    for (double side : d.Border()) out << ' ' << side / d.Units();
    out << '\n';
}

// Moves boxes from the picture to the page: with Visible.X 4 and the sprite at 101, a band at 10
// is written as 107.
void WriteShape(std::ostream& out, const Sprite& sprite) {
    auto write = [&](const char* kind, PixelBox box) {
        out << kind << ' ' << sprite.X + box.X - sprite.Visible.X << ' '
            << sprite.Y + box.Y - sprite.Visible.Y << ' ' << box.Width << ' ' << box.Height << '\n';
    };
    for (PixelBox band : sprite.Bands) write("band", band);
    if (sprite.Solid.Width > 0) write("solid", sprite.Solid);
}

}  // namespace

Atlas::Atlas(const std::filesystem::path& folder) : name(folder.filename().string()) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() == ".svg") files.push_back(entry.path());
    }
    // The directory gives no certain order, and both the mark and the order of the sprites depend
    // on it.
    std::sort(files.begin(), files.end());

    double units = 1;
    std::uint64_t hash = 14695981039346656037u;
    auto mark = [&hash](const std::string& text) {
        for (unsigned char c : text) hash = (hash ^ c) * 1099511628211u;
    };
    // Optional, and read before the drawings because they take its units as their default.
    if (std::filesystem::path settings = folder / "atlas.json"; exists(settings)) {
        std::string text = ReadFile(settings);
        mark(text);
        JsonReader values(text);
        values.Members([&](std::string_view key) {
            if (key == "units")
                units = values.Number<double>();
            else if (key == "detail")
                detail = values.Number<double>();
            else
                values.Skip();
        });
        values.End();
    }
    for (const auto& file : files) {
        // The name counts too, since it becomes the sprite's name in the index.
        mark(file.filename().string());
        mark(ReadFile(file));
        drawings.emplace_back(file, units);
    }
    std::ostringstream text;
    text << std::hex << hash;
    sourceMark = text.str();
}

std::vector<std::string> Atlas::Write(const std::filesystem::path& output, const Quality& quality) const {
    std::vector<std::string> files = {name + ".atlas"};
    auto page = [this](int i) { return name + "-" + std::to_string(i) + ".png"; };
    std::filesystem::path index = output / files[0];

    Header made = ReadHeader(index);
    if (made.Version != formatVersion || made.Mark != sourceMark) {
        std::vector<Sprite> sprites = RasteriseAll(drawings, quality.PixelsPerUnit * detail);
        std::vector<Picture> pages = Pack(sprites);
        for (Sprite& sprite : sprites) {
            pages[sprite.Page].Place(sprite.Image, sprite.Visible, sprite.X, sprite.Y, padding / 2);
        }
        InParallel(pages.size(), [&](std::size_t i) { SavePng(pages[i], output / page(i)); });
        made.Pages = pages.size();
        ReplaceFile(index, [&](const std::filesystem::path& draft) {
            std::ofstream out(draft);
            out << "atlas " << formatVersion << ' ' << sourceMark << ' ' << pages.size() << '\n';
            for (std::size_t i = 0; i < pages.size(); ++i) {
                out << "page " << page(i) << ' ' << pages[i].Width() << ' ' << pages[i].Height() << '\n';
            }
            for (const Sprite& sprite : sprites) {
                WriteIndexLine(out, sprite);
                WriteShape(out, sprite);
            }
            // Flushing brings a failed write to light before the draft takes the index's place.
            return bool(out.flush());
        });
    }
    // After a skipped build the count comes from the old header, so the caller still learns which
    // pages to keep.
    for (int i = 0; i < made.Pages; ++i) files.push_back(page(i));
    return files;
}

// The surface borrows the picture's pixels without copying them, so the picture must live until
// the surface is freed. Pixel must be four bytes in the order R, G, B, A.
void SavePng(const Picture& picture, const std::filesystem::path& file) {
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(picture.Data()), picture.Width(),
                                           picture.Height(), 32, picture.Width() * 4, SDL_PIXELFORMAT_RGBA32);
    ReplaceFile(file,
                [&](const std::filesystem::path& draft) { return IMG_SavePNG(surface, draft.c_str()) == 0; });
    SDL_FreeSurface(surface);
}
