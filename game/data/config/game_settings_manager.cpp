/*
 * Looks up rows of the current configuration by key, product id or number, as a rule by a scan for
 * the first match. At an event, several lookups turn to that event's own balance document, reached
 * through EventManager and FindEvent. Row lookups answer with pointers, while loot boxes and
 * earned rewards are copied. Some lookups keep their answers in maps that are asked before the
 * tables; Start ties ClearCache to configuration reloads and to changes of location and language,
 * and OnDestroy unties it.
 */
#include "game/data/config/game_settings_manager.h"

#include "engine/data/text.h"
#include "game/app/test_group_manager.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/texts/label_data_load_manager.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/goals/tournament_event_manager.h"

namespace {

// Asks CurrentData anew at each call, so a search follows a reloaded configuration at once, while
// cached answers wait for ClearCache.
const GameSettings& Tables() { return GameConfigData::CurrentData().Settings; }

// The first row whose member equals the key.
template <class Row, class Member, class Key>
Ptr<const Row> First(const std::vector<Row>& rows, Member member, const Key& key) {
    // std::invoke reads a data member or calls a const method, whichever the member is. Strings
    // are compared exactly, case included.
    return FirstWhere(rows, [&](const Row& row) { return std::invoke(member, row) == key; });
}

// For lists of pointers. The answer is the pointer itself, so it outlives a temporary list such as
// the one from FindEligibleVIPSettings.
template <class Row, class Member, class Key>
Ptr<const Row> First(const Rows<Row>& rows, Member member, const Key& key) {
    auto found = std::ranges::find_if(rows, [&](const Row* row) { return std::invoke(member, row) == key; });
    return found == rows.end() ? nullptr : *found;
}

// Passes null on, so a caller can chain a failed event lookup and test just the result.
Ptr<const EventBalanceSetting> BalanceOf(Ptr<const EventSetting> event) {
    return event ? event->BalanceSettings() : nullptr;
}

}  // namespace

// Each Add needs its Remove with the same method in OnDestroy, or the event could call an object
// that is gone.
void GameSettingsManager::Start() {
    GameEvents::OnGameConfigReloaded.Add(this, &GameSettingsManager::ClearCache);
    GameEvents::OnLocationChanged.Add(this, &GameSettingsManager::ClearCache);
    GameEvents::OnLanguageChanged.Add(this, &GameSettingsManager::ClearCache);
}

void GameSettingsManager::OnDestroy() {
    GameEvents::OnGameConfigReloaded.Remove(this, &GameSettingsManager::ClearCache);
    GameEvents::OnLocationChanged.Remove(this, &GameSettingsManager::ClearCache);
    GameEvents::OnLanguageChanged.Remove(this, &GameSettingsManager::ClearCache);
}

// eventOffers depends on the active event and labels on the current document of texts, so both can
// go stale while the tables stay the same. A new cache map has to be emptied here too.
void GameSettingsManager::ClearCache() {
    levels.clear();
    events.clear();
    eventOffers.clear();
    tournaments.clear();
    labels.clear();
}

const GameSettings& GameSettingsManager::Settings() const { return Tables(); }
const DefaultSettings& GameSettingsManager::Defaults() const { return Tables().Defaults; }

Ptr<const LevelSettings> GameSettingsManager::CurrentLocationSettings() {
    auto game = gameState();
    return game ? FindLevelSettings(game->CurrentLocationId) : nullptr;
}

Ptr<const LevelBalanceSettings> GameSettingsManager::CurrentLocationBalanceSetting() {
    auto location = CurrentLocationSettings();
    return location ? location->BalanceSettings() : nullptr;
}

// An event's location is returned without being put in levels. What the table search gives is
// kept, a miss as null, and lasts until ClearCache.
Ptr<const LevelSettings> GameSettingsManager::FindLevelSettings(std::string_view key) {
    if (auto* known = levels.Find(key)) return *known;
    if (EventManager::IsEventId(key)) {
        if (auto event = FindEvent(key)) return event->LocationSetting();
    }
    return levels[key] = First(Tables().LevelSettings, &LevelSettings::LocationId, key);
}

