#pragma once

#include "game/core/base_component.h"

class TextInput;

// A panel to try out how rewards fly: it lets a few go in the way whose name is written there.
class SmoothMovementTestWindow : public BaseComponent {
public:
    static void Layout(Describe<SmoothMovementTestWindow> d);
    void DropElement();

private:
    Ref<TextInput> settingName;
    Ref<Object> fromPosition, target;
};
