/*
 * Fills the daily deal slots of the place where the player is and draws them anew when the timer
 * ends. Update starts RotateDailyDeals, which clears the slots, has AssignUnassignedSlots pick an
 * offer for each unlocked one and restarts the timer. PickOfferForSlot draws by weight from what
 * CandidatesFor lets through. TablesHere, GetSlotStateList and TimerName each choose between the
 * card event and the usual game, and must agree on it. A slot keeps the key of its deal, so a
 * changed configuration can leave it without a setting.
 */
#include "game/store/daily_deal_manager.h"

#include "game/core/coroutine_manager.h"
#include "game/core/date_time_extensions.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"
#include "game/location/game_scene.h"

namespace {

constexpr int firstVersionWithStarterDeals = 275;

// What the configuration says about the deals of one place.
struct DealTables {
    // Views into the configuration, which own nothing: fetch them anew with TablesHere instead of
    // keeping them.
    std::span<const StoreDailyDealSlotSetting> Slots;
    std::span<const StoreDailyDealSetting> Deals;
    int Interval = 0;
};

DealTables TablesHere() {
    const GameSettings& settings = GameAccess::gameSettingsManager()->Settings();
    int usualInterval = settings.Defaults.DailyDealRefreshInterval;
    if (!EventManager::IsCurrentLocationCardEvent())
        return {settings.DailyDealSlots, settings.DailyDeals, usualInterval};
    auto event = EventManager::CurrentLocationEventSetting();
    auto balance = event ? event->BalanceSettings() : nullptr;
    // A card event without balance settings has no slots and no deals, but still a usable
    // interval.
    if (!balance) return {.Interval = usualInterval};
    int interval = balance->DailyDealRefreshInterval;
    // An event interval of zero or less means the usual one.
    return {balance->EventDailyDealSlots, balance->EventDailyDeals, interval > 0 ? interval : usualInterval};
}

bool IsStarterPeriod() {
    auto game = GameAccess::gameState();
    // Fractions count: 36 hours are 1.5 days.
    double days = double(TimeManager::TimeSince(game->InstallTimestamp)) / SecondsPerDay;
    return game->InstallVersionInt() >= firstVersionWithStarterDeals &&
           days < GameAccess::gameSettingsManager()->Defaults().DailyDealStarterDays &&
           GameStateQuery::HighestUnlockedLocation() == "1";
}

bool SuitsThePlayer(const StoreDailyDealSetting& deal) {
    for (auto* location : {&deal.MinimumLocation, &deal.MaximumLocation})
        if (!location->empty() && GameAccess::gameState()->FindLocationState(*location)) return false;
    // Both sides must be equal: starter deals appear only in the starter period, and the others
    // only outside it.
    return (deal.Key.find("starter") != std::string::npos) == IsStarterPeriod();
}

Rows<StoreDailyDealSetting> CandidatesFor(const DailyDealSlotState& slot) {
    Rows<StoreDailyDealSetting> all, specials;
    for (auto& deal : TablesHere().Deals) {
        // A ForcedSlot of zero or less binds the deal to no slot; with 2 it is passed over for
        // slot 1.
        if (deal.ForcedSlot > 0 && deal.ForcedSlot != slot.Index) continue;
        // Counts what the slots hold at this moment. With MaxSlots 1, a deal just drawn for slot 1
        // is out of the running for slot 2.
        if (DailyDealManager::CountSlotsWithOffer(deal.Key) >= deal.MaxSlots) continue;
        if (!EventManager::IsCurrentLocationCardEvent() && !SuitsThePlayer(deal)) continue;
        all.push_back(&deal);
        if (DailyDealManager::IsTodaysSpecial(deal)) specials.push_back(&deal);
    }
    // A single special of the day pushes out all ordinary deals.
    return specials.empty() ? all : specials;
}

int DrawQuantity(const StoreDailyDealSetting& deal) {
    if (deal.MaxQuantity <= deal.MinQuantity) return deal.MinQuantity;
    int quantity = GlobalRandom().Whole(deal.MinQuantity, deal.MaxQuantity + 1);
    // At least 1, as the next line divides by it. That line rounds up to a full step: with step 5,
    // 11 becomes (11 + 4) / 5 * 5 = 15, and 10 stays 10.
    int step = std::max(deal.RoundToNearest, 1);
    return (quantity + step - 1) / step * step;
}

// The index is carried over, since the draw depends on it; the rest starts afresh.
void Clear(DailyDealSlotState& slot) { slot = DailyDealSlotState(slot.Index); }

bool HasSlotsHere() {
    if (!EventManager::IsCurrentLocationCardEvent()) return !GameAccess::gameState()->DailyDealSlots.IsNull();
    auto event = EventManager::CurrentLocationEventState();
    return event && !event->EventDailyDealSlots.IsNull();
}

}  // namespace

