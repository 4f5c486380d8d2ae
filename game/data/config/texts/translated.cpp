/*
 * Uses the English text as both key and default, so that a name without a label shows in English.
 */
#include "game/data/config/texts/translated.h"

#include "engine/data/enum_names.h"
#include "engine/data/text.h"
#include "game/data/config/texts/language.h"

std::string Translated(const std::string& english) {
    return english.empty() ? english : Language::Lookup(english, english);
}

std::string WithRarity(const std::string& thing, RarityLevels rarity) {
    std::string text = Language::Lookup("with-rarity", "{rarity} {thing}");
    // The rarity is translated here, while the thing goes in as the caller gives it.
    return Replaced(Replaced(text, "{rarity}", Translated(EnumName(rarity))), "{thing}", thing);
}
