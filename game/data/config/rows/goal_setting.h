/*
 * Holds one row of goal data, read by short keys through Fields, with counts, points and location
 * bounds that stay 0 until a row fills them. The count methods are declared apart from the stored
 * base values, so a caller wanting the real amount asks the method and not the Base field. An
 * advisor goal is the same row plus a place in an order.
 */
#pragma once

#include <string>

#include "game/core/base_non_component.h"

struct Sprite;

// Something to do for goal points.
struct GoalSetting : BaseNonComponent {
    std::string GoalId;
    std::string Category;
    std::string Country;
    std::string GoalType;
    std::string GoalTarget;
    std::string GoalTarget2;
    int MinRowCount = 0;
    int GoalCountMinBase = 0;
    int GoalCountMaxBase = 0;
    int GoalPointMin = 0;
    int GoalPointMax = 0;
    float LocationMultiplierBase = 0;
    int MinLocationCount = 0;
    int MaxLocationCount = 0;
    bool IsTournamentGoal = false;
    std::string TitleKey;
    std::string SubTitleKey;
    std::string IconName;
    float Weight = 0;
    std::string LootTableId;

    // Judged by the exact, case-sensitive category text. It is virtual so that a derived row can
    // answer without any category.
    virtual bool IsAdvisorGoal() const { return Category == "Advisor"; }

    // How much there is to do grows with the unlocked locations.
    float GoalCountLocationMultiplier() const;
    int GoalCountMin() const;
    int GoalCountMax() const;
    std::string Title() const;
    std::string Subtitle() const;
    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = GoalSetting;
        f("id", &S::GoalId)("c", &S::Category)("cty", &S::Country)("gtp", &S::GoalType)("gt", &S::GoalTarget);
        f("gt2", &S::GoalTarget2)("mrc", &S::MinRowCount)("gcmn", &S::GoalCountMinBase);
        f("gcmx", &S::GoalCountMaxBase)("gpmn", &S::GoalPointMin)("gpmx", &S::GoalPointMax);
        f("lm", &S::LocationMultiplierBase)("ml", &S::MinLocationCount)("mx", &S::MaxLocationCount);
        f("itg", &S::IsTournamentGoal)("tk", &S::TitleKey)("stk", &S::SubTitleKey)("ico", &S::IconName);
        f("w", &S::Weight)("ltid", &S::LootTableId);
    }
};

// A step of the advisor, who leads new players.
struct AdvisorGoalSetting : GoalSetting {
    int Order = 0;

    bool IsAdvisorGoal() const override { return true; }

    static void Fields(auto& f) {
        // The shared keys are registered first, then "o", which the base doesn't use, so both
        // kinds of row read the same columns.
        GoalSetting::Fields(f);
        f("o", &AdvisorGoalSetting::Order);
    }
};
