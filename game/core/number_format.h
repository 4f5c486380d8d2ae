#pragma once

#include "engine/math/color.h"

#include <string>
#include <string_view>

// The game's large amounts as short texts: 1.2 K, 3.4 M, then B, T, Q, aa, ab and so on. An amount below
// `modifiedMinimum` is written out in full. The decimal point is that of the player's language.
class NumberFormat {
public:
    static std::string LetterSuffix(double value, int precision, bool addSpace, int modifiedMinimum);
    // The two parts of it. They fit together when both know the precision, which decides where 1000 K
    // becomes 1 M.
    static std::string PrefixValue(double value, int precision, int modifiedMinimum);
    static std::string SuffixOnly(double value, int modifiedMinimum, int precision = 2);

    // With the suffix in a colour and size of its own, as marked-up text.
    static std::string SuffixColoredSized(double value, const Color& color, int size);
    static std::string SuffixColoredSized(double value, std::string_view hexColor, int size);

    // A factor or another small number, with the decimals that it was given, also when it comes from a float:
    // 2 * 1.03f gives "2.06".
    static std::string Plain(double value);
    // "20%", or "20 %" in languages that write it so.
    static std::string Percent(double percent);

    // The amount that a text such as "1.5k" stands for; not a number when it doesn't begin with a digit.
    static double Parse(std::string_view text);
};
