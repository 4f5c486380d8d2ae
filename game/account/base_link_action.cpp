/*
 * Parses a link's query once, when the link is built, and matches its keys against those an action
 * names.
 */
#include "game/account/base_link_action.h"

#include <algorithm>

#include "game/core/query_string_parser.h"

// UrlParams reads the member Url, since the parameter has been moved from; Url must stay declared
// before it.
Link::Link(std::string url, std::string source, std::string letter)
    : Url(std::move(url)),
      Source(std::move(source)),
      Letter(std::move(letter)),
      UrlParams(QueryStringParser::ParseUrlParams(Url)) {}

std::string Link::Get(std::string_view key, std::string_view otherwise) const {
    auto value = UrlParams.Find(key);
    return value ? *value : std::string(otherwise);
}

bool BaseLinkAction::ShouldProcess(const Link& link) const {
    if (link.Source != LinkSource::Notification && !SupportDynamicLinkSource()) return false;
    // One matching key is enough; an action that names none is never chosen.
    return std::ranges::any_of(ActionIds(), [&](std::string_view id) { return link.Has(id); });
}
