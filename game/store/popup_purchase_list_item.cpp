/*
 * Shows one reward of a purchase as an icon with an amount. Whoever makes the row sets RewardType,
 * Reward and Quantity first and then calls Refresh, which lets FindIcon pick the sprite from the
 * first two.
 */
#include "game/store/popup_purchase_list_item.h"

#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/core/number_format.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/ui/ui_label.h"

void PopupPurchaseListItem::Layout(Describe<PopupPurchaseListItem> d) {
    d.Field("Icon", &PopupPurchaseListItem::Icon)
        .Field("QuantityLabel", &PopupPurchaseListItem::QuantityLabel);
}

void PopupPurchaseListItem::Refresh() {
    Icon->SetSprite(FindIcon(RewardType, Reward));
    // From 10000 on the amount is shortened with a letter; below that the fraction is cut off, so
    // 250.7 reads "+250".
    std::string amount =
        Quantity >= 10000 ? NumberFormat::LetterSuffix(Quantity, 1, true, -1) : std::to_string(int(Quantity));
    QuantityLabel->SetText(RewardType == PurchaseRewardType::Permanent4xDeal ? "" : "+" + amount);
}

Ptr<const Sprite> PopupPurchaseListItem::FindIcon(std::string_view rewardType, std::string_view reward) {
    using Type = PurchaseRewardType;
    // The argument is a string_view, so these comparisons look at the text and not at the
    // pointers.
    if (rewardType == Type::Tokins) return assetManager()->FindSprite("Tokins-1");
    if (rewardType == Type::Gems) return assetManager()->FindSprite("Icon-Gem");
    if (rewardType == Type::Permanent4xDeal) return assetManager()->FindSprite("4xDeal-Icon-HUD");
    if (rewardType == Type::SkillPoints) return CurrencySkin::ResearchPointSprite();
    if (rewardType == Type::ProfitBoost) {
        auto boost = gameSettingsManager()->FindConsumableBoost(reward);
        return boost ? boost->IconSprite() : nullptr;
    }
    // Any type not handled above leaves chest null and so gets no sprite.
    auto chest = rewardType == Type::Crate ? gameSettingsManager()->FindStoreChest(reward) : nullptr;
    return chest ? chest->IconSprite() : nullptr;
}
