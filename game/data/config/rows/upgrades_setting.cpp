/*
 * Works out what an upgrade costs, what it is called and which icons it shows. Everything starts
 * from TargetEffected: a station id leads through the current location's balance to a product,
 * whose label, language key and icon are used, and no id means the whole location, where the
 * upgrade type decides instead. Texts are found by trying keys from the most specific to the most
 * general, then choosing a variant by the upgrade's place among similar ones. The location comes
 * from the game state, so the same row can read differently elsewhere.
 */
#include "game/data/config/rows/upgrades_setting.h"

#include "engine/data/enum_names.h"
#include "engine/data/text.h"
#include "game/core/asset_manager.h"
#include "game/core/number_format.h"
#include "game/data/config/balance_modifier.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/level_product_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"

namespace {

// The upgrade's place among the current location's upgrades that have the same `member`, from 1.
template <class Member>
int Ordinal(const UpgradesSetting& upgrade, Member member) {
    // Without a balance for the location the loop runs over an empty list and the result is 0.
    auto balance = GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting();
    int ordinal = 0;
    for (const UpgradesSetting* other : balance ? balance->Upgrades : Rows<UpgradesSetting>()) {
        // Counted before the break, so the upgrade includes itself: in a list whose stations are
        // A, B, A, the last has place 2. The order of the location's list therefore decides the
        // texts.
        if (other->*member == upgrade.*member) ++ordinal;
        // Compares keys and not addresses, so a copy of the row finds its place too.
        if (other->Key == upgrade.Key) break;
    }
    return ordinal;
}

// A text's variants take turns.
std::string Variant(const std::string& key, int ordinal) {
    auto variants = Language::LookupAll(key);
    // The remainder wraps round: with three variants, places 1, 2 and 3 take indexes 1, 2 and 0.
    // The empty check also keeps the remainder from dividing by zero.
    return variants.empty() ? "" : variants[ordinal % variants.size()];
}

// The first of the keys that has texts; a location can have texts of its own.
std::string FirstWithTexts(const std::vector<std::string>& keys) {
    // Key order outranks location: a plain text for the first key wins over a location's own text
    // for the second.
    for (const std::string& key : keys) {
        std::string own = key + "-level-" + GameAccess::gameState()->CurrentLocationId;
        if (Language::HasKey(own)) return own;
        if (Language::HasKey(key)) return key;
    }
    return "";
}

// What the station that the upgrade improves makes at the current location; null for the whole location.
Ptr<const LevelProductSettings> Product(const UpgradesSetting& upgrade) {
    auto balance = GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting();
    auto station = balance ? balance->FindStationById(upgrade.StationIdEffected()) : nullptr;
    // The station is looked up in the location's balance first, so an id that it does not find
    // gives null just as a missing product does.
    return station ? station->ProductSettings() : nullptr;
}

}  // namespace

// The raw cost is private, so code outside reads it with the balance modifier applied.
double UpgradesSetting::Cost() const { return WithBalanceModifier(cost); }

int UpgradesSetting::StationIdEffected() const {
    // "good_12" gives 12. An empty target, or one that is not a number once the prefix is gone,
    // gives -1.
    return ParseNumber<int>(Replaced(TargetEffected, "good_", "")).value_or(-1);
}

// Matches on the target text, so all upgrades with an empty target count as one group.
int UpgradesSetting::OrdinalByStationId() const { return Ordinal(*this, &UpgradesSetting::TargetEffected); }
int UpgradesSetting::OrdinalByUpgradeType() const { return Ordinal(*this, &UpgradesSetting::UpgradeType); }
// DecorationName takes 1 off this, so a decoration's first upgrade gets the first variant and its
// second the next.
int UpgradesSetting::OrdinalByDecoration() const { return Ordinal(*this, &UpgradesSetting::DecorationKey); }

std::string UpgradesSetting::Name() const {
    const std::string title = "upgrade-title-";
    // An id of 0 is treated like -1 here, as the whole location.
    if (StationIdEffected() < 1)
        return Variant(FirstWithTexts({title + EnumName(UpgradeType)}), OrdinalByUpgradeType());
    auto product = Product(*this);
    // Counts by station, so successive upgrades of one station go through its titles whatever
    // their types.
    return product ? Variant(FirstWithTexts({title + product->UpgradeLanguageKey}), OrdinalByStationId())
                   : "";
}

