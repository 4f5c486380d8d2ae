#pragma once

#include "game/core/base_component.h"

class UILabel;

// Keeps a label in the player's language, by the key of its text.
class UISheetLabel : public BaseComponent {
public:
    static void Layout(Describe<UISheetLabel> d);

    std::string LabelKey;
    Ref<UILabel> TargetLabel;        // that of its own object when none is named
    bool isCountrySpecific = false;  // whether each location has a text of its own
    std::string FinalKey;

    void Refresh();
    void UpdateFinalKey();
    // Of no language in particular, the player's.
    std::string GetTranslatedString(std::string_view language) const;

    void OnEnable();
    void OnDisable();
    void Start() { Refresh(); }
};
