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

// A button hears of a finger wherever it lands on it, as without a tutorial.
void TutorialTouchBlock::OnPointerDown(PointerEvent& event) {
    for (auto& element : shouldForwardEventTo(event))
        if (auto button = element->GetAbove<Button>()) button->OnPointerDown(event);
}

void TutorialTouchBlock::OnPointerUp(PointerEvent& event) {
    for (auto& element : shouldForwardEventTo(event))
        if (auto button = element->GetAbove<Button>()) button->OnPointerUp(event);
}

// A popup's overlay would close what the tutorial points into.
void TutorialTouchBlock::OnPointerClick(PointerEvent& event) {
    for (auto& element : shouldForwardEventTo(event)) {
        auto button = element->GetAbove<Button>();
        if (button && button->Interactable() && button->object().Name() != "Overlay")
            return button->OnPointerClick(event);
    }
}
