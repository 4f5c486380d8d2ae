/*
 * Takes the first text found for the upgrade key, or else Title.
 */
#include "game/data/config/rows/level_product_settings.h"

#include "game/data/config/texts/language.h"

std::string LevelProductSettings::Label() const {
    auto variants = Language::LookupAll("upgrade-title-" + UpgradeLanguageKey);
    return variants.empty() ? Title : variants.front();
}
