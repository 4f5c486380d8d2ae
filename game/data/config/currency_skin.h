#pragma once

#include "engine/draw/sprite.h"
#include "game/core/base_component.h"

// The pictures that stand for cash. An event can have its own.
enum class CashSpriteType {
    Currency,
    CashStack,
    IdleCash,
    AdBanner,
    CostReduction,
    CashOffer1,
    CashOffer2,
    CashOffer3,
    CashOffer4,
    EventCashOffer1,
    EventCashOffer2,
    EventCashOffer3,
    EventCashOffer4
};

// The look of an event's money, a stored template that the event names. The main game has none: it uses the
// pictures themselves.
class CurrencySkin : public BaseComponent {
public:
    static void Layout(Describe<CurrencySkin> d);

    const Sprite *Currency = nullptr, *CashStack = nullptr, *IdleCash = nullptr, *AdBanner = nullptr,
                 *CostReduction = nullptr;
    const Sprite *CashOffer1 = nullptr, *CashOffer2 = nullptr, *CashOffer3 = nullptr, *CashOffer4 = nullptr;
    const Sprite* Tokin = nullptr;
    const Sprite *EventCashOffer1 = nullptr, *EventCashOffer2 = nullptr, *EventCashOffer3 = nullptr,
                 *EventCashOffer4 = nullptr;

    Ptr<const Sprite> GetCashSprite(CashSpriteType skin) const;
    // Which of them takes the place of a picture of the main game.
    static CashSpriteType NameToSpriteType(std::string_view name);

    // That of an event's location; nothing in the main game.
    static Ref<CurrencySkin> Of(std::string_view locationId);
    // A picture of cash at a location, and the one of the main game that it stands for.
    static Ptr<const Sprite> CashSpriteAt(std::string_view locationId, std::string_view name);

    // Of the current location, or of the one named.
    static Ptr<const Sprite> CashSprite();
    static Ptr<const Sprite> TokinSprite();
    static Ptr<const Sprite> TokinSpriteForLocation(std::string_view locationId);
    static std::string TokinNameForLocation(std::string_view locationId, bool isPlural);
    static std::string TokinNamePlural() { return TokinNameForLocation("", true); }
    static std::string TokinNameSingular() { return TokinNameForLocation("", false); }
    static std::string TokinNameDeterminePlurality(int count, std::string_view locationIdContext);
    static Ptr<const Sprite> ResearchPointSprite();
    static Ptr<const Sprite> ResearchPointSpriteByQuantity(int qty);
};
