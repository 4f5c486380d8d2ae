/*
 * Percent-encodes a text with curl and copies the result before curl's buffer is freed.
 */
#include "services/url.h"

#include <curl/curl.h>

#include <memory>

std::string UrlEncoded(std::string_view text) {
    // curl takes a length of 0 as a request to measure the text itself.
    if (text.empty()) return "";
    std::unique_ptr<char, decltype(&curl_free)> encoded(
        curl_easy_escape(nullptr, text.data(), int(text.size())), curl_free);
    return encoded ? encoded.get() : "";
}
