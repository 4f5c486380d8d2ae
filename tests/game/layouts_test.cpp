/*
 * Reads the layout templates and scenes through one loader, which gathers mistakes as it goes, and
 * asks for the list at the end. A second test takes the label texts out of built templates and
 * looks their keys up in the built-in label text.
 */
#include "engine/files.h"
#include "game/game.h"
#include "game/ui/countdown_label.h"
#include "game/ui/ui_label.h"
#include "services/built_in_texts.h"
#include "tests/engine/world_test.h"

using LayoutsTest = WorldTest;

// A wrong component, field, action, path, sprite or clip anywhere in the layouts would be a dead button.
TEST_F(LayoutsTest, EveryTemplateAndSceneReadsWithoutAMistake) {
    MakeAssetsKnown();
    // Adds the layouts under the tests folder, so the loops below go through them too.
    layouts().ReadFolder(ProjectPath("tests"));
    for (const std::string& name : layouts().TemplateNames()) EXPECT_TRUE(layouts().Template(name));
    for (const std::string& name : layouts().SceneNames()) {
        Object& root = world().Stored().AddChild(name);
        // The empty body is enough: Step builds the next piece of the scene and says whether to go
        // on.
        for (auto build = layouts().BeginScene(name, root); build->Step();) {
        }
        root.DestroyNow();
    }
    EXPECT_EQ(layouts().Mistakes(), std::vector<std::string>());
    TakeErrors();
}

TEST_F(LayoutsTest, EveryLabelNamedInALayoutExists) {
    MakeAssetsKnown();
    std::string labels = *BuiltInTexts().Load("Config/Labels");
    auto exists = [&](const std::string& key) {
        // This is a plain text search, so the spacing must match exactly. The closing quote keeps
        // a key such as Buy from matching a longer BuyAll.
        return labels.find("{\"k\": \"" + key + '"') != std::string::npos;
    };
    auto check = [&](const std::string& text, Component* at) {
        // Only text that starts with @ is a key: "@Buy" is looked up as "Buy", while plain or
        // empty text passes.
        EXPECT_TRUE(!text.starts_with('@') || exists(text.substr(1)))
            << text << " at " << at->object().Path();
    };
    for (const std::string& name : layouts().TemplateNames()) {
        Ref<Object> made = layouts().Template(name);
        for (UILabel* label : made->AllBelow<UILabel>(true)) check(label->StartText, label);
        for (CountdownLabel* label : made->AllBelow<CountdownLabel>(true)) {
            check(label->Text, label);
            check(label->FinishedText, label);
        }
    }
    TakeErrors();
}
