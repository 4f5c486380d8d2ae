/*
 * Keeps the shape of a trade row, an input and an output with their amounts, so that its document
 * can be loaded.
 */
#pragma once

#include <string>

// Rows of older documents; the game carries them and reads none.
struct TradeSetting {
    std::string Key;
    // The location bounds are texts, so comparing them directly would put "10" before "9".
    std::string MinLocation;
    std::string MaxLocation;
    std::string TradeType;
    std::string TradeInputType;
    float InputValue = 0;
    std::string TradeOutputType;
    float OutputValue = 0;
    // The quantity range is given for the input alone; the output has only OutputValue.
    int MinInputQuantity = 0;
    int MaxInputQuantity = 0;
    bool RequiresAd = false;
    int SelectionWeight = 0;

    static void Fields(auto& f) {
        using S = TradeSetting;
        f("k", &S::Key)("mi", &S::MinLocation)("ma", &S::MaxLocation)("tt", &S::TradeType);
        f("it", &S::TradeInputType)("iv", &S::InputValue)("ot", &S::TradeOutputType)("ov", &S::OutputValue);
        f("mii", &S::MinInputQuantity)("mai", &S::MaxInputQuantity)("ra", &S::RequiresAd);
        f("sw", &S::SelectionWeight);
    }
};
