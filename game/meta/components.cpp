/*
 * Registers the component types for equipment, consultants, boosts, events, offers, leaderboards
 * and tournaments in one call.
 */
#include "game/components.h"
#include "game/meta/active_equipment_manager.h"
#include "game/meta/consultant_manager.h"
#include "game/meta/consumable_boost_manager.h"
#include "game/meta/equipment_info.h"
#include "game/meta/equipment_inventory_manager.h"
#include "game/meta/event_leaderboard_manager.h"
#include "game/meta/event_manager.h"
#include "game/meta/event_offer_manager.h"
#include "game/meta/global_ad_boost_manager.h"
#include "game/meta/tournament_event_manager.h"

void RegisterMetaComponents() {
    // A type added to this group needs its header included above and its name in this list.
    RegisterComponents<EquipmentInventoryManager, ActiveEquipmentManager, ConsultantManager,
                       ConsumableBoostManager, GlobalAdBoostManager, EventManager, EventOfferManager,
                       EventLeaderboardManager, TournamentEventManager, EquipmentInfo>();
}