// An event's rows are matched by station alone, as they come from that event's balance. Without a
// balance the answer is null and the shared table isn't tried. Elsewhere location and station must
// both match.
Ptr<const LevelProductSettings> GameSettingsManager::FindLevelProductSettings(std::string_view locationId,
                                                                              int stationId) {
    if (EventManager::IsEventId(locationId)) {
        auto balance = BalanceOf(FindEvent(locationId));
        return balance ? First(balance->LevelProducts, &LevelProductSettings::StationId, stationId) : nullptr;
    }
    return FirstWhere(Tables().LevelProducts, [&](const LevelProductSettings& product) {
        return product.LocationId == locationId && product.StationId == stationId;
    });
}

Ptr<const EventSetting> GameSettingsManager::FindEvent(std::string_view key) {
    if (auto* known = events.Find(key)) return *known;
    auto event = First(Tables().Events, &EventSetting::Key, key);
    // Hits alone are kept, so a key that is missing now is searched again at the next call.
    if (event) events[key] = event;
    return event;
}

// Matches an offer's key or its product id; FindIAPSetting counts on the latter. The answer is
// kept under the id that was asked.
Ptr<const EventOfferSetting> GameSettingsManager::FindEventOffer(std::string_view offerId) {
    if (offerId.empty()) return nullptr;
    if (auto* known = eventOffers.Find(offerId)) return *known;

    auto active = EventManager::ActivePlayerEvent();
    auto balance = active ? BalanceOf(FindEvent(active->Key)) : nullptr;
    if (!balance) return nullptr;
    // The entry is made before the search, so an id that no offer has stays behind as null and
    // isn't searched again until ClearCache. The returns above leave no entry, so the next call
    // tries again.
    Ptr<const EventOfferSetting>& found = eventOffers[offerId];
    for (auto& offer : balance->EventOffers) {
        if (offer->Key == offerId || offer->IAPProductId == offerId) return found = offer.get();
    }
    return nullptr;
}

// Goes by the live or active event, unlike FindStoreChest, which goes by the current location's
// event.
Ptr<const StoreChestSetting> GameSettingsManager::FindEventStoreChest(std::string_view key) {
    auto balance = BalanceOf(EventManager::LiveOrActiveEventSetting());
    return balance ? First(balance->StoreEventChests, &StoreChestSetting::Key, key) : nullptr;
}

Ptr<const ConsumableBoostSetting> GameSettingsManager::FindConsumableBoostForEvent(
    std::string_view key, Ptr<const EventSetting> event) {
    auto balance = BalanceOf(event);
    return balance ? First(balance->EventStoreBoosts, &ConsumableBoostSetting::Key, key) : nullptr;
}

Ptr<const TournamentEventSetting> GameSettingsManager::FindTournament(std::string_view key) {
    if (auto* known = tournaments.Find(key)) return *known;
    return tournaments[key] = First(Tables().Tournaments, &TournamentEventSetting::Key, key);
}

Rows<TournamentEventRewardSetting> GameSettingsManager::FindTournamentRewardsByTier(
    std::string_view rewardGroup, std::string_view tier) {
    return Where(Tables().TournamentRewards, [&](const TournamentEventRewardSetting& reward) {
        return reward.RewardGroup == rewardGroup && reward.RewardTier == tier;
    });
}

// The player competes with others of his tier.
Rows<TournamentEventRewardSetting> GameSettingsManager::GetLeaderboardRewardSettings() {
    auto active = EventManager::ActivePlayerEvent();
    auto event = active ? FindEvent(active->Key) : nullptr;
    if (!event) return {};
    const std::string& group = event->LeaderboardRewardGroup;
    return FindTournamentRewardsByTier(group, TournamentEventManager::GetPlayerEventTournamentTier(group));
}

// The rank comes from the uncollected leaderboard, the rows from the active player event. Both
// ends of a range count: rank 3 fits 1 to 3. The first fitting row wins, and a rank outside every
// range gives an empty list.
std::vector<EventRewardDrop> GameSettingsManager::GetLeaderboardEarnedRewards() {
    auto leaderboard = TournamentEventManager::UncollectedEventTournamentState();
    if (!leaderboard) return {};
    int rank = leaderboard->PlayerRank();
    for (auto* reward : GetLeaderboardRewardSettings())
        if (reward->RankMin <= rank && rank <= reward->RankMax) return reward->Rewards;
    return {};
}

