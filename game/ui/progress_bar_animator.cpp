#include "game/ui/progress_bar_animator.h"

#include "engine/draw/image.h"
#include "engine/object/world.h"
#include "engine/ui/slider.h"

void ProgressBarAnimator::Layout(Describe<ProgressBarAnimator> d) {
    d.Field("BarType", &ProgressBarAnimator::selectedBarType)
        .Field("Filler", &ProgressBarAnimator::filler)
        .Field("Slider", &ProgressBarAnimator::slider)
        .Field("Speed", &ProgressBarAnimator::speed)
        .Field("FillParticleEffect", &ProgressBarAnimator::fillParticleEffect);
}

void ProgressBarAnimator::Wake() {
    if (selectedBarType == BarType::Slider)
        slider->SetValue(0);
    else
        filler->SetFill(0);
    ShowEffect(false);
}

void ProgressBarAnimator::LerpFillValue(float targetValue, std::function<void()> callback) {
    elapsedTime = 0;
    Begin(targetValue, std::move(callback));
}

void ProgressBarAnimator::LerpFillValue(float startValue, float targetValue) {
    Show(startValue);
    Begin(targetValue, {});
}

void ProgressBarAnimator::Begin(float target, std::function<void()> callback) {
    ShowEffect(true);
    targetFillAmount = target;
    if (!isFilling) StartRoutine(Fill(std::move(callback)));
}

// What is left of the way shrinks by the part of the time that is over, in every frame; a slider alone goes
// straight.
Routine ProgressBarAnimator::Fill(std::function<void()> callback) {
    isFilling = true;
    float start = selectedBarType == BarType::Slider ? slider->Value() : 0;
    for (; elapsedTime < speed; elapsedTime += world().Frame().SmoothDelta) {
        float part = std::clamp(elapsedTime / speed, 0.f, 1.f);
        if (selectedBarType == BarType::Slider) {
            slider->SetValue(Lerp(start, targetFillAmount, part));
        } else {
            filler->SetFill(Lerp(filler->Fill(), targetFillAmount, part));
            if (selectedBarType == BarType::Both)
                slider->SetValue(Lerp(slider->Value(), targetFillAmount, part));
        }
        co_await NextFrame();
    }
    Show(targetFillAmount);
    ShowEffect(false);
    isFilling = false;
    elapsedTime = 0;
    if (callback) callback();
}

void ProgressBarAnimator::SetFillValue(float value) {
    StopAllRoutines();
    isFilling = false;
    ShowEffect(false);
    if (selectedBarType == BarType::Slider)
        slider->SetValue(value);
    else
        filler->SetFill(value);
}

void ProgressBarAnimator::Show(float value) {
    if (selectedBarType != BarType::Slider) filler->SetFill(value);
    if (selectedBarType != BarType::FillAmount) slider->SetValue(value);
}

void ProgressBarAnimator::ShowEffect(bool on) {
    if (fillParticleEffect) fillParticleEffect->SetActive(on);
}

// On its way out of the game it has nothing left to fill.
void ProgressBarAnimator::OnDisable() {
    if (isFilling && (filler || slider)) SetFillValue(targetFillAmount);
}
