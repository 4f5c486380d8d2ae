#pragma once

#include "game/data/config/equipment_type.h"
#include "game/data/state/friend_state.h"
#include "game/data/state/options_state.h"
#include "game/data/state/purchase_state.h"
#include "game/data/state/saved_record.h"
#include "game/data/state/sort_options.h"
#include "game/data/state/test_group_data.h"

class ConsultantState;
class ConsumableBoostState;
class DailyDealSlotState;
class DailyRewardState;
class EquipmentState;
class EventCompletedState;
class EventState;
class GoalSlotState;
class GrowLocationState;
class ImprovementState;
class TournamentEventState;
class VIPState;
struct AttributionInfoState;
struct ConversionValueStateData;
struct ImprovementModifiersState;

// Everything that the player owns and has done: the saved game. Members that start with null stay null until
// something is first put into them.
class GameState : public SavedRecord {
public:
    OrNull<std::string> SaveID;
    OrNull<std::string> mStoredPlayerId;
    TextMap<OrNull<std::string>> PlayerMetaData;

    // Places and events, in the order in which the player came to them.
    RecordMap<GrowLocationState> AllGrowLocationsState;
    RecordMap<EventState> AllEventState;
    RecordMap<TournamentEventState> AllTournamentState;
    RecordList<EventCompletedState> AllEventCompletedState;
    RecordList<DailyRewardState> AllDailyRewardsState;
    TextList DailyGoalRewardsClaimed;  // chests claimed since the day, or the week, began
    TextList WeeklyGoalRewardsClaimed;
    int LocationUnlockCountWhenGoalsAssigned = 0;

    // Time: what is spent counts frames, the stamps are seconds of the game clock.
    double TimeSpentInGame = 0;
    int64_t InstallTimestamp = 0;
    OrNull<std::string> InstallVersion;
    double DayOneMinutes = 0;
    OrNull<std::string> InstallCampaignId;
    OrNull<std::string> InstallAdNetwork;
    int64_t SavedTimestamp = 0;
    int64_t HighestClientTs = 0;
    double TrackedTs = 0;  // the game clock itself

    TextMap<int> InventoryState;
    RecordList<EquipmentState> EquipmentInventory;
    OrNull<OrderedMap<EquipmentType, int>> EquippedItemsBySlot;  // by instance id
    OptionsState Options;

    // Balances, and what was spent of them.
    int mFreeGems = 0;
    int mPaidGems = 0;
    int TotalGemsSpent = 0;
    int TotalGemsPurchased = 0;
    int mTokins = 0;
    TextMap<int64_t> GlobalHudAlertLastShownTimeLookup;
    int mTotalTokinsSpent = 0;
    int SkillPoints = 0;
    int TotalSkillPointsSpent = 0;

    int TotalCratesOpened = 0;
    int PrestigeCount = 0;
    int64_t mLastFreeCrateCollectedStamp = 0;
    int TotalStrainCratesOpened = 0;
    int TotalManagerCratesOpened = 0;
    int TotalGoalsFinished = 0;
    int TotalDeliveriesClaimed = 0;
    int TotalDailyDealsClaimed = 0;
    int TotalGoalRewardsClaimed = 0;
    int TotalGoalPointsCollected = 0;

    TextMap<double> CountdownTimers;  // seconds left, by name
    OrNull<std::string> CurrentLocationId;
    OrNull<std::string> PreviousLocationId;
    int64_t IncomeAlertLastShown = 0;
    TextMap<int> ConsumableBoostInventory;
    RecordList<ConsumableBoostState> ActiveConsumableBoosts;

    OrNull<std::string> PrivacyAgreementConsentVersion;
    int64_t PrivacyAgreementConsentTs = 0;
    OrNull<std::string> PlayerName;
    RecordList<FriendState> Friends;
    int TotalReferralCount = 0;

    RecordList<ConsultantState> ConsultantOffers;
    Shared<ConsultantState> ActiveConsultant;
    int ConsultantRerollCount = 0;

    bool HasSetPlayerName = false;
    int mFreeChestIndex = 0;
    int TotalFreeChestsCollected = 0;
    int TotalDailyLoginRewardsClaimed = 0;
    int TotalTournamentPointsEarned = 0;
    TextList TournamentTypesSeen;
    OrNull<std::string> CurrentFeaturedDeal;
    OrNull<std::string> CurrentAdOffer;
    OrNull<std::string> PreviousAdOffer;
    int CurrentAdOfferCount = 0;
    int TotalAdOffersClaimed = 0;
    OrNull<std::string> LastFeaturedDealInterstitialShown;
    int TotalInviteShareCount = 0;
    RecordList<DailyDealSlotState> DailyDealSlots;

