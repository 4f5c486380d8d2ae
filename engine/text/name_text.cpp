/*
 * Cuts texts by whole characters, not bytes, and adds "…" only when something was left over.
 */
#include "engine/text/name_text.h"

#include "engine/data/utf8.h"
#include "engine/text/rich_text.h"

std::string Shortened(std::string_view text, int letters) {
    std::string_view rest = text;
    while (!rest.empty() && letters-- > 0) TakeCharacter(rest);
    return std::string(text.substr(0, text.size() - rest.size())) + (rest.empty() ? "" : "…");
}

// Cut first, so that the breakers put in by WithoutTags don't count as letters.
std::string ShortenedWithoutTags(std::string_view text, int letters) {
    return WithoutTags(Shortened(text, letters));
}
