#pragma once

#include "game/rewards/daily_reward_item.h"
#include "game/ui/popups/base_popup.h"
#include "game/ui/ui_list_controller.h"

class CountdownLabel;

// The thirty days of the calendar.
class DailyRewardsList : public UIListController<DailyRewardItem, Ptr<const DailyRewardSetting>>,
                         public GameAccess {
public:
    // The day that the player last saw waiting for him, a whole day after the one before. From then on he is
    // reminded of the next.
    Ptr<const DailyRewardSetting> PendingReward;

    std::vector<Ptr<const DailyRewardSetting>> GetDataItems() override;
    void RefreshDisplayItem(DailyRewardItem& row, const Ptr<const DailyRewardSetting>& day) override;
};

// The calendar of daily rewards, which rolls to the day that is next. A player who brings the game nothing
// otherwise is asked to watch a video for it.
class PopupDailyRewards : public BasePopup<PopupDailyRewards> {
public:
    static void Layout(Describe<PopupDailyRewards> d);

    Ref<DailyRewardsList> RewardsList;
    Ref<CountdownLabel> TimeUntilNext;
    Ref<TransformToggle> CollectButtonToggle;
    const Sprite *ReadySprite = nullptr, *WaitingSprite = nullptr;  // of its buttons

    static bool IsRewardActive();

    void ShowDailyRewards() { Show(); }
    void CollectButtonClicked();
    void AdViewClicked();

    void OnShow() override;
    // The buttons look dull while the player waits, but answer: they tell him how long.
    void Update();

private:
    void OnVideoEnded(bool isRewarded);
    void RefreshCollectButton();
    // 1 is the top of the calendar, 0 its end.
    static float GetRowYPosition(int day);
    void VerticalScrollTo(float normalizedY, float scrollTime);
};

// The calendar's button on the HUD, with a badge while a reward waits.
class DailyRewardButton : public BaseComponent {
public:
    static void Layout(Describe<DailyRewardButton> d) {
        d.Field("Badge", &DailyRewardButton::Badge)
            .Action("ShowDailyReward", &DailyRewardButton::ShowDailyReward);
    }

    Ref<Object> Badge;

    void ShowDailyReward() { PopupDailyRewards::Instance()->ShowDailyRewards(); }

    void Update() { Badge->SetActive(PopupDailyRewards::Instance() && PopupDailyRewards::IsRewardActive()); }
};
