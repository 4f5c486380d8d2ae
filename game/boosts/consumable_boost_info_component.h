#pragma once

#include "engine/draw/image.h"
#include "game/core/base_component.h"
#include "game/ui/ui_label.h"

struct ConsumableBoostSetting;

// Shows a boost: its picture, what it does and for how long. A layout names only the parts that it has.
class ConsumableBoostInfoComponent : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        using C = ConsumableBoostInfoComponent;
        d.Field("IconImage", &C::IconImage)
            .Field("ProfitMultiplierRoot", &C::ProfitMultiplierRoot)
            .Field("InstantIncomeRoot", &C::InstantIncomeRoot)
            .Field("GrowthMultiplierRoot", &C::GrowthMultiplierRoot)
            .Field("DurationLabel", &C::DurationLabel)
            .Field("CashDurationLabel", &C::CashDurationLabel)
            .Field("MultiplierLabel", &C::MultiplierLabel)
            .Field("GrowthLabel", &C::GrowthLabel)
            .Field("CoinDropLabel", &C::CoinDropLabel)
            .Field("TitleLabel", &C::TitleLabel)
            .Field("GrowthDescriptionLabel", &C::GrowthDescriptionLabel);
    }

    Ptr<const ConsumableBoostSetting> Boost;
    double Cash = 0;  // that an instant income was worth when it was last written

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
