#pragma once

#include "game/ui/popups/base_popup.h"

// Asks once in a saved game whether the player likes it: who does can review it, who doesn't can say what is
// wrong.
class PopupRateUs : public BasePopup<PopupRateUs> {
public:
    static void Layout(Describe<PopupRateUs> d);

    Ref<Object> PromptRoot, ReviewRoot, SupportRoot;  // one step each
    Ref<Object> SupportButton;                        // there while the game has a support desk

    void Show() override;
    void OnShow() override;
    void onYesClicked() { ShowStep(ReviewRoot); }
    void onNoClicked() { ShowStep(SupportRoot); }
    void OnReviewClicked();
    void SupportClicked();
    void CloseRateUsPopup() { Hide(); }

private:
    void ShowStep(const Ref<Object>& step);
};
