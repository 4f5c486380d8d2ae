/*
 * Gives the main configuration document its shape: single values and tables of rows, together with
 * the keys under which they stand in the document. Fields hands each key and its member to the
 * visitor f, whose result must be callable again with the next pair. Other code keeps pointers to
 * rows, as the crate schedules do, so a table must not be resized once it is in use. A new table
 * needs both a member and an entry in Fields, or the visitor doesn't learn of it.
 */
#pragma once

#include <string>
#include <vector>

#include "game/data/config/default_settings.h"
#include "game/data/config/rows/ad_offer_setting.h"
#include "game/data/config/rows/consultant_setting.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/crate_schedule_setting.h"
#include "game/data/config/rows/daily_reward_setting.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/gear_set_setting.h"
#include "game/data/config/rows/goal_reward_schedule_setting.h"
#include "game/data/config/rows/goal_setting.h"
#include "game/data/config/rows/hud_alert_setting.h"
#include "game/data/config/rows/improvement_setting.h"
#include "game/data/config/rows/item_setting.h"
#include "game/data/config/rows/level_product_settings.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/config/rows/manager_settings.h"
#include "game/data/config/rows/message_setting.h"
#include "game/data/config/rows/offer_hud_merchandising_setting.h"
#include "game/data/config/rows/permanent_offer_setting.h"
#include "game/data/config/rows/referral_reward_setting.h"
#include "game/data/config/rows/sale_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/rows/store_daily_deal_setting.h"
#include "game/data/config/rows/store_gem_offer_setting.h"
#include "game/data/config/rows/store_package_setting.h"
#include "game/data/config/rows/strain_settings.h"
#include "game/data/config/rows/test_group_setting.h"
#include "game/data/config/rows/time_skip_cost_setting.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/config/rows/trade_setting.h"
#include "game/data/config/rows/vip_setting.h"
#include "game/data/config/texts/label_setting.h"

// Choices of names.
struct EnumSettings {
    std::vector<std::string> EventLocationSkins;
    std::vector<std::string> VIPOfferDesigns;  // test groups, the first that the player is in counts

    // The keys are short forms, so the link between key and list can be seen only here.
    static void Fields(auto& f) {
        f("els", &EnumSettings::EventLocationSkins)("vipod", &EnumSettings::VIPOfferDesigns);
    }
};

// The tables of the main configuration.
struct GameSettings {
    std::string SettingID;
    // One set of values for the whole game, not a table of rows.
    DefaultSettings Defaults;
    EnumSettings Enums;
    std::vector<MessageSetting> Messages;
    // The leading :: is needed because the member has the name of its type and hides it inside
    // this struct. A document with no rows here fails GameConfigData::IsUsable.
    std::vector<::LevelSettings> LevelSettings;
    std::vector<ItemSetting> ItemSettings;
    std::vector<LootTableEntrySetting> LootTables;
    std::vector<LootBoxEntrySetting> LootBoxes;
    // The type needs its :: for the same reason as LevelSettings.
    std::vector<::StrainLevelSettings> StrainLevelSettings;
    std::vector<ConsumableBoostSetting> ConsumableBoosts;
    std::vector<ConsultantSetting> Consultants;
    std::vector<ConsultantRaritySetting> ConsultantRarities;
    std::vector<ConsultantNameSetting> ConsultantNames;
    // One-time and regular rows stand together and are told apart by IsOneTime. Their order
    // matters: each kind is walked by position, and its last row serves for places past the end.
    // The Index of the last one-time row decides when the regular ones take over.
    std::vector<CrateScheduleSetting> FreeChestSchedule;
    // CrateSettingsQuery::ChestOfLook takes the first row with a given look, so it doesn't reach a
    // later row with the same one.
    std::vector<StoreChestSetting> StoreChests;
    std::vector<StoreGemOfferSetting> StoreGemOffers;
    std::vector<StorePackageSetting> StorePackages;
    std::vector<TimeSkipCostSetting> TimeSkipCosts;
    std::vector<StoreDailyDealSetting> DailyDeals;
    std::vector<StoreDailyDealSlotSetting> DailyDealSlots;
    std::vector<StrainPropertySetting> StrainProperties;
    std::vector<LabelSetting> Labels;
    // Stands under the key "goals2" in the document.
    std::vector<GoalSetting> DailyGoalSettings;
    std::vector<AdvisorGoalSetting> AdvisorGoalSettings;
    std::vector<GoalRewardScheduleSetting> GoalRewardScheduleSettings;
    // An event's row also leads to balance settings of its own, which hold its free crate schedule
    // and store chests. Those are separate from FreeChestSchedule and StoreChests here.
    std::vector<EventSetting> Events;
    // Plain strings and not rows, under the key "iapProductIds".
    std::vector<std::string> EventOfferIAPSkus;
    std::vector<ReferralRewardSetting> ReferralRewards;
    std::vector<SaleSetting> Sales;
    std::vector<VIPSetting> VIP;
    std::vector<AdOfferSetting> AdOffers;
    std::vector<TestGroupSetting> TestGroups;
    std::vector<TestGroupOverrideAssignmentSetting> TestGroupAssignments;
    std::vector<PermanentOfferSetting> PermanentOffers;
    std::vector<DailyRewardSetting> DailyRewards;
    std::vector<TournamentEventSetting> Tournaments;
    std::vector<TournamentEventRewardSetting> TournamentRewards;
    std::vector<TournamentGoalSetting> TournamentGoals;
    std::vector<ManagerLevelSettings> ManagerLevels;
    std::vector<ManagerUpgradeSettings> ManagerUpgrades;
    std::vector<HUDAlertSetting> HUDAlertSettings;
    std::vector<TradeSetting> TradeSettings;
    std::vector<EquipmentSetting> Equipment;
    std::vector<EquipmentLevelSetting> EquipmentLevels;
    std::vector<ImprovementSetting> Improvements;
    std::vector<ImprovementLevelSetting> ImprovementLevels;
    std::vector<LevelProductSettings> LevelProducts;
    std::vector<GearSetSetting> GearSets;
    std::vector<OfferHUDMerchandisingSetting> OfferHUDMerchandising;

