/*
 * Describes everything one event's balance document can hold, on top of the general balance set it
 * inherits. Fields passes a document key and the member it belongs to, pair by pair, to whatever
 * visitor f is given. An event finds its row through its balance key, and several events may share
 * one, so values that belong to a single event stay on EventSetting. Rows are handed out as const,
 * and the mutable members are the ones that can still change afterwards.
 */
#pragma once

#include <memory>

#include "game/data/config/rows/balance_set_settings.h"
#include "game/data/config/rows/consultant_setting.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/crate_schedule_setting.h"
#include "game/data/config/rows/event_offer_setting.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/level_product_settings.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/rows/store_daily_deal_setting.h"

// A strain that comes with the event; both numbers default to 0.
struct EventAssignedStrain {
    std::string StrainId;
    int SeedCount = 0;
    int StrainLevel = 0;

    // The calls are chained, so f has to return something that can be called again with the next
    // pair.
    static void Fields(auto& f) {
        using S = EventAssignedStrain;
        f("sk", &S::StrainId)("sc", &S::SeedCount)("sl", &S::StrainLevel);
    }
};

// Everything that an event brings along: its shop, rewards, crates and offers.
struct EventBalanceSetting : BalanceSetSettings {
    // EventSetting compares this with EventTypes::EventGear to tell a card event from the rest.
    std::string EventType;
    // Used by EventSetting::LocationSkinId when the event names no skin of its own.
    std::string DefaultLocationSkin;
    // Likewise the fallback for EventSetting::IconName; if this is empty too, the icon name is
    // built from the skin id.
    std::string DefaultIcon;
    // EventSetting::EndTimestamp doesn't read this: it reckons with the event's own DurationDays.
    int DurationDays = 0;
    float CustomerTipChance = 0;
    float CustomerTipPercentage = 0;
    int MinStationLevelForNextLevel = 0;
    std::vector<CrateScheduleSetting> FreeEventChestSchedule;
    std::string StartingStrainId;
    std::string StartingStrainRarity;
    std::vector<StoreChestSetting> StoreEventChests;
    std::vector<ConsumableBoostSetting> EventStoreBoosts;
    std::vector<StoreDailyDealSetting> EventDailyDeals;
    std::vector<StoreDailyDealSlotSetting> EventDailyDealSlots;
    // Mutable because offers are added through const rows. Each offer sits behind a shared_ptr, so
    // it stays at its address when the vector grows.
    mutable std::vector<std::shared_ptr<EventOfferSetting>>
        EventOffers;  // offers made up for a player are added
    std::vector<EventAssignedStrain> EventAssignedStrains;
    // EventSetting::Rewards keeps pointers to these elements, so the vector must not grow, shrink
    // or move once an event has read it.
    std::vector<EventRewardSetting> EventRewardSettings;
    std::vector<LootBoxEntrySetting> EventLootBoxes;
    std::vector<ConsultantSetting> Consultants;
    std::vector<LootTableEntrySetting> EventLootTables;
    int AdBonusMultiplier = 0;
    int DailyDealRefreshInterval = 0;
    std::vector<LevelProductSettings> LevelProducts;
    int EventHostOfferDurationOverride = 0;
    int EventHostOfferCooldownOverride = 0;
    int EventHostOfferMaxPerCycleOverride = 0;
    int EventHostOffersCycleLengthOverride = 0;
    int EventHostOfferMinRowCountOverride = 0;
    int MaxUpgrades = 0;
    float CustomerRate = 0;
    int BaseOrderSize = 0;
    float BaseOrderSizeUpChance = 0;
    int NumUnlockedTables = 0;
    int NumCustomers = 0;
    int NumWorkers = 0;
    int NumWaiters = 0;
    int NumCashiers = 0;
    int NumGardeners = 0;
    int NumChefs = 0;
    std::string MainWorkerRole;

    // False for a row without product stations, which includes one that was just default-made.
    bool IsUsable() const { return !ProductStationSettings.empty(); }
    const std::string& BalanceKey() const { return BalanceSetId; }
    Rows<CrateScheduleSetting> OneTimeFreeEventChestSchedule() const;
    // As it stands in the document; EventSetting::FindReward knows the event's own cards.
    Ptr<const EventRewardSetting> FindEventReward(std::string_view rewardKey) const;
    // The numbers of the event's location.
    const LevelBalanceSettings& GetLevelBalanceSettings() const;

    static void Fields(auto& f) {
        // This Fields hides the inherited one, so without the call the fields of the base would
        // not be visited.
        BalanceSetSettings::Fields(f);
        using S = EventBalanceSetting;
        f("etp", &S::EventType)("dt", &S::DefaultLocationSkin)("di", &S::DefaultIcon)("d", &S::DurationDays);
        f("tpr", &S::CustomerTipChance)("tpa", &S::CustomerTipPercentage);
        // Keys are matched as text and follow no single style: some are short, some whole words. A
        // member can be renamed freely, but its key has to stay as the document spells it.
        f("msl", &S::MinStationLevelForNextLevel)("freeEventChestSchedule", &S::FreeEventChestSchedule);
        f("startingStrain", &S::StartingStrainId)("startingStrainRarity", &S::StartingStrainRarity);
        f("storeChests", &S::StoreEventChests)("eventStoreBoosts", &S::EventStoreBoosts);
        f("eventDailyDeals", &S::EventDailyDeals)("eventDailyDealSlots", &S::EventDailyDealSlots);
        f("eventOffers", &S::EventOffers)("eventAssignedStrains", &S::EventAssignedStrains);
        f("eventRewards", &S::EventRewardSettings)("lootBoxes", &S::EventLootBoxes);
        f("consultants", &S::Consultants)("lootTables", &S::EventLootTables)("ab", &S::AdBonusMultiplier);
        f("ddr", &S::DailyDealRefreshInterval)("levelProducts", &S::LevelProducts);
        f("eventHostOfferDuration", &S::EventHostOfferDurationOverride);
        f("eventHostOfferCooldown", &S::EventHostOfferCooldownOverride);
        f("eventHostOfferMaxPerCycle", &S::EventHostOfferMaxPerCycleOverride);
        f("eventHostOfferCycle", &S::EventHostOffersCycleLengthOverride);
        f("eventHostOfferMinRow", &S::EventHostOfferMinRowCountOverride)("maxUpgrades", &S::MaxUpgrades);
        f("customerRate", &S::CustomerRate)("baseOrderSize", &S::BaseOrderSize);
        f("baseOrderSizeUpChance", &S::BaseOrderSizeUpChance)("numUnlockedTables", &S::NumUnlockedTables);
        f("numCustomers", &S::NumCustomers)("numWorkers", &S::NumWorkers)("numWaiters", &S::NumWaiters);
        f("numCashiers", &S::NumCashiers)("numGardeners", &S::NumGardeners)("numChefs", &S::NumChefs);
        f("mainWorkerRole", &S::MainWorkerRole);
    }

private:
    // Mutable so that it can be set from const methods.
    mutable Ptr<const LevelBalanceSettings> levelBalance;
};
