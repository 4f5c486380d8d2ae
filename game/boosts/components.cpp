/*
 * Registers the managers, popups, lists and tiles of the boosts as components, all in one
 * function. The classes stand in alphabetical order, which makes a missing one easy to spot; no
 * call uses the result of another.
 */
#include "game/components.h"
#include "game/boosts/ad_fail_reward_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/ad_offer_character_controller.h"
#include "game/boosts/ad_offer_manager.h"
#include "game/boosts/boost_lists.h"
#include "game/boosts/boost_refill_list_item.h"
#include "game/boosts/consumable_boost_info_component.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/boosts/hud_active_boost.h"
#include "game/boosts/investor_lines.h"
#include "game/boosts/popup_ad_boost.h"
#include "game/boosts/popup_ad_offer.h"
#include "game/boosts/popup_boost_details.h"
#include "game/boosts/popup_boost_expired.h"
#include "game/boosts/popup_fake_ad.h"

// A new component takes two edits in here: the include of its header above and its own line below.
void RegisterBoostsComponents() {
    RegisterComponent<AdFailRewardManager>();
    RegisterComponent<AdManager>();
    RegisterComponent<AdOfferCharacterController>();
    RegisterComponent<AdOfferManager>();
    RegisterComponent<BoostRefillListItem>();
    // This is also the base class of BoostRefillListItem; each of the two is registered as a type
    // of its own.
    RegisterComponent<ConsumableBoostInfoComponent>();
    RegisterComponent<ConsumableBoostManager>();
    RegisterComponent<GlobalAdBoostManager>();
    RegisterComponent<HeldBoostsList>();
    RegisterComponent<HudActiveBoost>();
    RegisterComponent<InvestorLines>();
    RegisterComponent<PopupAdBoost>();
    RegisterComponent<PopupAdOffer>();
    RegisterComponent<PopupBoostDetails>();
    RegisterComponent<PopupBoostDetailsList>();
    RegisterComponent<PopupBoostDetailsListItem>();
    RegisterComponent<PopupBoostExpired>();
    RegisterComponent<PopupFakeAd>();
    RegisterComponent<PopupGrowthBoostDetails>();
    // It adds nothing to PopupBoostDetailsList, yet as a separate type it needs its own
    // registration.
    RegisterComponent<PopupGrowthBoostDetailsList>();
    RegisterComponent<PopupGrowthBoostDetailsListItem>();
    RegisterComponent<PopupPendingBoostDetailsList>();
}
