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
    static Atlases atlases;
    return atlases;
}

Atlases::Atlases() { ReadAll(); }

void Atlases::SetQuality(Quality quality) {
    if (quality == current) return;
    current = quality;
    ReadAll();
}

void Atlases::ReadAll() {
    std::filesystem::path path =
        ProjectPath(current == Quality::High ? "build/assets/art/hd" : "build/assets/art/sd");
    pages.clear();
    folders.clear();
    sharedPage = nullptr;
    std::error_code error;
    for (auto& entry : std::filesystem::directory_iterator(path, error))
        if (entry.path().extension() == ".atlas") ReadIndex(path.string(), entry.path().stem().string());
    if (!sharedPage) {
        LogWarning("Atlases: no art in " + path.string());
        sharedPage =
            pages.emplace_back(std::make_unique<Texture>(Vec2{sharedPageHeight, sharedPageHeight})).get();
        sharedPageStart = 0;
    }
}

void Atlases::ReadIndex(const std::string& path, const std::string& name) {
    std::ifstream index(path + "/" + name + ".atlas");
    std::vector<Texture*> ownPages;
    auto& folder = folders[name];
    for (std::string line; std::getline(index, line);) {
        Words words(line);
        auto kind = words.Next();
        if (kind == "page") {
            std::string file = path + "/" + std::string(words.Next());
            Vec2 size = words.Pair();
            bool shared = name == sharedFolder;
            if (shared) sharedPageStart = int(size.y), size.y = sharedPageHeight;
            ownPages.push_back(pages.emplace_back(std::make_unique<Texture>(file, size)).get());
            if (shared) sharedPage = ownPages.back();
        } else if (kind == "sprite") {
            Sprite* sprite = &Known(words.Next());
            sprite->Page = ownPages.at(size_t(words.Number()));
            sprite->Texels = words.CornerAndSize();
            std::swap(sprite->Texels.Min.y, sprite->Texels.Max.y);
            sprite->Drawn = words.CornerAndSize();
            sprite->Size = words.Pair();
            sprite->Pivot = words.Pair();
            sprite->Borders = {words.Number(), words.Number(), words.Number(), words.Number()};
            folder.push_back(sprite);
        }
    }
}

Sprite& Atlases::Known(std::string_view name) {
    if (auto found = byName.find(name); found != byName.end()) return *found->second;
    Sprite& sprite = sprites.emplace_back();
    sprite.Name = name;
    byName.emplace(sprite.Name, &sprite);
    return sprite;
}

const Sprite* Atlases::Find(std::string_view name) const {
    auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}

const std::vector<const Sprite*>& Atlases::Folder(const std::string& folder) const {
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

Ptr<const Sprite> FindSprite(std::string_view name) { return atlases().Find(name); }

bool ReadText(std::string_view name, const Sprite*& sprite) {
    sprite = FindSprite(name);
    return sprite || name.empty();
}
