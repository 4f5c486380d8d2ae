/*
 * Turns a product id into the one kind of goods it stands for, then names those goods, tells what
 * would keep them from being handed over, and hands them over. The constructor fills at most one
 * pointer, and the other methods branch on whichever is set. For a gem pack the amount owed is
 * kept in the player's metadata: Promise writes it, PackGems reads it, HandOver carries it to
 * another saved game and GrantGems removes it. Grant checks nothing itself and dereferences rows
 * that Fault has looked up, so Fault has to come back empty first.
 */
#include "game/store/purchased_goods.h"

#include "engine/data/numbers.h"
#include "game/boosts/ad_skip_time.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/hud_active_boost.h"
#include "game/core/date_time_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/iap_purchase_info.h"
#include "game/data/config/rows/event_offer_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/vip_state.h"
#include "game/events/event_manager.h"
#include "game/events/event_offer_manager.h"
#include "game/events/event_offer_ui.h"
#include "game/events/popup_event_offer.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/purchase_query.h"
#include "game/ui/overlay_message.h"

namespace {

// Having joined no event, a joined event that the settings don't list and one that has ended all
// count as not running.
bool IsPlayersEventRunning() {
    auto joined = EventManager::ActivePlayerEvent();
    auto event = joined ? GameAccess::gameSettingsManager()->FindEvent(joined->Key) : nullptr;
    return event && !event->HasEventEnded();
}

constexpr std::string_view promisePrefix = "promised_";

std::string PromiseKey(const StoreGemOfferSetting& pack) { return std::string(promisePrefix) + pack.Key; }

}  // namespace

PurchasedGoods::PurchasedGoods(std::string_view productId) {
    GameSettingsManager& settings = *gameSettingsManager();
    // The first table that knows the id wins, and the return leaves the later pointers null. An id
    // that is found nowhere leaves package null as well, which Fault reports as an unknown
    // product.
    if ((gemPack = settings.FindGemOffer(productId))) return;
    if ((eventOffer = settings.FindEventOffer(productId))) return;
    if ((permanent = settings.FindPermanentOffer(productId))) return;
    if ((subscription = settings.FindVIPSettingByIAPId(productId))) return;
    if ((gearSet = settings.FindGearSetSetting(productId))) return;
    package = settings.FindStorePackage(productId);
}

std::string PurchasedGoods::Name() const {
    // PackGems supplies the number, so a pack that has shrunk since it was ordered is still named
    // with the promised amount.
    if (gemPack) return std::to_string(PackGems()) + " " + Language::Lookup("gems", "Gems");
    if (eventOffer) return EventOfferUI::TitleOf(*eventOffer);
    if (permanent) return permanent->Title();
    if (gearSet) return gearSet->Title();
    return package ? Translated(package->Title) : "";
}

bool PurchasedGoods::IsComplete(const LootBoxSetting& box) {
    // none_of holds for an empty range, so without the first test a box with no entries would pass
    // as complete.
    return !box.BoxEntries.empty() &&
           std::ranges::none_of(box.BoxEntries, [](auto& entry) { return entry.LootTable().empty(); });
}

std::string PurchasedGoods::Fault() const {
    // Granting these three looks up no further reward rows, so it is enough that the product was
    // found.
    if (gemPack || permanent || subscription) return "";
    if (eventOffer) return FaultOfEventOffer();
    if (gearSet)
        return IsComplete(gameSettingsManager()->FindLootBox(gearSet->LootBoxId)) ? "" : "Reward not found";
    // One unknown line refuses the whole package, so that it is never handed over in part.
    if (package)
        return std::ranges::all_of(package->SpecifiedRewards(), [](auto& line) { return IsKnown(line); })
                   ? ""
                   : "Reward not found";
    return "Product not found";
}

bool PurchasedGoods::IsKnown(const SpecifiedReward& line) {
    // Boosts and chests name another row through Value, which has to exist. The other types are
    // granted without such a lookup and pass.
    if (line.RewardType == "Boost") return bool(gameSettingsManager()->FindConsumableBoost(line.Value));
    if (line.RewardType != "Chest") return true;
    auto chest = gameSettingsManager()->FindStoreChest(line.Value);
    // The chest's row isn't enough: its loot box must have something to give, too.
    return chest && PopupCrateOpen::HoldsSomething(chest->LootBoxId);
}

std::string PurchasedGoods::FaultOfEventOffer() const {
    // This comes first because GrantEventOffer dereferences the joined event without testing it.
    if (!IsPlayersEventRunning()) return "Event is over";
    bool isKnown = std::ranges::all_of(eventOffer->Rewards, [](auto& reward) { return IsKnown(reward); });
    return isKnown ? "" : "Reward not found";
}

bool PurchasedGoods::IsKnown(const EventOfferRewardSetting& reward) {
    GameSettingsManager& settings = *gameSettingsManager();
    if (reward.Type == EventOfferRewardTypes::Boost) return bool(settings.FindConsumableBoost(reward.Value));
    return reward.Type != EventOfferRewardTypes::Chest || settings.FindEventStoreChest(reward.Value);
}

