#pragma once

#include "game/core/base_component.h"

// Keeps something from a new player until the tutorial has come far enough.
class TutorialHideElement : public BaseComponent {
public:
    static void Layout(Describe<TutorialHideElement> d) {
        d.Field("ObjectToHide", &TutorialHideElement::ObjectToHide)
            .Field("ShowOnStepNumber", &TutorialHideElement::ShowOnStepNumber)
            .Field("ShowWithStations", &TutorialHideElement::ShowWithStations);
    }

    Ref<Object> ObjectToHide;
    int ShowOnStepNumber = 0;  // with neither it comes at the tutorial's end
    int ShowWithStations = 0;  // as soon as so many have been opened

    void Update();

private:
    bool IsDue() const;

    bool didHide = false;
};

// Shows something during the tutorial, except while a step moves the view.
class HideWhenCameraScrolling : public BaseComponent {
public:
    static void Layout(Describe<HideWhenCameraScrolling> d) {
        d.Field("Target", &HideWhenCameraScrolling::Target);
    }

    Ref<Object> Target;

    void Wake();
    void Update();
};
