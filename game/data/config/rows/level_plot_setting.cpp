/*
 * Applies the balance modifier to the harvest time stored in the row.
 */
#include "game/data/config/rows/level_plot_setting.h"

#include "game/data/config/balance_modifier.h"

double LevelPlotSetting::Duration() const { return WithBalanceModifier(duration); }