    int TutorialStepNumber = 0;
    bool HasCompletedTutorial = false;
    bool HasCompletedWeedTutorial = false;
    bool HasCompletedCostumeTutorial = false;
    bool HasCompletedCustomerTipsTutorial = false;
    bool HasCompleted2xAdTutorial = false;
    TextList BottomHudSectionsToHide;
    bool HasSeen1xMax = false;
    bool HasClickedFbSocial = false;
    bool HasClickedTwSocial = false;
    bool HasClickedIgSocial = false;
    bool HasClickedReSocial = false;
    bool IsTournamentBanned = false;
    bool HasClickedReviewPopup = false;

    // Money spent and videos watched.
    int TotalPurchaseCount = 0;
    float TotalMoneySpent = 0;
    double TotalVerifiedMoneySpent = 0;
    int TotalAdsViewed = 0;
    int VipAdsSkipped = 0;
    int VipTotalGemsGained = 0;
    int TotalAdsViewedLast24 = 0;
    int TotalInterstitialAdsViewed = 0;
    int TotalAdFailRewardsLast24 = 0;
    int64_t LastRewardedVideoWatched = 0;

    OrNull<std::string> LastNewsVersionSeen;
    int GoalRewardIndex = 0;
    int DailyGoalPointBalance = 0;
    int WeeklyGoalPointBalance = 0;
    int TotalCommonCardsCollected = 0;
    int TotalRareCardsCollected = 0;
    int TotalEpicCardsCollected = 0;
    int TotalLegendaryCardsCollected = 0;
    int TotalCommonManagerCardsCollected = 0;
    int TotalRareManagerCardsCollected = 0;
    int TotalEpicManagerCardsCollected = 0;
    int TotalLegendaryManagerCardsCollected = 0;

    int SessionCount = 0;
    int64_t SessionStartTime = 0;
    double CheatTimeSkipped = 0;
    OrNull<std::string> StrainSortOrder = StrainSortOptions::LowToHigh;
    OrNull<std::string> ManagerSortOrder = ManagerSortOptions::LowToHigh;
    OrNull<std::string> EventStrainSortOrder = EventStrainSortOptions::LowToHigh;
    std::vector<std::string> CompletedAdvisorGoals;
    std::vector<std::string> ReferralCrateIdsCollected;
    OrderedMap<std::string, int> SalePurchases;
    std::vector<TestGroupData> TestGroupDatas;
    bool HasPurchasedPermanentProfitMult = false;
    bool HasSeenPermanentProfitMult = false;
    int64_t LastDailyRewardCollectTime = 0;
    int DailyRewardCollectIndex = 0;

    int RoomExpansionCount = 0;
    int TotalReplantCount = 0;
    int TotalTablesUpgraded = 0;
    int TotalTableMilestonesPurchased = 0;   // in the main game
    int GlobalTableMilestonesPurchased = 0;  // there and at events
    int TotalTablesPurchased = 0;
    int GlobalTablesPurchased = 0;
    bool HasCompletedStarterEvent = false;
    int TotalRenovationCount = 0;

    OrNull<std::string> PlayerEmail;
    int64_t EmailLastSeenTime = 0;
    OrNull<std::string> AvatarSelection;
    float TimeSpentInGameToday = 0;
    OrNull<std::string> TodayDate;
    bool HasDevServerToggledOn = false;
    bool HasBeenRefundedStrains = false;

    std::vector<Shared<GoalSlotState>> DailyGoalSlots;
    int DailyGoalsLastDayAssigned = 0;
    int WeeklyGoalsLastWeekAssigned = 0;
    std::vector<Shared<GoalSlotState>> GoalSlots;
    std::vector<Shared<GoalSlotState>> AdvisorGoalSlots;

