/*
 * Switches on the child with exactly the given name and remembers it; Start does so for the
 * default name, if there is one.
 */
#include "game/ui/transform_toggle.h"

#include "engine/log.h"
#include "game/core/orvantis_transform_extensions.h"

void TransformToggle::Show(std::string_view name, bool hideOthers) {
    activeContentName.clear();
    activeContent = nullptr;
    for (Object* child : object().Children()) {
        if (child->Name() == name)
            activeContent = child;
        else if (hideOthers)
            child->SetActive(false);
    }
    // The loop has run by now: with hideOthers an unknown name leaves every child hidden, and the
    // remembered name stays empty.
    if (!activeContent) return LogWarning("UNABLE TO FIND CHILD TO SHOW: " + std::string(name));
    activeContent->SetActive(true);
    activeContentName = name;
}

void TransformToggle::HideAll() { OrvantisTransformExtensions::SetChildrenActive(object(), false); }

void TransformToggle::Start() {
    if (!defaultContentName.empty()) Show(defaultContentName);
}
