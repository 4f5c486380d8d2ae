#include "engine/draw/alpha_group.h"
#include "engine/draw/rect_mask.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"
#include "engine/ui/scroll_view.h"
#include "tests/engine/ui/interface_test.h"

namespace {

class PointerTest : public InterfaceTest {
protected:
    Button& AddButton(Object& parent, const char* name, Vec2 position, Vec2 size = {100, 100}) {
        Button& button = Element(parent, name, position, size).Add<Button>();
        button.OnClick.Add(&button, std::function<void()>([this, name] { clicks += name; }));
        return button;
    }
    static void MakeCostly(Button& button) {
        button.SetEnabled(false);
        button.Costly = true;
        button.SetEnabled(true);
    }
    std::string Clicks() { return std::exchange(clicks, ""); }
    static std::string Names(const std::vector<Ref<Object>>& objects) {
        std::string names;
        for (auto& object : objects) names += object->Name() + " ";
        return names;
    }

    // A page that scrolls up and down, with a list that scrolls sideways and a button in it.
    void MakePage() {
        ScrollView& page = MakeView("page", canvas, {0, 0}, {600, 600}, {600, 2000});
        page.Content->rect().SetAnchoredPosition({0, -700});
        page.Vertical = true;
        ScrollView& list = MakeView("list", *page.Content, {0, 800}, {500, 200}, {1500, 200});
        list.Content->rect().SetAnchoredPosition({500, 0});
        list.Horizontal = true, list.Vertical = false;
        AddButton(*list.Content, "a", {-500, 0});
        this->page = &page, this->list = &list;
    }
    ScrollView& MakeView(const char* name, Object& parent, Vec2 position, Vec2 size, Vec2 content) {
        Object& window = Element(parent, name, position, size);
        window.Add<RectMask>();
        ScrollView& view = window.Add<ScrollView>();
        view.Content = &Element(window, "content", {}, content);
        return view;
    }

    std::string clicks;
    Ref<ScrollView> page, list;
};

}  // namespace

TEST_F(PointerTest, AButtonIsClickedWhereItWasPressed) {
    Button& button = AddButton(canvas, "a", {0, 0});
    AddButton(canvas, "b", {200, 0});
    Tap({40, 40});
    EXPECT_EQ(Clicks(), "a");
    Tap({60, 0});
    EXPECT_EQ(Clicks(), "");

    Frames(20);
    input().FingerDown(0, Pixel({0, 0}));
    Frames(1);
    EXPECT_TRUE(button.IsPressed());
    EXPECT_LT(button.Nudge().y, 0);
    input().FingerMoved(0, Pixel({200, 0}));
    Frames(1);
    EXPECT_FALSE(button.IsPressed());
    Lift({200, 0});
    EXPECT_EQ(Clicks(), "");
    Frames(1);

    button.SetInteractable(false);
    Tap({0, 0});
    EXPECT_EQ(Clicks(), "");
}

TEST_F(PointerTest, HitsComeTopmostFirstAndOnlyWhereTheyShow) {
    Object& below = Element(canvas, "below", {0, 0}, {400, 400});
    Object& window = Element(canvas, "window", {0, 0}, {100, 100});
    window.Add<RectMask>();
    Element(window, "inside", {0, 0}, {300, 300});
    EXPECT_EQ(Names(HitAll(Pixel({0, 0}))), "inside window below ");
    EXPECT_EQ(Names(HitAll(Pixel({70, 0}))), "below ");

    below.Add<Canvas>().Order = 5;
    EXPECT_EQ(Names(HitAll(Pixel({0, 0}))), "below inside window ");
    below.Get<Canvas>()->SetEnabled(false);
    window.Add<AlphaGroup>().Blocks = false;
    EXPECT_EQ(Names(HitAll(Pixel({0, 0}))), "");
}

TEST_F(PointerTest, ASheetInTheWorldTakesTouchesOnlyWhereItSaysSo) {
    Canvas& sheet = Make("Sheet").Add<Canvas>();
    sheet.object().SetPosition(Vec2{0, 200});
    AddButton(sheet.object(), "a", {0, 0});
    Tap({0, 200});
    EXPECT_EQ(Clicks(), "");
    sheet.Touches = true;
    Frames(31);
    Tap({0, 200});
    EXPECT_EQ(Clicks(), "a");
}

