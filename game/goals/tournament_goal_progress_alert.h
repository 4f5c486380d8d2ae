#pragma once

#include "game/core/base_component.h"

class Image;
class UILabel;

// The points that one banner tells of. It names its goal by id, since each score replaces the goal.
struct AlertData {
    std::string Message, GoalId;
    int Score = 0;

    void Add(int points);
};

// A banner with the points that a tournament's goal has just brought: it slides out, stays a moment, slides
// back and is gone. More points for the same goal keep it up.
class TournamentGoalProgressAlert : public BaseComponent {
public:
    static void Layout(Describe<TournamentGoalProgressAlert> d);

    AlertData Data;
    Ref<UILabel> ProgressText;
    Ref<Image> IconImage;
    Ref<Image> ProgressFill;        // may be left out
    Ref<Object> GoalCompletedRoot;  // the same
    float DefaultShowTime = 2;
    float BaseAlertWidth = 135, MaxAlertWidth = 205;

    void AddScore(int points);

    void Start();
    void Update();

private:
    // False when the goal is no longer there to be shown.
    bool Refresh();
    void Show();
    void Hide();
    void SlideTo(float width, float leastWidthForText);

    float timeUntilHide = 0;
    bool isHiding = false;
};
