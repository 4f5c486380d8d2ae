/*
 * Decides whether a sale earns a tip, lays it out as a pooled object near the given place, and
 * turns a tap into cash. CheckToTip works out the amount and hands it to Create, which takes a
 * copy from the scene's CustomerTips pool; Tapped gathers the tips in reach, gives them back and
 * books their sum once. The tips lying about are found by asking that pool, so no list of them is
 * kept here.
 */
#include "game/people/customer_tip.h"

#include "engine/data/random.h"
#include "engine/sound/sounds.h"
#include "game/core/core_extensions.h"
#include "game/core/pool_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/gear/active_equipment_manager.h"
#include "game/location/effects/floating_text.h"
#include "game/location/effects/particle_system_manager.h"
#include "game/location/game_scene.h"

namespace {

constexpr float Handful = 100;

Ref<PoolManager> Pool() {
    auto scene = GameAccess::gameScene();
    return scene ? scene->ObjectPooling.CustomerTips : nullptr;
}

std::vector<CustomerTip*> AllTips() {
    Ref<PoolManager> pool = Pool();
    return pool ? pool->AllBelow<CustomerTip>() : std::vector<CustomerTip*>();
}

}  // namespace

bool CustomerTip::CheckToTip(double saleProfit, Vec3 position, bool isForced) {
    auto& improvements = gameState()->improvementModifiersState();
    double tip = defaultSettings()->CustomerTipPctOfSale / 100 * saleProfit;
    // Both factors count as at least 1, so they can raise a tip but not lower it: with 0.5 and 1.5
    // a tip of 10 becomes 15.
    tip *= std::max(ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::TipAmount), 1.f);
    tip *= std::max(improvements.TipMultiplier, 1.f);
    // Drawn even for a forced tip or one that is too small, so each call uses up a random number.
    bool isGenerous = improvements.TipChance >= GlobalRandom().Real(0.f, 1.f);
    if (tip < 1 || !(isGenerous || isForced)) return false;
    Create(tip, position);
    return true;
}

Ref<CustomerTip> CustomerTip::Create(double tipAmount, Vec3 position) {
    Ref<Object> copy = Pool()->Pull();
    if (!copy) return nullptr;
    CustomerTip& tip = *copy->Get<CustomerTip>();
    tip.tipAmount = tipAmount;
    copy->SetPosition(position + Vec3{GlobalRandom().Real(-tip.xOffsetRange, tip.xOffsetRange),
                                      GlobalRandom().Real(-tip.yOffsetRange, tip.yOffsetRange)});
    return &tip;
}

std::vector<CustomerTip*> CustomerTip::QueryAllTipsWithinRadius(Vec3 position, float radius) {
    auto tips = AllTips();
    std::erase_if(tips, [&](CustomerTip* tip) {
        Vec3 way = tip->object().Position() - position;
        // Depth counts in the distance, and a tip exactly at the radius is kept.
        return std::hypot(way.x, way.y, way.z) > radius;
    });
    return tips;
}

void CustomerTip::RemoveAllTips() {
    for (CustomerTip* tip : AllTips()) tip->RemoveTip();
}

void CustomerTip::RemoveTip() {
    if (Ref<PoolManager> pool = Pool())
        pool->Put(object());
    else
        object().Destroy();
}

void CustomerTip::Tapped(const Touch&) {
    // Kept before the loop, which can give back or destroy this tip too.
    Vec3 place = object().Position();
    double sum = 0;
    for (CustomerTip* tip : QueryAllTipsWithinRadius(place, Handful)) {
        sum += tip->tipAmount;
        tip->RemoveTip();
    }
    if (auto bills = gameScene()->ObjectPooling.BillsBurst;
        Ref<Object> burst = bills ? bills->Pull() : nullptr) {
        burst->SetPosition(place);
        burst->Get<ParticleSystemManager>()->Play(bills);
    }
    LocationState()->AddCash(sum);
    FloatingText::ShowCash(sum, place);
    sounds().Play("Cash-Collect");
}
