/*
 * Fills the card with the won gear's picture and number, and ends it when its clip reports that it
 * has finished. Setup is called before the flight.
 */
#include "game/ui/flying/milestone_loot_card_drop_doober.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/gear/equipment_info.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/sound_manager.h"
#include "game/ui/ui_label.h"

void MilestoneLootCardDropDoober::Layout(Describe<MilestoneLootCardDropDoober> d) {
    using M = MilestoneLootCardDropDoober;
    d.Field("MoveDelayTime", &M::MoveDelayTime)
        .Field("HitSound", &M::HitSound)
        .Field("QuantityLabel", &M::QuantityLabel)
        .Field("EquipmentIconImage", &M::EquipmentIconImage)
        .Action("OnAnimationFinished", &M::OnAnimationFinished);
}

void MilestoneLootCardDropDoober::Setup(const LootTableEntrySetting& lootDrop, int dropAmount) {
    // Without gear info the picture stays as the template has it.
    if (auto gear = EquipmentInfo::Of(lootDrop.EquipmentSetting())) EquipmentIconImage->SetSprite(gear->Icon);
    QuantityLabel->SetText("x" + std::to_string(dropAmount));
}

void MilestoneLootCardDropDoober::OnAnimationFinished() {
    if (auto bar = BottomHUD::Instance(); bar && bar->EventGearTarget) Pulse(*bar->EventGearTarget);
    if (!HitSound.empty()) soundManager()->Play(HitSound);
    // Comes last, as HitSound belongs to this object. The card goes away even without a bar or a
    // sound.
    object().Destroy();
}
