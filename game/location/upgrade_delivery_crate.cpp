/*
 * Places delivery crates and, on a tap, hands over to whoever set the callback.
 */
#include "game/location/upgrade_delivery_crate.h"

#include "engine/sound/sounds.h"
#include "game/core/asset_manager.h"
#include "game/location/game_scene.h"

namespace {

constexpr float InFront = 100;

}  // namespace

UpgradeDeliveryCrate& UpgradeDeliveryCrate::Create(Object& parent, Vec3 worldPosition, float scale) {
    auto original = assetManager()->FindPrefab<UpgradeDeliveryCrate>("UpgradeDeliveryCrate");
    UpgradeDeliveryCrate& crate = Copy(*original, parent);
    crate.object().SetLocalScale(scale);
    // A smaller z is nearer to the viewer: from 5 it goes to -95.
    crate.object().SetPosition(worldPosition - Vec3{0, 0, InFront});
    return crate;
}

void UpgradeDeliveryCrate::Tapped(const Touch&) {
    // The callback may destroy this crate, so nothing after it uses the crate's own fields.
    if (TappedCallback) TappedCallback(*this);
    sounds().Play("Delivery-Crate");
    gameScene()->UpdateNavMesh();
}
