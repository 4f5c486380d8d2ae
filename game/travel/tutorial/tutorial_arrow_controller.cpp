/*
 * Drops an arrow onto a point and lets it bounce there until Hide(). ShowUnderUI() and
 * ShowOverUI() only choose the sorting layer and pass on to Show(), which hangs the controller
 * under the given parent. Hide() returns it to the parent that Wake() remembered, so Wake() has to
 * run first.
 */
#include "game/travel/tutorial/tutorial_arrow_controller.h"

#include "engine/motion/tween.h"

void TutorialArrowController::Layout(Describe<TutorialArrowController> d) {
    using T = TutorialArrowController;
    d.Field("ArrowSprite", &T::arrowSprite)
        .Field("DefaultArrowSize", &T::defaultArrowSize)
        .Field("ArrowShowTime", &T::arrowShowTime)
        .Field("BounceTime", &T::bounceTime)
        .Field("BounceHeight", &T::bounceHeight)
        .Field("UnderUISortingLayer", &T::underUISortingLayer)
        .Field("OverUISortingLayer", &T::overUISortingLayer);
}

void TutorialArrowController::Wake() {
    defaultParent = object().Parent();
    arrowSprite->SetEnabled(false);
}

void TutorialArrowController::Show(Vec2 highlightPos, Object& parent) {
    Object& arrow = arrowSprite->object();
    arrowSprite->SetEnabled(true);
    // A bounce from an earlier Show() loops without end and would fight the new drop over the same
    // y.
    StopTweens(arrow);
    object().SetParent(parent, true);
    Vec2 tip = object().ToLocal(highlightPos);
    arrow.SetLocalScale(4.5f * defaultArrowSize);
    // With the default values the arrow starts 120 above the point at size 90, lands at size 20,
    // then swings between 0 and 30 above it.
    arrow.SetLocalPosition(tip + Vec2{0, 4 * bounceHeight});
    StartTween(LocalYTo(arrow, tip.y), arrowShowTime, EaseType::OutSine)
        .With(ScaleTo(arrow, defaultArrowSize), arrowShowTime, EaseType::OutSine)
        .OnEnd([this, &arrow, tip] {
            StartTween(LocalYTo(arrow, tip.y + bounceHeight), bounceTime, EaseType::InOutSine)
                .Loop(-1, LoopType::BackAndForth);
        });
}

void TutorialArrowController::ShowUnderUI(Vec2 highlightPos, Object& parent) {
    arrowSprite->Layer = underUISortingLayer;
    Show(highlightPos, parent);
}

void TutorialArrowController::ShowOverUI(Vec2 highlightPos, Object& parent) {
    arrowSprite->Layer = overUISortingLayer;
    Show(highlightPos, parent);
}

void TutorialArrowController::Hide() {
    StopTweens(arrowSprite->object());
    object().SetParent(*defaultParent);
    arrowSprite->SetEnabled(false);
}
