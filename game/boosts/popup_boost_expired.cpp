/*
 * Builds one refill tile for each expired boost that still has a setting. The caller fills
 * FilteredBoosts and then calls ShowExpiredBoostPopup, which clears the old tiles, opens the popup
 * and leaves the filtering, sorting and copying to AssignBoosts.
 */
#include "game/boosts/popup_boost_expired.h"

#include "game/boosts/boost_refill_list_item.h"
#include "game/core/asset_manager.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/ui/ui_label.h"

void PopupBoostExpired::Layout(Describe<PopupBoostExpired> d) {
    d.Field("MissingBoostsLabel", &PopupBoostExpired::MissingBoostsLabel)
        .Field("BoostListItem", &PopupBoostExpired::BoostListItem)
        .Field("BoostRoot", &PopupBoostExpired::BoostRoot);
}

void PopupBoostExpired::ShowExpiredBoostPopup() {
    BoostRoot->DestroyChildren();
    // Show comes before AssignBoosts, which hides the popup when no boost is left; the other way
    // round it would stay open and empty.
    Show();
    AssignBoosts();
}

void PopupBoostExpired::AssignBoosts() {
    // Must run before the sort, which dereferences each boost's Setting.
    std::erase_if(FilteredBoosts, [](auto& boost) { return !boost->Setting(); });
    if (FilteredBoosts.empty()) return Hide();
    // Equal costs are ordered by key, so the order is stable between showings: 20 "b", 10 "z" and
    // 20 "a" become "z", "a", "b".
    std::ranges::sort(FilteredBoosts, {},
                      [](auto& boost) { return std::tie(boost->Setting()->GemCost, boost->Setting()->Key); });
    for (auto& boost : FilteredBoosts) {
        BoostRefillListItem& tile = Copy(*BoostListItem, *BoostRoot);
        tile.object().SetActive(true);
        tile.Init(boost->Setting());
        bool isGrowth = tile.Boost->BoostType == ConsumableBoostType::GrowthMultiplier;
        tile.MultiplierIcon->SetSprite(isGrowth ? assetManager()->FindSprite("Product32-Bud")
                                                : CurrencySkin::CashSprite());
    }
    MissingBoostsLabel->SetText(GetDescriptionLabel(int(FilteredBoosts.size())));
}

std::string PopupBoostExpired::GetDescriptionLabel(int count) {
    // The count picks the wording; {0} takes the discount percentage, not the count.
    std::string text =
        Language::LookupPlural("popup-expired-boost", "popup-expired-boost-multi", count,
                               "One of your boosts has expired! Reactivate it now for a {0}% discount!",
                               "Some of your boosts have expired! Reactivate them now for a {0}% discount!");
    return Replaced(text, "{0}", BoostRefillListItem::DiscountPercent());
}
