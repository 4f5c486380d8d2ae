#pragma once

#include "engine/draw/image.h"
#include "game/ui/ui_label.h"

// A picture with a few words, both filled in by its owner.
class LabeledIcon : public Component {
public:
    static void Layout(Describe<LabeledIcon> d) {
        d.Field("Icon", &LabeledIcon::Icon).Field("Label", &LabeledIcon::Label);
    }
    Ref<Image> Icon;
    Ref<UILabel> Label;
};
