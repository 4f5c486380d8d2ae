#pragma once

#include "game/core/base_component.h"

class UILabel;

// Texts that name the event currency, which each event calls differently.

// The name alone.
class TokinLocationLabel : public BaseComponent {
public:
    static void Layout(Describe<TokinLocationLabel> d) {
        d.Field("RefreshOnLocationChange", &TokinLocationLabel::RefreshOnLocationChange);
    }
    bool RefreshOnLocationChange = true;
    void Refresh();
    void Start();
};

// Puts the name into whatever text its label is given, in place of "{0}"; beside it the name of the main
// game's currency can stand.
class TokinLocationLabelInserter : public BaseComponent {
public:
    static void Layout(Describe<TokinLocationLabelInserter> d);

    bool HasEventAndStandardTokinNamesInString = false;
    int IndexOfEventTokinName = 0;
    int IndexOfStandardTokinName = 1;

    void Refresh();
    void Start() { Refresh(); }
    void Update() { Refresh(); }
};