    OrNull<std::string> AssignedGameConfigGroup;
    Shared<ConversionValueStateData> ConversionValueData;
    Shared<AttributionInfoState> AttributionInfo;
    bool HasSeenAdViewPopup = false;
    OrNull<std::string> DateMessagesLastSeen;
    bool HasSeenMessagesToday = false;
    int MainCharacterAppearanceSeed = 0;
    OrNull<std::vector<PurchaseState>> Purchases;
    Shared<VIPState> mVIPState;
    Shared<ImprovementModifiersState> _improvementModifiersState;
    TextList SeenEquipmentList;
    bool HasPurchasedConsultantSkip = false;
    bool HasPurchasedConsultantDuration = false;
    OrNull<std::string> CurrentGearSetKey;
    TextList PurchasedGearSetKeys;
    int TotalConsultantsHired = 0;
    RecordMap<ImprovementState> ImprovementStates;

    // True in the run that made the game; not saved.
    bool IsNewInstall = false;

    template <class List>
    static void Fields(List& f);
    // The whole game as its document.
    std::string JSON() const;

    // What a new game starts with. It has to be the live one already: the first free crate's timer runs
    // there.
    void LoadDefaults();

    // Made up when the player has none yet, and kept in the preferences too.
    std::string PlayerID();
    void SetPlayerID(const std::string& id);
    // Major and minor version as one number: 1.68 is 168.
    int InstallVersionInt() const;
    bool HasAgreedToPrivacyPolicy() const;
    int GetDailyRewardIndex();
    const std::string& GetAvatarPrefabName();

    void AddPlayerMetaData(std::string_view key, std::string_view value);
    void RemovePlayerMetaData(std::string_view key);
    // Null when there is none.
    OrNull<std::string> GetPlayerMetaData(std::string_view key) const;

    // Free gems are spent before paid ones. Deducting more than there is takes nothing and answers false.
    int Gems() const { return mFreeGems + mPaidGems; }
    void AddGems(int gems, bool arePaid);
    bool DeductGems(int gems);

    // A card event has tokins of its own; everywhere else they are the main game's.
    int Tokins() const { return GetTokinsAtLocation(CurrentLocationId); }
    void SetTokins(int tokins) { SetTokinsAtLocation(tokins, CurrentLocationId); }
    int GetTokinsAtLocation(std::string_view locationId) const;
    void SetTokinsAtLocation(int tokins, std::string_view locationId);
    void AddTokins(int amount, std::string_view source);
    void AddTokinsAtLocation(int amount, std::string_view locationId, std::string_view source);
    bool DeductTokins(int amount, std::string_view spentOn);
    int TotalTokinsSpent() const;

    // At an event, the event's.
    void AddSkillPoints(int amount, std::string_view source);
    bool DeductSkillPoints(int amount, std::string_view spentOn);
    // The main game's, whatever the place.
    int GetSkillPointsAtLocation(std::string_view) const { return SkillPoints; }
    void AddSkillPointsAtLocation(int amount, std::string_view, std::string_view) { SkillPoints += amount; }

    // They count towards the daily and the weekly chests alike.
    void AddGoalPoints(int points, const std::string& source);

    // Find gives nothing when there is no such record; FindOrCreate makes one, but none for an empty id.
    Ptr<GrowLocationState> CurrentLocationState() { return FindOrCreateLocationState(CurrentLocationId); }
    Ptr<GrowLocationState> FindLocationState(std::string_view locationId) const;
    Ptr<GrowLocationState> FindOrCreateLocationState(std::string_view locationId);
    void RemoveLocationState(std::string_view locationId);
    Ptr<EventState> FindEventState(std::string_view eventId) const;
    Ptr<EventState> FindOrCreateEventState(std::string_view eventId);
    Ptr<TournamentEventState> FindOrCreateTournamentState(std::string_view tournamentId);
    Ptr<EventCompletedState> FindEventCompletedState(std::string_view eventId) const;
    Ptr<EventCompletedState> FindOrCreateEventCompletedState(std::string_view eventId,
                                                             std::string_view rewardKey);
    Ptr<DailyDealSlotState> FindDailyDealSlot(int index);
    // Nothing when the player isn't at an event.
    Ptr<DailyDealSlotState> FindEventDailyDealSlot(int index);
    // An empty place is the current one.
    Ptr<EquipmentState> FindEquipmentState(std::string_view key, std::string_view locationId = {}) const;
    Ptr<ImprovementState> FindImprovememtState(std::string_view key) const;
    Ptr<ImprovementState> FindOrCreateImprovementState(std::string_view key);
    ImprovementModifiersState& improvementModifiersState();
    VIPState& vipState();

private:
    // Locations that the configuration doesn't know yet. They join the others once it does.
    OrderedMap<std::string, Shared<GrowLocationState>> unsettled;
};
