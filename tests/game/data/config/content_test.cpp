#include "tests/game/data/config/content_test.h"

#include <set>

#include "engine/data/record.h"
#include "engine/draw/sprite.h"
#include "game/core/asset_manager.h"

namespace {

// Calls `use` for each text or number at the path, "table.member", and the row that it stands in.
template <class Use>
void ForEach(const DynamicValue& value, std::string_view path, const Use& use) {
    size_t point = path.find('.');
    if (value.IsList()) {
        for (const DynamicValue& item : value.Items()) ForEach(item, path, use);
    } else if (point != path.npos) {
        ForEach(value[path.substr(0, point)], path.substr(point + 1), use);
    } else if (std::string text = value[path].Text(); !text.empty()) {
        use(text, value);
    }
}

std::string NameOf(const DynamicValue& row) { return ToJson(row).substr(0, 80); }

}  // namespace

ContentTest::ContentTest() { Make("Assets").Add<AssetManager>(); }

DynamicValue ContentTest::Document(const std::string& name) {
    DynamicValue document;
    EXPECT_TRUE(FromJson(outside.texts.Load(name).value_or(""), document)) << name;
    return document;
}

std::vector<DynamicValue> ContentTest::Documents() {
    std::vector<DynamicValue> documents = {main};
    std::set<std::string> balances;
    for (const EventSetting& event : shipped.Events) balances.insert(event.BalanceKeyDefault);
    for (const std::string& balance : balances) documents.push_back(Document("Event-Balance/" + balance));
    return documents;
}

void ContentTest::ExpectRowsExist(const std::vector<Reference>& references) {
    for (const DynamicValue& document : Documents()) {
        SCOPED_TRACE(document["bk"].Text("the main document"));
        for (const Reference& reference : references) {
            std::set<std::string> known;
            auto add = [&](const std::string& name, const DynamicValue&) { known.insert(name); };
            ForEach(document, reference.Target, add);
            if (known.empty()) ForEach(main, reference.Target, add);
            ForEach(document, reference.Member, [&](const std::string& name, const DynamicValue& row) {
                if (!reference.TypeMember.empty() && row[reference.TypeMember].Text() != reference.Type)
                    return;
                EXPECT_TRUE(known.contains(name)) << reference.Member << " " << name << " in " << NameOf(row);
            });
        }
    }
}

void ContentTest::ExpectSpritesExist(const std::vector<std::string>& members) {
    for (const DynamicValue& document : Documents()) {
        SCOPED_TRACE(document["bk"].Text("the main document"));
        for (const std::string& member : members)
            ForEach(document, member, [&](const std::string& name, const DynamicValue& row) {
                EXPECT_TRUE(FindSprite(name)) << member << " " << name << " in " << NameOf(row);
            });
    }
}

void ContentTest::ExpectAboveZero(const std::vector<std::string>& keys) {
    for (const std::string& key : keys) EXPECT_GT(main["defaults"][key].Real(), 0) << key;
}
