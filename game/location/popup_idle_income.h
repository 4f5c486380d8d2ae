#pragma once

#include "game/data/state/timestep.h"
#include "game/ui/popups/base_popup.h"

class Image;
class TransformToggle;
class UILabel;

// What the shop has earned while the player was away. It is paid already when the popup opens; here he can
// double it.
class PopupIdleIncome : public BasePopup<PopupIdleIncome> {
public:
    static void Layout(Describe<PopupIdleIncome> d);

    Ref<UILabel> ProfitLabel, TimeLabel, GemCostLabel;
    Ref<Image> MaxTimeAwayProgress;
    Ref<TransformToggle> ButtonToggle;  // "Collect" while doubling is free, or "Buy"

    // What it shows already is added to.
    void ShowForTimestep(Timestep timeDelta);
    // Of the time shown last; 0 when there was none.
    double TimeAwayIncome() const { return LastTimeDelta.Income; }

    void DoubleClicked();
    void PayGemsClicked();
    void OpenStore();
    // Once for each time away.
    void AwardDoubleEarnings();
    void OnHide() override;

    void Update();

private:
    void ShowTimeAway();
    void SendReturn() const;

    double TotalCollectValue = 0;  // 0 once it is doubled
    Timestep LastTimeDelta;
};
