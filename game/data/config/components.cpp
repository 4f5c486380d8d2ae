#include "game/components.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/event_balance_manager.h"
#include "game/data/config/game_config_group_manager.h"
#include "game/data/config/game_config_load_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/label_data_load_manager.h"
#include "game/data/config/level_balance_manager.h"
#include "game/data/config/localization_manager.h"
#include "game/data/config/rarity_looks.h"

void RegisterConfigComponents() {
    RegisterComponents<GameSettingsManager, GameConfigLoadManager, GameConfigGroupManager, LevelBalanceManager, EventBalanceManager, LabelDataLoadManager, LocalizationManager, CrateSkinsPrefab, CurrencySkin, RarityColorsPrefab, RarityFramesPrefab>();
}
