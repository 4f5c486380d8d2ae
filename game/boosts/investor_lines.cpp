/*
 * Picks a random line, looks up the rest as a label's key if it starts with an @, and gives an
 * empty text if there are no lines.
 */
#include "game/boosts/investor_lines.h"

#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/texts/language.h"

std::string InvestorLines::GetLine() const {
    auto line = OrvantisListExtensions::Random(strings);
    if (!line) return "";
    return line->Text.starts_with('@') ? Language::Lookup(line->Text.substr(1), "") : line->Text;
}
