/*
 * Lets the controller and buttons list, order, show and hide popups of any class through one
 * interface.
 */
#pragma once

#include "engine/draw/canvas.h"

// What the rest of the game sees of any popup.
class IPopup {
public:
    virtual ~IPopup() = default;
    virtual bool IsVisible() const = 0;
    virtual Object& PopupObject() const = 0;
    virtual Ref<Canvas> RootCanvas() const = 0;
    virtual void Show() = 0;
    virtual void OnShow() = 0;
    virtual void Hide() = 0;
    virtual void OnHide() = 0;
    virtual bool GetShowCashHUD() const = 0;
    virtual bool GetShowGemsHUD() const = 0;
    virtual bool GetShowLocationHUD() const = 0;
    // True keeps the controller from setting this popup's canvas order, even while it is hidden.
    virtual bool GetDisableAutoSort() const = 0;
};