// Cash 5000 at an income of 100 a second gives 50 seconds; cash 50 gives 0.5, raised to 1. Without
// income there is nothing to divide by, and only then does the configured maximum apply.
double GameSettingsManager::FindTimeFromCash(double cash, const GrowLocationState& location) {
    double income = location.BaseProfitPerSecond();
    return income > 0 ? std::max(1.0, cash / income) : Defaults().LazyPurchaseMaxSeconds();
}

Ptr<const ItemSetting> GameSettingsManager::FindItem(std::string_view key) {
    return First(Tables().ItemSettings, &ItemSetting::Key, key);
}

// An unknown id still gives a box, with its Id set and no entries, so callers have to look at
// BoxEntries. At a card event the event's entries replace the shared ones.
LootBoxSetting GameSettingsManager::FindLootBox(std::string_view boxId) {
    const std::vector<LootBoxEntrySetting>* entries = &Tables().LootBoxes;
    if (EventManager::IsCurrentLocationCardEvent())
        entries = &BalanceOf(EventManager::CurrentLocationEventSetting())->EventLootBoxes;

    LootBoxSetting box;
    box.Id = boxId;
    std::ranges::copy_if(*entries, std::back_inserter(box.BoxEntries),
                         [&](const LootBoxEntrySetting& entry) { return entry.BoxId == boxId; });
    return box;
}

Ptr<const ConsumableBoostSetting> GameSettingsManager::FindConsumableBoost(std::string_view key) {
    if (key.empty()) return nullptr;
    // The shared table wins over the event's boosts when both have the key.
    if (auto boost = First(Tables().ConsumableBoosts, &ConsumableBoostSetting::Key, key)) return boost;
    return FindConsumableBoostForEvent(key, EventManager::LiveOrActiveEventSetting());
}

Ptr<const StoreChestSetting> GameSettingsManager::FindStoreChest(std::string_view key) {
    if (key.empty()) return nullptr;
    // At an event only that event's chests count: a key that just the shared table has gives null
    // there.
    if (!EventManager::IsCurrentLocationEvent())
        return First(Tables().StoreChests, &StoreChestSetting::Key, key);
    auto balance = BalanceOf(EventManager::CurrentLocationEventSetting());
    return balance ? First(balance->StoreEventChests, &StoreChestSetting::Key, key) : nullptr;
}

// A row answers to its own key and to its store product id, so FindIAPSetting can use this search
// as well.
Ptr<const StorePackageSetting> GameSettingsManager::FindStorePackage(std::string_view key) {
    return FirstWhere(Tables().StorePackages, [&](const StorePackageSetting& package) {
        return package.Key == key || package.StoreProductId == key;
    });
}

Ptr<const StoreGemOfferSetting> GameSettingsManager::FindGemOffer(std::string_view key) {
    return First(Tables().StoreGemOffers, &StoreGemOfferSetting::Key, key);
}

Ptr<const StoreDailyDealSlotSetting> GameSettingsManager::FindDailyDealSlot(int index) {
    // The reference must bind to the table itself. If the two branches differed in type, slots
    // could be a temporary copy, and the returned row would point into it after it is gone. The
    // same holds for FindDailyDeal.
    const auto& slots = EventManager::IsCurrentLocationCardEvent()
                            ? BalanceOf(EventManager::CurrentLocationEventSetting())->EventDailyDealSlots
                            : Tables().DailyDealSlots;
    return First(slots, &StoreDailyDealSlotSetting::Slot, index);
}

Ptr<const StoreDailyDealSetting> GameSettingsManager::FindDailyDeal(std::string_view key) {
    if (key.empty()) return nullptr;
    const auto& deals = EventManager::IsCurrentLocationCardEvent()
                            ? BalanceOf(EventManager::CurrentLocationEventSetting())->EventDailyDeals
                            : Tables().DailyDeals;
    return First(deals, &StoreDailyDealSetting::Key, key);
}

