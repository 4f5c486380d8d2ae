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
    RegisterComponent<GameSettingsManager>();
    RegisterComponent<GameConfigLoadManager>();
    RegisterComponent<GameConfigGroupManager>();
    RegisterComponent<LevelBalanceManager>();
    RegisterComponent<EventBalanceManager>();
    RegisterComponent<LabelDataLoadManager>();
    RegisterComponent<LocalizationManager>();
    RegisterComponent<CrateSkinsPrefab>();
    RegisterComponent<CurrencySkin>();
    RegisterComponent<RarityColorsPrefab>();
    RegisterComponent<RarityFramesPrefab>();
}
