#pragma once

#include "engine/object/object.h"

class PopupStashListItem;
class TransformToggle;

// The details of an improvement, in a bubble beside its plant: on the side where there is more room.
class StrainUpgradeUI : public Component {
public:
    static void Layout(Describe<StrainUpgradeUI> d);

    bool interactable = true;  // the tutorial keeps it as it is
    bool isShowing = false;

    // What is shown and hidden.
    Ref<Object> Root() const { return object().Child(0); }

    // A second tap on the same row closes it, one on another row moves it there.
    void ShowFor(PopupStashListItem& listItem);
    void Show();
    void Hide();

private:
    void PlaceBeside(PopupStashListItem& listItem);

    Ref<TransformToggle> TipPositionToogle;
    Ref<Object> Reference;  // its middle parts left from right, and the bubble stays within its height
    float XOffset = 450, YOffset = 250;
    Ref<PopupStashListItem> _listItem;
    double shown = 0;  // in the time of Looks
};
