#pragma once

#include "game/core/base_component.h"
#include "game/travel/strain_upgrade_ui.h"

class Button;
class Image;
class ImprovementState;
class StrainGrowControl;
class TooltipAnchor;
class UILabel;
struct ImprovementSetting;

// One improvement in the stash: its plant, and a plate with its level. All rows share one frame of details,
// which tells of the row that has refreshed last and buys for it.
class PopupStashListItem : public BaseComponent {
public:
    static void Layout(Describe<PopupStashListItem> d);

    Ptr<const ImprovementSetting> Improvement;

    // On the shelf.
    Ref<Image> FrameImage;
    Ref<UILabel> PlateLabel;
    Ref<Object> straingHolder, LockedRoot, ChosenRoot;
    Ref<::TooltipAnchor> TooltipAnchor;
    // In the details.
    Ref<StrainUpgradeUI> UpgradeFrame;
    Ref<UILabel> LevelLabel, DescriptionLabel, CostLabel, IncreaseLabel;
    Ref<Image> IconImage;
    Ref<Object> GemIcon;
    Ref<Button> BuyButton;

    void Init(const ImprovementSetting* improvement);
    void Refresh();
    // Whether there is a level to buy, and the gems for it.
    bool CanPay() const;

    void OnShowUpgrade();
    void OnBuyButtonClicked();

private:
    ImprovementState& State() const;
    // Of unlocking it, or of the next level.
    int Cost() const;
    void LoadStrain();
    void RefreshDetails();
    void RefreshPrice();

    Ref<Object> StrainPrefab;
    Ref<::StrainGrowControl> StrainGrowControl;
};
