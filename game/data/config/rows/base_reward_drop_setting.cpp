/*
 * Works out the counts, rarity, label and icons of a reward from its kind and value. Both texts
 * come through virtual getters, so a derived row supplies them and inherits the rest. For cards,
 * the part of the value before the colon is the count and the part after it names the loot table,
 * which leads to the rarity and from there to the label and the colour.
 */
#include "game/data/config/rows/base_reward_drop_setting.h"

#include "game/core/asset_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/loot_drop_controller.h"

double BaseRewardDropSetting::RewardValueDouble() const {
    return ParseNumber<double>(RewardValue()).value_or(0);
}

int BaseRewardDropSetting::RewardValueInt() const {
    // Going through double lets a value with a fraction be rounded to a whole number.
    return RoundToWhole(static_cast<float>(RewardValueDouble()));
}

int BaseRewardDropSetting::CountFromReward(int defaultVal) const {
    std::string value = RewardValue();
    size_t colon = value.find(':');
    // With a default of 1, "3:hats" gives 3, while "hats" and ":hats" give 1.
    if (colon == value.npos || colon == 0) return defaultVal;
    return ParseNumber<int>(value.substr(0, colon)).value_or(defaultVal);
}

int BaseRewardDropSetting::CardCount() const {
    return RewardType() == RewardDropTypes::Cards ? CountFromReward(1) : 0;
}

int BaseRewardDropSetting::BoostCount() const {
    return RewardType() == RewardDropTypes::Boost ? CountFromReward(1) : 0;
}

std::string BaseRewardDropSetting::CardLootTable() const {
    std::string value = RewardValue();
    size_t colon = value.find(':');
    // Only the first colon divides, so "3:hats" gives "hats" and a further colon would stay in the
    // table's name.
    return RewardType() != RewardDropTypes::Cards || colon == value.npos ? "" : value.substr(colon + 1);
}

RarityLevels BaseRewardDropSetting::CardRarity() const {
    // The location is fixed to "1" here; AdOfferSetting overrides this method to use the current
    // one.
    auto rows = LootDropController::FindPlayerLootTable(CardLootTable(), "1");
    return rows.empty() ? RarityLevels::Common : rows.front()->CardRarityForLocation("1");
}

std::string BaseRewardDropSetting::Label() const {
    // Held as a std::string so that == compares the text; the kinds are plain char pointers.
    std::string type = RewardType();
    if (type == RewardDropTypes::Gems) {
        int gems = RewardValueInt();
        return std::to_string(gems) + " " + Language::LookupPlural("gem", "gems", gems, "Gem", "Gems");
    }
    if (type == RewardDropTypes::Boost) {
        auto boost = gameSettingsManager()->FindConsumableBoost(RewardValue());
        return boost ? boost->Description() : "";
    }
    if (type == RewardDropTypes::Crate)
        return CrateSettingsQuery::GetName(CrateSettingsQuery::ParseCrateSkin(RewardValue()));
    if (type == RewardDropTypes::Cards) {
        int cards = CardCount();
        return std::to_string(cards) + " " +
               WithRarity(Language::LookupPlural("card", "cards", cards, "Card", "Cards"), CardRarity());
    }
    // Buds and the two CardReward kinds end here, without a label.
    return "";
}

Ptr<const Sprite> BaseRewardDropSetting::IconSprite() const {
    std::string type = RewardType();
    if (type == RewardDropTypes::Gems) return assetManager()->FindSprite("Icon-Gem");
    if (type == RewardDropTypes::Cards) return assetManager()->FindSprite("Icon-Cards-Blank");
    if (type == RewardDropTypes::Crate)
        return CrateSkinsPrefab::Icon(CrateSettingsQuery::ParseCrateSkin(RewardValue()));
    if (type != RewardDropTypes::Boost) return nullptr;
    auto boost = gameSettingsManager()->FindConsumableBoost(RewardValue());
    if (!boost) return nullptr;
    bool isIncome = boost->BoostType == ConsumableBoostType::InstantIncome;
    // Instant income shows a clock here, but an ad offer returns its cash sprite before it gets
    // this far.
    return isIncome ? assetManager()->FindSprite("Clock") : boost->IconSprite();
}

Ptr<const Sprite> BaseRewardDropSetting::IconLarge() const {
    // Only gems have a larger picture. The rest go through the virtual IconSprite, so an override
    // of it counts here too.
    return RewardType() == RewardDropTypes::Gems ? assetManager()->FindSprite("Gem-Offer") : IconSprite();
}

Color BaseRewardDropSetting::IconColor() const {
    // Only cards take a rarity's colour. CardRarity is virtual, so an ad offer is coloured by the
    // current location.
    return RewardType() == RewardDropTypes::Cards ? RarityColors::Lookup(CardRarity()) : Color();
}
