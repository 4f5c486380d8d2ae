/*
 * Describes a booster's effect in a short text for the player. The type picks a text key with its
 * English wording, and the number then replaces the {effect} mark in what Language returns.
 * Workers and sweepers also need a noun in singular or plural.
 */
#include "game/data/config/booster.h"

#include "engine/data/enum_names.h"
#include "engine/data/text.h"
#include "game/core/number_format.h"
#include "game/data/config/texts/language.h"

std::string Booster::ToReadable() const {
    std::string effect = NumberFormat::Plain(BoosterEffect);
    // Only chooses between singular and plural; the text itself shows the unrounded effect.
    int whole = RoundToWhole(BoosterEffect);
    auto text = [&](std::string_view key, std::string_view english) {
        return Replaced(Language::Lookup(key, english), "{effect}", effect);
    };
    switch (BoosterType) {
        case BoosterTypes::AddWorker:
            // The inner call fills in the number, the outer one the noun: an effect of 2 reads "+2
            // Workers" in English.
            return Replaced(text("boost-add-worker", "+{effect} {worker}"), "{worker}",
                            Language::LookupPlural("worker-one", "worker-many", whole, "Worker", "Workers"));
        case BoosterTypes::ConveyorSpeed:
            return text("boost-conveyor", "x{effect} Belt Speed");
        case BoosterTypes::CustomerRate:
            return text("boost-customer-rate", "x{effect} Customer Rate");
        case BoosterTypes::CustomerSpeed:
            return text("boost-customer-speed", "{effect}x Customer Speed");
        case BoosterTypes::SweeperSpeed:
            return text("boost-sweeper-speed", "x{effect} Sweeper Speed");
        case BoosterTypes::UpgradeCost:
            // The lambda holds effect by reference, so the percentage has to be set before text is
            // called: 0.25 shows as "-25%".
            effect = std::to_string(RoundToWhole(BoosterEffect * 100));
            return text("boost-lower-costs", "-{effect}% Upgrade Cost");
        case BoosterTypes::TapProduction:
            return text("boost-tap", "x{effect} Production Per Tap");
        case BoosterTypes::AddSweeper:
            return Replaced(
                text("boost-add-sweeper", "+{effect} {sweeper}"), "{sweeper}",
                Language::LookupPlural("sweeper-one", "sweeper-many", whole, "Sweeper", "Sweepers"));
        case BoosterTypes::SuperTap:
            return text("super-tap", "Taps speed up all tables!");
        case BoosterTypes::VIPCustomers:
            return text("boost-vip-customers", "{effect} VIP Customers");
        case BoosterTypes::SuperBuds:
            return text("boost-super-buds", "Supersize your buds!");
        default:
            // Types without a case show their enumeration name, untranslated.
            return effect + "x" + EnumName(BoosterType);
    }
}
