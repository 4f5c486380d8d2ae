#pragma once

#include "engine/sound/sound_name.h"
#include "game/core/base_component.h"

class Image;
class UILabel;
struct LootTableEntrySetting;

// The card of gear won at an event's station, on its way to the gear button. Its own clip tells when it is
// there.
class MilestoneLootCardDropDoober : public BaseComponent {
public:
    static void Layout(Describe<MilestoneLootCardDropDoober> d);

    float MoveDelayTime = 1;  // it can be looked at before it flies
    SoundName HitSound;

    void Setup(const LootTableEntrySetting& lootDrop, int dropAmount);
    void OnAnimationFinished();

private:
    Ref<UILabel> QuantityLabel;
    Ref<Image> EquipmentIconImage;
};