    // The keys are the contract with the document, while the members can be renamed freely as long
    // as their entries here follow. A changed key no longer matches documents written with the old
    // one. The entries needn't stand in the order of the members.
    static void Fields(auto& f) {
        using S = GameSettings;
        // Each statement starts a new chain on the same visitor, so it makes no difference which
        // of them an entry is in.
        f("settingID", &S::SettingID)("defaults", &S::Defaults)("enums", &S::Enums)("messages", &S::Messages);
        f("levels", &S::LevelSettings)("items", &S::ItemSettings)("lootTables", &S::LootTables);
        f("lootBoxes", &S::LootBoxes)("strainLevels", &S::StrainLevelSettings);
        f("consumableBoosts", &S::ConsumableBoosts)("consultants", &S::Consultants);
        // Here the plural is in the first word, "consultantsRarity", unlike in "consultantNames"
        // beside it.
        f("consultantsRarity", &S::ConsultantRarities)("consultantNames", &S::ConsultantNames);
        f("freeChestSchedule", &S::FreeChestSchedule)("storeChests", &S::StoreChests);
        f("storeGemOffers", &S::StoreGemOffers)("storePackages", &S::StorePackages);
        f("timeSkipCosts", &S::TimeSkipCosts)("dailyDeals", &S::DailyDeals);
        f("dailyDealSlots", &S::DailyDealSlots)("strainProperties", &S::StrainProperties);
        f("labels", &S::Labels)("goals2", &S::DailyGoalSettings)("advisorGoals", &S::AdvisorGoalSettings);
        f("goalRewardSchedule", &S::GoalRewardScheduleSettings)("events", &S::Events);
        // Both "iapProductIds" and "referral" differ from their members' names, so search for the
        // key when tracing a value from the document.
        f("iapProductIds", &S::EventOfferIAPSkus)("referral", &S::ReferralRewards)("sales", &S::Sales);
        f("vip", &S::VIP)("adOffers", &S::AdOffers)("testGroups", &S::TestGroups);
        f("testGroupAssignments", &S::TestGroupAssignments)("permanentOffers", &S::PermanentOffers);
        f("dailyRewards", &S::DailyRewards)("tournaments", &S::Tournaments);
        f("tournamentRewards", &S::TournamentRewards)("tournamentGoals", &S::TournamentGoals);
        f("managerLevels", &S::ManagerLevels)("managerUpgrades", &S::ManagerUpgrades);
        f("hudAlerts", &S::HUDAlertSettings)("trades", &S::TradeSettings)("equipment", &S::Equipment);
        // The key is shortened to "equipLevels", although the table before it uses the full word
        // "equipment".
        f("equipLevels", &S::EquipmentLevels)("improvements", &S::Improvements);
        f("improvementLevels", &S::ImprovementLevels)("levelProducts", &S::LevelProducts);
        f("gearSets", &S::GearSets)("offerHud", &S::OfferHUDMerchandising);
    }
};
