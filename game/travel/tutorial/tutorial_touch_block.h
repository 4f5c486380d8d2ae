#pragma once

#include "engine/object/object.h"
#include "engine/ui/pointer_event.h"

// Lies over the whole interface with the tutorial's dark sheet. It hands on the touches inside the hole, and
// swallows all others.
class TutorialTouchBlock : public Component,
                           public IPointerDownHandler,
                           public IPointerClickHandler,
                           public IPointerUpHandler {
public:
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    std::vector<Ref<Object>> shouldForwardEventTo(PointerEvent& event) const;
};
