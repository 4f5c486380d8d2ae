/*
 * Reads the index files of two editions of the art, High and Low, and finds sprites by name. Each
 * index names its pages first and then the sprites on them; the file's name becomes the folder by
 * which pages are prepared, unloaded and counted. A sprite that is in both editions is known by
 * its High version, which points to the Low one. One page of each edition is shared and is made
 * taller while that edition is in use, to leave room for texts.
 */
#include "engine/draw/atlases.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/object/object.h"

namespace {

constexpr std::string_view sharedFolder = "ui";
constexpr float sharedPageHeight = 2048;

// Takes the words off a line one by one.
class Words {
public:
    explicit Words(std::string_view line) : rest(line) {}

    std::string_view Next() {
        // At the end of the line find_first_not_of gives npos; min turns that into the whole rest,
        // so further calls give empty words.
        rest.remove_prefix(std::min(rest.find_first_not_of(' '), rest.size()));
        auto word = rest.substr(0, rest.find(' '));
        rest.remove_prefix(word.size());
        return word;
    }
    float Number() {
        float number = 0;
        ReadText(Next(), number);
        return number;
    }
    Vec2 Pair() {
        float x = Number();
        return {x, Number()};
    }
    Box CornerAndSize() {
        Vec2 corner = Pair();
        return {corner, corner + Pair()};
    }

private:
    std::string_view rest;
};

}  // namespace

Atlases& atlases() {
    // Never destroyed, so pointers to sprites and pages stay good even while other static objects
    // are torn down at exit.
    static Atlases& atlases = *new Atlases;
    return atlases;
}

Atlases::Atlases() {
    // High has to be read before Low, because Keep takes the first sprite of a name as the known
    // one and the second as its smaller version.
    Read(editions[int(Quality::High)], "build/assets/art/hd");
    Read(editions[int(Quality::Low)], "build/assets/art/sd");
    MakeRoomForTexts();
}

void Atlases::SetQuality(Quality next) {
    if (next == current) return;
    // The pages of the old edition have to be unloaded before `current` changes, as it picks the
    // list.
    for (auto& page : editions[int(current)].Pages) page->Unload();
    current = next;
    MakeRoomForTexts();
}

// Only in the edition that is in use: the coarse one also lends its sprites to what is drawn small.
void Atlases::MakeRoomForTexts() { SharedPage().Resize({SharedPage().Size().x, sharedPageHeight}); }

void Atlases::Read(Edition& edition, std::string_view folder) {
    std::string path = ProjectPath(folder);
    std::error_code error;
    // With the error code, a folder that can't be opened gives no entries instead of an exception,
    // and the blank page below steps in.
    for (auto& entry : std::filesystem::directory_iterator(path, error))
        if (entry.path().extension() == ".atlas") ReadIndex(edition, path, entry.path().stem().string());
    if (edition.Shared) return;
    LogWarning("Atlases: no art in " + path);
    // Edition.Shared must not stay null, since MakeRoomForTexts resizes the shared page in any
    // case. This page gets no entry in folderOfPage, so the calls that go by folder pass it over.
    edition.Pages.push_back(std::make_unique<Texture>(Vec2{sharedPageHeight, sharedPageHeight}));
    edition.Shared = edition.Pages.back().get();
}

