/*
 * Registers the component types of the configuration code in one call: the managers for settings,
 * balance documents and texts, and the components that hold the looks of crates, currency and
 * rarities.
 */
#include "game/components.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/game_config_group_manager.h"
#include "game/data/config/loading/game_config_load_manager.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/texts/label_data_load_manager.h"
#include "game/data/config/texts/localization_manager.h"

// A component class added to this group needs its own line here and its header above, since
// RegisterComponent takes the complete type as its template argument.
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