std::string UpgradesSetting::Details() const {
    std::string description = "upgrade-desc-" + EnumName(UpgradeType);
    std::string value = NumberFormat::Plain(Value);
    // For stationSpeed with a value that prints as 2, "upgrade-desc-stationSpeed-2" is tried
    // before "upgrade-desc-stationSpeed".
    std::vector<std::string> keys = {description + "-" + value, description};  // "twice" rather than "2x"
    auto product = Product(*this);
    // Put in front, so wording made for the product wins over wording made for the value.
    if (product) keys.insert(keys.begin(), description + "-" + product->UpgradeLanguageKey);
    // A station upgrade without a product has no name to put in for "{product}", so it gets no
    // text at all.
    if (StationIdEffected() > 0 && !product) return "";

    // Counts by type even for a station, unlike Name, so title and description can be at different
    // variants.
    std::string text = Variant(FirstWithTexts(keys), OrdinalByUpgradeType());
    // Filled in after the variant is chosen, so each variant may use the placeholder or leave it
    // out.
    text = Replaced(text, "{value}", value);
    return product ? Replaced(text, "{product}", product->Label()) : text;
}

std::string UpgradesSetting::DecorationName() const {
    if (DecorationKey.empty()) return "";
    // Each festival has an id of its own, and the look of its kind.
    const std::string& id = gameState()->CurrentLocationId;
    auto event = gameSettingsManager()->FindEvent(id);
    // An event's skin id stands in for the location id, so festivals of one kind share their
    // decoration names.
    std::string name = "decor-" + (event ? event->LocationSkinId() : id) + "-" + DecorationKey;
    // A decoration's later upgrades bring it a new look, with a name of its own.
    return Variant(name, OrdinalByDecoration() - 1);
}

std::string UpgradesSetting::IconName() const {
    // A station's upgrade shows its product whatever its type; the types below matter only for the
    // whole location.
    if (StationIdEffected() > 0) {
        auto product = Product(*this);
        return product ? product->IconName : "";
    }
    switch (UpgradeType) {
        case ::UpgradeType::workerMove:
            return "upgrade_employees";
        case ::UpgradeType::moreCustomers:
            return "upgrade-customer";
        case ::UpgradeType::moreWorkers:
            return "upgrade-chef";
        case ::UpgradeType::allProfitMultiplier:
            return "Icon-Cash";
        case ::UpgradeType::moreWaitors:
            return "upgrade-waiter";
        case ::UpgradeType::moreGardeners:
            return "upgrade-gardner";
        case ::UpgradeType::trimSpeed:
            return "Strain1-Bud";
        case ::UpgradeType::moreSeating:
            return "upgrade-seating";
        case ::UpgradeType::moreCashiers:
            return "upgrade-worker";
        case ::UpgradeType::baseOrderSize:
            return "upgrade-plus-order";
        case ::UpgradeType::plusOneOrderChance:
            return "upgrade-percent-order";
        default:
            return "";
    }
}

std::string UpgradesSetting::SecondaryIconName() const {
    // Goes by type alone, for stations too. Types that are not listed, such as moreGardeners, get
    // an empty name.
    switch (UpgradeType) {
        case ::UpgradeType::workerMove:
        case ::UpgradeType::stationSpeed:
        case ::UpgradeType::trimSpeed:
            return "upgrade-icon-speed";
        case ::UpgradeType::productProfitMultiplier:
        case ::UpgradeType::allProfitMultiplier:
            return "upgrade-icon-profit";
        case ::UpgradeType::moreCustomers:
        case ::UpgradeType::moreWorkers:
        case ::UpgradeType::moreWaitors:
        case ::UpgradeType::moreSeating:
        case ::UpgradeType::moreCashiers:
            return "upgrade-icon-plus";
        default:
            return "";
    }
}

Ptr<const Sprite> UpgradesSetting::SecondaryIconSprite() const {
    return assetManager()->FindSprite(SecondaryIconName());
}

Ptr<const Sprite> UpgradesSetting::IconSprite() const { return assetManager()->FindSprite(IconName()); }
