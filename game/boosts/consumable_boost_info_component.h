#pragma once

#include "game/core/base_component.h"

class Image;
class UILabel;
struct ConsumableBoostSetting;

// Shows a boost: its picture, what it does and for how long. A layout names only the parts that it has.
class ConsumableBoostInfoComponent : public BaseComponent {
public:
    static void Layout(Describe<ConsumableBoostInfoComponent> d);

    Ptr<const ConsumableBoostSetting> Boost;

    Ref<Image> IconImage;
    Ref<Object> ProfitMultiplierRoot, InstantIncomeRoot, GrowthMultiplierRoot;  // one for each kind
    Ref<UILabel> DurationLabel, CashDurationLabel, MultiplierLabel, GrowthLabel, CoinDropLabel, TitleLabel,
        GrowthDescriptionLabel;

    // Without a boost everything stays as it is.
    virtual void Refresh();

private:
    std::string Title() const;
    std::string Factor() const;
};
