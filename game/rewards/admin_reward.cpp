/*
 * Turns the JSON list of a gift into rewards that can be shown first and granted later. ReadList()
 * parses the entries, Read() checks the quantity and picks a maker by type, and the maker returns
 * the tile, the quantity text and a Grant function. Nothing is given while reading; the player's
 * state changes when Grant is called. The Grant calls of one gift share a Totals, from which cash
 * and gems show their running sum.
 */
#include "game/rewards/admin_reward.h"

#include "engine/data/record.h"
#include "game/core/core_extensions.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/loot_drop_controller.h"
#include "game/rewards/gift_popup.h"
#include "game/rewards/popup_crate_card_drop.h"
#include "game/ui/flying/doober_controller.h"
#include "game/ui/flying/flying_rewards.h"

namespace {

using Totals = AdminReward::Totals;

constexpr const char* source = "admin_reward";
// Cards() uses this value both to test the loot table and to draw from it, so the two must stay
// the same.
constexpr const char* mainGame = "1";

std::string Times(int count) { return "x" + CoreExtensions::Readable(double(count)); }

std::optional<CrateSkinType> CrateLook(std::string_view type) {
    using T = AdminRewardTypes;
    // Just these eight names get as far as ParseEnum, so another name in CrateSkinType isn't taken
    // for a gift's crate.
    for (std::string_view crate :
         {T::Crate1, T::Crate2, T::Crate3, T::Crate4, T::Crate5, T::Crate6, T::Manager1, T::Manager2})
        if (type == crate) return ParseEnum<CrateSkinType>(type);
    return {};
}

AdminReward Cash(double amount) {
    return {FindSprite("tile-green"), CoreExtensions::Readable(amount), [=](Totals& totals) {
                GameAccess::gameState()->CurrentLocationState()->AddCash(amount);
                // Passes on the sum so far: grants of 100 and then 50 call FlyCash() with 100 and
                // 150.
                FlyCash(totals.Cash += amount);
            }};
}

AdminReward Gems(int count) {
    return {FindSprite("tile-violet"), Times(count), [=](Totals& totals) {
                GameAccess::gameState()->AddGems(count, false);
                FlyGems(totals.Gems += count);
            }};
}

AdminReward Tokins(int count) {
    return {FindSprite("tile-violet"), Times(count), [=](Totals&) {
                GameAccess::gameState()->AddTokins(count, source);
                GameAccess::dooberController()->DropTokins(count, {});
            }};
}

AdminReward Crates(const StoreChestSetting* chest, int count) {
    return {FindSprite("tile-blue"), Times(count), [=](Totals&) {
                // The full count is stored, while DropCrate() gets a fixed 1. The closure holds
                // the chest's pointer, so the setting has to outlive the reward.
                InventoryManager::AddItem(chest->Key, count);
                GameAccess::dooberController()->DropCrate(chest->CrateType, {}, 1);
            }};
}

// It is always one, however many icons fly.
AdminReward Boost(const ConsumableBoostSetting* boost, int icons) {
    return {FindSprite("tile-orange"), Times(1), [=](Totals&) {
                InventoryManager::AddItem(boost->Key, 1);
                // A quantity of 4 asks for 4 icons, one of 25 for 10.
                GameAccess::dooberController()->DropBoost(*boost, std::min(icons, 10), {});
            }};
}

std::optional<AdminReward> Cards(const AdminCardDropSetting& cards) {
    int count = cards.CardCount();
    // Checked while reading, so a gift doesn't list cards whose count is out of range or whose
    // table is empty.
    if (count < 1 || count > GiftLimits::Cards ||
        LootDropController::FindPlayerLootTable(cards.CardLootTable(), mainGame).empty())
        return {};
    return AdminReward{FindSprite("tile-blue"), Times(count), [=](Totals&) {
                           auto drop = std::make_shared<LootDropData>(source);
                           drop->AssignFromLootTable(cards.CardLootTable(), mainGame);
                           // A draw without a result ends here, before anything is awarded or
                           // shown.
                           if (!drop->LootEntry()) return;
                           // The amount is the one in the gift's value, 3 for "3:hats", and not
                           // the entry's quantity, which only had to pass the checks in Read().
                           drop->DroppedValue = count;
                           drop->Award();
                           PopupCrateCardDrop::Instance()->ShowForLootDrop(drop);
                       }};
}

std::optional<AdminReward> Read(const AdminRewardEntry& entry) {
    using Types = AdminRewardTypes;
    double quantity = ParseNumber<double>(entry.Quantity).value_or(0);
    if (!std::isfinite(quantity) || quantity <= 0) return {};
    // Cash goes first because it may have a fraction and isn't held to GiftLimits::Pieces; what
    // follows is counted in whole pieces.
    if (entry.Type == Types::Cash) return Cash(quantity);

    int count = RoundToWhole(float(quantity));
    if (count < 1 || count > GiftLimits::Pieces) return {};
    if (entry.Type == Types::Gems) return Gems(count);
    if (entry.Type == Types::Tokins) return Tokins(count);
    if (entry.Type == Types::Cards || entry.Type == Types::Strain)
        return Cards(AdminCardDropSetting::FromRewardDict(entry));
    // Any other type is tried as a boost key first and as a crate look second; a look without a
    // chest gives nothing.
    if (auto boost = GameAccess::gameSettingsManager()->FindConsumableBoost(entry.Type))
        return Boost(boost, count);
    if (auto look = CrateLook(entry.Type))
        if (auto chest = CrateSettingsQuery::ChestOfLook(*look)) return Crates(chest, count);
    return {};
}

}  // namespace

// Strains are cards like any other.
AdminCardDropSetting AdminCardDropSetting::FromRewardMessage(std::string type, std::string value) {
    AdminCardDropSetting cards;
    cards.mRewardType = type == AdminRewardTypes::Strain ? RewardDropTypes::Cards : std::move(type);
    cards.mRewardValue = std::move(value);
    return cards;
}

Ptr<const Sprite> AdminRewardTypes::IconFromType(std::string_view type) {
    static constexpr std::pair<std::string_view, const char*> icons[] = {
        {Gems, "Icon-Gem-Vertical"}, {Tokins, "Tokins-2"},   {Cash, "Icon-Cash"},
        {Cards, "Icon-Cards"},       {Strain, "Icon-Cards"}, {ManagerCards, "Icon-Manager-Cards"}};
    for (auto [known, icon] : icons)
        if (type == known) return FindSprite(icon);
    if (auto look = CrateLook(type)) return CrateSkinsPrefab::Icon(*look);
    return GameAccess::gameSettingsManager()->FindConsumableBoost(type) ? FindSprite("Lightning") : nullptr;
}

std::vector<AdminReward> AdminReward::ReadList(const std::string& json) {
    std::vector<AdminRewardEntry> entries;
    std::vector<AdminReward> rewards;
    if (!FromJson(json, entries)) return {};
    for (const AdminRewardEntry& entry : entries) {
        // Counts the rewards accepted, so entries that were skipped take up no room.
        if (rewards.size() == GiftLimits::Things) break;
        auto reward = Read(entry);
        if (!reward) continue;
        reward->Icon = AdminRewardTypes::IconFromType(entry.Type);
        rewards.push_back(std::move(*reward));
    }
    return rewards;
}
