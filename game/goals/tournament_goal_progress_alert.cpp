/*
 * Runs one banner from its first frame until it destroys itself. Start needs Data to be filled
 * already: it looks the goal up by id and slides the banner open, or destroys it if there is
 * nothing to show. Update then runs a single countdown, which closes the banner at zero and
 * removes the object a little below zero. AddScore may come at any point between and can turn a
 * closing banner round.
 */
#include "game/goals/tournament_goal_progress_alert.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/object/rect.h"
#include "game/data/state/goal_state.h"
#include "game/goals/base_goal_processor.h"
#include "game/goals/tournament_goal_manager.h"
#include "game/goals/tournament_skin.h"
#include "game/ui/ui_label.h"

namespace {

// The second is counted from the start of the closing slide, so the object goes at 0.3 s, just
// before that slide's 0.35 s are over.
constexpr float slideSeconds = 0.35f, secondsUntilGone = 0.3f;
constexpr float closedWidth = 14, widthPerCharacter = 3;

}  // namespace

void AlertData::Add(int points) {
    // The message is rebuilt from the sum: 5 points and then 3 read "+5" and then "+8".
    Score += points;
    Message = "+" + std::to_string(Score);
}

void TournamentGoalProgressAlert::Layout(Describe<TournamentGoalProgressAlert> d) {
    using A = TournamentGoalProgressAlert;
    d.Field("ProgressText", &A::ProgressText)
        .Field("IconImage", &A::IconImage)
        .Field("ProgressFill", &A::ProgressFill)
        .Field("GoalCompletedRoot", &A::GoalCompletedRoot)
        .Field("DefaultShowTime", &A::DefaultShowTime)
        .Field("BaseAlertWidth", &A::BaseAlertWidth)
        .Field("MaxAlertWidth", &A::MaxAlertWidth);
}

void TournamentGoalProgressAlert::Start() {
    if (Refresh())
        Show();
    else
        object().Destroy();
}

void TournamentGoalProgressAlert::Update() {
    timeUntilHide -= world().Frame().Delta;
    if (timeUntilHide <= 0 && !isHiding) Hide();
    // The countdown runs on below zero while the banner closes; Show sets it back, which saves a
    // reopened banner from this line.
    if (timeUntilHide < -secondsUntilGone) object().Destroy();
}

void TournamentGoalProgressAlert::AddScore(int points) {
    Data.Add(points);
    // A banner that is still open takes the new text but keeps its width and countdown; only a
    // closing one starts over.
    if (Refresh() && isHiding) Show();
}

bool TournamentGoalProgressAlert::Refresh() {
    auto goal = TournamentGoalManager::Instance()->FindGoalState(Data.GoalId);
    auto processor = goal ? goal->GoalProcessor() : nullptr;
    // The goal needs an icon of its own even where a skin's icon will cover it.
    if (!processor || !goal->IconSprite()) return false;

    auto skin = TournamentSkinManager::CurrentSkin();
    IconImage->SetSprite(skin ? skin->PointIconSprite : goal->IconSprite().Get());
    IconImage->SetColor(processor->CustomIconColor());
    ProgressText->SetText(Data.Message.empty() ? processor->ProgressAlertText() : Data.Message);
    if (ProgressFill) ProgressFill->SetFill(goal->Progress());
    if (GoalCompletedRoot) GoalCompletedRoot->SetActive(false);
    return true;
}

void TournamentGoalProgressAlert::Show() {
    isHiding = false;
    timeUntilHide = DefaultShowTime;
    // With the default widths "+120" gives 135 + 3 * 4 = 147; from 24 characters on, the limit of
    // 205 holds.
    float width =
        std::min(MaxAlertWidth, BaseAlertWidth + widthPerCharacter * float(ProgressText->text().size()));
    ProgressText->object().SetActive(false);
    // The text stays hidden until two thirds of the width are there, 98 of 147, so that it doesn't
    // stick out of a narrow banner.
    SlideTo(width, width / 1.5f);
}

void TournamentGoalProgressAlert::Hide() {
    isHiding = true;
    SlideTo(closedWidth, object().rect().Size().x / 2);
}

void TournamentGoalProgressAlert::SlideTo(float width, float leastWidthForText) {
    // A slide that is still running must end first, or two tweens would set the same size.
    StopTweens(object());
    StartTween(SizeTo(object(), {width, object().rect().Size().y}), slideSeconds, EaseType::OutSine)
        .OnStep([this, leastWidthForText] {
            ProgressText->object().SetActive(object().rect().Size().x >= leastWidthForText);
        });
}
