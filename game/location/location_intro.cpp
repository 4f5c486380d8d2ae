/*
 * Starts four tweens together: one for the black overlay, one for the camera and one for each
 * title. Nothing waits for their end here, so their times alone keep them in step.
 */
#include "game/location/location_intro.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/motion/tween.h"
#include "engine/text/text_renderer.h"

void LocationIntro::Layout(Describe<LocationIntro> d) {
    d.Field("TheCamera", &LocationIntro::TheCamera)
        .Field("CameraTargetX", &LocationIntro::CameraTargetX)
        .Field("CameraMoveTime", &LocationIntro::CameraMoveTime)
        .Field("Text1", &LocationIntro::Text1)
        .Field("Text1TargetX", &LocationIntro::Text1TargetX)
        .Field("Text2", &LocationIntro::Text2)
        .Field("Text2TargetX", &LocationIntro::Text2TargetX)
        .Field("TextMoveTime", &LocationIntro::TextMoveTime)
        .Field("TextMoveDelay", &LocationIntro::TextMoveDelay)
        .Field("TextEase", &LocationIntro::TextEase)
        .Field("FadeOverlay", &LocationIntro::FadeOverlay)
        .Field("FadeTime", &LocationIntro::FadeTime)
        .Field("LocationNameLabel", &LocationIntro::LocationNameLabel);
}

void LocationIntro::Start() {
    FadeOverlay->SetColor({0, 0, 0, 1});
    // The second fade ends together with the camera's glide. With 5 seconds of glide and a
    // FadeTime of 1, the view is clear after 1, stays so for 3 and is black at 5. The glide should
    // therefore last at least two fades.
    StartTween(FadeTo(*FadeOverlay, 0), FadeTime)
        .Wait(CameraMoveTime - 2 * FadeTime)
        .Then(FadeTo(*FadeOverlay, 1), FadeTime);
    // An even pace, so the view is already gliding as it appears and still gliding as it goes
    // dark.
    StartTween(LocalXTo(*TheCamera, CameraTargetX), CameraMoveTime, EaseType::Linear);
    StartTween(LocalXTo(*Text1, Text1TargetX), TextMoveTime, TextEase).Delay(TextMoveDelay);
    StartTween(LocalXTo(*Text2, Text2TargetX), TextMoveTime, TextEase).Delay(TextMoveDelay);
}
