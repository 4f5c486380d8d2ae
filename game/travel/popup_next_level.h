#pragma once

#include "game/ui/popups/base_popup.h"

class Button;
class Image;
class SkinnedCrateIcon;
class Slider;
class TransformToggle;
class UILabel;
struct LevelSettings;

// The way from this shop to the next: how far the player has come, the crate that waits for him, and the
// button that moves on once every station is at its highest level.
class PopupNextLevel : public BasePopup<PopupNextLevel> {
public:
    static void Layout(Describe<PopupNextLevel> d);

    // Not at events, which lead nowhere. After the last shop the player is told that it is the last.
    void Show() override;
    void OnExpandPressed();

private:
    void ShowShops(const LevelSettings& current, const LevelSettings& next);
    void ShowProgress(int highestLevel);

    Ref<Button> _expandButton;
    Ref<Object> _prestigeInfoRoot;  // may be missing
    Ref<UILabel> _upgradeRequirementBlurb, _progressLabel, _currentLevelName, _nextLevelName;
    Ref<Slider> _nextLvlProgressSlider;
    Ref<Image> _currentLevelIcon, _nextLevelIcon;
    Ref<SkinnedCrateIcon> _rewardLootBoxIcon;
    std::vector<Ref<TransformToggle>> _readiness;  // each shows "Missing" or "Ready"
};
