#include "game/components.h"
#include "engine/text/text_renderer.h"
#include "game/events/button_exit_event.h"
#include "game/events/button_exit_event_last_location.h"
#include "game/events/event_goal_reached_overlay_message.h"
#include "game/events/event_manager.h"
#include "game/events/event_offer_manager.h"
#include "game/events/event_reward_goal_manager.h"

void RegisterEventsComponents() {
    RegisterComponent<EventManager>();
    RegisterComponent<EventRewardGoalManager>();
    RegisterComponent<EventOfferManager>();
    RegisterComponent<EventGoalReachedOverlayMessage>();
    RegisterComponent<ButtonExitEvent>();
    RegisterComponent<ButtonExitEventLastLocation>();
}
