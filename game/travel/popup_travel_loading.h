#pragma once

#include "engine/motion/tween.h"
#include "game/ui/popups/base_popup.h"

class AlphaGroup;
class Animator;
class Image;
class UILabel;

// The van on its way to another city or to an event, and mirrored on the way back from one. It lies above all
// popups and stays when they are closed: only its own fade-out ends it.
class PopupTravelLoading : public BasePopup<PopupTravelLoading> {
public:
    static void Layout(Describe<PopupTravelLoading> d);

    std::vector<std::string> ArtFolders;  // in memory only while the screen shows

    void Show() override;
    void SetTravelCityInfo(const std::string& locationId);
    // Mirrors the picture but for its text, or mirrors it back.
    void FlipDirection();
    bool IsFlipped() const { return isFlipped; }

    // The journey's clip has ended, or was skipped.
    bool AnimFinished() const { return animFinished; }
    void OnFinished() { animFinished = true; }
    void SkipAnim();

    // Covers the screen and closes it. Nothing happens to one that isn't up.
    void FadeOut();
    void Hide() override {}

private:
    void Close();

    Ref<Object> picture;
    Ref<AlphaGroup> fade;  // the cover
    Ref<Animator> anim;
    Ref<Image> cityIconImage;
    Ref<UILabel> destName;

    Tween uncovering, covering;
    bool isFlipped = false, animFinished = false;
};

// A strip of the land that the van passes. It holds its picture twice, side by side, and begins anew once it
// has moved by one of them.
class PassingLand : public Component {
public:
    static void Layout(Describe<PassingLand> d) {
        d.Field("Speed", &PassingLand::Speed).Field("Length", &PassingLand::Length);
    }

    float Speed = 0, Length = 1;

    void OnEnable() { passed = 0; }
    void Update();

private:
    float passed = 0;
};