TEST_F(PointerTest, AnAlphaGroupCanKeepItsButtonsFromAnswering) {
    Object& group = Element(canvas, "group", {0, 0}, {100, 100});
    group.Add<AlphaGroup>().Interactable = false;
    AddButton(group, "a", {0, 0});
    AddButton(canvas, "behind", {0, 0}).object().SetIndex(0);
    Tap({0, 0});
    EXPECT_EQ(Clicks(), "");
    group.Get<AlphaGroup>()->Interactable = true;
    Tap({0, 0});
    EXPECT_EQ(Clicks(), "a");
}

TEST_F(PointerTest, ADragGoesToTheViewThatMovesItsWayAndNeverClicks) {
    MakePage();
    EXPECT_EQ(page->NormalizedY(), 1);
    EXPECT_EQ(list->NormalizedX(), 0);
    Drag({0, 100}, {0, 250});
    EXPECT_NEAR(page->Content->LocalPosition().y, -700 + 135, 16);
    EXPECT_EQ(list->NormalizedX(), 0);
    Lift({0, 250});
    page->SetNormalizedY(1);
    Frames(1);

    Drag({0, 100}, {-150, 110});
    EXPECT_GT(list->NormalizedX(), 0.1f);
    EXPECT_EQ(page->NormalizedY(), 1);
    Lift({-150, 110});
    EXPECT_EQ(Clicks(), "");

    list->SetNormalizedX(0);
    Frames(1);
    Tap({0, 100});
    EXPECT_EQ(Clicks(), "a");
}

TEST_F(PointerTest, AFlungViewRollsOnAndComesBackFromBeyondItsEnd) {
    MakePage();
    Drag({0, -100}, {0, 50});
    Lift({0, 50});
    float let = page->NormalizedY();
    Frames(5);
    EXPECT_LT(page->NormalizedY(), let - 0.01f);

    page->SetNormalizedY(0);
    Drag({0, -100}, {0, 100});
    EXPECT_LT(page->NormalizedY(), 0);
    Lift({0, 100});
    Frames(100);
    EXPECT_EQ(page->NormalizedY(), 0);
}

TEST_F(PointerTest, TheWheelMovesWhatLiesUnderTheMouseAsFarAsItGoes) {
    MakePage();
    auto turn = [this](Vec2 at, Vec2 notches) {
        input().WheelTurned(Pixel(at), notches);
        Frames(60);
    };
    turn({0, 100}, {0, -1});
    float notch = 1 - page->NormalizedY();
    EXPECT_GT(notch, 0.05f);
    turn({0, -200}, {0, -2});
    EXPECT_NEAR(1 - page->NormalizedY(), 3 * notch, 1e-3f);
    turn({0, 0}, {0, 100});
    EXPECT_NEAR(page->NormalizedY(), 1, 1e-4f);
    EXPECT_EQ(list->NormalizedX(), 0);

    turn({0, 100}, {1, 0});
    EXPECT_GT(list->NormalizedX(), 0.1f);
    page->Vertical = false;
    turn({0, 100}, {0, -100});
    EXPECT_NEAR(list->NormalizedX(), 1, 1e-4f) << "where nothing goes up and down";
    turn({0, -290}, {0, 1});
    EXPECT_NEAR(list->NormalizedX(), 1, 1e-4f) << "it lies elsewhere";
    EXPECT_EQ(Clicks(), "");
}

TEST_F(PointerTest, AFingerStopsWhatTheWheelMoves) {
    MakePage();
    input().WheelTurned(Pixel({0, 100}), {0, -3});
    Frames(3);
    input().FingerDown(0, Pixel({0, -100}));
    Frames(1);
    float held = page->NormalizedY();
    EXPECT_LT(held, 1);
    input().WheelTurned(Pixel({0, 100}), {0, -3});
    Frames(10);
    EXPECT_EQ(page->NormalizedY(), held);
}

TEST_F(PointerTest, AFingerStopsAViewThatScrollsByItself) {
    MakePage();
    StartTween(ScrollYTo(*page, 0), 1);
    Frames(10);
    input().FingerDown(0, Pixel({0, -100}));
    Frames(1);
    float held = page->NormalizedY();
    EXPECT_GT(held, 0);
    EXPECT_LT(held, 1);
    Frames(10);
    EXPECT_EQ(page->NormalizedY(), held);
}

