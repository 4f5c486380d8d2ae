#include "game/location/effects/appear.h"

#include "engine/motion/tween.h"
#include "game/location/effects/open_table_particle.h"
#include "game/location/game_scene.h"

namespace {

// Back to its size from a smaller one. One that is still on its way there would else stay as small as it is
// now.
Tween Grow(Object& object, float from, float seconds, EaseType ease) {
    FinishTweens(object);
    Vec2 scale = object.LocalScale();
    object.SetLocalScale(scale * from);
    return StartTween(ScaleTo(object, scale), seconds, ease);
}

}  // namespace

void Appear(Object& object) {
    Grow(object, 0, 0.75f, EaseType::OutBounce).OnEnd([] { GameScene::Instance()->UpdateNavMesh(); });
    PooledEffect::Show(GameScene::Instance()->ObjectPooling.OpenStationTable, object.Position());
}

void Squeeze(Object& object) { Grow(object, 0.75f, 1, EaseType::OutElastic); }