Ptr<const PermanentOfferSetting> GameSettingsManager::FindPermanentOffer(std::string_view key) {
    return First(Tables().PermanentOffers, &PermanentOfferSetting::IAPProductId, key);
}

Rows<PermanentOfferSetting> GameSettingsManager::GetAllPermanentOffers() {
    // An offer opens at its level itself: RequiredLevel 3 is in at location 3 and out at location
    // 2.
    return Where(Tables().PermanentOffers, [](const PermanentOfferSetting& offer) {
        return offer.RequiredLevel <= GameStateQuery::MainGameLocationNumber();
    });
}

// Each search runs when those before it found nothing, so the order decides if two kinds share an
// id. The gear set search is the loosest, as it goes by the text after the last dot. On the way,
// FindEventOffer may note the id as a miss in eventOffers.
Ptr<const IAPInfoSetting> GameSettingsManager::FindIAPSetting(std::string_view productId) {
    if (auto package = FindStorePackage(productId)) return package;
    if (auto gems = FindGemOffer(productId)) return gems;
    if (auto offer = FindEventOffer(productId)) return offer;
    if (auto offer = FindPermanentOffer(productId)) return offer;
    if (auto vip = FindVIPSettingByIAPId(productId)) return vip;
    return FindGearSetSetting(productId);
}

// A product id ends in the key of its gear set: "plantaro.gear.farmer".
Ptr<const GearSetSetting> GameSettingsManager::FindGearSetSetting(std::string_view key) {
    size_t point = key.rfind('.');
    // For "a.gear.farmer" the last dot is at 6, so 7 characters go and "farmer" is left. A key
    // without a dot, or whose last dot comes first, is searched whole.
    if (point != key.npos && point > 0) key.remove_prefix(point + 1);
    return First(Tables().GearSets, &GearSetSetting::Key, key);
}

Rows<VIPSetting> GameSettingsManager::FindEligibleVIPSettings() {
    // The order of the designs decides for a player in several groups. A design without rows gives
    // an empty list, not the default rows.
    for (const std::string& design : Tables().Enums.VIPOfferDesigns) {
        if (TestGroupManager::IsInGroup(design))
            return Where(Tables().VIP, [&](const VIPSetting& vip) { return vip.TestGroupId == design; });
    }
    return Where(Tables().VIP, [](const VIPSetting& vip) {
        return vip.TestGroupId == "default" || vip.TestGroupId.empty();
    });
}

// Sees the eligible rows alone, so an id that belongs to another test group's design isn't found.
Ptr<const VIPSetting> GameSettingsManager::FindVIPSettingByIAPId(std::string_view iapID) {
    return First(FindEligibleVIPSettings(), &VIPSetting::IAPId, iapID);
}

Ptr<const VIPSetting> GameSettingsManager::FindVIPSettingByKey(std::string_view key) {
    return First(FindEligibleVIPSettings(), &VIPSetting::Key, key);
}

Ptr<const VIPSetting> GameSettingsManager::FindActiveVIPSetting() {
    return First(FindEligibleVIPSettings(), &VIPSetting::Active, true);
}

Ptr<const AdOfferSetting> GameSettingsManager::FindAdOffer(std::string_view key) {
    return First(Tables().AdOffers, &AdOfferSetting::Key, key);
}

// Waits shorter than the first band cost as it does, longer ones than the last band as that one.
Ptr<const TimeSkipCostSetting> GameSettingsManager::FindTimeSkipCostBySeconds(double seconds) {
    // The bands must rise from front to back for the end checks to hold. Between them a band
    // leaves out its lower bound and takes in its upper: with 0 to 60 and 60 to 300, 60 seconds
    // fall in the first, 61 in the second. A gap gives null.
    const auto& bands = Tables().TimeSkipCosts;
    if (bands.empty()) return nullptr;
    if (seconds <= bands.front().MinSeconds) return &bands.front();
    if (seconds >= bands.back().MaxSeconds) return &bands.back();
    return FirstWhere(bands, [&](const TimeSkipCostSetting& band) {
        return band.MinSeconds < seconds && seconds <= band.MaxSeconds;
    });
}

