#pragma once

#include "game/core/base_component.h"

class Image;
class UILabel;

// Leaves an event for the main location that the player came from, and shows its city.
class ButtonExitEventLastLocation : public BaseComponent {
public:
    static void Layout(Describe<ButtonExitEventLastLocation> d);

    Ref<UILabel> ReturnLabel;
    Ref<Image> LocationIcon;

    void OnExitEventClicked();

    void Start();

private:
    void Refresh();
};
