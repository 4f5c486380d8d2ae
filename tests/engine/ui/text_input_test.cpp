#include "engine/ui/text_input.h"

#include "tests/engine/ui/interface_test.h"

namespace {

class TextInputTest : public InterfaceTest {
protected:
    static void SetUpTestSuite() {
        InterfaceTest::SetUpTestSuite();
        layouts().ReadText("input.xml", R"xml(<templates><object name="Test Input" size="300 60"><Image/>
            <object name="Label" rect="fill"><TextRenderer Align="Left" Plain="true"/></object>
            <object name="Caret" size="3 40"/>
            <TextInput Label="Label" Caret="Caret" Limit="5"/></object></templates>)xml");
    }
    std::string Write(std::string_view text, std::vector<Key> keys = {}) {
        input().Type(text);
        for (Key key : keys) input().KeyDown(key);
        Frames(1);
        return field.text();
    }

    TextInput& field = *Copy(*layouts().Template("Test Input"), canvas).Get<TextInput>();
};

}  // namespace

TEST_F(TextInputTest, WhatIsTypedGoesToTheFieldThatHasTheFocus) {
    Frames(1);
    EXPECT_EQ(Write("x"), "");
    Tap({0, 0});
    EXPECT_TRUE(field.HasFocus());
    EXPECT_EQ(Write("Zoë", {Key::Left, Key::Backspace}), "Zë");
    EXPECT_EQ(Write("oo\n"), "Zooë");
    EXPECT_EQ(Write("", {Key::End, Key::Escape}), "Zooë");
    EXPECT_FALSE(input().KeyWentDown(Key::Escape));
    EXPECT_FALSE(field.HasFocus());
}

TEST_F(TextInputTest, ReturnHandsTheTextInAndATapElsewhereLeavesIt) {
    int submitted = 0;
    field.OnSubmit.Add(&field, std::function<void()>([&] { ++submitted; }));
    Frames(1);
    field.Focus();
    EXPECT_EQ(Write("too long", {Key::Return}), "too l");
    EXPECT_EQ(submitted, 1);
    field.Focus();
    Tap({300, 300});
    EXPECT_FALSE(field.HasFocus());
    EXPECT_EQ(submitted, 1);
}
