/*
 * Makes the component classes of the live events known to the engine, through one function that
 * registers them type by type. The managers come first, then tiles, popups, HUD parts, offers and
 * the exit buttons.
 */
#include "game/components.h"
#include "engine/text/text_renderer.h"
#include "game/events/button_exit_event.h"
#include "game/events/button_exit_event_last_location.h"
#include "game/events/event_active_hud.h"
#include "game/events/event_goal_progress_hud.h"
#include "game/events/event_goal_reached_overlay_message.h"
#include "game/events/event_manager.h"
#include "game/events/event_milestone_drop_crate_ui_controller.h"
#include "game/events/event_offer_hud.h"
#include "game/events/event_offer_manager.h"
#include "game/events/event_offer_ui.h"
#include "game/events/event_progress_hud.h"
#include "game/events/event_reward_goal_manager.h"
#include "game/events/event_reward_tile.h"
#include "game/events/goal_progress_dots.h"
#include "game/events/popup_event_begin.h"
#include "game/events/popup_event_end.h"
#include "game/events/popup_event_offer.h"
#include "game/events/popup_event_rewards.h"
#include "game/events/popup_event_rewards_cash_goal_list.h"
#include "game/events/popup_event_rewards_list.h"
#include "game/events/popup_event_trophy_room.h"

// A new component needs its header included above and a line of its own here. Several classes have
// no header of their own name, such as the list items and trophy lists, and reach this function
// through a header they share with others.
void RegisterEventsComponents() {
    RegisterComponent<EventManager>();
    RegisterComponent<EventRewardGoalManager>();
    RegisterComponent<EventOfferManager>();
    RegisterComponent<EventRewardTile>();
    RegisterComponent<PopupEventBegin>();
    RegisterComponent<PopupEventRewardsList>();
    RegisterComponent<PopupEventRewardsListItem>();
    RegisterComponent<PopupEventRewards>();
    RegisterComponent<PopupEventRewardsCashGoalList>();
    RegisterComponent<PopupEventRewardsCashGoalListItem>();
    RegisterComponent<PopupEventEnd>();
    // A list that is registered apart from the popups around it, because registration goes by the
    // exact class named and does not take in the parts a popup is built from.
    RegisterComponent<EarnedEventRewardList>();
    RegisterComponent<PopupEventTrophyRoom>();
    RegisterComponent<TrophyInfoComponent>();
    RegisterComponent<EarnedTrophyList>();
    RegisterComponent<MissedTrophyList>();
    RegisterComponent<EventActiveHUD>();
    RegisterComponent<EventMilestoneDropCrateUIController>();
    RegisterComponent<EventProgressHUD>();
    RegisterComponent<EventGoalProgressHUD>();
    // The single dot, the list of dots and the HUD that goes with them are three separate types,
    // so each needs its own line.
    RegisterComponent<GoalProgressDot>();
    RegisterComponent<GoalProgressDotList>();
    RegisterComponent<GoalProgressDotHUD>();
    RegisterComponent<EventOfferHUDIcon>();
    RegisterComponent<EventOfferHUDList>();
    RegisterComponent<EventOfferSummaryUI>();
    RegisterComponent<EventOfferUI>();
    RegisterComponent<StoreEventOfferList>();
    RegisterComponent<PopupEventOffer>();
    RegisterComponent<EventGoalReachedOverlayMessage>();
    RegisterComponent<ButtonExitEvent>();
    RegisterComponent<ButtonExitEventLastLocation>();
}
