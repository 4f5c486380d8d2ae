#pragma once

#include <string_view>

// The name of a class as its code writes it, without namespaces.
template <class T>
constexpr std::string_view TypeName() {
    std::string_view text = __PRETTY_FUNCTION__;
    auto start = text.find("T = ") + 4;
    text = text.substr(start, text.find_first_of(";]", start) - start);
    auto end = text.find('<');
    auto scope = text.substr(0, end).rfind("::");
    return scope == text.npos ? text : text.substr(scope + 2);
}
