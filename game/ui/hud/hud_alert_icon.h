#pragma once

#include "game/core/base_component.h"

class BaseHUDAlertProcessor;
class Image;

// An alert as the player sees it: a picture that wobbles now and then, and goes when it is tapped.
class HUDAlertIcon : public BaseComponent {
public:
    static void Layout(Describe<HUDAlertIcon> d);

    Ref<Image> Icon;
    std::string AlertType;
    std::shared_ptr<BaseHUDAlertProcessor> AlertProcessor;
    bool UpdateAnimation = false;  // begins it anew in the next frame

    void Refresh();
    void AnimateIdle();
    void ButtonClicked();

    void Start();
    void Update();

private:
    void Dismiss();

    float animSpeed = 0.05f;  // seconds from the middle to one side
    float animExtent = 25;    // degrees
};
