#pragma once

#include "game/core/base_component.h"
#include "game/data/state/upgrade_state.h"

class Button;
class Image;
class UILabel;

// An upgrade that can be bought: what it does and what it costs.
class PopupUpgradesListItem : public BaseComponent {
public:
    static void Layout(Describe<PopupUpgradesListItem> d);

    void Init(Ptr<UpgradeState> upgrade);
    void Refresh();
    void CheckIfAfford();
    void OnPurchasePressed();

    void Start();

private:
    void GameEvents_OnCashChanged();
    // The decoration that comes with the upgrade arrives, or a finer one waits in its place.
    void UpdateDecoration(const std::string& key);

    Ref<Image> _upgradeIcon, _secondaryUpgradeIcon;
    Ref<UILabel> _upgradeName, _upgradeDetails, _upgradeCost;
    Ref<Button> _purchaseBtn;
    Ptr<UpgradeState> _upgradeState;
};
