#pragma once

#include <string>
#include <string_view>

#include "game/core/game_access.h"

struct EventOfferRewardSetting;
struct EventOfferSetting;
struct GearSetSetting;
struct IAPPurchaseInfo;
struct LootBoxSetting;
struct PermanentOfferSetting;
struct SpecifiedReward;
struct StoreGemOfferSetting;
struct StorePackageSetting;
struct VIPSetting;

// What a product stands for: a pack of gems, an event's offer, something for good, the subscription, a gear
// set or a package. All of it is looked up before anything is handed over, so that a payment is either
// honoured whole or left for later.
class PurchasedGoods : public GameAccess {
public:
    explicit PurchasedGoods(std::string_view productId);

    // As the player knows them; empty for a subscription.
    std::string Name() const;
    // Their crates aren't found at events.
    bool NeedMainGame() const { return gearSet || package; }
    // Each entry of the box can give something.
    static bool IsComplete(const LootBoxSetting& box);
    // Why they can't be handed over; empty when they can.
    std::string Fault() const;
    // What a pack of gems holds for the player: no less than when he ordered it. 0 for other goods.
    int PackGems() const;
    // Before a pack is paid for: what it holds now is owed however late the payment comes.
    void Promise() const;
    // That goes with a player who changes to another saved game.
    static void HandOver(const GameState& left, GameState& entered);

    void Grant(const IAPPurchaseInfo& purchase) const;

private:
    static bool IsKnown(const SpecifiedReward& line);
    static bool IsKnown(const EventOfferRewardSetting& reward);
    std::string FaultOfEventOffer() const;
    void GrantGems(int gems) const;
    static void GrantLine(const SpecifiedReward& line);
    void GrantEventOffer() const;
    void GrantPermanent() const;
    void GrantSubscription() const;
    void ProcessGearSet() const;
    void ProcessPackageSpecified() const;

    // At most one of them.
    Ptr<const StoreGemOfferSetting> gemPack;
    Ptr<const EventOfferSetting> eventOffer;
    Ptr<const PermanentOfferSetting> permanent;
    Ptr<const VIPSetting> subscription;
    Ptr<const GearSetSetting> gearSet;
    Ptr<const StorePackageSetting> package;
};
