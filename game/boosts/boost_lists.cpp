/*
 * Fills the boost lists and writes their rows. The lists of running and of waiting boosts filter
 * the same queue from ConsumableBoostManager by whether a boost has started, so a boost changes
 * lists once it starts. A row takes its title and picture from the boost's setting in Init, and
 * after that only its time is rewritten. The list of held boosts starts from the inventory and may
 * end with the boost that runs now.
 */
#include "game/boosts/boost_lists.h"

#include "game/boosts/consumable_boost_manager.h"
#include "game/core/number_format.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/inventory_query.h"
#include "game/ui/ui_label.h"

namespace {

std::vector<Shared<ConsumableBoostState>> QueuedBoosts(bool haveStarted) {
    auto boosts = ConsumableBoostManager::Queue();
    std::erase_if(boosts, [&](auto& boost) { return boost->HasStarted != haveStarted; });
    return boosts;
}

}  // namespace

void PopupBoostDetailsListItem::Init(const Shared<ConsumableBoostState>& boost) {
    Boost = boost;
    TitleLabel->SetText(NumberFormat::Plain(Boost->Setting()->Multiplier) + Kind());
    // Only rows after the first, which has index 0, get a plus.
    if (PlusLabel) PlusLabel->SetText(object().Index() > 0 ? "+" : "");
    if (Icon) Icon->SetSprite(Boost->Setting()->IconSprite());
    ShowTime();
}

void PopupBoostDetailsListItem::Update() {
    // A waiting boost doesn't count down, so the full duration that Init wrote stays right.
    if (Boost && !IsUpcomingBoost) ShowTime();
}

void PopupBoostDetailsListItem::ShowTime() {
    // Rounded up, so that 0.4 seconds left still count as 1 and not as 0.
    double seconds = IsUpcomingBoost ? Boost->FullDuration() : std::ceil(Boost->TimeLeft());
    TimeLeftLabel->SetText(OrvantisTimespanExtensions::ToReadableString(seconds, 4));
}

std::string PopupBoostDetailsListItem::Kind() const {
    return Language::Lookup("income-boost", "x Profit Boost");
}
std::string PopupGrowthBoostDetailsListItem::Kind() const {
    return Language::Lookup("growth-value", "x Growth Boost");
}

std::vector<Shared<ConsumableBoostState>> PopupBoostDetailsList::GetDataItems() { return QueuedBoosts(true); }
std::vector<Shared<ConsumableBoostState>> PopupPendingBoostDetailsList::GetDataItems() {
    return QueuedBoosts(false);
}
std::vector<const ConsumableBoostSetting*> HeldBoostsList::GetDataItems() {
    auto boosts = InventoryQuery::HeldBoosts();
    auto running = ConsumableBoostManager::ActiveProfitBoost();
    auto refill = running ? running->Setting() : nullptr;
    // The running boost is added only if its key isn't among the held ones, else it would be
    // listed twice.
    if (refill && refill->IsForSale() &&
        !std::ranges::count(boosts, refill->Key, &ConsumableBoostSetting::Key))
        boosts.push_back(refill.Get());
    return boosts;
}
