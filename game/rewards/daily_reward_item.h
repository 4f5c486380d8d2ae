#pragma once

#include "game/core/base_component.h"

class Image;
class TransformToggle;
class UILabel;
struct DailyRewardSetting;
struct Sprite;

// A day of the calendar: what it gives, on the colour of its rarity, and whether that is to be had.
class DailyRewardItem : public BaseComponent {
public:
    static void Layout(Describe<DailyRewardItem> d);

    Ptr<const DailyRewardSetting> RewardSetting;
    Ref<UILabel> DayLabel, RewardLabel;
    Ref<Image> Icon, CardBackground;
    std::vector<const Sprite*> RarityBackgrounds;  // from common to legendary
    Ref<Object> CollectedOverlay;
    Ref<TransformToggle> StateToggle;

    void Refresh();
    void DailyRewardClicked();

private:
    std::string GetDayLabel() const;
    std::string GetRewardLabel() const;
    void SetRewardIcon();
    void SetBackgroundColor();
};
