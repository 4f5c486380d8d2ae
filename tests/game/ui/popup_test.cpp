/*
 * Runs small popups, a close button and a list against the popup controller, with objects built in
 * code instead of layouts. A popup gets a content child with its own canvas, and the tests read
 * back canvas orders, visibility and the letters a listener gathers from two game events. The
 * fixture adds the controller and the listener before a test makes its popups.
 */
#include "game/ui/popups/base_popup.h"
#include "game/ui/popups/popup_companions.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/popups/popup_sorting.h"
#include "game/ui/ui_list_controller.h"
#include "tests/support/game_test.h"

namespace {

class FirstPopup : public BasePopup<FirstPopup> {};
class SecondPopup : public BasePopup<SecondPopup> {};
class ThirdPopup : public BasePopup<ThirdPopup> {
public:
    void OnShow() override { Order.push_back(RootCanvas()->Order); }
    std::vector<int> Order;
};

// Counts what the popups announce.
class Listener : public Component {
public:
    void Wake() {
        GameEvents::OnPopupHidden.Add(this, &Listener::Hidden);
        GameEvents::OnPopupStateChanged.Add(this, &Listener::Changed);
    }
    void Hidden() { story += "h"; }
    void Changed() { story += "c"; }
    // Reading empties the story, so a check sees only what was announced since the last read.
    std::string Story() { return std::exchange(story, ""); }

private:
    std::string story;
};

class PopupTest : public GameTest {
protected:
    PopupTest() {
        root.Add<PopupController>();
        heard = &Make("Listener").Add<Listener>();
    }

    template <class T>
    T& MakePopup() {
        Object& object = root.AddChild("Popup");
        Object& content = object.AddChild("Content");
        content.SetActive(false);
        content.Add<Canvas>();
        content.AddChild("Frame");
        return object.Add<T>();
    }

    // Made before the constructor body runs, which already needs it to hold the controller.
    Object& root = Make("Popups");
    Ref<Listener> heard;
};

}  // namespace

TEST_F(PopupTest, TheLatestPopupLiesOnTopAndHiddenOnesTakeNoPlace) {
    auto& first = MakePopup<FirstPopup>();
    auto& second = MakePopup<SecondPopup>();
    auto& third = MakePopup<ThirdPopup>();
    auto orders = [&] {
        return std::vector{first.RootCanvas()->Order, second.RootCanvas()->Order, third.RootCanvas()->Order};
    };
    Object& inside = third.ContentRoot()->AddChild("Inside");
    inside.Add<Canvas>();
    inside.Add<PopupCanvasOffset>().OrderOffset = 5;

    first.Show();
    third.Show();
    // Shown popups are numbered in steps of 50 in the order they were shown; the second, not yet
    // shown, lies at -100.
    EXPECT_EQ(orders(), (std::vector{50, -100, 100}));
    // The offset is counted from the order of the popup around it: 100 + 5.
    EXPECT_EQ(inside.Get<Canvas>()->Order, 105);
    second.Show();
    first.Show();
    // Showing the first again lifts it over the others, so the order from below is now third,
    // second, first.
    EXPECT_EQ(orders(), (std::vector{150, 100, 50}));
    // TopMostPopup gives the lowest of the three here, at 50, while FrontPopup gives the one drawn
    // over the rest, at 150.
    EXPECT_EQ(PopupController::Instance()->TopMostPopup(), Ref<IPopup>(&third));
    EXPECT_EQ(PopupController::Instance()->FrontPopup(), Ref<IPopup>(&first));
    second.DisableAutoSort = true;
    third.Hide();
    // The second keeps its 100 because it is no longer sorted, and it isn't counted either, so the
    // first drops to 50.
    EXPECT_EQ(orders(), (std::vector{50, 100, -100}));

    // Throws away what the steps above announced.
    heard->Story();
    PopupController::Instance()->HideAll();
    // Each of the two open popups tells that it was hidden and that the state changed, and one
    // more change follows at the end.
    EXPECT_EQ(heard->Story(), "hchcc");
    PopupController::Instance()->HideAll();
    EXPECT_EQ(heard->Story(), "");
    EXPECT_FALSE(PopupController::Instance()->IsPopupVisible());
}

TEST_F(PopupTest, ADestroyedPopupIsForgotten) {
    MakePopup<FirstPopup>().Show();
    EXPECT_TRUE(PopupController::Instance()->IsPopupVisible());
    FirstPopup::Instance()->object().Destroy();
    // Visibility has to end at once, while the list and the instance are looked at a frame later.
    EXPECT_FALSE(PopupController::Instance()->IsPopupVisible());
    Frames(1);
    EXPECT_TRUE(PopupController::Instance()->AllPopups().empty());
    EXPECT_FALSE(FirstPopup::Instance());
}

TEST_F(PopupTest, ACloseButtonHidesItsOwnPopupOrAllOfThem) {
    auto& first = MakePopup<FirstPopup>();
    auto& second = MakePopup<SecondPopup>();
    auto& close = first.ContentRoot()->AddChild("Close").Add<HidePopupButton>();
    first.Show();
    second.Show();
    close.OnButtonClicked();
    EXPECT_FALSE(first.IsVisible());
    EXPECT_TRUE(second.IsVisible());
    // This button lies in no popup, so it closes whatever is open.
    Make("Elsewhere").Add<HidePopupButton>().OnButtonClicked();
    EXPECT_FALSE(second.IsVisible());
}

namespace {

class Row : public Component {
public:
    int Shown = 0;
};

class List : public UIListController<Row, int> {
public:
    std::vector<int> Data;
    std::vector<int> GetDataItems() override { return Data; }
    void RefreshDisplayItem(Row& row, const int& item) override { row.Shown = item; }
    std::vector<int> Shown() {
        std::vector<int> all;
        for (Row* row : CurrentDisplayItems()) all.push_back(row->Shown);
        return all;
    }
};

}  // namespace

TEST_F(PopupTest, AListKeepsARowForEachItemAndItsSampleAside) {
    Object& panel = Make("Panel");
    Object& listObject = panel.AddChild("List");
    List& list = listObject.Add<List>();
    list.listItemPrefab = &listObject.AddChild("Row").Add<Row>();
    for (bool hidden : {false, true}) {
        panel.SetActive(!hidden);
        // The lengths 4, 2, 0 and 1 make the list grow, shrink, run empty and fill again, both in
        // sight and hidden.
        for (std::vector<int> data : {std::vector{1, 2, 3, 4}, {5, 6}, {}, {7}}) {
            list.Data = data;
            list.Refresh();
            EXPECT_EQ(list.Shown(), data);
            EXPECT_EQ(list.ActiveDisplayItemCount(), int(data.size()));
        }
    }
    // After eight refreshes only one object has joined the list under the panel, so the sample is
    // set aside just once.
    EXPECT_EQ(panel.ChildCount(), 2);
}
