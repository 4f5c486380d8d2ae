#pragma once

#include "game/ui/popups/base_popup.h"

class TransformToggle;

// Keeps the player out while the game has no time that it can trust, or no network. Only a successful retry
// lets him back in.
class PopupMustBeOnline : public BasePopup<PopupMustBeOnline> {
public:
    static void Layout(Describe<PopupMustBeOnline> d);

    Ref<TransformToggle> Toggle;  // "Offline" and "Loading"

    void CheckOnline();
    void Retry();
    void OnShow() override;

    void Start();

private:
    Routine KeepChecking();
};
