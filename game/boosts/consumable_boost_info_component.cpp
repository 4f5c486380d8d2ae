/*
 * Writes the setting of one boost into whichever labels, pictures and roots the layout has.
 * Refresh does the work and can be called again after Boost has changed; Title and Factor build
 * its texts. It also leaves the boost's present income in Cash, which BoostRefillListItem passes
 * on when the boost is used or bought.
 */
#include "game/boosts/consumable_boost_info_component.h"

#include "engine/data/numbers.h"
#include "game/core/core_extensions.h"
#include "game/core/number_format.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/texts/language.h"

void ConsumableBoostInfoComponent::Refresh() {
    using enum ConsumableBoostType;
    if (!Boost) return;
    ConsumableBoostType type = Boost->BoostType;
    // Each root is switched on or off by the type, so a tile that gets another boost doesn't keep
    // the parts of the last one.
    if (ProfitMultiplierRoot) ProfitMultiplierRoot->SetActive(type == ProfitMultiplier);
    if (GrowthMultiplierRoot) GrowthMultiplierRoot->SetActive(type == GrowthMultiplier);
    if (InstantIncomeRoot) InstantIncomeRoot->SetActive(type == InstantIncome);
    if (IconImage) IconImage->SetSprite(Boost->IconSprite());

    SetTextOf(TitleLabel, Title());
    for (Ref<UILabel> label : {DurationLabel, CashDurationLabel})
        SetTextOf(label, OrvantisTimespanExtensions::ToReadableString(Boost->Duration, 4));
    for (Ref<UILabel> label : {MultiplierLabel, GrowthLabel}) SetTextOf(label, Factor());
    // Read once and kept, so that the label below and a later payout rest on the same sum.
    Cash = Boost->BaseIncome();
    if (type == InstantIncome) SetTextOf(CoinDropLabel, CoreExtensions::Readable(Cash));
    if (type == GrowthMultiplier) SetTextOf(GrowthDescriptionLabel, Boost->Description());
}

std::string ConsumableBoostInfoComponent::Title() const {
    switch (Boost->BoostType) {
        case ConsumableBoostType::ProfitMultiplier:
            return Factor() + " " + Language::Lookup("profit-boost", "Profit Boost");
        case ConsumableBoostType::InstantIncome:
            return Language::Lookup("instant-income", "Instant Income");
        // Growth boosts end up here, as would a type without a case of its own.
        default:
            return Language::Lookup("growth-boost", "Growth Boost");
    }
}

std::string ConsumableBoostInfoComponent::Factor() const {
    return NumberFormat::Plain(Boost->Multiplier) + "x";
}
