/*
 * Checks the game's content documents for references to missing rows, missing sprites and defaults
 * that are not above zero. Paths such as "table.member" are walked by ForEach through the main
 * document and the event balances. Before the values are judged, each member has to occur
 * somewhere, so that a typing error cannot pass as success. The last test plants bad rows and
 * expects the checks to report them.
 */
#include "tests/game/data/config/content_test.h"

#include <gtest/gtest-spi.h>

#include <set>

#include "engine/data/record.h"
#include "engine/draw/sprite.h"
#include "game/core/asset_manager.h"

namespace {

// Calls `use` for each text or number at the path, "table.member", and the row that it stands in.
template <class Use>
void ForEach(const DynamicValue& value, std::string_view path, const Use& use) {
    size_t point = path.find('.');
    // A list does not use up any of the path: for "lootBoxes.i" the first part finds the table,
    // and the rest is then looked up in each of its rows.
    if (value.IsList()) {
        for (const DynamicValue& item : value.Items()) ForEach(item, path, use);
    } else if (point != path.npos) {
        ForEach(value[path.substr(0, point)], path.substr(point + 1), use);
    } else if (!value[path].IsNull()) {
        use(value[path].Text(), value);
    }
}

// Cut to 80 characters to keep failure messages short.
std::string NameOf(const DynamicValue& row) { return ToJson(row).substr(0, 80); }

// A check of a misspelt member would pass without looking at anything.
void ExpectToOccur(const std::vector<DynamicValue>& documents, const std::string& member) {
    bool occurs = false;
    for (const DynamicValue& document : documents)
        ForEach(document, member, [&](const std::string&, const DynamicValue&) { occurs = true; });
    EXPECT_TRUE(occurs) << "no document has " << member;
}

}  // namespace

ContentTest::ContentTest() { Make("Assets").Add<AssetManager>(); }

DynamicValue ContentTest::Document(const std::string& name) {
    DynamicValue document;
    // A failure here is reported with the document's name but does not stop the test.
    EXPECT_TRUE(FromJson(outside.texts.Load(name).value_or(""), document)) << name;
    return document;
}

std::vector<DynamicValue> ContentTest::Documents() {
    std::vector<DynamicValue> documents = {main};
    // A set, because several events may share a balance, which then needs to be loaded and checked
    // only once.
    std::set<std::string> balances;
    for (const EventSetting& event : shipped.Events) balances.insert(event.BalanceKeyDefault);
    for (const std::string& balance : balances) documents.push_back(Document("Event-Balance/" + balance));
    return documents;
}

// For each reference, the values found at Member must be among those found at Target. With a
// TypeMember, only rows whose type equals Type are looked at.
void ContentTest::ExpectRowsExist(const std::vector<Reference>& references) {
    auto documents = Documents();
    // It is enough that one of the documents has the member, since a balance need not contain
    // every table.
    for (const Reference& reference : references) ExpectToOccur(documents, reference.Member);
    for (const DynamicValue& document : documents) {
        SCOPED_TRACE(document["bk"].Text("the main document"));
        for (const Reference& reference : references) {
            std::set<std::string> known;
            auto add = [&](const std::string& name, const DynamicValue&) { known.insert(name); };
            ForEach(document, reference.Target, add);
            // A document without any target rows of its own is checked against the main one. The
            // two are not merged: a single row of its own is enough to rule out the main
            // document's rows.
            if (known.empty()) ForEach(main, reference.Target, add);
            ForEach(document, reference.Member, [&](const std::string& name, const DynamicValue& row) {
                if (!reference.TypeMember.empty() && row[reference.TypeMember].Text() != reference.Type)
                    return;
                // An empty name refers to nothing and is allowed.
                EXPECT_TRUE(name.empty() || known.contains(name))
                    << reference.Member << " " << name << " in " << NameOf(row);
            });
        }
    }
}

void ContentTest::ExpectSpritesExist(const std::vector<std::string>& members) {
    auto documents = Documents();
    for (const std::string& member : members) ExpectToOccur(documents, member);
    for (const DynamicValue& document : documents) {
        SCOPED_TRACE(document["bk"].Text("the main document"));
        for (const std::string& member : members)
            ForEach(document, member, [&](const std::string& name, const DynamicValue& row) {
                // As with rows, an empty name means that no picture is wanted.
                EXPECT_TRUE(name.empty() || FindSprite(name))
                    << member << " " << name << " in " << NameOf(row);
            });
    }
}

void ContentTest::ExpectAboveZero(const std::vector<std::string>& keys) {
    for (const std::string& key : keys) EXPECT_GT(main["defaults"][key].Real(), 0) << key;
}

TEST_F(ContentTest, TheChecksThemselvesFindABadRow) {
    main["trial"].Add(DynamicValue::Object{{"box", "LootBox9"}, {"icon", "No-Such-Picture"}});
    main["defaults"]["maxFreeCrates"] = 0;
    // Passes only if the check inside reports exactly one failure and its message contains the
    // given text.
    EXPECT_NONFATAL_FAILURE(ExpectRowsExist({{"trial.box", "lootBoxes.i"}}), "LootBox9");
    EXPECT_NONFATAL_FAILURE(ExpectSpritesExist({"trial.icon"}), "No-Such-Picture");
    // Misspelt on purpose, to show that a member found nowhere is reported.
    EXPECT_NONFATAL_FAILURE(ExpectSpritesExist({"trial.ikon"}), "no document has");
    EXPECT_NONFATAL_FAILURE(ExpectAboveZero({"maxFreeCrates"}), "maxFreeCrates");
}
