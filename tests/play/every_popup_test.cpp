#include <set>

#include "engine/draw/camera.h"
#include "engine/text/text_renderer.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "game/data/config/language.h"
#include "game/ui/popup_base.h"
#include "tests/engine/world_test.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"

namespace {

constexpr int shares = 8;
constexpr float smallestText = 24;

// The paths of the buttons that are clicked one after the other. Rows of one name count as one.
using Route = std::vector<std::string>;

std::vector<Button*> ButtonsOf(const PopupBase& popup) {
    auto buttons = popup.AllBelow<Button>();
    std::erase_if(buttons, [](Button* button) { return !button->Interactable(); });
    return buttons;
}

// Gives the buttons that the popup shows at the end of the route.
std::vector<std::string> Follow(const std::string& sample, const Route& route) {
    FastGame game;
    game.Boot();
    Ref<PopupBase> popup = &PopupSamples::Open(sample);
    for (const std::string& path : route) {
        auto buttons = ButtonsOf(*popup);
        auto button = std::ranges::find(buttons, path, [](Button* one) { return one->object().Path(); });
        if (button != buttons.end()) (*button)->Click();
        game.Play(1);
        if (!popup) return {};
    }
    std::vector<std::string> paths;
    for (Button* button : ButtonsOf(*popup)) paths.push_back(button->object().Path());
    return paths;
}

TextLayout SetAt(const TextRenderer& text, float size, float width = 0) {
    TextLayout layout;
    layout.Set(ReadRichText(text.text()), {text.font(), size, text.Spacing(), width});
    return layout;
}

// The size that it has shrunk to, told by how far its first letter moves the pen.
float ShownSize(const TextRenderer& text) {
    auto letters = SetAt(text, text.FontSize()).Letters;
    if (letters.empty()) return text.FontSize();
    float whole = letters.size() > 1 ? letters[1].Pen.x - letters[0].Pen.x : letters[0].Width;
    float shown = text.PenX(1) - text.PenX(0);
    return text.FontSize() * (whole > 0 && shown > 0 ? shown / whole : 1);
}

// Empty for a text that reads well.
std::string FaultOf(const TextRenderer& text) {
    Vec2 room = text.object().rect().Size();
    float shown = ShownSize(text), size = shown * std::abs(text.object().WorldScale().y);
    if (size < smallestText - 0.5f) return "is only " + std::to_string(int(size)) + " units high";
    Vec2 beyond = text.RenderedSize() - room;
    if (beyond.x > 1) return "is too wide for its place";
    if (SetAt(text, shown, room.x + 1).CutsWords) return "has a word broken in two";
    // A line is higher than its letters.
    if (beyond.y > shown * 0.4f) return "is too high for its place";
    Box view = MainView().World, box = text.WorldBox();
    bool isOnScreen = view.Contains(box.Min) && view.Contains(box.Max);
    return isOnScreen || text.GetAbove<ScrollView>() ? "" : "leaves the screen";
}

// The popups are dealt out to several tests, which run side by side. Each try has a new game of its own.
class EveryPopupTest : public WorldTest, public testing::WithParamInterface<int> {
protected:
    // Those that PLANTARO_POPUP begins, where it is set.
    static std::vector<std::string> Samples() {
        const char* wanted = std::getenv("PLANTARO_POPUP");
        std::vector<std::string> share;
        int index = 0;
        for (const std::string& name : PopupSamples::Names())
            if (index++ % shares == GetParam() && name.starts_with(wanted ? wanted : ""))
                share.push_back(name);
        return share;
    }
};

}  // namespace

// Also the buttons that only another one brings up.
TEST_P(EveryPopupTest, EveryButtonIsClickedWithoutAnError) {
    for (const std::string& sample : Samples()) {
        std::set<std::string> seen;
        std::vector<Route> routes = {{}};
        for (size_t i = 0; i < routes.size(); ++i) {
            const Route route = routes[i];
            SCOPED_TRACE(sample + ", clicking " + testing::PrintToString(route));
            std::vector<std::string> buttons;
            EXPECT_NO_THROW(buttons = Follow(sample, route));
            EXPECT_EQ(TakeErrors(), std::vector<std::string>());
            for (const std::string& button : buttons)
                if (seen.insert(button).second) routes.emplace_back(route).push_back(button);
        }
    }
}

TEST_P(EveryPopupTest, EveryTextCanBeReadInSixLanguages) {
    for (const std::string& sample : Samples()) {
        for (const char* language : {"English", "French", "Italian", "German", "Spanish", "Portuguese"}) {
            FastGame game;
            Language::SetSelectedLanguage(language);
            game.Boot();
            for (TextRenderer* text : PopupSamples::Open(sample).AllBelow<TextRenderer>()) {
                if (!text->Shows() || !text->object().HasRect()) continue;
                if (std::string fault = FaultOf(*text); !fault.empty())
                    ADD_FAILURE() << sample << " in " << language << ": \"" << text->text() << "\" " << fault
                                  << " at " << text->object().Path();
            }
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Share, EveryPopupTest, testing::Range(0, shares));
