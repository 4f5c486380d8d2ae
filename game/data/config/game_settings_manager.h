#pragma once

#include "engine/data/ordered_map.h"
#include "game/core/base_game_manager.h"
#include "game/data/config/equipment_type.h"
#include "game/data/config/rarity_levels.h"
#include "game/data/config/rows.h"

class GrowLocationState;
struct AdOfferSetting;
struct AdvisorGoalSetting;
struct ConsultantSetting;
struct ConsumableBoostSetting;
struct DailyRewardSetting;
struct EquipmentLevelSetting;
struct EquipmentSetting;
struct EventOfferSetting;
struct EventRewardDrop;
struct EventSetting;
struct GameSettings;
struct GearSetSetting;
struct GoalRewardScheduleSetting;
struct GoalSetting;
struct HUDAlertSetting;
struct IAPInfoSetting;
struct ImprovementLevelSetting;
struct ImprovementSetting;
struct ItemSetting;
struct LabelSetting;
struct LevelBalanceSettings;
struct LevelProductSettings;
struct LevelSettings;
struct LootBoxSetting;
struct PermanentOfferSetting;
struct ReferralRewardSetting;
struct StoreChestSetting;
struct StoreDailyDealSetting;
struct StoreDailyDealSlotSetting;
struct StoreGemOfferSetting;
struct StorePackageSetting;
struct TestGroupSetting;
struct TimeSkipCostSetting;
struct TournamentEventRewardSetting;
struct TournamentEventSetting;
struct VIPSetting;

// Finds the rows of the configuration. At an event, some of them come from the event's own document. Rows are
// good for as long as the app runs; what isn't there is null.
class GameSettingsManager : public BaseGameManager<GameSettingsManager> {
public:
    const GameSettings& Settings() const;
    const DefaultSettings& Defaults() const;
    Ptr<const LevelSettings> CurrentLocationSettings();
    Ptr<const LevelBalanceSettings> CurrentLocationBalanceSetting();

    // Locations, events and tournaments.
    Ptr<const LevelSettings> FindLevelSettings(std::string_view key);
    Ptr<const LevelProductSettings> FindLevelProductSettings(std::string_view locationId, int stationId);
    Ptr<const EventSetting> FindEvent(std::string_view key);
    Ptr<const EventOfferSetting> FindEventOffer(std::string_view offerId);
    Ptr<const StoreChestSetting> FindEventStoreChest(std::string_view key);
    Ptr<const ConsumableBoostSetting> FindConsumableBoostForEvent(std::string_view key,
                                                                  Ptr<const EventSetting> event);
    Ptr<const TournamentEventSetting> FindTournament(std::string_view key);
    Rows<TournamentEventRewardSetting> FindTournamentRewardsByTier(std::string_view rewardGroup,
                                                                   std::string_view tier);
    Rows<TournamentEventRewardSetting> GetLeaderboardRewardSettings();
    // What the player's rank on the leaderboard of an ended event has won.
    std::vector<EventRewardDrop> GetLeaderboardEarnedRewards();
    // The seconds of the location's income that the cash is worth.
    double FindTimeFromCash(double cash, const GrowLocationState& location);

    // Loot, store and offers.
    Ptr<const ItemSetting> FindItem(std::string_view key);
    LootBoxSetting FindLootBox(std::string_view boxId);
    Ptr<const ConsumableBoostSetting> FindConsumableBoost(std::string_view key);
    Ptr<const StoreChestSetting> FindStoreChest(std::string_view key);
    Ptr<const StorePackageSetting> FindStorePackage(std::string_view key);
    Ptr<const StoreGemOfferSetting> FindGemOffer(std::string_view key);
    Ptr<const StoreDailyDealSlotSetting> FindDailyDealSlot(int index);
    Ptr<const StoreDailyDealSetting> FindDailyDeal(std::string_view key);
    Ptr<const PermanentOfferSetting> FindPermanentOffer(std::string_view key);
    Rows<PermanentOfferSetting> GetAllPermanentOffers();
    // Whatever is sold under a product id.
    Ptr<const IAPInfoSetting> FindIAPSetting(std::string_view productId);
    Ptr<const GearSetSetting> FindGearSetSetting(std::string_view key);
    // The subscription designs that the player may be offered.
    Rows<VIPSetting> FindEligibleVIPSettings();
    Ptr<const VIPSetting> FindVIPSettingByIAPId(std::string_view iapID);
    Ptr<const VIPSetting> FindVIPSettingByKey(std::string_view key);
    Ptr<const VIPSetting> FindActiveVIPSetting();
    Ptr<const AdOfferSetting> FindAdOffer(std::string_view key);
    Ptr<const TimeSkipCostSetting> FindTimeSkipCostBySeconds(double seconds);
    const std::vector<ReferralRewardSetting>& FindFriendReferralCrates();

    // Goals, gear and the rest.
    Ptr<const GoalSetting> FindDailyGoal(std::string_view goalId);
    Ptr<const AdvisorGoalSetting> FindAdvisorGoal(std::string_view goalId);
    Ptr<const GoalSetting> FindTournamentGoal(std::string_view goalId);
    Ptr<const GoalRewardScheduleSetting> FindGoalRewardSetting(std::string_view rewardId);
    Ptr<const DailyRewardSetting> FindDailyReward(std::string_view key);
    Ptr<const EquipmentSetting> FindEquipment(std::string_view key);
    Ptr<const EquipmentSetting> FindRandomEquipment(EquipmentType slot);
    Ptr<const EquipmentLevelSetting> FindEquipmentLevelSetting(std::string_view key, RarityLevels rarity);
    Ptr<const ImprovementSetting> FindImprovementSetting(std::string_view key);
    Ptr<const ImprovementLevelSetting> FindImprovementLevelSetting(std::string_view key, int level);
    Ptr<const ConsultantSetting> FindConsultant(std::string_view key);
    Ptr<const TestGroupSetting> FindTestGroup(std::string_view id);
    Ptr<const HUDAlertSetting> FindHUDAlert(std::string_view key);
    Ptr<const LabelSetting> FindLabel(std::string_view key);
    // All variants of a text, whatever the case of the key's letters.
    const Rows<LabelSetting>& FindLabels(std::string_view key);

    void ClearCache();

    void Start();
    void OnDestroy();

private:
    // Answers that are asked for all the time, misses included except for events.
    OrderedMap<std::string, Ptr<const LevelSettings>> levels;
    OrderedMap<std::string, Ptr<const EventSetting>> events;
    OrderedMap<std::string, Ptr<const EventOfferSetting>> eventOffers;
    OrderedMap<std::string, Ptr<const TournamentEventSetting>> tournaments;
    OrderedMap<std::string, Rows<LabelSetting>> labels;
};
