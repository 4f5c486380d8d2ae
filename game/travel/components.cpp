#include "game/components.h"
#include "game/travel/popup_content_end.h"
#include "game/travel/popup_strain_refund.h"
#include "game/travel/tutorial_highlight_controller.h"

void RegisterTravelComponents() {
    RegisterComponent<TutorialHighlightController>();
    RegisterComponent<PopupStrainRefund>();
    RegisterComponent<PopupContentEnd>();
}
