/*
 * Ties the members of the saved game to short text keys, and turns the game into its JSON
 * document. Fields hands each key with its member pointer to the list object it is given; JSON
 * passes the whole game to ToJson. A key names its value in saves that already exist, so a member
 * can be renamed freely, while a changed key no longer matches the old value. IsNewInstall and
 * unsettled have no entry here. Several record types are only forward-declared in game_state.h,
 * hence their headers above the list.
 */
#include "engine/data/record.h"
#include "game/data/state/attribution_info_state.h"
#include "game/data/state/conversion_value_state_data.h"
#include "game/data/state/daily_reward_state.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/data/state/improvement_state.h"
#include "game/data/state/vip_state.h"

// Each call of f takes one key and one member pointer and gives back something callable, which is
// what allows the chains. A newly saved member needs an entry of its own, with a key that no other
// entry uses.
template <class List>
void GameState::Fields(List& f) {
    using S = GameState;
    f("sid", &S::SaveID)("pid", &S::mStoredPlayerId)("meta", &S::PlayerMetaData);
    f("gs", &S::AllGrowLocationsState)("evt", &S::AllEventState)("tevt", &S::AllTournamentState);
    f("evcs", &S::AllEventCompletedState)("drcs", &S::AllDailyRewardsState);
    // These two hold lists of claimed chests; the similar key tgrc further down is a plain count.
    f("dgrc", &S::DailyGoalRewardsClaimed)("wgrc", &S::WeeklyGoalRewardsClaimed);
    f("lcwga", &S::LocationUnlockCountWhenGoalsAssigned)("gt", &S::TimeSpentInGame);
    f("sits", &S::InstallTimestamp)("vwi", &S::InstallVersion)("d1m", &S::DayOneMinutes);
    f("ici", &S::InstallCampaignId)("ian", &S::InstallAdNetwork)("sst", &S::SavedTimestamp);
    f("hghcts", &S::HighestClientTs)("tts", &S::TrackedTs)("iv", &S::InventoryState);
    // eqatch stores instance ids by slot, so it means something only together with the equipment
    // records under costuInv.
    f("costuInv", &S::EquipmentInventory)("eqatch", &S::EquippedItemsBySlot)("opt", &S::Options);
    // The two gem balances are saved apart and their sum isn't saved: Gems() adds them up on each
    // call, so there is no third number to keep in step.
    f("fGems", &S::mFreeGems)("pGems", &S::mPaidGems)("sGems", &S::TotalGemsSpent);
    // Tokins go by the key buds, and the tokins spent by sBuds; the keys don't follow the member
    // names.
    f("tpGems", &S::TotalGemsPurchased)("buds", &S::mTokins)("ghul", &S::GlobalHudAlertLastShownTimeLookup);
    f("sBuds", &S::mTotalTokinsSpent)("skPts", &S::SkillPoints)("skPtss", &S::TotalSkillPointsSpent);
    f("cOpnd", &S::TotalCratesOpened)("lpc", &S::PrestigeCount)("lcc", &S::mLastFreeCrateCollectedStamp);
    f("tsco", &S::TotalStrainCratesOpened)("tmco", &S::TotalManagerCratesOpened);
    f("tgf", &S::TotalGoalsFinished)("tfdc", &S::TotalDeliveriesClaimed)("tddc", &S::TotalDailyDealsClaimed);
    f("tgrc", &S::TotalGoalRewardsClaimed)("tgpc", &S::TotalGoalPointsCollected);
    // Timers are saved as seconds left, not as end times, so they don't move by themselves while
    // the game is closed; time away has to be taken off them.
    f("cTimers", &S::CountdownTimers)("clid", &S::CurrentLocationId)("plid", &S::PreviousLocationId);
    f("tsIA", &S::IncomeAlertLastShown)("cbi", &S::ConsumableBoostInventory);
    f("acb", &S::ActiveConsumableBoosts)("pacv", &S::PrivacyAgreementConsentVersion);
    f("tatpp", &S::PrivacyAgreementConsentTs)("pname", &S::PlayerName)("fds", &S::Friends);
    f("trc", &S::TotalReferralCount)("cos", &S::ConsultantOffers)("ac", &S::ActiveConsultant);
    f("corc", &S::ConsultantRerollCount)("hspn", &S::HasSetPlayerName)("frci", &S::mFreeChestIndex);
    f("tfcc", &S::TotalFreeChestsCollected)("tdlrc", &S::TotalDailyLoginRewardsClaimed);
    f("ttpe", &S::TotalTournamentPointsEarned)("ttys", &S::TournamentTypesSeen);
    f("cfd", &S::CurrentFeaturedDeal)("cao", &S::CurrentAdOffer)("pao", &S::PreviousAdOffer);
    f("caoc", &S::CurrentAdOfferCount)("taofc", &S::TotalAdOffersClaimed);
    f("lfdis", &S::LastFeaturedDealInterstitialShown)("tisc", &S::TotalInviteShareCount);
    f("ddls", &S::DailyDealSlots)("tsn", &S::TutorialStepNumber)("hct", &S::HasCompletedTutorial);
    f("hcwt", &S::HasCompletedWeedTutorial)("hccst", &S::HasCompletedCostumeTutorial);
    f("hcctt", &S::HasCompletedCustomerTipsTutorial)("hctat", &S::HasCompleted2xAdTutorial);
    f("hudsh", &S::BottomHudSectionsToHide)("hsom", &S::HasSeen1xMax)("hcfs", &S::HasClickedFbSocial);
    f("hcts", &S::HasClickedTwSocial)("hcigs", &S::HasClickedIgSocial)("hcrs", &S::HasClickedReSocial);
    f("itb", &S::IsTournamentBanned)("hcrp", &S::HasClickedReviewPopup)("tpc", &S::TotalPurchaseCount);
    f("ltv", &S::TotalMoneySpent)("tvms", &S::TotalVerifiedMoneySpent)("tav", &S::TotalAdsViewed);
    f("vas", &S::VipAdsSkipped)("vtgg", &S::VipTotalGemsGained)("tav24", &S::TotalAdsViewedLast24);
    f("tiv", &S::TotalInterstitialAdsViewed)("taf24", &S::TotalAdFailRewardsLast24);
    f("lrvw", &S::LastRewardedVideoWatched)("lnvs", &S::LastNewsVersionSeen)("gri", &S::GoalRewardIndex);
    // The plain gpb is the daily balance; only the weekly one has a letter for its period.
    f("gpb", &S::DailyGoalPointBalance)("wgpb", &S::WeeklyGoalPointBalance);
    f("tccc", &S::TotalCommonCardsCollected)("trcc", &S::TotalRareCardsCollected);
    f("tecc", &S::TotalEpicCardsCollected)("tlcc", &S::TotalLegendaryCardsCollected);
    f("tcmc", &S::TotalCommonManagerCardsCollected)("trmc", &S::TotalRareManagerCardsCollected);
    f("temc", &S::TotalEpicManagerCardsCollected)("tlmc", &S::TotalLegendaryManagerCardsCollected);
    f("scnt", &S::SessionCount)("sstm", &S::SessionStartTime)("cts", &S::CheatTimeSkipped);
    // The sort orders start as LowToHigh in a new GameState, unlike the other nullable texts,
    // which start as null.
    f("ssoo", &S::StrainSortOrder)("mso", &S::ManagerSortOrder)("esso", &S::EventStrainSortOrder);
    f("cags", &S::CompletedAdvisorGoals)("rcic", &S::ReferralCrateIdsCollected)("spst", &S::SalePurchases);
    f("tgd", &S::TestGroupDatas)("hppb", &S::HasPurchasedPermanentProfitMult);
    f("hspp", &S::HasSeenPermanentProfitMult)("ldrc", &S::LastDailyRewardCollectTime);
    f("drci", &S::DailyRewardCollectIndex)("rec", &S::RoomExpansionCount)("trplc", &S::TotalReplantCount);
    f("ttu", &S::TotalTablesUpgraded)("ttmp", &S::TotalTableMilestonesPurchased);
    // The keys with a leading g belong to the Global counters, which are separate fields beside
    // the Total ones and not sums worked out from them.
    f("gttmp", &S::GlobalTableMilestonesPurchased)("ttp", &S::TotalTablesPurchased);
    f("gttp", &S::GlobalTablesPurchased)("hcse", &S::HasCompletedStarterEvent);
    f("ttrc", &S::TotalRenovationCount)("pem", &S::PlayerEmail)("eln", &S::EmailLastSeenTime);
    f("avs", &S::AvatarSelection)("tst", &S::TimeSpentInGameToday)("tsd", &S::TodayDate);
    f("hdsto", &S::HasDevServerToggledOn)("hbrs", &S::HasBeenRefundedStrains)("dgss", &S::DailyGoalSlots);
    f("dglda", &S::DailyGoalsLastDayAssigned)("wglwa", &S::WeeklyGoalsLastWeekAssigned)("gss", &S::GoalSlots);
    f("advgs", &S::AdvisorGoalSlots)("agcg", &S::AssignedGameConfigGroup)("cvvd", &S::ConversionValueData);
    f("atd", &S::AttributionInfo)("hsav", &S::HasSeenAdViewPopup)("dmls", &S::DateMessagesLastSeen);
    // Purchases can be null as well as empty, so code that reads it has to allow for both.
    f("hsmt", &S::HasSeenMessagesToday)("mcas", &S::MainCharacterAppearanceSeed)("pchs", &S::Purchases);
    f("vips", &S::mVIPState)("impmods", &S::_improvementModifiersState)("se", &S::SeenEquipmentList);
    f("hpcs", &S::HasPurchasedConsultantSkip)("hpcd", &S::HasPurchasedConsultantDuration);
    f("cgsk", &S::CurrentGearSetKey)("pgs", &S::PurchasedGearSetKeys)("tch", &S::TotalConsultantsHired);
    f("imps", &S::ImprovementStates);
}

// The template's body is in this file alone, so other files can link only to the instantiation
// made here; another kind of list needs its own line.
template void GameState::Fields(FieldList<GameState>&);

std::string GameState::JSON() const { return ToJson(*this); }