TEST_F(PointerTest, AFlickCountsUpToTheFrameInWhichTheFingerLifts) {
    MakePage();
    input().FingerDown(0, Pixel({0, -100}));
    Frames(1);
    input().FingerMoved(0, Pixel({0, -50}));
    Frames(1);
    input().FingerMoved(0, Pixel({0, 0}));
    Lift({0, 0});
    float let = page->NormalizedY();
    Frames(5);
    EXPECT_LT(page->NormalizedY(), let - 0.01f);
}

TEST_F(PointerTest, AnEventCanBeSentToOneObjectAlone) {
    Button& button = AddButton(canvas, "a", {0, 0});
    Object& child = Element(button.object(), "child", {}, {10, 10});
    PointerEvent event;
    EXPECT_FALSE(SendPointerClick(child, event));
    for (int click = 0; click < 2; ++click) EXPECT_TRUE(SendPointerClick(button.object(), event));
    EXPECT_EQ(Clicks(), "aa");
}

// Each way in which a button that costs something comes to lie under a finger that meant something else.
TEST_F(PointerTest, AHastyTapBuysNothing) {
    Button& costly = AddButton(canvas, "buy", {0, 0});
    MakeCostly(costly);
    Object& cover = Element(canvas, "cover", {0, 0}, {400, 400});
    cover.SetActive(false);
    auto lie = [&](Vec2 place) { costly.object().rect().SetAnchoredPosition(place); };
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"appeared", [&] { costly.object().SetActive(false), Frames(1), costly.object().SetActive(true); }},
        {"came free", [&] { cover.SetActive(true), Frames(20), cover.SetActive(false); }},
        {"moved there",
         [&] {
             lie({300, 0}), Frames(20), lie({0, 0});
         }},
        {"buys something else", [&] { costly.StandFor(&cover); }},
    };
    for (auto& [way, happen] : ways) {
        SCOPED_TRACE(way);
        happen();
        Tap({0, 0});
        EXPECT_EQ(Clicks(), "");
        Frames(20);
        Tap({0, 0});
        Tap({0, 0});
        EXPECT_EQ(Clicks(), "buy") << "a double click buys once";
        Frames(50);
        for (int finger : {0, 1}) input().FingerDown(finger, Pixel({0, 0}));
        Frames(1);
        for (int finger : {0, 1}) input().FingerUp(finger, Pixel({0, 0}));
        Frames(1);
        EXPECT_EQ(Clicks(), "buy") << "two fingers buy once";
        Frames(30);
        for (int i = 0; i < 8; ++i) Tap({0, 0}), Frames(10);
        EXPECT_EQ(Clicks(), "buybuybuy") << "a quick hand is heard all the while, but not each time";
        Frames(20);
    }
    Button& next = AddButton(canvas, "next", {300, 0});
    MakeCostly(next);
    costly.OnClick.Add(&costly, std::function<void()>([&] {
        costly.object().SetActive(false);
        next.object().rect().SetAnchoredPosition({0, 0});
    }));
    for (const char* bought : {"buy", "", "", "next"}) {
        Tap({0, 0});
        EXPECT_EQ(Clicks(), bought) << "what slides under a hand that taps on waits until it has been seen";
        Frames(10);
    }
}

TEST_F(PointerTest, ASlowDoubleClickPressesNothingOnAScreenThatItsFirstHasOpened) {
    Object& screen = Make("Screen");
    screen.Add<Canvas>().Mode = CanvasMode::Camera;
    AddButton(screen, "inside", {0, 0});
    screen.SetActive(false);
    AddButton(canvas, "open", {0, 0}).OnClick.Add(&canvas, std::function<void()>([&] {
        screen.SetActive(true);
    }));
    Frames(30);
    for (const char* clicked : {"open", "", "inside"}) {
        Tap({0, 0});
        EXPECT_EQ(Clicks(), clicked);
        Frames(21);
    }
}

// As where the end of a crate closes above the store's prices.
TEST_F(PointerTest, ASlowDoubleClickBuysNothingThatItsFirstHasUncovered) {
    MakeCostly(AddButton(canvas, "buy", {0, 0}));
    Object& screen = Make("Screen");
    screen.Add<Canvas>().Mode = CanvasMode::Camera;
    Button& great = AddButton(screen, "great", {0, 0}, {400, 400});
    great.OnClick.Add(&great, std::function<void()>([&] { great.object().SetActive(false); }));
    Frames(30);
    for (const char* clicked : {"great", "", "buy"}) {
        Tap({0, 0});
        EXPECT_EQ(Clicks(), clicked);
        Frames(21);
    }
}
