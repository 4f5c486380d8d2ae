#pragma once

#include <array>
#include <deque>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/shape.h"
#include "engine/draw/sprite.h"
#include "engine/draw/texture.h"

enum class Quality { High, Low };

// All drawings of assets/art as sprites, packed into an atlas for each of its folders, once finely and once
// with half as many pixels each way. The indexes are read on first use, pages are loaded when they are first
// drawn.
class Atlases {
public:
    Atlases();

    const Sprite* Find(std::string_view name) const;
    // Null for a sprite that is no part of an atlas.
    const Shape* ShapeOf(const Sprite& sprite) const;
    // The sprites of one folder of assets/art, in the order of their names.
    const std::vector<const Sprite*>& Folder(const std::string& folder) const;
    std::vector<std::string> Folders() const;
    // Empty for a sprite that is no part of an atlas.
    std::string_view FolderOf(const Sprite& sprite) const;

    // The low one needs a quarter of the memory.
    Quality quality() const { return current; }
    void SetQuality(Quality quality);

    // Begins to load a folder's pages, for a screen or place that is about to be seen.
    void Prepare(const std::string& folder);
    // Moves a page that has been read to the graphics card, one a frame at the most.
    void TakePrepared();
    // Gives back the memory of a folder's pages, fine and coarse, until one of its sprites is drawn again.
    void Unload(const std::string& folder);
    // The same for every page of which nothing is on the screen.
    void UnloadUnseen();
    // Of a folder's pages, as far as they are loaded.
    size_t Bytes(const std::string& folder) const;

    // The interface's page, whose lower part is left to texts, and the first row that is free there.
    Texture& SharedPage() const { return *editions[int(current)].Shared; }
    int SharedPageStart() const { return editions[int(current)].SharedStart; }

private:
    struct Edition {
        std::vector<std::unique_ptr<Texture>> Pages;
        Texture* Shared = nullptr;
        int SharedStart = 0;
    };

    void Read(Edition& edition, std::string_view folder);
    void ReadIndex(Edition& edition, const std::string& path, const std::string& name);
    void MakeRoomForTexts();
    void Keep(Sprite& sprite, const std::string& folder);

    Quality current = Quality::High;
    std::array<Edition, 2> editions;
    std::deque<Sprite> sprites;  // where they stay
    std::unordered_map<const Sprite*, Shape> shapes;
    std::unordered_map<Texture*, std::string> folderOfPage;
    std::unordered_map<std::string_view, Sprite*> byName;
    std::unordered_map<std::string, std::vector<const Sprite*>> folders;
};

Atlases& atlases();
