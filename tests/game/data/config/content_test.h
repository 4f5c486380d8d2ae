#pragma once

#include "engine/data/dynamic_value.h"
#include "tests/game/data/config/config_test.h"

// A test of the content that the app ships with. Each folder of the game checks its own tables, in a file of
// its own.
class ContentTest : public ConfigTest {
protected:
    // A member that names rows of a table, both as "table.member". Where the row's type tells what is named,
    // only rows of that type count.
    struct Reference {
        std::string Member, Target;
        std::string TypeMember, Type;
    };

    ContentTest();

    DynamicValue Document(const std::string& name);
    // The main document and the balances of all events.
    std::vector<DynamicValue> Documents();

    // These two look through all of those.
    void ExpectRowsExist(const std::vector<Reference>& references);
    void ExpectSpritesExist(const std::vector<std::string>& members);
    // Defaults that stop a part of the game when they are 0.
    void ExpectAboveZero(const std::vector<std::string>& keys);

    const GameSettings& shipped = settings.Settings();
    DynamicValue main = Document("Config/LocalGameConfig")["Settings"];
};
