/*
 * Turns JSON text into a document, or into null and a warning if it can't be read or doesn't count
 * as usable.
 */
#include "game/data/config/loading/read_document.h"

#include <string>

#include "game/core/json_helper.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/rows/event_balance_setting.h"

template <class Document>
std::shared_ptr<Document> ReadDocument(std::string_view text, std::string_view source) {
    // The three bytes are the UTF-8 byte order mark, which is no part of the JSON itself.
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    auto document = JsonHelper::Deserialize<Document>(text);
    if (document && document->IsUsable()) return document;
    LogWarning("ReadDocument: passed over an unusable document from " + std::string(source));
    return nullptr;
}

// The template's body is seen only here, so a new kind of document needs a line of its own or its
// callers won't link.
template std::shared_ptr<GameConfigData> ReadDocument(std::string_view, std::string_view);
template std::shared_ptr<BalanceSetSettings> ReadDocument(std::string_view, std::string_view);
template std::shared_ptr<EventBalanceSetting> ReadDocument(std::string_view, std::string_view);
template std::shared_ptr<LocalizationLabelsSetting> ReadDocument(std::string_view, std::string_view);
