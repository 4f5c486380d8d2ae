#pragma once

#include "engine/motion/tween.h"
#include "game/ui/popups/base_popup.h"

class AlphaGroup;
class Image;
class UILabel;

// A plain screen with a bar, for a location that takes long to load. Like the travel screen it stays when all
// popups are closed: only its own fade-out ends it.
class PopupLocationLoading : public BasePopup<PopupLocationLoading> {
public:
    static void Layout(Describe<PopupLocationLoading> d);

    float FadeDuration = 0.2f;  // going takes twice as long
    Ref<UILabel> ProgressText;  // text and bar may be missing
    Ref<Image> ProgressBar;
    float ProgressBarMinFill = 0.05f;

    float ProgressBarProgress() const;
    void SetProgressBarProgress(float progress);
    void SetTravelLocation(const std::string& name);
    bool IsFading() const { return fadingIn.Running() || fadingOut.Running(); }

    void Show() override;
    void ShowInstant();
    // Nothing happens to a screen that isn't up.
    void FadeOut();
    void Hide() override {}

private:
    AlphaGroup& Group() const;

    Tween fadingIn, fadingOut;
};
