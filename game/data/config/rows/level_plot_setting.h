#pragma once

#include <string>

#include "game/core/base_non_component.h"

enum class PlotUpgradeTypes { Unlock, AddTable, ProfitMutliplier };

// One level of a grow plot.
struct LevelPlotSetting : BaseNonComponent {
    std::string LevelId;
    int PlotId = 0;
    int Level = 0;
    float Value = 0;
    PlotUpgradeTypes UpgradeType = PlotUpgradeTypes::Unlock;
    double Cost = 0;

    // Seconds for one harvest, with the current location's difficulty.
    double Duration() const;

    static void Fields(auto& f) {
        using S = LevelPlotSetting;
        f("l", &S::LevelId)("p", &S::PlotId)("lv", &S::Level)("v", &S::Value)("b", &S::UpgradeType);
        f("c", &S::Cost)("d", &S::duration);
    }

private:
    double duration = 0;
};
