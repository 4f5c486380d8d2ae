#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/text/text_renderer.h"
#include "engine/ui/arranging.h"
#include "engine/ui/grid_group.h"
#include "engine/ui/layout_element.h"
#include "engine/ui/line_group.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/size_fitter.h"
#include "tests/engine/ui/interface_test.h"

namespace {

class LayoutTest : public InterfaceTest {
protected:
    Object& AddBox(Vec2 size) { return Element(panel, "box", {}, size); }
    // The places of the children from the upper left corner: left, top, width and height of each.
    std::string Places() {
        std::string places;
        Box frame = panel.rect().WorldBox();
        for (Object* child : panel.Children()) {
            Box box = child->rect().WorldBox();
            for (float number :
                 {box.Min.x - frame.Min.x, frame.Max.y - box.Max.y, box.Size().x, box.Size().y})
                places += std::to_string(int(std::lround(number))) + " ";
            places.back() = '|';
        }
        return places;
    }

    Object& panel = Element(canvas, "panel", {}, {400, 300});
};

}  // namespace

TEST_F(LayoutTest, AColumnIsFilledFromTheTopAndFitsItsContent) {
    VerticalGroup& column = panel.Add<VerticalGroup>();
    column.SetPadding({10, 20, 30, 40});
    column.SetSpacing(5);
    panel.Add<SizeFitter>().Height = true;
    AddBox({100, 50});
    Object& hidden = AddBox({100, 50});
    AddBox({200, 30});
    hidden.SetActive(false);
    Frames(1);
    EXPECT_EQ(panel.rect().Size(), (Vec2{400, 145}));
    hidden.SetActive(true);
    hidden.Add<LayoutElement>().SetIgnored(true);
    column.SetAlign({1, 1});
    Frames(1);
    EXPECT_EQ(panel.rect().Size(), (Vec2{400, 145}));
    hidden.Get<LayoutElement>()->SetIgnored(false);
    RebuildNow();
    EXPECT_EQ(Places(), "270 40 100 50|270 95 100 50|170 150 200 30|");
    EXPECT_EQ(panel.rect().Size(), (Vec2{400, 200}));
}

TEST_F(LayoutTest, ARowSharesOutWhatIsLeft) {
    layouts().ReadText("row.xml", R"xml(<templates><object name="Test Row" size="400 100">
        <HorizontalGroup Padding="10" Spacing="20" ControlWidth="true" ControlHeight="true"
                         ExpandWidth="true" ExpandHeight="true"/>
        <object name="a" size="1 1"><LayoutElement Size="50 10"/></object>
        <object name="b" size="1 1"><LayoutElement Size="110 10"/></object></object></templates>)xml");
    Object& row = Copy(*layouts().Template("Test Row"), panel);
    Frames(1);
    EXPECT_EQ(row.Child("a")->rect().Size(), (Vec2{150, 80}));
    EXPECT_EQ(row.Child("b")->rect().Size(), (Vec2{210, 80}));
}

TEST_F(LayoutTest, InANarrowRowTheTextGivesWay) {
    layouts().ReadText("price.xml", R"xml(<templates><object name="Test Price" size="150 60">
        <HorizontalGroup Spacing="10" ControlWidth="true" ControlHeight="true" ExpandHeight="true"/>
        <object name="icon" size="1 1"><LayoutElement Size="40 40"/></object>
        <object name="text" size="1 1"><TextRenderer Size="40" MinSize="10" Text="180.0 K 180.0 K"/></object>
        </object></templates>)xml");
    Object& price = Copy(*layouts().Template("Test Price"), panel);
    Frames(1);
    EXPECT_EQ(price.Child("icon")->rect().Size().x, 40);
    EXPECT_NEAR(price.Child("text")->rect().Size().x, 100, 0.01);
    EXPECT_LE(price.Child("text")->Get<TextRenderer>()->RenderedSize().x, 100.01f);
}

TEST_F(LayoutTest, AGridFillsItsRows) {
    GridGroup& grid = panel.Add<GridGroup>();
    grid.SetCellSize({120, 50});
    grid.SetSpacing({10, 5});
    for (int i = 0; i < 4; ++i) AddBox({1, 1});
    Frames(1);
    EXPECT_EQ(Places(), "0 0 120 50|130 0 120 50|260 0 120 50|0 55 120 50|");
    grid.SetCellSize({150, 50});
    Frames(1);
    EXPECT_EQ(Places(), "0 0 150 50|160 0 150 50|0 55 150 50|160 55 150 50|");
}

TEST_F(LayoutTest, AWrappedTextMakesItsPanelHigher) {
    VerticalGroup& column = panel.Add<VerticalGroup>();
    panel.Add<SizeFitter>().Height = true;
    TextRenderer& text = panel.AddChild("text").Add<TextRenderer>();
    text.object().AddRect();
    text.object().Add<SizeFitter>().Height = true;
    text.object().rect().SetSize({400, 1});
    text.SetWrap(true);
    text.SetText("short");
    Frames(1);
    float line = panel.rect().Size().y;
    EXPECT_GT(line, 20);
    text.SetText("a text that is much too long for one line of a panel of this width");
    Frames(1);
    EXPECT_GT(panel.rect().Size().y, 1.9f * line);
    (void)column;
}

TEST_F(LayoutTest, AScrollPositionCanBeWrittenAsSoonAsItsRowsAreThere) {
    ScrollView& view = panel.Add<ScrollView>();
    Object& content = Element(panel, "content", {}, {400, 0});
    content.rect().SetAnchors({0, 1}, {1, 1});
    content.rect().SetPivot({0.5f, 1});
    content.rect().SetOffsets({0, 0}, {0, 0});
    content.Add<VerticalGroup>();
    content.Add<SizeFitter>().Height = true;
    view.Content = &content;
    EXPECT_EQ(view.NormalizedY(), 1);  // all is seen
    for (int i = 0; i < 10; ++i) Element(content, "row", {}, {400, 100});
    view.SetNormalizedY(0);
    EXPECT_EQ(content.LocalPosition().y, 150 + 700);
    EXPECT_EQ(view.NormalizedY(), 0);
    Frames(10);
    EXPECT_EQ(view.NormalizedY(), 0);
}

// Its screen may ask for its size in the moment in which it opens.
TEST_F(LayoutTest, AHiddenCanvasFollowsTheScreen) {
    Frames(1);
    Object& hidden = Make("Hidden");
    hidden.SetActive(false);
    hidden.Add<Canvas>().Mode = CanvasMode::Camera;
    Frames(1);
    EXPECT_EQ(hidden.rect().Size(), canvas.rect().Size());

    Vec2 before = screen().Size();
    screen().SetSize({1000, 1000});
    Frames(1);
    EXPECT_NEAR(hidden.rect().Size().y, Camera::Width, 0.01);
    screen().SetSize(before);
}
