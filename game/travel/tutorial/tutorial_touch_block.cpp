#include "game/travel/tutorial/tutorial_touch_block.h"

#include "engine/ui/button.h"
#include "engine/ui/event_system.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"

std::vector<Ref<Object>> TutorialTouchBlock::shouldForwardEventTo(PointerEvent& event) const {
    if (!TutorialHighlightController::Instance()->IsPositionInsideMask(event.WorldPoint)) {
        event.Used = true;
        return {};
    }
    auto beneath = HitAll(event.Position);
    std::erase(beneath, Ref(&object()));
    return beneath;
}

void TutorialTouchBlock::OnPointerDown(PointerEvent& event) {
    for (auto& element : shouldForwardEventTo(event))
        if (element) SendPointerDown(*element, event);
}

void TutorialTouchBlock::OnPointerUp(PointerEvent& event) {
    for (auto& element : shouldForwardEventTo(event))
        if (element) SendPointerUp(*element, event);
}

// A popup's overlay would close what the tutorial points into.
void TutorialTouchBlock::OnPointerClick(PointerEvent& event) {
    for (auto& element : shouldForwardEventTo(event)) {
        auto button = element->GetAbove<Button>();
        if (button && button->Interactable() && button->object().Name() != "Overlay")
            return button->OnPointerClick(event);
    }
}
