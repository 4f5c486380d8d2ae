// Makes the documents of assets/config from what designers write in assets/config/source, and prints how long
// each step of every shop takes a player who takes nothing that is free.
//
//   content SOURCE OUTPUT            writes what has changed
//   content --check SOURCE OUTPUT    writes nothing, and fails when a document isn't what its source says
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>

#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "tools/content/calendar.h"
#include "tools/content/gear.h"
#include "tools/content/known_keys.h"
#include "tools/content/layout_json.h"
#include "tools/content/shop_document.h"
#include "tools/content/shop_play.h"

namespace fs = std::filesystem;

namespace {

// One file of the locations folder. Its row and products go into the main document, its shop's
// curves into a balance set named after Set.
struct LocationSource {
    std::string Set;
    DynamicValue Row;  // of the main document
    ShopSource Shop;

    static void Fields(auto& f) {
        f("set", &LocationSource::Set)("row", &LocationSource::Row)("shop", &LocationSource::Shop);
    }
};

struct EventSource {
    ShopSource Shop;
    DynamicValue Document;  // its members besides the shop

    static void Fields(auto& f) { f("shop", &EventSource::Shop)("document", &EventSource::Document); }
};

// A file that can't be opened reads as an empty text, not as an error. Write relies on this for
// documents that don't exist yet.
std::string ReadFile(const fs::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

template <class Source>
Source Read(const fs::path& path) {
    return ReadStrictly<Source>(ReadFile(path), path.string());
}

// A directory is listed in no particular order. Sorting keeps the rows, and so the written text,
// the same from run to run.
std::vector<fs::path> FilesIn(const fs::path& folder) {
    std::vector<fs::path> files(fs::directory_iterator(folder), {});
    std::ranges::sort(files);
    return files;
}

class Content {
public:
    Content(fs::path source, fs::path output, bool checkOnly)
        : source(std::move(source)), output(std::move(output)), checkOnly(checkOnly) {}

    // The order matters: TryOut needs secondsPaidAway, the card mixes need the gear's drops, and
    // the events copy the finished loot tables. The main document collects rows all the way, so it
    // is written last.
    void Make() {
        auto game = Read<DynamicValue>(source / "game.json");
        // A reference, so that whatever is added to the tables ends up in game.
        DynamicValue& tables = game["Settings"];
        secondsPaidAway = tables["defaults"]["idleProfitTimeMax"].Real();
        for (const fs::path& file : FilesIn(source / "locations"))
            AddLocation(tables, Read<LocationSource>(file));
        AddGear(tables, Read<std::vector<GearSource>>(source / "gear.json"));
        AddCardMixes(tables, Read<std::vector<CardMixSource>>(source / "cards.json"));
        for (const fs::path& file : FilesIn(source / "events")) {
            auto event = Read<EventSource>(file);
            // The file's name without its extension is the event's id: "spring.json" gives
            // "spring".
            std::string id = file.stem();
            TryOut(id, event.Shop);
            event.Document["lootTables"] = tables["lootTables"];  // its crates hold what the main game's do
            Write<EventBalanceSetting>("Event-Balance/" + id + ".json",
                                       EventDocument(id, event.Shop, event.Document));
        }
        auto calendar = Read<CalendarSource>(source / "calendar.json");
        // These three lists are replaced, not extended, so rows for them in game.json would be
        // lost.
        tables["events"] = calendar.Rows(calendar.Events);
        tables["tournaments"] = calendar.Rows(calendar.Tournaments);
        tables["sales"] = calendar.Rows(calendar.Sales);
        Write<GameConfigData>("Config/LocalGameConfig.json", game);
    }

    bool IsUpToDate() const { return isUpToDate; }

private:
    // The shop is checked before anything is added or written for the location.
    void AddLocation(DynamicValue& tables, const LocationSource& location) {
        std::string id = location.Row["id"].Text();
        TryOut(location.Row["n"].Text(), location.Shop);
        tables["levels"].Add(location.Row);
        for (const DynamicValue& product : ProductRows(location.Shop, id))
            tables["levelProducts"].Add(product);
        Write<BalanceSetSettings>("Balance-Sets/" + location.Set + ".json",
                                  BalanceSetDocument(location.Set, location.Shop));
    }

    // The shop is checked in both modes, but played and printed only when documents are written.
    void TryOut(const std::string& name, const ShopSource& shop) const {
        shop.Check();
        if (checkOnly) return;
        std::printf("%s, for who takes nothing that is free\n", name.c_str());
        ShopPlay play(shop, secondsPaidAway);
        int sittings = play.Run();
        std::printf("  all done in sitting %d: %s\n", sittings, play.Now().c_str());
        std::printf("  with everything bought %.3g a second\n\n", play.IncomeWithEverything());
    }

    // `Record` is what the game reads the document as.
    template <class Record>
    void Write(const fs::path& name, const DynamicValue& document) {
        std::string text = LaidOutJson(document);
        // Read back only for its errors: a key that Record doesn't know throws here, before the
        // file is touched.
        ReadStrictly<Record>(text, name.string());
        // The comparison is exact, so an unchanged document keeps its file. A missing one never
        // matches, as the text has at least its closing line break.
        if (text == ReadFile(output / name)) return;
        if (checkOnly) {
            // Goes on instead of throwing, so that one run names every document that is out of
            // date.
            isUpToDate = false;
            std::fprintf(stderr, "%s isn't what its source says: run content\n", name.c_str());
            return;
        }
        fs::create_directories((output / name).parent_path());
        // Without the flush, a full disk might only show when the stream is closed, after its
        // state has been tested.
        if (!(std::ofstream(output / name) << text << std::flush))
            throw std::runtime_error("can't write " + name.string());
    }

    fs::path source, output;
    // Set by Make before the first shop is played.
    double secondsPaidAway = 0;
    // isUpToDate can only turn false under --check; otherwise a differing document is simply
    // written.
    bool checkOnly, isUpToDate = true;
};

}  // namespace

int main(int count, char** arguments) {
    bool checkOnly = count > 1 && !std::strcmp(arguments[1], "--check");
    // The flag counts as one: with it there are four arguments, program name included, and without
    // it three.
    if (count - checkOnly != 3) {
        std::fprintf(stderr, "usage: content [--check] SOURCE OUTPUT\n");
        return 2;
    }
    try {
        Content content(arguments[count - 2], arguments[count - 1], checkOnly);
        content.Make();
        // Status 1 stands for outdated documents as well as for errors, and 2 for wrong usage.
        return content.IsUpToDate() ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "content: %s\n", error.what());
        return 1;
    }
}
