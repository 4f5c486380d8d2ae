#pragma once

#include "engine/draw/sprite.h"
#include "game/core/base_component.h"
#include "game/data/state/saved_record.h"
#include "game/ui/game_list.h"

class EventRewardGoalState;
class Image;
class UILabel;
struct EventRewardSetting;

// One goal of an event below the HUD's bar: a dot or a small trophy, which lights up when it is reached.
class GoalProgressDot : public BaseComponent {
public:
    static void Layout(Describe<GoalProgressDot> d);

    Shared<EventRewardGoalState> GoalState;
    Vec2 DotScaleIfCollected{1.1f, 1.1f};
    const Sprite* DotOffSprite = nullptr;
    const Sprite* DotOnSprite = nullptr;
    Ref<Image> DotImage, TrophyImage;

    // That of the goal on the HUD, whether it shows or not; null when there is none.
    static Ref<GoalProgressDot> Of(const EventRewardSetting& goal);
    void Init(Shared<EventRewardGoalState> goal);
    void Refresh();
};

// A dot for each goal of the event that the player is at.
class GoalProgressDotList : public GameList<GoalProgressDot, Shared<EventRewardGoalState>> {
public:
    std::vector<Shared<EventRewardGoalState>> GetDataItems() override;

    void Start();
    void Update();

private:
    size_t clearedGoalsLastRefresh = 0;
};

// Opens the reward track from the dots, and may count the event down beside them.
class GoalProgressDotHUD : public BaseComponent {
public:
    static void Layout(Describe<GoalProgressDotHUD> d);

    Ref<UILabel> TimerLabel;

    void OnClick();

    void Update();
};
