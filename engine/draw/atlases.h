#pragma once

#include <deque>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/draw/texture.h"

enum class Quality { Low, High };

// All drawings of assets/art as sprites, packed into an atlas for each of its folders. The indexes are read
// on first use; the pages are loaded when they are first drawn.
class Atlases {
public:
    Atlases();

    const Sprite* Find(std::string_view name) const;
    // The sprites of one folder of assets/art, in the order of their names.
    const std::vector<const Sprite*>& Folder(const std::string& folder) const;
    std::vector<std::string> Folders() const;

    Quality quality() const { return current; }
    // Sprites stay what they are; only the pictures behind them change.
    void SetQuality(Quality quality);

    // The interface's page, whose lower part is left to texts, and the first row that is free there.
    Texture& SharedPage() const { return *sharedPage; }
    int SharedPageStart() const { return sharedPageStart; }

private:
    void ReadAll();
    void ReadIndex(const std::string& path, const std::string& name);
    Sprite& Known(std::string_view name);

    Quality current = Quality::High;
    std::deque<Sprite> sprites;  // where they stay
    std::unordered_map<std::string_view, Sprite*> byName;
    std::unordered_map<std::string, std::vector<const Sprite*>> folders;
    std::vector<std::unique_ptr<Texture>> pages;
    Texture* sharedPage = nullptr;
    int sharedPageStart = 0;
};

Atlases& atlases();
