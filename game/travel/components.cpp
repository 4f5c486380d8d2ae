/*
 * Passes the component types of travel, its popups and the tutorial to RegisterComponent, one call
 * for each type. RegisterTravelComponents is the way in from outside; it begins with the
 * tutorial's types, which have a helper of their own. The types are named as template arguments,
 * so a new component needs both its header among the includes and a line in one of the two lists.
 */
#include "game/components.h"
#include "game/travel/popup_content_end.h"
#include "game/travel/popup_location_loading.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/popup_open_location.h"
#include "game/travel/popup_stash.h"
#include "game/travel/popup_strain_refund.h"
#include "game/travel/popup_travel_loading.h"
#include "game/travel/travel_manager.h"
#include "game/travel/tutorial/tutorial_arrow_controller.h"
#include "game/travel/tutorial/tutorial_customer_tips.h"
#include "game/travel/tutorial/tutorial_equip_gear.h"
#include "game/travel/tutorial/tutorial_hiding.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/travel/tutorial/tutorial_manager.h"
#include "game/travel/tutorial/tutorial_steps.h"
#include "game/travel/tutorial/tutorial_touch_block.h"

namespace {

// The unnamed namespace hides this helper from other files, so it runs only through
// RegisterTravelComponents.
void RegisterTutorials() {
    RegisterComponent<TutorialRoot>();
    RegisterComponent<BaseTutorialManager>();
    RegisterComponent<TutorialManager>();
    RegisterComponent<TutorialStepController>();
    RegisterComponent<TutorialStep1>();
    RegisterComponent<TutorialStep2>();
    RegisterComponent<TutorialStep3>();
    RegisterComponent<TutorialStep4>();
    RegisterComponent<TutorialStep5>();
    RegisterComponent<TutorialStep6>();
    RegisterComponent<TutorialStep7>();
    RegisterComponent<TutorialHighlightController>();
    RegisterComponent<TutorialTouchBlock>();
    RegisterComponent<TutorialArrowController>();
    RegisterComponent<TutorialHideElement>();
    RegisterComponent<HideWhenCameraScrolling>();
    RegisterComponent<TutorialCustomerTips>();
    RegisterComponent<TutorialCustomerTipPopup>();
    RegisterComponent<TutorialEquipGear>();
    RegisterComponent<GearTutorialTarget>();
}

}  // namespace

void RegisterTravelComponents() {
    RegisterTutorials();
    RegisterComponent<PopupStrainRefund>();
    RegisterComponent<PopupContentEnd>();
    RegisterComponent<TravelManager>();
    RegisterComponent<PopupNextLevel>();
    RegisterComponent<PopupTravelLoading>();
    RegisterComponent<PassingLand>();
    RegisterComponent<PopupLocationLoading>();
    // This and the next one are declared in the same header and work as a pair: the city popup
    // shows the other when it hides.
    RegisterComponent<PopupOpenNewCity>();
    RegisterComponent<PopupOpenLocation>();
    RegisterComponent<PopupStash>();
    // The list and its items are component classes apart from the popup that refers to them, so
    // each has its own line.
    RegisterComponent<PopupStashList>();
    RegisterComponent<PopupStashListItem>();
    RegisterComponent<StrainUpgradeUI>();
}
