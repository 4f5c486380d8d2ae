/*
 * Finds the pictures and words for cash, tokins and research points. For cash, the location leads
 * to an event, the event to its skin, and the name of a main-game picture to the slot that
 * replaces it. Without a skin, or with that slot empty, the asset manager supplies the picture by
 * its name. Tokins have a slot of their own in the skin, and research points look the same
 * everywhere.
 */
#include "game/data/config/currency_skin.h"

#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"

void CurrencySkin::Layout(Describe<CurrencySkin> d) {
    d.Field("Currency", &CurrencySkin::Currency)
        .Field("CashStack", &CurrencySkin::CashStack)
        .Field("IdleCash", &CurrencySkin::IdleCash)
        .Field("AdBanner", &CurrencySkin::AdBanner)
        .Field("CostReduction", &CurrencySkin::CostReduction)
        .Field("CashOffer1", &CurrencySkin::CashOffer1)
        .Field("CashOffer2", &CurrencySkin::CashOffer2)
        .Field("CashOffer3", &CurrencySkin::CashOffer3)
        .Field("CashOffer4", &CurrencySkin::CashOffer4)
        .Field("Tokin", &CurrencySkin::Tokin)
        .Field("EventCashOffer1", &CurrencySkin::EventCashOffer1)
        .Field("EventCashOffer2", &CurrencySkin::EventCashOffer2)
        .Field("EventCashOffer3", &CurrencySkin::EventCashOffer3)
        .Field("EventCashOffer4", &CurrencySkin::EventCashOffer4);
}

// The value of the enum is the index, so the array must list the slots in the order of
// CashSpriteType: AdBanner is 3 and gives the fourth entry. Tokin is left out because the enum has
// no value for it. A value past the end gives null, just as an empty slot does.
Ptr<const Sprite> CurrencySkin::GetCashSprite(CashSpriteType skin) const {
    const Sprite* sprites[] = {Currency,        CashStack,       IdleCash,       AdBanner,   CostReduction,
                               CashOffer1,      CashOffer2,      CashOffer3,     CashOffer4, EventCashOffer1,
                               EventCashOffer2, EventCashOffer3, EventCashOffer4};
    size_t index = static_cast<size_t>(skin);
    return index < std::size(sprites) ? sprites[index] : nullptr;
}

// Several names can share a slot, as Host_Welcome_Back and IdleCash do. Names must match exactly,
// including case. One that isn't listed gives Currency, so under a skin with that slot filled an
// unknown name shows the event's basic cash picture and not the picture named.
CashSpriteType CurrencySkin::NameToSpriteType(std::string_view name) {
    static constexpr std::pair<std::string_view, CashSpriteType> names[] = {
        {"Cash-Offer", CashSpriteType::CashStack},
        {"CashStack", CashSpriteType::CashStack},
        {"Host_Welcome_Back", CashSpriteType::IdleCash},
        {"IdleCash", CashSpriteType::IdleCash},
        {"2x-Ad-View-Banner", CashSpriteType::AdBanner},
        {"AdBanner", CashSpriteType::AdBanner},
        {"CostReduction", CashSpriteType::CostReduction},
        {"Icon-Cash-Upgrade", CashSpriteType::CostReduction},
        {"Cash-Offer-1", CashSpriteType::CashOffer1},
        {"Cash-Offer-2", CashSpriteType::CashOffer2},
        {"Cash-Offer-3", CashSpriteType::CashOffer3},
        {"Cash-Offer-4", CashSpriteType::CashOffer4},
        {"Event-Cash-Offer-1", CashSpriteType::EventCashOffer1},
        {"Event-Cash-Offer-2", CashSpriteType::EventCashOffer2},
        {"Event-Cash-Offer-3", CashSpriteType::EventCashOffer3},
        {"Event-Cash-Offer-4", CashSpriteType::EventCashOffer4}};
    auto found = std::ranges::find(names, name, [](auto& entry) { return entry.first; });
    return found == std::end(names) ? CashSpriteType::Currency : found->second;
}

// The id is tested first, so that FindEvent is asked only about events. The result is null for the
// main game and for an id without an event row.
Ref<CurrencySkin> CurrencySkin::Of(std::string_view locationId) {
    auto event = EventManager::IsEventId(locationId) ? gameSettingsManager()->FindEvent(locationId) : nullptr;
    return event ? event->CurrencySkin() : nullptr;
}

Ptr<const Sprite> CurrencySkin::CashSpriteAt(std::string_view locationId, std::string_view name) {
    auto skin = Of(locationId);
    auto sprite = skin ? skin->GetCashSprite(NameToSpriteType(name)) : nullptr;
    // The fallback lets a skin fill only the slots in which the event differs from the main game.
    return sprite ? sprite : assetManager()->FindSprite(name);
}

// Reads the current location at each call, so a picture obtained earlier doesn't follow the player
// to another location.
Ptr<const Sprite> CurrencySkin::CashSprite() {
    return CashSpriteAt(gameState()->CurrentLocationId, LevelSettings::CashIconName());
}

Ptr<const Sprite> CurrencySkin::TokinSprite() {
    return TokinSpriteForLocation(gameState()->CurrentLocationId);
}

// The common icon serves places that aren't card events, and card events without a skin.
Ptr<const Sprite> CurrencySkin::TokinSpriteForLocation(std::string_view locationId) {
    if (EventManager::IsLocationCardEvent(locationId)) {
        if (auto skin = gameSettingsManager()->FindEvent(locationId)->CurrencySkin()) return skin->Tokin;
    }
    return assetManager()->FindSprite("Icon-Tokins");
}

// The location has no effect on the words, which is why the singular and plural helpers can pass
// an empty one.
std::string CurrencySkin::TokinNameForLocation(std::string_view, bool isPlural) {
    return isPlural ? Language::Lookup("tokins", "Tokins") : Language::Lookup("tokin", "Tokin");
}

std::string CurrencySkin::TokinNameDeterminePlurality(int count, std::string_view locationIdContext) {
    if (locationIdContext == "1") return "Tokin's";
    return count < 2 ? TokinNameSingular() : TokinNamePlural();
}

Ptr<const Sprite> CurrencySkin::ResearchPointSprite() {
    return assetManager()->FindSprite("Icon-Skill-Flask");
}

// Three pictures cover all amounts: one for up to 1, one for 2 and 3, and one from 4 on. So 3
// gives SkillPoints-3 and 4 gives SkillPoints-6.
Ptr<const Sprite> CurrencySkin::ResearchPointSpriteByQuantity(int qty) {
    return assetManager()->FindSprite(qty <= 1  ? "SkillPoints-1"
                                      : qty > 3 ? "SkillPoints-6"
                                                : "SkillPoints-3");
}
