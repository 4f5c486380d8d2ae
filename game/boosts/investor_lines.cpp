#include "game/boosts/investor_lines.h"

#include "game/core/orvantis_list_extensions.h"

std::string InvestorLines::GetLine() const {
    auto line = OrvantisListExtensions::Random(strings);
    return line ? line->Text : "";
}
