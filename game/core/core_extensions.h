#pragma once

#include "engine/object/object.h"
#include "game/core/number_format.h"

// What most labels call.
class CoreExtensions {
public:
    // An amount as players read it: cash, prices, rewards.
    static std::string Readable(double amount, int precision = 1, bool addSpace = true,
                                int modifiedMinimum = -1) {
        return NumberFormat::LetterSuffix(amount, precision, addSpace, modifiedMinimum);
    }
    static int RoundToNearest(int number, int nearest);
    static bool IsLastSibling(const Object& object);
};
