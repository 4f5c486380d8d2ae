/*
 * Finds an improvement's rows by key and level, and hands the value of the current level to the
 * shared modifiers after each unlock or new level. LevelForSale tells whether there is something
 * to buy, and should be asked before Unlock or AddLevel.
 */
#include "game/data/state/improvement_state.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/improvement_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/improvement_modifiers_state.h"

Ptr<const ImprovementSetting> ImprovementState::ImprovementSetting() const {
    return gameSettingsManager()->FindImprovementSetting(Key);
}

Ptr<const ImprovementLevelSetting> ImprovementState::CurrentLevel() const {
    return gameSettingsManager()->FindImprovementLevelSetting(Key, Level);
}

Ptr<const ImprovementLevelSetting> ImprovementState::NextLevel() const {
    return gameSettingsManager()->FindImprovementLevelSetting(Key, Level + 1);
}

Ptr<const ImprovementLevelSetting> ImprovementState::LevelForSale() const {
    if (MaxLevelReached() || !ImprovementSetting()) return nullptr;
    // Unlocking buys the level it already stands at: locked at level 1 it sells row 1, unlocked at
    // level 1 it sells row 2.
    return IsUnlocked ? NextLevel() : CurrentLevel();
}

void ImprovementState::Unlock() {
    IsUnlocked = true;
    TakeEffect();
}

void ImprovementState::AddLevel() {
    // Raised first, because TakeEffect reads the row of the present level.
    ++Level;
    TakeEffect();
}

void ImprovementState::TakeEffect() {
    // Both rows must exist. They do when LevelForSale returned a row just before the purchase.
    gameState()->improvementModifiersState().ChangeValueModifier(CurrentLevel()->Value,
                                                                 ImprovementSetting()->Type);
}
