// Packs the drawings under assets/art into texture atlases.
//
//   atlas ART OUTPUT            every folder of ART becomes an atlas in OUTPUT/hd and OUTPUT/sd
//   atlas --sheet FOLDER PNG    the drawings of one folder on one page, to look at
//
// An atlas is an index, NAME.atlas, and its pages, NAME-0.png and so on, with straight alpha. The index is
// text, one record a line:
//
//   atlas VERSION MARK PAGES    MARK changes with the sources
//   page FILE WIDTH HEIGHT      in pixels; pages are numbered from 0 in this order
//   sprite NAME  PAGE X Y W H  LEFT BOTTOM WIDTH HEIGHT  FULLWIDTH FULLHEIGHT  PIVOTX PIVOTY  BL BT BR BB
//   band X Y W H                of the sprite above, several: all that isn't clear lies in these
//   solid X Y W H               of the sprite above, if it has one: its largest opaque part
//
// X Y W H is the picture in the page, in pixels from the upper left corner; clear edges are cut off. All that
// follows is in world units, with y upwards, from the lower left corner of the whole sprite: where that
// picture lies, the size of the whole sprite, its pivot, and last the borders (left, top, right, bottom) that
// keep their size when it is stretched. A sprite with borders is never cut.
//
// The folder's atlas.json may say how many units of its drawings make one world unit, and how finely they are
// rasterised when they are never shown at full size: {"units": 20, "detail": 0.9}. What a drawing says about
// itself is described in drawing.h.
#include <cstdio>
#include <map>
#include <set>
#include <stdexcept>

#include "tools/atlas/atlas.h"
#include "tools/atlas/sheet.h"

namespace {

constexpr Quality qualities[] = {{"hd", 1.5}, {"sd", 0.75}};

void RefuseDoubleNames(const std::vector<Atlas>& atlases) {
    std::map<std::string, std::string> homes;
    for (const Atlas& atlas : atlases) {
        for (const Drawing& drawing : atlas.Drawings()) {
            auto [home, isNew] = homes.emplace(drawing.Name(), atlas.Name());
            if (!isNew)
                throw std::runtime_error(drawing.Name() + " is in " + home->second + " and in " +
                                         atlas.Name());
        }
    }
}

void RemoveOthers(const std::filesystem::path& folder, const std::set<std::string>& files) {
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() != ".draft" && !files.contains(entry.path().filename().string()))
            remove(entry.path());
    }
}

void BuildAll(const std::filesystem::path& art, const std::filesystem::path& output) {
    std::vector<Atlas> atlases;
    for (const auto& entry : std::filesystem::directory_iterator(art)) {
        if (entry.is_directory()) atlases.emplace_back(entry.path());
    }
    RefuseDoubleNames(atlases);
    for (const Quality& quality : qualities) {
        std::filesystem::path folder = output / quality.Folder;
        create_directories(folder);
        std::set<std::string> files;
        for (const Atlas& atlas : atlases) {
            for (std::string& file : atlas.Write(folder, quality)) files.insert(std::move(file));
        }
        RemoveOthers(folder, files);
    }
}

}  // namespace

int main(int count, char** arguments) {
    try {
        if (count == 4 && arguments[1] == std::string("--sheet")) {
            SavePng(ContactSheet(Atlas(arguments[2])), arguments[3]);
        } else if (count == 3) {
            BuildAll(arguments[1], arguments[2]);
        } else {
            std::fprintf(stderr, "usage: atlas ART OUTPUT | atlas --sheet FOLDER PNG\n");
            return 2;
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "atlas: %s\n", error.what());
        return 1;
    }
}
