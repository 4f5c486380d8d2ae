#pragma once

#include "game/core/singleton.h"
#include "game/ui/popups/i_popup.h"

// Keeps the open popups in order. They lie in two parts of the scene, below this object and below a second
// root; the order of their objects is the order in which they lie on each other, and the one shown last comes
// last.
class PopupController : public Singleton<PopupController> {
public:
    static void Layout(Describe<PopupController> d) {
        d.Field("NewUIPopupRoot", &PopupController::_NewUIPopupRoot);
    }

    double TimePopupHidden = 0;  // real time since the start

    // Every popup on an active object.
    const std::vector<Ref<IPopup>>& AllPopups();
    bool IsPopupVisible();
    // The visible popup that lies beneath the others.
    Ref<IPopup> TopMostPopup();
    // The one in front of them.
    Ref<IPopup> FrontPopup();
    double TimeSincePopupHidden() const;

    // Visible popups get the orders 50, 100, 150 and so on, hidden ones go below everything, and what lies
    // inside a popup at an offset follows it.
    void RefreshPopupOrder();
    void OnPopupDestroyed() { mPopups.reset(); }
    // Barriers stay: only what they wait for takes them away.
    void HideAll();

    // Ends a popup's object, once it is hidden.
    void SwapInNewPopup(Object& oldPopupObject);
    // The popup of the same class as the one on this object.
    Ref<Object> FindLocalPopupMatchingType(const Object& popupToMatch);

private:
    Ref<IPopup> First(const std::function<bool(int, int)>& comesBefore);
    Routine DestroyOnceHidden(Ref<Object> popup);

    Ref<Object> _NewUIPopupRoot;
    std::optional<std::vector<Ref<IPopup>>> mPopups;
};
