/*
 * Writes an improvement's value into the field for its type, using the type's number as an index
 * into a table of member pointers.
 */
#include "game/data/state/improvement_modifiers_state.h"

#include "engine/data/enum_names.h"
#include "engine/log.h"
#include "game/data/config/improvement_type.h"

// Replaces the old value instead of adding to it: 0.1 followed by 0.25 leaves 0.25.
void ImprovementModifiersState::ChangeValueModifier(float value, ImprovementType improvementType) {
    using S = ImprovementModifiersState;
    // In the order of the types.
    constexpr float S::*modifiers[] = {&S::TipChance,
                                       &S::AdBoostValue,
                                       &S::InvestorGemsChance,
                                       &S::OfflineTimeIncrease,
                                       &S::AdBonusDurationIncrease,
                                       &S::TipMultiplier,
                                       &S::OfflineEarningIncrease,
                                       &S::InvestorValueIncrease,
                                       &S::CustomerSpeedMultiplier,
                                       &S::StartingCashValue};
    // A negative type turns into a huge index here, so it is logged like one past the end, and no
    // field changes. A type added to the enum needs its field at the same place in the table, or
    // later types write to the wrong fields.
    if (auto index = size_t(improvementType); index < std::size(modifiers))
        this->*modifiers[index] = value;
    else
        LogError("ImprovementModifiersState.ChangeValueModifier: improvementType " +
                 EnumName(improvementType));
}