void Atlases::ReadIndex(Edition& edition, const std::string& path, const std::string& name) {
    std::ifstream index(path + "/" + name + ".atlas");
    // Sprites count pages from the start of their own index, while Pages holds those of all
    // indexes of the edition. With 3 pages read before, page 1 of this file is Pages[4].
    size_t firstPage = edition.Pages.size();
    for (std::string line; std::getline(index, line);) {
        Words words(line);
        auto kind = words.Next();
        if (kind == "page") {
            std::string file = path + "/" + std::string(words.Next());
            Vec2 size = words.Pair();
            bool shared = name == sharedFolder;
            // Keeps the height that the art takes up, before MakeRoomForTexts makes the page
            // taller. Should the index list several pages, the last one is the shared one.
            if (shared) edition.SharedStart = int(size.y);
            edition.Pages.push_back(std::make_unique<Texture>(file, size));
            folderOfPage[edition.Pages.back().get()] = name;
            if (shared) edition.Shared = edition.Pages.back().get();
        } else if (kind == "sprite") {
            // Its address goes into byName, folders, shapes and Smaller, so the container must not
            // move sprites as it grows.
            Sprite& sprite = sprites.emplace_back();
            sprite.Name = words.Next();
            sprite.Page = edition.Pages.at(firstPage + size_t(words.Number())).get();
            sprite.Texels = words.CornerAndSize();
            // Turns the texels upside down against Drawn: Min.y now holds the far edge. The scale
            // below is therefore taken from the widths, 200 texels over 100 units giving 2.
            std::swap(sprite.Texels.Min.y, sprite.Texels.Max.y);
            sprite.Drawn = words.CornerAndSize();
            sprite.Size = words.Pair();
            sprite.Pivot = words.Pair();
            // Words are taken off the line in order; a braced list is evaluated from left to
            // right, which arguments in parentheses would not guarantee.
            sprite.Borders = {words.Number(), words.Number(), words.Number(), words.Number()};
            sprite.TexelsPerUnit = sprite.Texels.Size().x / sprite.Drawn.Size().x;
            Keep(sprite, name);
        } else if (kind == "band") {
            // Belongs to the sprite read last, so bands and solids have to follow their sprite in
            // the index. A sprite with neither has no entry, and ShapeOf gives null for it.
            shapes[&sprites.back()].Bands.push_back(words.CornerAndSize());
        } else if (kind == "solid") {
            shapes[&sprites.back()].Solid = words.CornerAndSize();
        }
    }
}

// The finer one is the sprite that everybody knows.
void Atlases::Keep(Sprite& sprite, const std::string& folder) {
    auto [known, isNew] = byName.try_emplace(sprite.Name, &sprite);
    // Only the known sprite is listed in its folder. One that exists in Low alone is known itself
    // and has no Smaller.
    if (isNew)
        folders[folder].push_back(&sprite);
    else
        known->second->Smaller = &sprite;
}

const Sprite* Atlases::Find(std::string_view name) const {
    auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}

const Shape* Atlases::ShapeOf(const Sprite& sprite) const {
    auto found = shapes.find(&sprite);
    return found == shapes.end() ? nullptr : &found->second;
}

const std::vector<const Sprite*>& Atlases::Folder(const std::string& folder) const {
    // Lets an unknown folder give a reference that stays valid after the return.
    static const std::vector<const Sprite*> none;
    auto found = folders.find(folder);
    return found == folders.end() ? none : found->second;
}

std::vector<std::string> Atlases::Folders() const {
    std::vector<std::string> names;
    for (auto& [name, sprites] : folders) names.push_back(name);
    std::sort(names.begin(), names.end());
    return names;
}

std::string_view Atlases::FolderOf(const Sprite& sprite) const {
    auto found = folderOfPage.find(sprite.Page);
    return found == folderOfPage.end() ? std::string_view() : found->second;
}

void Atlases::Prepare(const std::string& folder) {
    // Goes by sprites, not pages, so a page is asked once for each of its sprites and Prepare has
    // to bear repeated calls. In Low, a sprite without a smaller version uses its own page.
    for (const Sprite* sprite : Folder(folder))
        (current == Quality::Low && sprite->Smaller ? sprite->Smaller : sprite)->Page->Prepare();
}

void Atlases::Unload(const std::string& folder) {
    // Both editions use the same folder names, so this reaches the pages of both, as does the sum
    // in Bytes.
    for (auto& [page, name] : folderOfPage)
        if (name == folder) page->Unload();
}

void Atlases::UnloadUnseen() {
    for (auto& [page, name] : folderOfPage)
        if (!page->IsSeen()) page->Unload();
}

size_t Atlases::Bytes(const std::string& folder) const {
    size_t bytes = 0;
    for (auto& [page, name] : folderOfPage)
        if (name == folder) bytes += page->Bytes();
    return bytes;
}

void Atlases::TakePrepared() {
    auto& pages = editions[int(current)].Pages;
    // Takes at most one page per call, the first that is ready, so several prepared pages need
    // several calls.
    auto found = std::find_if(pages.begin(), pages.end(), [](auto& page) { return page->Prepared(); });
    if (found != pages.end()) (*found)->Get();
}

Ptr<const Sprite> FindSprite(std::string_view name) { return atlases().Find(name); }

bool ReadText(std::string_view name, const Sprite*& sprite) {
    sprite = FindSprite(name);
    // An empty name means no sprite and counts as read; an unknown one gives false. The sprite is
    // null in both cases.
    return sprite || name.empty();
}
