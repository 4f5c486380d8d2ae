#pragma once

#include "game/ui/popups/base_popup.h"

class PopupEventRewardsCashGoalList;
class UILabel;
struct EventRewardSetting;
struct EventSetting;

// The reward track of an event: its goals from left to right, what each brings at once and what at the end,
// and how far the player has come. Nothing is claimed here.
class PopupEventRewards : public BasePopup<PopupEventRewards> {
public:
    static void Layout(Describe<PopupEventRewards> d);

    Ptr<const ::EventSetting> EventSetting;
    Ref<UILabel> TitleLabel, TimerLabel, StarsLabel;
    Ref<Object> TimerRoot;
    Ref<PopupEventRewardsCashGoalList> CashGoalRewardList;
    bool HasScrolledToNextEarn = false;  // during this stay at the location

    void ShowForEvent(const ::EventSetting& event);
    // For the buttons of an event's HUD.
    static void ShowForCurrentEvent();
    void Refresh();
    void ScrollToReward(const EventRewardSetting& reward, float seconds);

    void Start();
    void Update();

private:
    void ScrollToNextEarn();
    int64_t SecondsToCountDown() const;
    void GameEvents_OnLocationChanged() { HasScrolledToNextEarn = false; }
};
