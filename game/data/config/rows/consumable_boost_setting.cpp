/*
 * Works out what a held boost pays, how it is described, and its picture and colour. Profit and
 * growth boosts are told by factor and time, instant income by time alone, and only instant income
 * has a cash amount. That amount and its picture depend on the state of the game, so two calls can
 * give different answers.
 */
#include "game/data/config/rows/consumable_boost_setting.h"

#include "engine/data/text.h"
#include "game/core/asset_manager.h"
#include "game/core/core_extensions.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/improvement_modifiers_state.h"

namespace {

// Cash goes by the time in which it is earned: when it is paid, the shop can earn more or less than now.
std::string OfIncome() { return Language::Lookup("of-income", " of Income"); }

}  // namespace

double ConsumableBoostSetting::BaseIncome() const {
    if (BoostType != ConsumableBoostType::InstantIncome) return 0;
    // The minimum rate keeps the payout up in a shop that earns little: at 2 per second, with a
    // minimum of 5 and a duration of 60, the income is 300.
    double perSecond =
        std::max<double>(LocationState()->BaseProfitPerSecond(), defaultSettings()->AdOfferMinimumPPS);
    double income = Duration * perSecond;
    // Only a boost with "adoffer" somewhere in its key goes on to the investor factor.
    if (Key.find("adoffer") == Key.npos) return income;
    // The factor can raise the payout but not lower it: 300 becomes 450 at 1.5 and stays 300 at
    // 0.5.
    return income * std::max(1.f, gameState()->improvementModifiersState().InvestorValueIncrease);
}

std::string ConsumableBoostSetting::Description() const {
    std::string text;
    switch (BoostType) {
        case ConsumableBoostType::GrowthMultiplier:
            text = Language::Lookup("boost-x-growth-desc", "{0}x Growth for {1}");
            break;
        case ConsumableBoostType::ProfitMultiplier:
            text = Language::Lookup("boost-x-profit-desc", "{0}x Profit for {1}");
            break;
        default:
            // Instant income returns at once, as it has no factor to fill in.
            return OrvantisTimespanExtensions::ToReadableStringLong(Duration, 2) + OfIncome();
    }
    // The marks are filled in after the lookup, so a translation can put factor and time in either
    // order.
    text = Replaced(text, "{0}", Trimmed(CoreExtensions::Readable(Multiplier)));
    return Replaced(text, "{1}", OrvantisTimespanExtensions::ToReadableStringLong(Duration, 2));
}

std::string ConsumableBoostSetting::ShortDescription() const {
    std::string text;
    switch (BoostType) {
        case ConsumableBoostType::GrowthMultiplier:
            text = Language::Lookup("boost-x-growth", "{effect}x Growth");
            break;
        case ConsumableBoostType::ProfitMultiplier:
            text = Language::Lookup("boost-x-profit", "{effect}x Profit");
            break;
        default:
            return OrvantisTimespanExtensions::ToReadableString(Duration, 4) + OfIncome();
    }
    // This text has a mark for the factor only; the time follows in brackets, outside the
    // translated part.
    return Replaced(text, "{effect}", Trimmed(CoreExtensions::Readable(Multiplier))) + " (" +
           OrvantisTimespanExtensions::ToReadableString(Duration, 4) + ")";
}

Color ConsumableBoostSetting::FrameColor() const { return RarityColors::Lookup(Rarity); }

Ptr<const Sprite> ConsumableBoostSetting::IconSprite() const {
    if (BoostType != ConsumableBoostType::InstantIncome) return assetManager()->FindSprite(Icon);
    return CurrencySkin::CashSpriteAt(gameState()->CurrentLocationId, Icon);
}
