#pragma once

#include "engine/draw/canvas.h"
#include "game/core/base_component.h"

// Hides a group of things for good as soon as a popup opens.
class GamemodeVisibility : public BaseComponent {
public:
    static void Layout(Describe<GamemodeVisibility> d) {
        d.Field("HideWhenPopupShowing", &GamemodeVisibility::HideWhenPopupShowing);
    }
    bool HideWhenPopupShowing = false;
    void Wake();

private:
    void GameEvents_OnPopupStateChanged();
};

// Fills one rectangle over the shop, and another while a popup is open, which it would cover there.
class ClearOfPopups : public BaseComponent {
public:
    static void Layout(Describe<ClearOfPopups> d) {
        d.Field("OverShop", &ClearOfPopups::OverShop).Field("BesidePopup", &ClearOfPopups::BesidePopup);
    }
    Ref<Object> OverShop, BesidePopup;
    void LateUpdate();
};

// Lays the canvas on its object over the view, or leaves it in the world.
class GameUICanvas : public Component {
public:
    static void Layout(Describe<GameUICanvas> d) { d.Field("UseWorldSpace", &GameUICanvas::UseWorldSpace); }
    bool UseWorldSpace = false;
    void Wake() { Refresh(); }
    void Refresh() { Get<Canvas>()->Mode = UseWorldSpace ? CanvasMode::World : CanvasMode::Camera; }
};

// A button that closes the popup it lies in; outside of any, all that are open.
class HidePopupButton : public BaseComponent {
public:
    static void Layout(Describe<HidePopupButton> d) {
        d.Action("OnButtonClicked", &HidePopupButton::OnButtonClicked)
            .Action("TappedBeside", &HidePopupButton::TappedBeside);
    }
    void OnButtonClicked();
    // Not in the first half second, nor by the hand that has opened it, which may tap on for a while.
    void TappedBeside();
    void OnEnable();

private:
    double shown = 0;  // in the time of Looks
};

// A button that closes whatever is open and shows the settings.
class SettingsButtonController : public BaseComponent {
public:
    static void Layout(Describe<SettingsButtonController> d) {
        d.Action("ButtonClicked", &SettingsButtonController::ButtonClicked);
    }
    void ButtonClicked();
};

// Marks the panel on which a screen shows an improvement.
class ImprovementPanel : public BaseComponent {};

// Marks a popup that keeps the player out: it stays when all popups are closed.
class PopupBarrier : public Component {};
