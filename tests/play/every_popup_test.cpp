#include <set>

#include "engine/draw/camera.h"
#include "engine/text/text_renderer.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/ui/popups/popup_base.h"
#include "tests/engine/world_test.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"
#include "tests/support/reach.h"

namespace {

constexpr int shares = 8;
constexpr float smallestText = 24;
constexpr const char* languages[] = {"English", "French", "Italian", "German", "Spanish", "Portuguese"};

// Rows of one name count as one.
using Paths = std::vector<std::string>;

// Buttons to be clicked one after the other, and the language in which they were found.
struct Route {
    Paths Buttons;
    const char* Language = languages[0];
};

std::vector<Button*> ButtonsOf(const PopupBase& popup) {
    auto buttons = popup.AllBelow<Button>();
    std::erase_if(buttons, [](Button* button) { return !button->Interactable(); });
    return buttons;
}

// Gives the buttons that the popup shows at the end of the route; nothing when one of the route is missing.
std::optional<Paths> Follow(Ref<PopupBase> popup, const Route& route) {
    for (const std::string& path : route.Buttons) {
        auto buttons = ButtonsOf(*popup);
        auto button = std::ranges::find(buttons, path, [](Button* one) { return one->object().Path(); });
        if (button == buttons.end()) return {};
        (*button)->Click();
        FastGame::Play(1);
        if (!popup) return Paths();
    }
    Paths paths;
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

void ExpectReadable(const PopupBase& popup) {
    for (TextRenderer* text : popup.AllBelow<TextRenderer>()) {
        if (!text->Shows() || !text->object().HasRect()) continue;
        if (std::string fault = FaultOf(*text); !fault.empty())
            ADD_FAILURE() << '"' << text->text() << "\" " << fault << " at " << text->object().Path();
    }
}

std::optional<Paths> TryInANewGame(const std::string& sample, const char* language, const Route& route) {
    SCOPED_TRACE(language);
    FastGame game;
    Language::SetSelectedLanguage(language);
    game.Boot();
    PopupBase& popup = PopupSamples::Open(sample);
    ExpectReadable(popup);
    return Follow(&popup, route);
}

// What the player holds and sees after a click.
struct Outcome {
    int Gems;
    size_t Gear;
    std::map<std::string, int> Items;
    Paths Buttons;  // of the screens that are open
};

PopupBase& OpenWithGems(const std::string& sample) {
    FastGame::Boot();
    GameAccess::gameState()->AddGems(10000, false);
    return PopupSamples::Open(sample);
}

Paths ButtonsInReach(const std::string& sample) {
    FastGame game;
    std::set<std::string> paths;
    for (Button* button : ButtonsOf(OpenWithGems(sample))) {
        ScrollIntoView(button->object());
        FastGame::Play(0.4);
        if (WhyOutOfReach(button->object()).empty()) paths.insert(button->object().Path());
    }
    return {paths.begin(), paths.end()};
}

Outcome TryInANewGame(const std::string& sample, const std::string& path, void (*click)(Object&)) {
    FastGame game;
    auto buttons = ButtonsOf(OpenWithGems(sample));
    auto button = std::ranges::find(buttons, path, [](Button* one) { return one->object().Path(); });
    if (button == buttons.end()) throw std::runtime_error(path + " has gone");
    click((*button)->object());
    FastGame::Play(1);
    const GameState& state = *GameAccess::gameState();
    Outcome outcome{state.Gems(), state.EquipmentInventory.size(), {}, {}};
    for (auto& [item, count] : state.InventoryState) outcome.Items[item] = count;
    for (PopupBase* popup : world().FindAll<PopupBase>())
        for (Button* one : ButtonsOf(*popup)) outcome.Buttons.push_back(one->object().Path());
    return outcome;
}

// The popups are dealt out to several tests, which run side by side.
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

// Also the buttons that only another one brings up. Most of what a try costs is its new game, so the routes
// take turns with the languages.
TEST_P(EveryPopupTest, EveryButtonIsClickedAndEveryTextReadInSixLanguages) {
    for (const std::string& sample : Samples()) {
        std::set<std::string> seen;
        std::vector<Route> routes(1);
        for (size_t turn = 0; turn < std::max(routes.size(), std::size(languages)); ++turn) {
            const Route route = turn < routes.size() ? routes[turn] : Route();
            const char* language = languages[turn % std::size(languages)];
            SCOPED_TRACE(sample + ", clicking " + testing::PrintToString(route.Buttons));
            std::optional<Paths> buttons;
            EXPECT_NO_THROW(buttons = TryInANewGame(sample, language, route));
            // What is drawn by lot can differ between the languages.
            if (!buttons) buttons = TryInANewGame(sample, language = route.Language, route);
            EXPECT_TRUE(buttons) << "a button has gone";
            EXPECT_EQ(TakeErrors(), std::vector<std::string>());
            for (const std::string& button : buttons.value_or(Paths()))
                if (seen.insert(button).second)
                    routes.emplace_back(Route{route.Buttons, language}).Buttons.push_back(button);
        }
    }
}

TEST_P(EveryPopupTest, ADoubleClickDoesWhatOneClickDoes) {
    for (const std::string& sample : Samples())
        for (const std::string& button : ButtonsInReach(sample)) {
            SCOPED_TRACE(sample + ", clicking " + button);
            Outcome once = TryInANewGame(sample, button, FastGame::Tap);
            Outcome twice = TryInANewGame(sample, button, DoubleClick);
            EXPECT_EQ(twice.Gems, once.Gems);
            EXPECT_EQ(twice.Gear, once.Gear);
            EXPECT_EQ(twice.Items, once.Items);
            EXPECT_EQ(twice.Buttons, once.Buttons);
        }
}

INSTANTIATE_TEST_SUITE_P(Share, EveryPopupTest, testing::Range(0, shares));
