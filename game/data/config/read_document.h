#pragma once

#include "game/core/json_helper.h"

// Reads a document that may come from anywhere. What isn't one, or lacks what the game can't do without, is
// null, and the log says so: the caller goes on with the copy that it has.
template <class Document>
std::shared_ptr<Document> ReadDocument(std::string_view text, std::string_view source) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    auto document = JsonHelper::Deserialize<Document>(text);
    if (document && document->IsUsable()) return document;
    LogWarning("ReadDocument: passed over an unusable document from " + std::string(source));
    return nullptr;
}
