#pragma once

#include <string>
#include <string_view>

// A text as it may stand in a link's query or in a form: "a b&c" is "a%20b%26c".
std::string UrlEncoded(std::string_view text);
