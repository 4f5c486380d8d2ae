#pragma once

#include "game/core/base_component.h"

class EventState;
class Image;
class IndicatorLight;
class UILabel;
struct EventSetting;

// The event's button on the HUD. It counts down the event that the player is at, has joined, can join or can
// look forward to, or asks him to collect the rewards of one that has ended. A tap leads to whatever comes
// next.
class EventActiveHUD : public BaseComponent {
public:
    static void Layout(Describe<EventActiveHUD> d);

    Ref<UILabel> TimerLabel, TitleLabel;
    Ref<Image> Icon;
    Ref<::IndicatorLight> IndicatorLight;
    float ThrottleLength = 1;  // seconds between two refreshes

    void Refresh();
    void OnClicked();

    void Start() { SetVisible(false); }
    void FixedUpdate() { Refresh(); }

private:
    void ShowForMainGame();
    void ShowCountdown(const EventSetting& event, int64_t seconds);
    void ShowUncollected(const EventState& event);
    void ShowEvent(const EventSetting& event, const std::string& caption);
    void SetVisible(bool isVisible);

    int64_t _lastRefreshTs = 0;
};