int PurchasedGoods::PackGems() const {
    if (!gemPack) return 0;
    auto promised = ParseNumber<int>(gameState()->GetPlayerMetaData(PromiseKey(*gemPack)));
    // The larger amount counts: with 500 promised and 400 in the pack now it is 500, with 600 now
    // it is 600. A promise that doesn't parse as a number counts as 0 and leaves the present
    // amount.
    return std::max(promised.value_or(0), PurchaseQuery::GemsFor(*gemPack));
}

void PurchasedGoods::Promise() const {
    if (!gemPack) return;
    gameState()->AddPlayerMetaData(PromiseKey(*gemPack), std::to_string(PurchaseQuery::GemsFor(*gemPack)));
    // Saved at once, so that the promise is on record before the payment goes on.
    GameStateSaveManager::Instance()->Save();
}

void PurchasedGoods::HandOver(const GameState& left, GameState& entered) {
    // Just the entries with the promise prefix are copied; the state that is left keeps its own.
    for (auto& [key, gems] : left.PlayerMetaData)
        if (key.starts_with(promisePrefix)) entered.AddPlayerMetaData(key, gems);
}

void PurchasedGoods::Grant(const IAPPurchaseInfo& purchase) const {
    // The amount is taken from the purchase and not from PackGems, so whoever fills GemsCredited
    // settles how much is paid out.
    if (gemPack) GrantGems(purchase.GemsCredited);
    if (eventOffer) GrantEventOffer();
    if (permanent) GrantPermanent();
    if (subscription) GrantSubscription();
    if (gearSet) ProcessGearSet();
    if (package) ProcessPackageSpecified();
}

void PurchasedGoods::GrantGems(int gems) const {
    // Removed before the amount is tested, so a purchase that credits 0 gems also ends the
    // promise. From then on PackGems gives what the pack holds at present.
    gameState()->RemovePlayerMetaData(PromiseKey(*gemPack));
    if (gems <= 0) return;
    if (auto sale = PurchaseQuery::ActiveGemSale()) PurchaseQuery::TrackSalePurchase(sale->SaleId);
    gameState()->AddGems(gems, true);
}

void PurchasedGoods::GrantEventOffer() const {
    auto popup = PopupEventOffer::Instance();
    // With no popup, or one that names no source, the purchase is put down to the store.
    std::string source = popup && !popup->Source.empty() ? popup->Source : "Store";
    EventOfferManager::PurchaseOffer(*EventManager::ActivePlayerEvent(), eventOffer->Key, source);
}

void PurchasedGoods::GrantPermanent() const {
    if (permanent->RewardType == "ConsultantDuration") gameState()->HasPurchasedConsultantDuration = true;
    // The consultant's flag is all that he needs; the profit multiplier also has a badge on the
    // HUD to redraw, if that exists.
    if (permanent->RewardType != "ProfitMult") return;
    gameState()->HasPurchasedPermanentProfitMult = true;
    if (auto badge = HudActiveBoost::Instance()) badge->RefreshBoostHUD();
}

// Each payment is good for the subscription's days, after those that are left.
void PurchasedGoods::GrantSubscription() const {
    VIPState& vip = gameState()->vipState();
    // Read before the two lines below replace the subscription. With 2 days left, a 30-day payment
    // gives 32 days. One that lapsed 5 days ago counts as 0 left and not as -5, so the new payment
    // still gives its full 30.
    double left = std::max(0.0, vip.TimeLeft()) + subscription->Days * double(SecondsPerDay);
    vip.SetSubscription(*subscription);
    vip.SubscriptionInfo = SubscriptionInfo{.ExpiryTime = TimeManager::TimeFractional() + left};
    // Raised last, so that listeners find the new expiry time already in place.
    GameEvents::Trigger_OnVIPSubscriptionChanged();
}

void PurchasedGoods::ProcessGearSet() const { PopupCrateOpen::Instance()->OpenLootBox(gearSet->LootBoxId); }

void PurchasedGoods::ProcessPackageSpecified() const {
    for (const SpecifiedReward& line : package->SpecifiedRewards()) GrantLine(line);
}

// Crates go into the bag; the summary opens them from there.
void PurchasedGoods::GrantLine(const SpecifiedReward& line) {
    // A chest line with a quantity of 0 still gives one crate, whereas gems are added exactly as
    // the line states.
    if (line.RewardType == "Chest") InventoryManager::AddItem(line.Value, std::max(1, line.Quantity));
    if (line.RewardType == "Gems") gameState()->AddGems(line.Quantity, true);
    // The length comes from the defaults; the line's own value and quantity aren't read.
    if (line.RewardType == "Ad") AdSkipTime::Extend(gameSettingsManager()->Defaults().AdSkipDuration);
    if (line.RewardType != "Boost") return;
    // Dereferenced without a test: IsKnown, by way of Fault, has to have found the boost before.
    ConsumableBoostManager::ActivateBoost(*gameSettingsManager()->FindConsumableBoost(line.Value));
    overlayMessage()->Show(Language::Lookup("boost-activated", "Boost activated!"));
}
