#pragma once

#include "game/data/config/equipment_type.h"
#include "game/data/config/rows.h"
#include "game/data/state/consultant_state.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/data/state/daily_deal_slot_state.h"
#include "game/data/state/event_offer_state.h"
#include "game/data/state/event_reward_goal_state.h"
#include "game/data/state/tournament_event_state.h"

struct EventRewardDrop;
struct EventRewardSetting;
struct EventSetting;
struct LootBoxSetting;

// A live event that the player has looked at or joined. What he owns there is kept apart from the main game.
class EventState : public SavedRecord {
public:
    explicit EventState(std::string_view key = {}) : Key(key) {}

    OrNull<std::string> Key;       // also the id of the event's location
    int64_t StartedTimestamp = 0;  // 0: not joined
    bool HasCollectedRewards = false;
    std::vector<Shared<EventRewardGoalState>> RewardGoalState;
    RecordList<ConsumableBoostState> ActiveBoosts;

    bool HasSeenTutorial = false;
    bool HasSeenEventCountdownInterstitial = false;
    bool HasSeenEventStartedInterstitial = false;
    bool HasSeenLeaderboardTutorial = false;

    int SessionCountAtStart = 0;
    float GameTimeSpentInEvent = 0;
    int GemsSpentInEvent = 0;
    float MoneySpentInEvent = 0;
    int AdsWatchedInEvent = 0;

    std::vector<Shared<EventOfferState>> EventOffers;
    OrNull<std::string> CurrentAdOffer;
    OrNull<std::string> PreviousAdOffer;
    int CurrentAdOfferCount = 0;
    int mFreeEventChestIndex = 0;
    int TotalFreeEventChestsCollected = 0;
    TextList PendingMilestoneLootTables;  // drops that wait to be opened
    int TotalTableMilestonesPurchased = 0;
    RecordList<DailyDealSlotState> EventDailyDealSlots;
    Shared<TournamentEventState> CurrentTournamentState;
    bool WasAssignedAltBalanceKeyAtStart = false;
    int SkillPointsEarned = 0;
    int TokinsEarned = 0;
    int EventTournamentViewCount = 0;

    TextMap<int> InventoryState;
    RecordList<EquipmentState> EquipmentInventory;
    OrNull<OrderedMap<EquipmentType, int>> EquippedItemsBySlot;  // by instance id
    TextList SeenEquipmentList;

    RecordList<ConsultantState> ConsultantOffers;
    Shared<ConsultantState> ActiveConsultant;
    int ConsultantRerollCount = 0;
    bool HasPurchasedConsultantSkip = false;
    int64_t mLastFreeEventCrateCollectedStamp = 0;

    // Of this run only.
    int SkillPoints = 0;
    int EventTokins = 0;
    int TotalEventTokinsSpent = 0;
    int EventAdsVIPSkipped = 0;

    static void Fields(auto& f) {
        using S = EventState;
        f("k", &S::Key)("sts", &S::StartedTimestamp)("hcr", &S::HasCollectedRewards);
        f("rs", &S::RewardGoalState)("ab", &S::ActiveBoosts)("hst", &S::HasSeenTutorial);
        f("hseci", &S::HasSeenEventCountdownInterstitial)("hsesi", &S::HasSeenEventStartedInterstitial);
        f("hslt", &S::HasSeenLeaderboardTutorial)("scs", &S::SessionCountAtStart);
        f("gtsie", &S::GameTimeSpentInEvent)("gsie", &S::GemsSpentInEvent)("mspie", &S::MoneySpentInEvent);
        f("awie", &S::AdsWatchedInEvent)("eos", &S::EventOffers)("cao", &S::CurrentAdOffer);
        f("pao", &S::PreviousAdOffer)("caoc", &S::CurrentAdOfferCount)("feci", &S::mFreeEventChestIndex);
        f("tfec", &S::TotalFreeEventChestsCollected)("pemd", &S::PendingMilestoneLootTables);
        f("ttmp", &S::TotalTableMilestonesPurchased)("edls", &S::EventDailyDealSlots);
        f("ctes", &S::CurrentTournamentState)("aabk", &S::WasAssignedAltBalanceKeyAtStart);
        f("spe", &S::SkillPointsEarned)("te", &S::TokinsEarned)("etvc", &S::EventTournamentViewCount);
        f("iv", &S::InventoryState)("costuInv", &S::EquipmentInventory)("eqatch", &S::EquippedItemsBySlot);
        f("se", &S::SeenEquipmentList)("cos", &S::ConsultantOffers)("ac", &S::ActiveConsultant);
        f("corc", &S::ConsultantRerollCount)("hpcs", &S::HasPurchasedConsultantSkip);
        f("lecc", &S::mLastFreeEventCrateCollectedStamp);
    }

    Ptr<GrowLocationState> LocationState() const override;

    // Nothing, and an event that has ended, when the configuration no longer knows it.
    Ptr<const EventSetting> eventSetting() const;
    Rows<EventRewardSetting> Rewards() const;
    bool IsCardEvent() const;
    bool IsTournamentEvent() const;
    int64_t TimeRemaining() const;
    int64_t EndTimestamp() const;
    bool HasEventEnded() const;

    bool HasJoinedEvent() const { return StartedTimestamp > 0; }
    int64_t EventTimeLeftWhenJoined() const { return EndTimestamp() - StartedTimestamp; }
    int EventSessionNumber() const;
    bool HasUncollectedRewards() const { return HasJoinedEvent() && HasEventEnded() && !HasCollectedRewards; }
    bool HasCompletedTutorials() const { return HasSeenTutorial; }
    // The stations that are open at its location.
    int TotalTablesPurchased() const;

    void AddSkillPoints(int amount, std::string_view source);
    bool DeductSkillPoints(int amount, std::string_view spentOn);

    Ptr<EventOfferState> FindOffer(std::string_view offerId) const;
    // Those on show.
    std::vector<Shared<EventOfferState>> ActiveOffers() const;
    std::vector<std::string> PurchasedEventOffers() const;
    std::string EventOfferInterstitialTimerId() const { return "EV_Offer_" + Key; }
    // The speed that a watched video brings here. An offer that was bought can raise it.
    float AdBoostMultiplier() const;
    float ProfitBoostMultiplier() const { return 1; }

    Ptr<EquipmentState> FindEquipmentState(std::string_view key) const;
    // An event has room for one tournament of its own: nothing for another id.
    Ptr<TournamentEventState> FindOrCreateTournamentState(std::string_view tournamentId);

    Ptr<EventRewardGoalState> FindRewardGoalState(std::string_view rewardKey) const;
    Ptr<EventRewardGoalState> FindOrCreateRewardGoalState(std::string_view rewardKey);
    std::vector<Shared<EventRewardGoalState>> AllClearedGoals() const;
    std::vector<EventRewardDrop> AllEarnedLeaderboardRewards() const;
    int TotalRewardsEarned() const;
    // "None" without one.
    std::string HighestTrophyEarned() const;
    Ptr<const EventRewardSetting> NextGoalReward() const;

    // The drops of milestones that are still to be opened, all of them or one.
    LootBoxSetting GetPendingMilestoneDropLootBox() const;
    LootBoxSetting GetMilestoneDropLootBoxById(std::string_view lootTableId) const;
    int GetPendingMilestoneDropCount() const { return int(PendingMilestoneLootTables.size()); }
    // All that was won when the event ended.
    LootBoxSetting GetEarnedRewardsLootBox() const;
};
