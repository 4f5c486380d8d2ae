#pragma once

#include <string>
#include <string_view>
#include <vector>

// The texts that players read, in their language. Each place that shows a text names its label and gives the
// English text, which serves while the label is missing.
class Language {
public:
    // One variant, drawn anew on each call: what is shown for long keeps its text. Without a language it is
    // the player's, otherwise the one of that English name.
    static std::string Lookup(std::string_view key, std::string_view defaultTxt,
                              std::string_view language = "");
    // The first of the two labels for quantities below 2.
    static std::string LookupPlural(std::string_view key1, std::string_view keyMany, int qty,
                                    std::string_view default1, std::string_view defaultMany);
    // Every variant, in the order of the document.
    static std::vector<std::string> LookupAll(std::string_view key, std::string_view language = "");
    static bool HasKey(std::string_view key);

    static std::string SelectedLanguage();
    static void SetSelectedLanguage(const std::string& language);
};
