/*
 * Shows how likely each rarity is, in whole percents. ShowRarityOdds adds up the weights per
 * rarity in the table of the crate's first entry and divides each by their total.
 */
#include "game/store/popup_rarity_odds.h"

#include "game/core/number_format.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/loot_drop_controller.h"
#include "game/ui/ui_label.h"

namespace {

// A card is named by its rarity, alone or after its gear: "apron_Rare".
double WeightOf(RarityLevels rarity, const Rows<LootTableEntrySetting>& table) {
    double weight = 0;
    // "apron_Rare" is compared as "Rare". Without an underscore find returns npos, and adding 1
    // wraps to 0, so the whole name is compared.
    for (const LootTableEntrySetting* row : table)
        if (row->ItemValue.substr(row->ItemValue.find('_') + 1) == EnumName(rarity)) weight += row->Weight;
    return weight;
}

}  // namespace

void PopupRarityOdds::Layout(Describe<PopupRarityOdds> d) {
    using P = PopupRarityOdds;
    d.Field("TitleLabel", &P::TitleLabel).Field("Chances", &P::Chances).Field("EventNotice", &P::EventNotice);
}

void PopupRarityOdds::ShowRarityOdds(const LootBoxSetting& box, const std::string& title) {
    Rows<LootTableEntrySetting> table;
    if (!box.BoxEntries.empty()) table = LootDropController::FindPlayerLootTable(box.BoxEntries[0].TableId);
    std::vector<double> weights;
    double total = 0;
    // The position of a label is its rarity's enum value, so Chances must follow the order of
    // RarityLevels.
    for (size_t i = 0; i < Chances.size(); ++i)
        total += weights.emplace_back(WeightOf(static_cast<RarityLevels>(i), table));

    Show();
    TitleLabel->SetText(title);
    EventNotice->SetActive(LocationState()->IsEventLocation());
    for (size_t i = 0; i < Chances.size(); ++i) {
        // A crate without entries has only zero weights and so shows no row; the check also keeps
        // the division from a zero total.
        Chances[i]->object().Parent()->SetActive(weights[i] > 0);
        if (weights[i] > 0) Chances[i]->SetText(NumberFormat::Percent(std::round(weights[i] / total * 100)));
    }
}
