#pragma once

// What comes out of a crate.
enum class LootDropTypes {
    None,
    Gems,
    Cash,
    StrainCard,
    Buds,
    ConsumableBoost,
    Crate,
    SkillPoints,
    EventToMainTokins,
    EquipmentCard
};
