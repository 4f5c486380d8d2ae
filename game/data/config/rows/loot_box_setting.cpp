/*
 * Works out what a crate's entries can drop, and turns event rewards into such entries. An entry
 * draws either from a table made for it or from one looked up for the player, and the kind tests
 * and Rarity go through LootTable, so they work the same for both. The box methods then sum up or
 * test their entries.
 */
#include "game/data/config/rows/loot_box_setting.h"

#include <numeric>

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/kept.h"
#include "game/data/config/rows/base_reward_drop_setting.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/state/loot_drop_controller.h"

namespace {

bool Holds(const LootBoxEntrySetting& entry, LootDropTypes type) {
    return std::ranges::any_of(entry.LootTable(), [&](auto* row) { return row->DropType() == type; });
}

Ptr<const ConsumableBoostSetting> BoostOf(const BaseRewardDropSetting& reward) {
    if (reward.RewardType() != RewardDropTypes::Boost) return nullptr;
    // May be null even for a boost reward, when no boost has that key.
    return GameAccess::gameSettingsManager()->FindConsumableBoost(reward.RewardValue());
}

}  // namespace

Rows<LootTableEntrySetting> LootBoxEntrySetting::LootTable() const {
    // The looked-up table is fetched on each call, so the answers can change with the player's
    // state.
    return madeTable ? *madeTable : LootDropController::FindPlayerLootTable(TableId, TargetLocationId);
}

void LootBoxEntrySetting::SetLootTable(std::vector<LootTableEntrySetting> rows) {
    // Emplaced before the loop so that an empty list still counts as a made table and stops the
    // lookup.
    madeTable.emplace();
    // The table holds only pointers, so the rows go to Keep; left in the parameter, they would end
    // with this call.
    for (const LootTableEntrySetting& row : Keep(std::move(rows))) madeTable->push_back(&row);
}

bool LootBoxEntrySetting::IsGemsEntry() const { return TableId == "gems"; }
bool LootBoxEntrySetting::IsBoostEntry() const { return Holds(*this, LootDropTypes::ConsumableBoost); }
bool LootBoxEntrySetting::IsCrateEntry() const { return Holds(*this, LootDropTypes::Crate); }
bool LootBoxEntrySetting::IsStrainCardEntry() const { return Holds(*this, LootDropTypes::StrainCard); }

RarityLevels LootBoxEntrySetting::Rarity() const {
    // The first boost or equipment row decides, and later rows aren't looked at. BoostSetting can
    // be used unchecked because a row is a boost card only if its boost was found.
    for (const LootTableEntrySetting* row : LootTable()) {
        if (row->IsBoostCard()) return row->BoostSetting()->Rarity;
        if (row->IsEquipmentCard()) return row->CardRarity();
    }
    return RarityLevels::Common;
}

LootBoxEntrySetting LootBoxEntrySetting::CreateFromEventReward(const BaseRewardDropSetting& reward,
                                                               std::string boxId, ::CrateSkinType crateSkin) {
    LootBoxEntrySetting entry;
    entry.TargetLocationId = "1";
    std::string type = reward.RewardType();
    if (type == RewardDropTypes::Gems) {
        entry.TableId = "gems";
        // Equal bounds fix the amount: a reward of 50 gems gives 50 to 50.
        entry.QuantityMin = entry.QuantityMax = reward.RewardValueInt();
    } else if (type == RewardDropTypes::Cards) {
        entry.TableId = reward.CardLootTable();
        entry.QuantityMin = entry.QuantityMax = reward.CardCount();
        entry.UniqueLimit = 1;
        entry.DropChance = 100;
    } else if (auto boost = BoostOf(reward)) {
        entry.TableId = boost->Key;
        entry.QuantityMin = entry.QuantityMax = reward.BoostCount();
        // The boost gets a table of a single row, with quantity 1 to 1 and the only weight, so the
        // number of draws alone sets how many boosts come out.
        LootTableEntrySetting row;
        row.EntryId = row.TableId = row.ItemValue = boost->Key;
        row.Title = boost->Description();
        row.QuantityMin = row.QuantityMax = row.Weight = 1;
        entry.SetLootTable({row});
    } else {
        // An unknown kind, or a boost that isn't found, leaves with an empty BoxId and quantities
        // of 0.
        return entry;
    }
    entry.BoxId = std::move(boxId);
    entry.CrateSkinType = crateSkin;
    return entry;
}

int LootBoxCardSummary::AllCards() const {
    return CommonCards + RareCards + EpicCards + LegendaryCards + MythicCards + PerfectCards;
}

bool LootBoxSetting::HasStrainCards() const {
    return std::ranges::any_of(BoxEntries, &LootBoxEntrySetting::IsStrainCardEntry);
}

LootBoxCardSummary LootBoxSetting::CardDropSummary() const {
    LootBoxCardSummary summary;
    // Pairs each rarity text with the counter it feeds. The match is exact, so an entry with other
    // text adds nothing.
    const std::pair<std::string_view, int*> counts[] = {
        {"common", &summary.CommonCards}, {"rare", &summary.RareCards},
        {"epic", &summary.EpicCards},     {"legendary", &summary.LegendaryCards},
        {"mythic", &summary.MythicCards}, {"perfect", &summary.PerfectCards}};
    // Counts the upper bound: two "rare" entries with maxima of 2 and 3 make 5 rare cards.
    for (const LootBoxEntrySetting& entry : BoxEntries)
        for (auto& [rarity, count] : counts)
            if (entry.CrateRarity == rarity) *count += entry.QuantityMax;
    return summary;
}
