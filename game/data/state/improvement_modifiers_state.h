/*
 * Holds the effects of improvements as plain numbers and flags, which other code reads directly.
 * The numbers are written by ChangeValueModifier, picked by improvement type.
 */
#pragma once

enum class ImprovementType;

// What the bought improvements come to, one value a kind: each is the whole effect of the level bought last.
struct ImprovementModifiersState {
    // Zero means that nothing has been set yet. Code that multiplies by one of these has to allow
    // for that, as the idle income does by raising it to 1.
    float TipChance = 0;
    float AdBoostValue = 0;
    float InvestorGemsChance = 0;
    float OfflineTimeIncrease = 0;
    float AdBonusDurationIncrease = 0;
    float TipMultiplier = 0;
    float OfflineEarningIncrease = 0;
    float InvestorValueIncrease = 0;
    float CustomerSpeedMultiplier = 0;
    float StartingCashValue = 0;
    // ChangeValueModifier doesn't reach the flags; they are set elsewhere.
    bool ReviewsUnlocked = false;
    bool AdsUnlocked = false;
    bool ContactUsUnlocked = false;
    bool ChatUnlocked = false;

    // Ties each member to a short name. A member can be renamed freely, but values stored under a
    // short name are lost to it if that name changes.
    static void Fields(auto& f) {
        using S = ImprovementModifiersState;
        f("tc", &S::TipChance)("abv", &S::AdBoostValue)("igc", &S::InvestorGemsChance);
        f("oti", &S::OfflineTimeIncrease)("abdi", &S::AdBonusDurationIncrease)("tm", &S::TipMultiplier);
        f("oei", &S::OfflineEarningIncrease)("ivi", &S::InvestorValueIncrease);
        f("cs", &S::CustomerSpeedMultiplier)("sc", &S::StartingCashValue)("ru", &S::ReviewsUnlocked);
        f("adu", &S::AdsUnlocked)("cuu", &S::ContactUsUnlocked)("cu", &S::ChatUnlocked);
    }

    void ChangeValueModifier(float value, ImprovementType improvementType);
};
