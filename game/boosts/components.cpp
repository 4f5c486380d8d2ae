#include "game/components.h"
#include "game/boosts/ad_fail_reward_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/consumable_boost_info_component.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/boosts/investor_lines.h"
#include "game/boosts/popup_fake_ad.h"

void RegisterBoostsComponents() {
    RegisterComponent<AdFailRewardManager>();
    RegisterComponent<AdManager>();
    RegisterComponent<ConsumableBoostManager>();
    RegisterComponent<GlobalAdBoostManager>();
    RegisterComponent<InvestorLines>();
    RegisterComponent<PopupFakeAd>();
    RegisterComponent<ConsumableBoostInfoComponent>();
}