std::vector<Ptr<DailyDealSlotState>> DailyDealManager::GetSlotStateList() {
    std::vector<Ptr<DailyDealSlotState>> slots;
    if (!gameState()) return slots;
    bool isEvent = EventManager::IsCurrentLocationCardEvent();
    for (auto& row : TablesHere().Slots)
        slots.push_back(isEvent ? gameState()->FindEventDailyDealSlot(row.Slot)
                                : gameState()->FindDailyDealSlot(row.Slot));
    return slots;
}

const char* DailyDealManager::TimerName() {
    return EventManager::IsCurrentLocationCardEvent() ? "event_daily_deals" : "daily_deals";
}

bool DailyDealManager::HasFreeDailyDeal() {
    auto slots = GetSlotStateList();
    // The setting can be null even for an assigned slot, when its deal has left the configuration.
    auto deal = slots.empty() ? nullptr : slots[0]->AssignedOfferSetting();
    return deal && deal->IsFree() && !slots[0]->HasPurchased;
}

int DailyDealManager::CountSlotsWithOffer(std::string_view offerId) {
    return int(
        std::ranges::count_if(GetSlotStateList(), [&](auto slot) { return slot->AssignedOffer == offerId; }));
}

bool DailyDealManager::IsTodaysSpecial(const StoreDailyDealSetting& deal) {
    auto today = std::chrono::floor<std::chrono::days>(TimeManager::NowDateTime());
    // The names may hold several days, as the search looks for today's anywhere in them. A deal
    // that names no day is never special.
    return deal.ExclusiveDayNames.find(DateTimeExtensions::DayName(today)) != std::string::npos;
}

Ptr<const StoreDailyDealSetting> DailyDealManager::PickOfferForSlot(DailyDealSlotState& slot,
                                                                    const std::vector<std::string>& old) {
    auto candidates = CandidatesFor(slot);
    auto isOld = [&](auto* deal) { return std::ranges::count(old, deal->Key) > 0; };
    // Old deals are dropped only if something else remains. From A and B with A old, B is left;
    // with both old, both stay in the draw.
    if (!std::ranges::all_of(candidates, isOld)) std::erase_if(candidates, isOld);
    // The result of the draw is dereferenced, so an empty list must end here. The slot stays
    // unassigned, and a later AssignUnassignedSlots tries it again.
    if (candidates.empty()) return nullptr;
    // Slot 1 draws by weights of its own; all other slots share the second set.
    auto weight = slot.Index == 1 ? &StoreDailyDealSetting::Weight1 : &StoreDailyDealSetting::Weight2;
    const StoreDailyDealSetting& deal = *OrvantisListExtensions::WeightedRandom(candidates, weight);
    if (deal.Key.empty()) return nullptr;
    slot.AssignedOffer = deal.Key;
    slot.AssignedOfferDropCount = DrawQuantity(deal);
    return &deal;
}

void DailyDealManager::AssignUnassignedSlots(const std::vector<std::string>& old) {
    for (auto slot : GetSlotStateList())
        if (slot->IsUnlocked() && !slot->IsAssigned()) PickOfferForSlot(*slot, old);
}

void DailyDealManager::RotateDailyDeals() {
    // All slots are cleared before the first draw, or the outgoing offers would still count
    // towards MaxSlots.
    for (auto slot : GetSlotStateList()) Clear(*slot);
    AssignUnassignedSlots();
    TimerManager::SetTimeLeft(TimerName(), TablesHere().Interval);
}

void DailyDealManager::RenewDailyDeals() {
    std::vector<std::string> old;
    for (auto slot : GetSlotStateList()) {
        auto deal = slot->AssignedOfferSetting();
        bool isGift = deal && deal->IsFree() && !deal->RequiresAdView();
        // An unclaimed gift stays assigned, so AssignUnassignedSlots passes it by.
        if (isGift && !slot->HasPurchased) continue;
        // A claimed gift isn't listed as old, so the same gift may come again at once.
        if (!isGift) old.push_back(slot->AssignedOffer);
        Clear(*slot);
    }
    AssignUnassignedSlots(old);
    TimerManager::SetTimeLeft(TimerName(), TablesHere().Interval);
}

void DailyDealManager::ReAssignInvalidDailyDeals() {
    for (auto slot : GetSlotStateList()) {
        // Picks out slots with a key that no longer leads to a deal. The timer isn't touched, so
        // the replacement lasts only for the rest of the current wait.
        if (!slot->IsAssigned() || slot->AssignedOfferSetting()) continue;
        Clear(*slot);
        PickOfferForSlot(*slot);
    }
}

void DailyDealManager::OnConfigReloaded() {
    if (GameScene::Instance()) CoroutineManager::DoNextFrame(ReAssignInvalidDailyDeals);
}

void DailyDealManager::Update() {
    if (!gameState() || !GameScene::Instance()) return;
    // A place whose tables have no slots never counts as new; otherwise it would be rotated on
    // each update.
    bool isNewPlace = !HasSlotsHere() && !TablesHere().Slots.empty();
    if (isNewPlace || TimerManager::HasFinished(TimerName(), true)) RotateDailyDeals();
}
