#pragma once

#include "engine/draw/image.h"
#include "engine/routine/routine.h"
#include "engine/ui/slider.h"

// Fills a bar little by little, fast at first.
class ProgressBarAnimator : public Component {
public:
    enum class BarType { FillAmount, Slider, Both };

    static void Layout(Describe<ProgressBarAnimator> d);

    // The callback is for the end of the fill; one that runs already goes on to the new target and keeps its
    // own.
    void LerpFillValue(float targetValue, std::function<void()> callback = {});
    void LerpFillValue(float startValue, float targetValue);
    // At once.
    void SetFillValue(float value);

    void Wake();
    void OnDisable();

private:
    Routine Fill(std::function<void()> callback);
    void Begin(float target, std::function<void()> callback);
    void Show(float value);
    // The same without the slider of a bar that has both.
    void Jump(float value);
    void ShowEffect(bool on);

    bool DrivesFiller() const { return filler && selectedBarType != BarType::Slider; }
    bool DrivesSlider() const { return slider && selectedBarType != BarType::FillAmount; }

    BarType selectedBarType = BarType::FillAmount;
    Ref<Image> filler;
    Ref<Slider> slider;
    float speed = 5;  // seconds that a fill takes
    Ref<Object> fillParticleEffect;
    float targetFillAmount = 0;
    float elapsedTime = 0;
    bool isFilling = false;
};
