/*
 * Cuts the query of a link at each "&", splits the pieces into key and value, and decodes the
 * values. Keys are kept as they are written.
 */
#include "game/core/query_string_parser.h"

#include <algorithm>

#include "engine/log.h"

namespace {

int HexDigit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}

// A percent sign that begins no escape stands for itself.
std::string Decode(std::string_view text) {
    std::string decoded;
    for (size_t i = 0; i < text.size(); ++i) {
        // An escape needs two more characters, so the sign in "100%" stays. "%41" gives 4 * 16 + 1
        // = 65, the letter A.
        int high = text[i] == '%' && i + 2 < text.size() ? HexDigit(text[i + 1]) : -1;
        int low = high >= 0 ? HexDigit(text[i + 2]) : -1;
        if (low >= 0) {
            decoded += char(high * 16 + low);
            i += 2;
        } else {
            decoded += text[i] == '+' ? ' ' : text[i];
        }
    }
    return decoded;
}

}  // namespace

OrderedMap<std::string, std::string> QueryStringParser::ParseUrlParams(std::string_view url) {
    OrderedMap<std::string, std::string> params;
    if (url.empty()) return params;
    if (auto mark = url.find('?'); mark != url.npos) url.remove_prefix(mark + 1);
    for (size_t end;; url.remove_prefix(end + 1)) {
        end = url.find('&');
        std::string_view piece = url.substr(0, end);
        std::string_view key = piece.substr(0, piece.find('='));
        // Returns an empty map, so the pairs read before the repeated key are dropped too. Two
        // empty pieces also count as a repeat.
        if (params.contains(key)) {
            LogWarning("QueryStringParser.ParseUrlParams: a second " + std::string(key));
            return {};
        }
        // Both "a" and "a=b=c" give the key "a" with an empty value.
        bool hasOneValue = std::count(piece.begin(), piece.end(), '=') == 1;
        params[key] = hasOneValue ? Decode(piece.substr(key.size() + 1)) : "";
        // Must leave before the loop's step, where npos + 1 wraps to 0 and the last piece would be
        // read again.
        if (end == url.npos) break;
    }
    return params;
}
