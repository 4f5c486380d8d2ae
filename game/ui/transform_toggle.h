#pragma once

#include "engine/object/object.h"

// Shows one of its children by name: the state that something is in.
class TransformToggle : public Component {
public:
    static void Layout(Describe<TransformToggle> d) {
        d.Field("DefaultContentName", &TransformToggle::defaultContentName);
    }

    void Show(std::string_view name, bool hideOthers = true);
    void HideAll();

    // What was shown last; empty when it wasn't found.
    const std::string& ActiveContentName() const { return activeContentName; }
    Ref<Object> ActiveContentTransform() const { return activeContent; }

    void Start();

private:
    std::string defaultContentName, activeContentName;
    Ref<Object> activeContent;
};
