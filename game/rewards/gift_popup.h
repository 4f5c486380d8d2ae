#pragma once

#include "game/ui/base_popup.h"
#include "game/ui/game_list.h"

class Image;
class UILabel;

// One reward of a gift or a coupon, as its tile shows it.
struct GiftLook {
    Ptr<const Sprite> Icon, Ground;
    std::string Text;
    Color IconColor;
};

// That tile.
class GiftTile : public BaseComponent {
public:
    static void Layout(Describe<GiftTile> d);

    void Init(const GiftLook& look);

private:
    Ref<Image> Ground, Icon;
    Ref<UILabel> Label;
};

// The tiles in a row: a few stand in its middle, more of them scroll.
class GiftList : public GameList<GiftTile, GiftLook> {
public:
    void Show(std::vector<GiftLook> shown);

    std::vector<GiftLook> GetDataItems() override { return looks; }

private:
    std::vector<GiftLook> looks;
};

// A popup with something that can't be had a second time. So that is paid however the popup ends: by
// "Collect", by any other way of closing it, or because the app is put away or ends.
class GiftPopup : public PopupBase {
public:
    void OnHide() override;
    void OnPause();
    void OnQuit() { PayAndSave(); }

protected:
    // What is to be done, once, when it ends.
    std::function<void()> Payment;

private:
    void PayAndSave();
};
