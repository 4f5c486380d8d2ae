/*
 * Moves a filler image, a slider or both towards a target over several frames. The LerpFillValue
 * calls go through Begin, which starts the Fill routine or, while one runs, only swaps the target
 * that it reads in each frame. SetFillValue breaks a fill off and shows a value at once.
 */
#include "game/ui/progress_bar_animator.h"

#include "engine/object/world.h"

void ProgressBarAnimator::Layout(Describe<ProgressBarAnimator> d) {
    d.Field("BarType", &ProgressBarAnimator::selectedBarType)
        .Field("Filler", &ProgressBarAnimator::filler)
        .Field("Slider", &ProgressBarAnimator::slider)
        .Field("Speed", &ProgressBarAnimator::speed)
        .Field("FillParticleEffect", &ProgressBarAnimator::fillParticleEffect);
}

void ProgressBarAnimator::Wake() {
    Jump(0);
    ShowEffect(false);
}

void ProgressBarAnimator::LerpFillValue(float targetValue, std::function<void()> callback) {
    // Gives a fill that is already running the whole time again for its new target.
    elapsedTime = 0;
    Begin(targetValue, std::move(callback));
}

void ProgressBarAnimator::LerpFillValue(float startValue, float targetValue) {
    // Comes before Begin, because Fill takes the slider's starting point from what the slider
    // shows.
    Show(startValue);
    Begin(targetValue, {});
}

void ProgressBarAnimator::Begin(float target, std::function<void()> callback) {
    ShowEffect(true);
    targetFillAmount = target;
    // A second routine would write to the same bar, so while one runs the new callback is dropped.
    if (!isFilling) StartRoutine(Fill(std::move(callback)));
}

// What is left of the way shrinks by the part of the time that is over, in every frame; a slider alone goes
// straight.
Routine ProgressBarAnimator::Fill(std::function<void()> callback) {
    isFilling = true;
    float start = slider ? slider->Value() : 0;
    // With a speed of 0 or less the loop is skipped, and the bar goes straight to its target.
    for (; elapsedTime < speed; elapsedTime += world().Frame().SmoothDelta) {
        float part = std::clamp(elapsedTime / speed, 0.f, 1.f);
        // From 0 to 1 with a speed of 5 and frames of one second, the parts 0, 0.2, 0.4, 0.6 and
        // 0.8 give 0, 0.2, 0.52, 0.808 and about 0.96; Show then closes the gap.
        if (DrivesFiller()) filler->SetFill(Lerp(filler->Fill(), targetFillAmount, part));
        if (DrivesSlider()) {
            bool isAlone = selectedBarType == BarType::Slider;
            slider->SetValue(Lerp(isAlone ? start : slider->Value(), targetFillAmount, part));
        }
        co_await NextFrame();
    }
    Show(targetFillAmount);
    ShowEffect(false);
    // Cleared before the callback, so that the callback can start another fill.
    isFilling = false;
    elapsedTime = 0;
    if (callback) callback();
}

void ProgressBarAnimator::SetFillValue(float value) {
    StopAllRoutines();
    // The stopped routine never gets to its own reset, and without this one Begin would start no
    // further fill. Its callback isn't called either.
    isFilling = false;
    ShowEffect(false);
    Jump(value);
}

void ProgressBarAnimator::Jump(float value) {
    // A bar of type Both that has no filler falls through to its slider.
    if (DrivesFiller())
        filler->SetFill(value);
    else if (DrivesSlider())
        slider->SetValue(value);
}

void ProgressBarAnimator::Show(float value) {
    if (DrivesFiller()) filler->SetFill(value);
    if (DrivesSlider()) slider->SetValue(value);
}

void ProgressBarAnimator::ShowEffect(bool on) {
    if (fillParticleEffect) fillParticleEffect->SetActive(on);
}

void ProgressBarAnimator::OnDisable() {
    // A fill that is cut short ends on its target.
    if (isFilling) SetFillValue(targetFillAmount);
}
