#pragma once

#include "game/core/base_component.h"

// Buttons that open or close screens. One whose screen the game doesn't have does nothing.

class ButtonShowStore : public BaseComponent {
public:
    static void Layout(Describe<ButtonShowStore> d) { d.Action("OnClick", &ButtonShowStore::OnClick); }
    void OnClick();
};

class DailyRewardButton : public BaseComponent {
public:
    static void Layout(Describe<DailyRewardButton> d) {
        d.Action("ShowDailyReward", &DailyRewardButton::ShowDailyReward);
    }
    void ShowDailyReward();
};

// Closes whatever is open.
class DeselectObjectButton : public BaseComponent {
public:
    static void Layout(Describe<DeselectObjectButton> d) {
        d.Action("ButtonClicked", &DeselectObjectButton::ButtonClicked);
    }
    void ButtonClicked();
};
