/*
 * Runs the round of offers, hire and wait, separately for the main game and each event.
 * HireConsultant clears the offers and starts a timer that covers both the stay and the wait;
 * Update reports the end of the stay, and KeepOffersComing draws new offers once the timer has run
 * out. Records gives them one view of the saved fields, whoever owns these. Here picks the owner
 * by the current location, so both loops deal with that place only.
 */
#include "game/gear/consultant_manager.h"

#include "game/core/orvantis_list_extensions.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/equipment_rating_set.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"
#include "game/gear/consultant_generator.h"

namespace {

constexpr int highestRating = 24;

// What is saved about consultants, by an event or by the main game.
struct Records {
    // Works for any owner whose fields have these names. The members are references: writing to
    // them changes the saved state, and they are valid only as long as the owner.
    explicit Records(auto& owner)
        : Offers(owner.ConsultantOffers),
          Hired(owner.ActiveConsultant),
          RerollCount(owner.ConsultantRerollCount),
          HasPurchasedSkip(owner.HasPurchasedConsultantSkip) {}

    RecordList<ConsultantState>& Offers;
    Shared<ConsultantState>& Hired;  // also after he has left
    int& RerollCount;
    bool& HasPurchasedSkip;
};

Records At(std::string_view locationId) {
    auto event = EventManager::LocationEventState(locationId);
    return event ? Records(*event) : Records(*GameAccess::gameState());
}

Records Here() { return At(GameAccess::gameState()->CurrentLocationId); }

const GameSettings& Settings() { return GameAccess::gameSettingsManager()->Settings(); }

bool AreConfigured() { return GameAccess::gameState() && !Settings().ConsultantRarities.empty(); }

// Those with a name and gear of their own.
std::span<const ConsultantSetting> Regulars() {
    if (!EventManager::IsCurrentLocationEvent()) return Settings().Consultants;
    auto event = EventManager::CurrentLocationEventSetting();
    auto balance = event ? event->BalanceSettings() : nullptr;
    // An event without balance settings has no regulars, and then RefreshConsultantOffers leaves
    // the offers as they are.
    return balance ? balance->Consultants : std::span<const ConsultantSetting>();
}

}  // namespace

// This is no condition for the offers themselves; CheckToRefreshConsultants draws them without
// asking for the level.
bool ConsultantManager::ShouldShowOffers() {
    return AreConfigured() &&
           GameStateQuery::MainGameLocationNumber() >= defaultSettings()->ConsultantMinLevel;
}

std::vector<Shared<ConsultantState>>& ConsultantManager::ActiveConsultantOffers() {
    return Here().Offers.Create();
}

void ConsultantManager::RefreshConsultantOffers() {
    auto regular = OrvantisListExtensions::Random(Regulars());
    if (!regular) return;
    int power = EquipmentRatingSet::CurrentlyEquipped().PowerRating();
    // The four ratings are 24, 24, 23 and 23 at a power of 23, and 2, 1, 1 and 1 at a power of 0.
    auto above = [power](int steps) { return std::clamp(power + steps, 1, highestRating); };
    std::vector offers{ConsultantGenerator::GenerateFrom(*regular, above(2))};
    // Each stranger is given the offers so far, to avoid their names; those that failed stay in as
    // null until the next step.
    for (int steps : {1, 0, 0}) offers.push_back(ConsultantGenerator::GenerateRandom(above(steps), offers));
    std::erase_if(offers, [](auto& offer) { return !offer; });
    OrvantisListExtensions::Shuffle(offers);
    Here().Offers = std::move(offers);
    GameEvents::Trigger_ConsultantCooldownExpired();
}

int ConsultantManager::RerollGemCost() {
    int64_t cost = defaultSettings()->ConsultantRerollBaseGemCost;
    int64_t most = defaultSettings()->ConsultantRerollMaxGemCost;
    // With a base of 10, a limit of 50 and three draws, the cost goes 10, 20, 40, 80 and is cut to
    // 50. Stopping at the limit keeps a high count from overflowing, and a cost of 0 ends the loop
    // at once.
    for (int draws = Here().RerollCount; draws > 0 && cost > 0 && cost < most; --draws) cost *= 2;
    return int(std::min(cost, most));
}

void ConsultantManager::Reroll() {
    RefreshConsultantOffers();
    ++Here().RerollCount;
}

void ConsultantManager::HireConsultant(Shared<ConsultantState> consultant) {
    consultant->TimeHired = TimeManager::Time();
    // The timer starts with the hire: a stay of 3600 and a cooldown of 1800 seconds set it to
    // 5400.
    SetOfferCooldownTimeRemaining(OfferCooldownDuration());
    Records here = Here();
    here.Hired = consultant;
    here.Offers = {};
    here.RerollCount = 0;
    here.HasPurchasedSkip = false;
    ++gameState()->TotalConsultantsHired;
    GameEvents::Trigger_ConsultantHired(consultant.get());
}

Ptr<ConsultantState> ConsultantManager::ActiveConsultant(std::string_view locationId) {
    // The Records is gone after this line, but its member refers to the saved field, so the
    // reference stays valid.
    auto& consultant = (locationId.empty() ? Here() : At(locationId)).Hired;
    return consultant && consultant->TimeRemaining() > 0 ? consultant.get() : nullptr;
}

double ConsultantManager::ConsultantDuration() {
    double duration = defaultSettings()->ConsultantHireTime;
    return gameState()->HasPurchasedConsultantDuration ? 2 * duration : duration;
}

std::string ConsultantManager::OfferCooldownTimerKey(std::string_view locationId) {
    std::string id(locationId.empty() ? gameState()->CurrentLocationId : locationId);
    // All places of the main game share one timer.
    return EventManager::IsEventId(id) ? id + "_" + OfferTimer : OfferTimer;
}

double ConsultantManager::OfferCooldownDuration() {
    return ConsultantDuration() + defaultSettings()->ConsultantCooldownTime;
}

double ConsultantManager::OfferCooldownTimeRemaining() {
    return TimerManager::GetTimeLeft(OfferCooldownTimerKey());
}

void ConsultantManager::SetOfferCooldownTimeRemaining(double seconds) {
    TimerManager::SetTimeLeft(OfferCooldownTimerKey(), seconds);
}

void ConsultantManager::SkipCooldown() {
    // New offers aren't drawn here; the next turn of KeepOffersComing finds the timer at 0.
    SetOfferCooldownTimeRemaining(0);
    Here().HasPurchasedSkip = true;
}

bool ConsultantManager::HasPurchasedSkip() { return Here().HasPurchasedSkip; }

void ConsultantManager::Update() {
    if (!AreConfigured()) return;
    // A share of its own keeps him alive while the listeners run.
    Shared<ConsultantState> hired = Here().Hired;
    if (!hired || hired->WaitingToExpire || hired->TimeRemaining() > 0) return;
    // Marks him as dealt with, so that the next update doesn't report him again.
    hired->WaitingToExpire = true;
    hired->TimeHired = 0;  // so that longer hires, bought later, don't bring him back
    GameEvents::Trigger_ConsultantExpired(hired.get());
}

Routine ConsultantManager::KeepOffersComing() {
    while (true) {
        co_await Seconds(1);
        CheckToRefreshConsultants();
    }
}

void ConsultantManager::CheckToRefreshConsultants() {
    // Without the check for empty offers, the choice would change every second.
    if (AreConfigured() && !IsConsultantActive() && OfferCooldownTimeRemaining() <= 0 &&
        Here().Offers.empty())
        RefreshConsultantOffers();
}