const std::vector<ReferralRewardSetting>& GameSettingsManager::FindFriendReferralCrates() {
    return Tables().ReferralRewards;
}

Ptr<const GoalSetting> GameSettingsManager::FindDailyGoal(std::string_view goalId) {
    return First(Tables().DailyGoalSettings, &GoalSetting::GoalId, goalId);
}

Ptr<const AdvisorGoalSetting> GameSettingsManager::FindAdvisorGoal(std::string_view goalId) {
    return First(Tables().AdvisorGoalSettings, &AdvisorGoalSetting::GoalId, goalId);
}

Ptr<const GoalSetting> GameSettingsManager::FindTournamentGoal(std::string_view goalId) {
    return First(Tables().TournamentGoals, &TournamentGoalSetting::GoalId, goalId);
}

Ptr<const GoalRewardScheduleSetting> GameSettingsManager::FindGoalRewardSetting(std::string_view rewardId) {
    return First(Tables().GoalRewardScheduleSettings, &GoalRewardScheduleSetting::Id, rewardId);
}

Ptr<const DailyRewardSetting> GameSettingsManager::FindDailyReward(std::string_view key) {
    return First(Tables().DailyRewards, &DailyRewardSetting::Key, key);
}

Ptr<const EquipmentSetting> GameSettingsManager::FindEquipment(std::string_view key) {
    // An empty key is answered before the search, so a row with a blank key can't pass for it.
    return key.empty() ? nullptr : First(Tables().Equipment, &EquipmentSetting::Key, key);
}

Ptr<const EquipmentSetting> GameSettingsManager::FindRandomEquipment(EquipmentType slot) {
    return OrvantisListExtensions::Random(
        Where(Tables().Equipment, [&](const EquipmentSetting& item) { return item.EquipmentType == slot; }));
}

// Key and rarity pick the row together, so one key may stand in several rows.
Ptr<const EquipmentLevelSetting> GameSettingsManager::FindEquipmentLevelSetting(std::string_view key,
                                                                                RarityLevels rarity) {
    if (key.empty()) return nullptr;
    return FirstWhere(Tables().EquipmentLevels, [&](const EquipmentLevelSetting& level) {
        return level.Key == key && level.Rarity == rarity;
    });
}

Ptr<const ImprovementSetting> GameSettingsManager::FindImprovementSetting(std::string_view key) {
    return First(Tables().Improvements, &ImprovementSetting::Key, key);
}

Ptr<const ImprovementLevelSetting> GameSettingsManager::FindImprovementLevelSetting(std::string_view key,
                                                                                    int level) {
    return FirstWhere(Tables().ImprovementLevels, [&](const ImprovementLevelSetting& row) {
        return row.Key == key && row.Level == level;
    });
}

Ptr<const ConsultantSetting> GameSettingsManager::FindConsultant(std::string_view key) {
    return First(Tables().Consultants, &ConsultantSetting::Key, key);
}

Ptr<const TestGroupSetting> GameSettingsManager::FindTestGroup(std::string_view id) {
    return id.empty() ? nullptr : First(Tables().TestGroups, &TestGroupSetting::TestId, id);
}

Ptr<const HUDAlertSetting> GameSettingsManager::FindHUDAlert(std::string_view key) {
    return key.empty() ? nullptr : First(Tables().HUDAlertSettings, &HUDAlertSetting::Id, key);
}

Ptr<const LabelSetting> GameSettingsManager::FindLabel(std::string_view key) {
    return First(LabelDataLoadManager::GetLabels(), &LabelSetting::Key, key);
}

// Lists are kept by the key as spelled in the call, so "Shop" and "SHOP" get entries of their own
// with equal contents. A key without labels is kept as an empty list. The reference leads into the
// cache, so don't hold it across ClearCache.
const Rows<LabelSetting>& GameSettingsManager::FindLabels(std::string_view key) {
    static const Rows<LabelSetting> none;
    if (key.empty()) return none;
    if (auto* known = labels.Find(key)) return *known;
    return labels[key] = Where(LabelDataLoadManager::GetLabels(),
                               [&](const LabelSetting& label) { return EqualInAnyCase(label.Key, key); });
}
