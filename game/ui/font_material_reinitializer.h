#pragma once

#include "game/core/base_component.h"

// Gives the texts below it the fonts and looks that the game has now under the names of theirs.
class FontMaterialReinitializer : public BaseComponent {
public:
    void Start();
};
