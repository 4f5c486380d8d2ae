#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "tools/atlas/drawing.h"

// How sharp a set of atlases is, and the folder it goes to.
struct Quality {
    const char* Folder;
    double PixelsPerUnit;
};

// One folder of drawings, which share their texture pages.
class Atlas {
public:
    explicit Atlas(const std::filesystem::path& folder);

    const std::string& Name() const { return name; }
    const std::vector<Drawing>& Drawings() const { return drawings; }

    // Writes the pages and the index, and does nothing when those there were made of the same sources.
    // Returns the names of its files.
    std::vector<std::string> Write(const std::filesystem::path& output, const Quality& quality) const;

private:
    std::string name;
    std::string sourceMark;  // differs whenever any source does
    double detail = 1;       // pixels for each that the quality asks for
    std::vector<Drawing> drawings;
};

void SavePng(const Picture& picture, const std::filesystem::path& file);
