#pragma once

#include "engine/motion/clip_player.h"
#include "engine/sound/sound_name.h"
#include "game/core/base_component.h"
#include "game/ui/popups/i_popup.h"

// What all popups do alike. The popup's own object is always active; its first child holds the content, and
// that child's activity is the popup's visibility. Below it, "Frame" is the panel that the entrance animation
// scales.
class PopupBase : public BaseComponent, public IPopup {
public:
    static void BaseLayout(auto d) {
        d.Field("ShowSoundName", &PopupBase::ShowSoundName)
            .Field("HideSoundName", &PopupBase::HideSoundName)
            .Field("ShowCashHUD", &PopupBase::ShowCashHUD)
            .Field("ShowGemsHUD", &PopupBase::ShowGemsHUD)
            .Field("ShowLocationHUD", &PopupBase::ShowLocationHUD)
            .Field("DisableAutoSort", &PopupBase::DisableAutoSort)
            .Field("UseShowAnimation", &PopupBase::UseShowAnimation)
            .Field("HideTooltipsOnShow", &PopupBase::HideTooltipsOnShow)
            .Action("Show", &PopupBase::Show)
            .Action("Hide", &PopupBase::Hide);
    }

    SoundName ShowSoundName = "Pop-In";
    SoundName HideSoundName = "Pop-Out";
    bool ShowCashHUD = false;  // the HUD lifts its counter above this popup
    bool ShowGemsHUD = false;
    bool ShowLocationHUD = false;
    bool DisableAutoSort = false;
    bool UseShowAnimation = true;
    bool HideTooltipsOnShow = true;

    bool IsVisible() const override;
    Object& PopupObject() const override { return object(); }
    Ref<Object> ContentRoot() const { return object().Child(0); }
    Ref<Canvas> RootCanvas() const override;
    Ref<Object> Frame() const;
    Ref<ClipPlayer> ShowAnimation() const { return Get<ClipPlayer>(); }
    bool IsShowAnimationPlaying() const;

    // Showing a popup that is up already brings it to the front and plays its entrance again.
    void Show() override;
    virtual void OnBeforeShow() {}
    void OnShow() override {}
    void Hide() override;
    void OnHide() override {}

    bool GetShowCashHUD() const override { return ShowCashHUD; }
    bool GetShowGemsHUD() const override { return ShowGemsHUD; }
    bool GetShowLocationHUD() const override { return ShowLocationHUD; }
    bool GetDisableAutoSort() const override { return DisableAutoSort; }

protected:
    void AfterDestroy() override;
};
