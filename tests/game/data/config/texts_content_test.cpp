/*
 * Checks the configuration's texts against the places that use them. The labels must be filled in
 * for six languages with matching placeholders, keys written in code, layouts and scenes must
 * exist, and names in the configuration tables must have an English label. The three tests don't
 * depend on each other and read the configuration through the ContentTest fixture. The second one
 * reads the project's files as plain text, so it finds only keys that stand as literals in the
 * forms it searches for.
 */
#include <filesystem>
#include <fstream>
#include <map>
#include <set>

#include "engine/files.h"
#include "game/data/config/texts/language.h"
#include "tests/game/data/config/content_test.h"

// The texts in all six languages, sorted by their keys so that people find them. Each language writes "20%"
// in one way, with or without a blank.
TEST_F(ContentTest, EveryTextIsCompleteInSixLanguages) {
    const DynamicValue labels = Document("Config/Labels");
    std::string previous;
    // Filled over all labels before it is checked, so a language that mixes two ways ends up with
    // two entries in its set.
    std::map<std::string, std::set<std::string>> beforePercent;
    for (const DynamicValue& label : labels["labels"].Items()) {
        std::string key = label["k"].Text();
        // Strings compare byte by byte, so upper-case letters sort before lower-case ones.
        EXPECT_LE(previous, key);
        previous = key;
        // Cuts out each placeholder from its "{" up to but without the "}": "{0} of {1}" gives
        // "{0" and "{1". As this is a set, a translation may change their order or repeat one, but
        // not drop or add one.
        auto places = [](std::string text) {
            std::set<std::string> found;
            for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at)
                found.insert(text.substr(at, text.find('}', at) - at));
            return found;
        };
        for (const char* language : {"en", "fr", "it", "de", "es", "pt"}) {
            std::string text = label[language].Text();
            EXPECT_NE(text, "") << key << " " << language;
            EXPECT_EQ(places(text), places(label["en"].Text())) << key << " " << language;
            for (size_t at = 0; (at = text.find('%', at)) != text.npos; ++at) {
                std::string before = text.substr(0, at);
                // Only what stands right before the sign counts. The no-break space takes more
                // than one byte in UTF-8, so it is compared as a string and not as a single
                // character.
                beforePercent[language].insert(before.ends_with(' ')        ? " "
                                               : before.ends_with("\u00a0") ? "\u00a0"
                                                                            : "");
            }
        }
    }
    for (auto& [language, ways] : beforePercent) EXPECT_EQ(ways.size(), 1u) << language;
}

// Code asks for texts by Language::Lookup, layouts write "@key". Where code adds to a key, it ends in "-".
TEST_F(ContentTest, EveryTextThatCodeAndLayoutsNameIsThere) {
    std::vector<std::string> keys;
    for (const char* folder : {"game", "assets/layouts", "assets/scenes"}) {
        // The directory iterator throws on a folder that doesn't exist.
        if (!std::filesystem::exists(ProjectPath(folder))) continue;
        for (const auto& file : std::filesystem::recursive_directory_iterator(ProjectPath(folder))) {
            if (!file.is_regular_file()) continue;
            std::ifstream stream(file.path());
            std::string text{std::istreambuf_iterator(stream), {}};
            bool isCode = file.path().extension() != ".xml";
            std::string_view call = isCode ? "Language::Lookup" : "=\"@";
            // The loop has no step of its own: the body moves past the match, so the next search
            // can't find it again.
            for (size_t at = 0; (at = text.find(call, at)) != text.npos;) {
                at += call.size();
                // The position is now right behind "Language::Lookup", so the next six characters
                // tell LookupPlural from Lookup.
                bool isPlural = text.compare(at, 6, "Plural") == 0;
                if (isCode) {
                    // Skips blanks and line breaks after the bracket, as the argument may be on
                    // the next line. A first argument that is no literal, such as a variable, is
                    // passed over because its key can't be read here.
                    at = text.find_first_not_of(" \n", text.find('(', at) + 1);
                    if (text[at++] != '"') continue;
                }
                size_t end = text.find('"', at);
                keys.push_back(text.substr(at, end - at));
                if (!isPlural) continue;
                // A plural call has two literals. From the closing quote of the first, this goes
                // on to the opening quote of the second.
                at = text.find('"', end + 1) + 1;
                keys.push_back(text.substr(at, text.find('"', at) - at));
            }
        }
    }
    // Without this, a search that finds nothing would let the test pass with no key checked.
    EXPECT_GT(keys.size(), 20);

    const DynamicValue labels = Document("Config/Labels");
    // A key that ends in "-" is only the start of a key, so one label that begins with it is
    // enough.
    auto isStartOfText = [&](const std::string& key) {
        return std::ranges::any_of(labels["labels"].Items(), [&](const DynamicValue& label) {
            return label["k"].Text().starts_with(key);
        });
    };
    for (const std::string& key : keys)
        EXPECT_TRUE(key.ends_with('-') ? isStartOfText(key) : Language::HasKey(key)) << key;
}

// What Translated is given: names that the configuration has in English.
TEST_F(ContentTest, EveryNameThatPlayersReadHasItsLabel) {
    const std::pair<const char*, const char*> members[] = {
        {"levels", "n"},      {"levels", "cn"},        {"events", "n"},          {"equipment", "n"},
        {"gearSets", "n"},    {"consultants", "n"},    {"improvements", "desc"}, {"storeChests", "nm"},
        {"storeChests", "t"}, {"storePackages", "ti"}, {"storePackages", "ot"},  {"storePackages", "vp"},
        {"eventOffers", "t"}};
    for (auto [table, member] : members) {
        // Counts the names that aren't empty, so a table or member that was renamed fails below
        // instead of passing unread.
        int names = 0;
        for (const DynamicValue& document : Documents())
            for (const DynamicValue& row : document[table].Items()) {
                std::string name = row[member].Text();
                if (name.empty()) continue;
                ++names;
                EXPECT_EQ(Language::Lookup(name, "", "English"), name) << table << "." << member;
            }
        EXPECT_GT(names, 0) << table << "." << member;
    }
}
