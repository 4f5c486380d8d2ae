#include "game/components.h"
#include "game/travel/popup_content_end.h"
#include "game/travel/popup_location_loading.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/popup_open_location.h"
#include "game/travel/popup_strain_refund.h"
#include "game/travel/popup_travel_loading.h"
#include "game/travel/travel_manager.h"
#include "game/travel/tutorial_highlight_controller.h"

void RegisterTravelComponents() {
    RegisterComponent<TutorialHighlightController>();
    RegisterComponent<PopupStrainRefund>();
    RegisterComponent<PopupContentEnd>();
    RegisterComponent<TravelManager>();
    RegisterComponent<PopupNextLevel>();
    RegisterComponent<PopupTravelLoading>();
    RegisterComponent<PassingLand>();
    RegisterComponent<PopupLocationLoading>();
    RegisterComponent<PopupOpenNewCity>();
    RegisterComponent<PopupOpenLocation>();
}
